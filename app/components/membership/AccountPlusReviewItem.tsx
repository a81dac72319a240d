import { StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import type { CartItem } from '../../state/cart';
import { BMPlusLogo } from './BMPlusLogo';

/** A membership that is paid once, among the products of the review. */
export function AccountPlusReviewItem({ item }: { item?: CartItem }) {
  if (!item) return null;
  return (
    <View style={styles.row}>
      <View style={styles.picture}>
        <BMPlusLogo isSmallLogo imageStyle={styles.logo} />
      </View>
      <View style={styles.texts}>
        <BMText fontStyle="bodyLarge" fontWeight="bold">
          {String(item.name ?? '')}
        </BMText>
        <BMText fontStyle="bodyMedium" fontWeight="regular" color={colors.neutral70}>
          {String(item.description ?? '')}
        </BMText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, padding: 16 },
  picture: {
    width: 78,
    height: 110,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: colors.bmPlus10,
  },
  logo: { width: 66, height: 18 },
  texts: { flex: 1, gap: 4 },
});
