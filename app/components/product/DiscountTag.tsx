/*
 * Draws a discount as a small label when the percentage is above zero and isn't one already
 * applied through membership. A discount of 20 gives a tag, while 0, or 20 with membership
 * "applied", gives none.
 */
import { StyleSheet, View } from 'react-native';
import type { Discount } from '../../common/price/describeDiscount';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { productPageStyles } from './productPageStyles';

interface DiscountTagProps {
  discount: Discount;
  /** On the card of a list. */
  isSmall?: boolean;
}

/** "20% OFF". What members have as members, `BmPlusDiscountTag` says. */
export const DiscountTag = ({ discount: { percent, membership }, isSmall }: DiscountTagProps) =>
  percent > 0 && membership !== 'applied' ? (
    <View style={[productPageStyles.discountTagContainer, isSmall && styles.small]}>
      <ThemeText style={[productPageStyles.discountTag, isSmall && styles.smallText]}>
        {tr('sales_tag_value', { value: percent })}
      </ThemeText>
    </View>
  ) : null;

/**
 * These come after the shared product page styles in the arrays, so they override them where both
 * set a value.
 */
const styles = StyleSheet.create({
  small: { minHeight: 16, paddingHorizontal: 4 },
  smallText: { fontSize: 10 },
});
