import { StyleSheet, View } from 'react-native';
import { colors as memberColors } from '../../../common/designSystem/colors';
import { CurrencyFormattingType } from '../../../common/price/CurrencyFormattingType';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { colors } from '../../../common/theme/colors';
import { PlaceholderLinkText } from '../../../common/theme/PlaceholderLinkText';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useAnswer } from '../../../common/useAnswer';
import { BmPlusDiscountTag } from '../../../components/product/BmPlusDiscountTag';
import { productPageStyles } from '../../../components/product/productPageStyles';
import { getCountry } from '../../../localisation/locale';
import { tr } from '../../../localisation/tr';
import { trCount } from '../../../localisation/trCount';
import { MIN_PAGES_AMOUNT } from '../../../products/pageCounts';
import {
  isPhotobookTypeId,
  isSpreadDesignTypeId,
  isWallpaperTypeId,
} from '../../../products/productTypePredicates';
import { isBmPlusHigherDiscountsEnabled } from '../../../services/configuration/backendConfig';
import type { BmPlusHigherDiscount } from '../../../services/membership/membershipRequests';

/** Whole percents off; 0 where that can't be said. */
export function discountPercent(price = 0, priceInitial = 0) {
  const percent = 100 - Math.round((price / priceInitial) * 100);
  return Number.isFinite(percent) && percent > 0 ? percent : 0;
}

/** The price is that of a book with so many pages; other products have no pages to speak of. */
export const hasPagesInPrice = (productTypeId: number) =>
  isPhotobookTypeId(productTypeId) && !isSpreadDesignTypeId(productTypeId);

export interface ProductPriceBlockProps {
  pricesLoaded: boolean;
  price?: number;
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
  const { result: isEnabled } = useAnswer('enabled', isBmPlusHigherDiscountsEnabled);
  // Its room is kept, so that nothing below it moves when it comes.
  if (!pricesLoaded || !price || !currency) return <View style={styles.block} />;

  const percent = discountPercent(price, priceInitial);
  const isReduced = priceInitial !== undefined && priceInitial > price;
  const { campaign, isHigherDiscountEnabled, isHigherDiscountApplied } = bmPlusHigherDiscount ?? {};
  const isTagShown =
    isEnabled &&
    isHigherDiscountEnabled &&
    campaign &&
    (isHigherDiscountApplied || campaign.value > percent);
  const memberColor = isHigherDiscountApplied ? memberColors.bmPlus90 : undefined;
  const color = memberColor ?? (isReduced ? colors.fontSecondary : colors.fontPrimary);
  const star = getCountry() === 'DE' ? '*' : '';
  const format = (amount: number, type: CurrencyFormattingType) =>
    formatCurrency(amount, currency, { type, dropZeroDecimals: true });

  return (
    <View style={styles.block}>
      <View style={styles.row} testID={testID}>
        {percent > 0 && !isHigherDiscountApplied && (
          <View style={productPageStyles.discountTagContainer}>
            <ThemeText style={productPageStyles.discountTag}>
              {tr('sales_tag_value', { value: percent })}
            </ThemeText>
          </View>
        )}
        {isReduced && (
          <ThemeText base crossed color={colors.fontPrimaryLight3}>
            {format(priceInitial, CurrencyFormattingType.PLAIN_TEXT)}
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
      {isTagShown && bmPlusHigherDiscount ? (
        <BmPlusDiscountTag bmPlusHigherDiscount={bmPlusHigherDiscount} />
      ) : null}
    </View>
  );
}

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
