/*
 * Shows the price row of what is chosen beside the subtotal label, with discount tags above it
 * where they apply. All values come from the page object; nothing is calculated or kept here.
 * While the page has no price row, `MissingPrice` takes the whole place and gets all of the page's
 * fields.
 */
import { StyleSheet, View } from 'react-native';
import { colors as memberColors } from '../../../common/designSystem/colors';
import { Price } from '../../../common/price/Price';
import { ThemeText } from '../../../common/theme/ThemeText';
import { MissingPrice } from '../../../components/designPage/MissingPrice';
import { BmPlusDiscountTag } from '../../../components/product/BmPlusDiscountTag';
import { DiscountTag } from '../../../components/product/DiscountTag';
import { tr } from '../../../localisation/tr';
import { isWallpaperTypeId } from '../../../products/productTypePredicates';
import type { FamilyPage } from '../useFamilyPage';

/** What all that is chosen costs together, and how much less that is than usual. */
export function Subtotal({ page }: { page: FamilyPage }) {
  const { row, currency, countryId, discount, higherDiscount, productTypeId } = page;
  if (!row) {
    return <MissingPrice {...page} />;
  }
  // Either value brings up the tags: with 0 percent and a membership value, both tags are
  // rendered; with 10 percent and none, only the first. The price takes the membership colour for
  // 'applied' alone, so another truthy value shows the tag but leaves the colour as it is.
  const { percent, membership } = discount;
  return (
    <View style={styles.block}>
      {(percent > 0 || membership) && (
        <View style={styles.discounts}>
          <DiscountTag discount={discount} />
          {membership && <BmPlusDiscountTag bmPlusHigherDiscount={higherDiscount} />}
        </View>
      )}
      <View style={styles.row}>
        <ThemeText base>{tr('common_subtotal')}</ThemeText>
        <Price
          price={row.pi}
          discountPrice={row.p}
          currency={currency}
          hidePrefix
          isWrapDisabled
          showStar={countryId === 'DE'}
          isPriceBySquare={isWallpaperTypeId(productTypeId)}
          size="base"
          styleDiscountPrice={membership === 'applied' && { color: memberColors.bmPlus90 }}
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
