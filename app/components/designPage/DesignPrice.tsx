import { StyleSheet, View } from 'react-native';
import { Announcement } from '../../common/Announcement';
import { colors } from '../../common/designSystem/colors';
import { formatCurrency } from '../../common/price/formatCurrency';
import { Price } from '../../common/price/Price';
import { ThemeText } from '../../common/theme/ThemeText';
import { isWallpaperTypeId } from '../../products/productTypePredicates';
import { DiscountTag } from '../product/DiscountTag';
import { MissingPrice } from './MissingPrice';
import type { DesignPage } from './useDesignPage';

interface DesignPriceProps {
  page: DesignPage;
  /** Stands before the price, in a line of their own. */
  caption?: string;
}

/** What all that is chosen costs together, and how much less that is than usual. */
export function DesignPrice({ page, caption }: DesignPriceProps) {
  const { row, currency, countryId, discount, productTypeId } = page;
  if (!row) return <MissingPrice {...page} />;
  const tag = <DiscountTag discount={discount} />;
  const price = (
    <Announcement isStanding words={formatCurrency(row.p, currency)}>
      <Price
        price={row.pi}
        discountPrice={row.p}
        currency={currency}
        hidePrefix
        isWrapDisabled
        showStar={countryId === 'DE'}
        isPriceBySquare={isWallpaperTypeId(productTypeId)}
        size={caption ? 'base' : 'small'}
        styleDiscountPrice={discount.membership === 'applied' && { color: colors.bmPlus90 }}
        testID="view_design_family.subtotal"
      />
    </Announcement>
  );
  if (!caption) {
    return (
      <View style={styles.row} testID="view_design_family.price">
        {tag}
        {price}
      </View>
    );
  }
  return (
    <View style={[styles.row, styles.spread]} testID="view_design_family.price">
      <View style={styles.row}>
        <ThemeText base>{caption}</ThemeText>
        {tag}
      </View>
      {price}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    gap: 8,
    minHeight: 28,
  },
  spread: { justifyContent: 'space-between' },
});
