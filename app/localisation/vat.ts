/** VAT rates in percent that the order summary shows. */
export const DE_VAT = 16;
export const DEFAULT_VAT = 19;

/** Prices are shown without VAT here. */
export const EXCLUDE_VAT_COUNTRIES = ['US'];

/** Prices carry a VAT mark here, and the order summary a VAT row. */
export const INCLUDE_VAT_COUNTRIES = ['DE', 'CA', 'BR'];
