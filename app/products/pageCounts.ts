/** Fewest and most pages of a photo book. */
export const MIN_PAGES_AMOUNT = 30;
export const MAX_PAGES_AMOUNT = 200;
/** Most pages of a spread design whose format gives no limit. */
export const MAX_PAGES_AMOUNT_SPREAD = 100;
export const LAYFLAT_MIN_PAGES = 28;
/** The halves of its first and last spread that belong to a layflat book's cover. */
export const LAYFLAT_PRINTABLE_COVER_PAGES = 2;
/** Taken off a design's page count where the drafts list shows it. */
export const ADDITIONAL_PAGES = 4;
export const MIN_PHOTO_PRINT_PAGES = 20;
