/*
 * Shows the price of a product in one wrapping row, with a discount tag, the former price struck
 * through and the unit that the price refers to, and a members' tag underneath. describeDiscount
 * is asked once, and its answer steers the tag, the struck price, the colours and the members'
 * line, so that they can't contradict each other. Until there is a price and a currency, an empty
 * block of the same minimum height stands in.
 */
import { StyleSheet, View } from 'react-native';
import { colors as memberColors } from '../../../common/designSystem/colors';
import { CurrencyFormattingType } from '../../../common/price/CurrencyFormattingType';
import { describeDiscount } from '../../../common/price/describeDiscount';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { colors } from '../../../common/theme/colors';
import { PlaceholderLinkText } from '../../../common/theme/PlaceholderLinkText';
import { ThemeText } from '../../../common/theme/ThemeText';
import { BmPlusDiscountTag } from '../../../components/product/BmPlusDiscountTag';
import { DiscountTag } from '../../../components/product/DiscountTag';
import { getCountry } from '../../../localisation/locale';
import { tr } from '../../../localisation/tr';
import { trCount } from '../../../localisation/trCount';
import { MIN_PAGES_AMOUNT } from '../../../products/pageCounts';
import {
  isPhotobookTypeId,
  isSpreadDesignTypeId,
  isWallpaperTypeId,
} from '../../../products/productTypePredicates';
import type { BmPlusHigherDiscount } from '../../../services/membership/membershipRequests';

/** The price is that of a book with so many pages; other products have no pages to speak of. */
export const hasPagesInPrice = (productTypeId: number) =>
  isPhotobookTypeId(productTypeId) && !isSpreadDesignTypeId(productTypeId);

export interface ProductPriceBlockProps {
  pricesLoaded: boolean;
  price?: number;
  /**
   * May be missing; it is formatted only if describeDiscount finds a reduction, on which the
   * assertion below relies.
   */
  priceInitial?: number;
  currency: string;
  productTypeId: number;
  bmPlusHigherDiscount?: BmPlusHigherDiscount;
  testID?: string;
}

/** What a product costs, and what members save. */
export function ProductPriceBlock({
  pricesLoaded,
  price,
  priceInitial,
  currency,
  productTypeId,
  bmPlusHigherDiscount,
  testID,
}: ProductPriceBlockProps) {
  // Its room is kept, so that nothing below it moves when it comes.
  if (!pricesLoaded || price === undefined || !currency) return <View style={styles.block} />;

  // Takes the members' record as well as the two prices, so a membership can be reported beside
  // the ordinary reduction.
  const discount = describeDiscount(price, priceInitial, bmPlusHigherDiscount);
  const { isReduced, membership } = discount;
  // Undefined unless the members' discount is applied; the unit texts then get no colour of their
  // own, while the price falls back to the next line's choice.
  const memberColor = membership === 'applied' ? memberColors.bmPlus90 : undefined;
  // The members' colour wins over the one for reductions, which wins over the plain one.
  const color = memberColor ?? (isReduced ? colors.fontSecondary : colors.fontPrimary);
  // Appended after formatting, so it follows the closing placeholder tag and takes the size of the
  // number, not that of the sign.
  const star = getCountry() === 'DE' ? '*' : '';
  // Both prices pass through here so that they drop zero decimals alike. They differ in type: the
  // struck one is plain text, while the current one has "sign" tags, by which PlaceholderLinkText
  // sets the marked part at 16 instead of 24.
  const format = (amount: number, type: CurrencyFormattingType) =>
    formatCurrency(amount, currency, { type, dropZeroDecimals: true });

  // The members' tag appears for any membership value, not just "applied", so it can show while
  // the price keeps its ordinary colour.
  return (
    <View style={styles.block} testID={testID}>
      <View style={styles.row}>
        <DiscountTag discount={discount} />
        {isReduced && (
          <ThemeText aria-hidden base crossed color={colors.fontPrimaryLight3}>
            {format(priceInitial!, CurrencyFormattingType.PLAIN_TEXT)}
          </ThemeText>
        )}
        <PlaceholderLinkText
          inlineMode
          text={format(price, CurrencyFormattingType.TEXT_WITH_PLACEHOLDERS) + star}
          placeholderStartTag="sign"
          placeholderEndTag="end_sign"
          style={[styles.price, { color }]}
          placeholderTextStyle={styles.sign}
        />
        {isWallpaperTypeId(productTypeId) && (
          <ThemeText small color={memberColor}>
            {tr('price_per_area')}
          </ThemeText>
        )}
        {hasPagesInPrice(productTypeId) && (
          <ThemeText small color={memberColor}>
            {trCount('library.pages', MIN_PAGES_AMOUNT, { pages: MIN_PAGES_AMOUNT })}
          </ThemeText>
        )}
      </View>
      {membership && <BmPlusDiscountTag bmPlusHigherDiscount={bmPlusHigherDiscount} />}
    </View>
  );
}

/**
 * The minimum height holds for the empty block too, and equals that of the failure text on the
 * product page, which takes the same place.
 */
const styles = StyleSheet.create({
  block: { minHeight: 36, alignItems: 'center', paddingHorizontal: 20 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 8,
  },
  price: { fontFamily: 'VeltraSans-Bold', fontSize: 24 },
  sign: { fontSize: 16 },
});
