import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import {
  DE_VAT,
  DEFAULT_VAT,
  EXCLUDE_VAT_COUNTRIES,
  INCLUDE_VAT_COUNTRIES,
} from '../../localisation/vat';
import { TotalRow } from './TotalRow';

interface VatRowProps {
  sum?: number;
  currency: string;
  testID?: string;
}

/** What the row of the country's taxes is called, where it has one. */
function getVatLabel(country: string, sum: number) {
  if (INCLUDE_VAT_COUNTRIES.includes(country)) {
    return tr('review_order.vat', { vat: country === 'DE' ? DE_VAT : DEFAULT_VAT });
  }
  // Where prices are without it, an order may be, too.
  return EXCLUDE_VAT_COUNTRIES.includes(country) && sum ? tr('order_details.incl_vat') : null;
}

export function VatRow({ sum = 0, currency, testID }: VatRowProps) {
  const label = getVatLabel(getCountry(), sum);
  return label ? (
    <View style={styles.row}>
      <TotalRow currency={currency} label={label} sum={sum} testID={testID} />
    </View>
  ) : null;
}

const styles = StyleSheet.create({
  row: { marginTop: 4, paddingTop: 12, borderTopWidth: 1, borderColor: colors.border },
});
