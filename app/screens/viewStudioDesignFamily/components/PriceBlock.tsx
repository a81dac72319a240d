/*
 * Shows the price of the chosen product, with discount tags around it, from the values the page
 * hook has already worked out. Without a price row it hands over to MissingPrice. With one, the
 * row's pi is the main amount, and a reduction strikes it through and sets p beside it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors as memberColors } from '../../../common/designSystem/colors';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { MissingPrice } from '../../../components/designPage/MissingPrice';
import { BmPlusDiscountTag } from '../../../components/product/BmPlusDiscountTag';
import { DiscountTag } from '../../../components/product/DiscountTag';
import { productPageStyles } from '../../../components/product/productPageStyles';
import { tr } from '../../../localisation/tr';
import { isWallpaperTypeId } from '../../../products/productTypePredicates';
import type { StudioPage } from '../useStudioPage';

/** What the product costs as it is chosen now. */
export function PriceBlock({ page }: { page: StudioPage }) {
  const { row, currency, discount, higherDiscount, productTypeId } = page;
  // MissingPrice gets the whole page; below this line row is certain to be there.
  if (!row) return <MissingPrice {...page} />;
  // The suffix is glued on without a space, so any gap must come from the translation.
  const suffix = isWallpaperTypeId(productTypeId) ? tr('price_per_area') : '';
  const format = (amount: number) => formatCurrency(amount, currency) + suffix;
  // Any truthy membership brings the tag below the prices, but only 'applied' colours the reduced
  // price.
  const { isReduced, membership } = discount;
  return (
    <View>
      <View style={styles.row} testID="view_design_family.price">
        <DiscountTag discount={discount} />
        <Text style={[productPageStyles.price, isReduced && productPageStyles.textLinedThrough]}>
          {format(row.pi)}
        </Text>
        {isReduced && (
          <Text
            style={[productPageStyles.discountPrice, membership === 'applied' && styles.member]}
          >
            {format(row.p)}
          </Text>
        )}
      </View>
      {membership && <BmPlusDiscountTag bmPlusHigherDiscount={higherDiscount} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 28,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
  },
  member: { color: memberColors.bmPlus90 },
});
