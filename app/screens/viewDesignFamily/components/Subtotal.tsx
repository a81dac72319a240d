import { StyleSheet, Text, View } from 'react-native';
import { colors as memberColors } from '../../../common/designSystem/colors';
import { Price } from '../../../common/price/Price';
import { ThemeText } from '../../../common/theme/ThemeText';
import { MissingPrice } from '../../../components/designPage/MissingPrice';
import { BmPlusDiscountTag } from '../../../components/product/BmPlusDiscountTag';
import { productPageStyles } from '../../../components/product/productPageStyles';
import { tr } from '../../../localisation/tr';
import { isWallpaperTypeId } from '../../../products/productTypePredicates';
import type { FamilyPage } from '../useFamilyPage';

/** What all that is chosen costs together, and how much less that is than usual. */
export function Subtotal({ page }: { page: FamilyPage }) {
  const { row, currency, countryId, discount, higherDiscount, productTypeId } = page;
  if (!row) {
    return <MissingPrice {...page} />;
  }
  // The shop charges the better of both: where everybody saves more, that is what is shown.
  const membersSave = higherDiscount?.campaign?.value ?? 0;
  const isApplied = !!higherDiscount?.isHigherDiscountApplied && membersSave === discount;
  const hasTag = !!discount && discount > 0 && !isApplied;
  const hasMembersTag = higherDiscount && (isApplied || membersSave > (discount ?? 0));
  return (
    <View style={styles.block}>
      {(hasTag || hasMembersTag) && (
        <View style={styles.discounts}>
          {hasTag && (
            <View style={productPageStyles.discountTagContainer}>
              <Text style={productPageStyles.discountTag}>
                {tr('sales_tag_value', { value: discount })}
              </Text>
            </View>
          )}
          {hasMembersTag && <BmPlusDiscountTag bmPlusHigherDiscount={higherDiscount} />}
        </View>
      )}
      <View style={styles.row}>
        <ThemeText base>{tr('common_subtotal')}</ThemeText>
        <Price
          price={row.pi}
          discountPrice={row.p}
          showDiscount={row.pi !== row.p}
          currency={currency}
          hidePrefix
          isWrapDisabled
          showStar={countryId === 'DE'}
          isPriceBySquare={isWallpaperTypeId(productTypeId)}
          size="base"
          styleDiscountPrice={isApplied && { color: memberColors.bmPlus90 }}
          testID="view_design_family.subtotal"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  discounts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
});
