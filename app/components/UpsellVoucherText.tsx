/*
 * Shows the voucher text of the upsell data as a centred white line on a full-width red banner.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '../common/theme/colors';
import type { UpsellData } from '../services/upsell/fetchUpsellData';

export function UpsellVoucherText({ data }: { data?: UpsellData | null }) {
  // Covers data that is undefined or null as well as a missing text, so callers can render this
  // before the data has arrived.
  if (!data?.voucherText) return null;
  return (
    <View style={styles.banner}>
      <Text style={styles.text}>{data.voucherText}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    width: '100%',
    alignItems: 'center',
    paddingVertical: 8,
    marginBottom: 16,
    backgroundColor: '#FC5F5D',
  },
  text: {
    width: 250,
    fontFamily: 'VeltraSans-Bold',
    fontWeight: '700',
    fontSize: 18.7,
    textAlign: 'center',
    color: colors.white,
  },
});
