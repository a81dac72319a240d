/*
 * Shows a cart item as a row of preview, name and description, and nothing when there is no item.
 */
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import type { CartItem } from '../../state/cart';
import { CartItemPreview } from '../basket/CartItemPreview';

/** A membership that is paid once, among the products of the review. */
export function AccountPlusReviewItem({ item }: { item?: CartItem }) {
  // Lets the caller pass the result of a search through the cart without checking it first.
  if (!item) return null;
  return (
    <View style={styles.row}>
      <CartItemPreview item={item} width={78} height={110} isZoomIconHidden />
      <View style={styles.texts}>
        <BMText fontStyle="bodyLarge" fontWeight="bold">
          {item.name}
        </BMText>
        <BMText fontStyle="bodyMedium" fontWeight="regular" color={colors.neutral70}>
          {item.description}
        </BMText>
      </View>
    </View>
  );
}

/**
 * The texts take the width that the 78-point preview and the gap leave, so long ones wrap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, padding: 16 },
  texts: { flex: 1, gap: 4 },
});
