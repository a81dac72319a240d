/*
 * Writes whether a price includes VAT, choosing the text by whether the country is in
 * `EXCLUDE_VAT_COUNTRIES`.
 */
import { tr } from '../../localisation/tr';
import { EXCLUDE_VAT_COUNTRIES } from '../../localisation/vat';
import { ThemeText, type ThemeTextProps } from '../theme/ThemeText';

export interface VatNoteProps extends ThemeTextProps {
  countryId?: string | null;
  prefix?: string;
}

export function VatNote({ countryId, prefix = '', ...text }: VatNoteProps) {
  const key = EXCLUDE_VAT_COUNTRIES.includes(countryId ?? '')
    ? 'order_details.excl_vat'
    : 'view_design_family.with_vat';
  // `text` comes after `tiny`, so a caller can switch it off, as `Price` does for other sizes.
  return (
    <ThemeText tiny {...text}>
      {prefix + tr(key)}
    </ThemeText>
  );
}
