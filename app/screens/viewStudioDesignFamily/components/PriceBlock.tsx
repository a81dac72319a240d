import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { colors as memberColors } from '../../../common/designSystem/colors';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { colors } from '../../../common/theme/colors';
import { BmPlusDiscountTag } from '../../../components/product/BmPlusDiscountTag';
import { productPageStyles } from '../../../components/product/productPageStyles';
import { tr } from '../../../localisation/tr';
import { isWallpaperTypeId } from '../../../products/productTypePredicates';
import type { StudioPage } from '../useStudioPage';
import { RetryRow } from './RetryRow';

/** What the product costs as it is chosen now. */
export function PriceBlock({ page }: { page: StudioPage }) {
  const { row, currency, discount, higherDiscount, productTypeId } = page;
  if (!row) {
    if (page.isPriceLoading) {
      return (
        <View style={styles.row}>
          <ActivityIndicator size="small" color={colors.fontPrimaryLight3} />
        </View>
      );
    }
    if (!page.isPriceMissing) return null;
    return <RetryRow onRetry={page.retry} testID="view_design_family.retry_price" />;
  }
  const suffix = isWallpaperTypeId(productTypeId) ? tr('price_per_area') : '';
  const format = (amount: number) => formatCurrency(amount, currency) + suffix;
  const isApplied = !!higherDiscount?.isHigherDiscountApplied;
  const isReduced = row.pi !== row.p;
  return (
    <View>
      <View style={styles.row} testID="view_design_family.price">
        {isReduced && !isApplied && !!discount && discount > 0 && (
          <View style={productPageStyles.discountTagContainer}>
            <Text style={productPageStyles.discountTag}>
              {tr('sales_tag_value', { value: discount })}
            </Text>
          </View>
        )}
        <Text style={[productPageStyles.price, isReduced && productPageStyles.textLinedThrough]}>
          {format(row.pi)}
        </Text>
        {isReduced && (
          <Text style={[productPageStyles.discountPrice, isApplied && styles.member]}>
            {format(row.p)}
          </Text>
        )}
      </View>
      {higherDiscount ? <BmPlusDiscountTag bmPlusHigherDiscount={higherDiscount} /> : null}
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
