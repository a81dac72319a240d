/*
 * Draws the price of the chosen combination with its discount tags, from the state that the design
 * page hands over. Without a price row MissingPrice takes over and shows a spinner, a retry row or
 * nothing. With a row, the tags and the price are built once and then laid out in one of two ways,
 * depending on whether a caption is given.
 */
import { StyleSheet, View } from 'react-native';
import { Announcement } from '../../common/Announcement';
import { colors } from '../../common/designSystem/colors';
import { formatCurrency } from '../../common/price/formatCurrency';
import { Price } from '../../common/price/Price';
import { ThemeText } from '../../common/theme/ThemeText';
import { isWallpaperTypeId } from '../../products/productTypePredicates';
import { BmPlusDiscountTag } from '../product/BmPlusDiscountTag';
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
  const { row, currency, countryId, discount, higherDiscount, productTypeId } = page;
  // The captioned form keeps its block around the placeholder, so the minimum height of 56 holds
  // both before and after the price arrives.
  if (!row) {
    const missing = <MissingPrice {...page} />;
    return caption ? <View style={styles.block}>{missing}</View> : missing;
  }
  const tag = <DiscountTag discount={discount} />;
  const membersTag = discount.membership && (
    <BmPlusDiscountTag bmPlusHigherDiscount={higherDiscount} />
  );
  // row.pi goes in as the price and row.p as the discounted one; the announced words carry row.p
  // alone.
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
      <View testID="view_design_family.price">
        <View style={styles.row}>
          {tag}
          {price}
        </View>
        {membersTag}
      </View>
    );
  }
  // An empty row would still cost the block's gap of 8, so the row of tags is left out when there
  // is neither a discount nor a members' tag.
  return (
    <View style={styles.block} testID="view_design_family.price">
      {(discount.percent > 0 || membersTag) && (
        <View style={styles.row}>
          {tag}
          {membersTag}
        </View>
      )}
      <View style={[styles.row, styles.spread]}>
        <ThemeText base>{caption}</ThemeText>
        {price}
      </View>
    </View>
  );
}

/**
 * The price line takes at least 28 of the block's 56 and the gap takes 8, which leaves 20 for a
 * row of tags before the block has to grow.
 */
const styles = StyleSheet.create({
  // With room for a discount: the button below must not slip away under a finger.
  block: { gap: 8, minHeight: 56, justifyContent: 'center' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  spread: { justifyContent: 'space-between', minHeight: 28 },
});
