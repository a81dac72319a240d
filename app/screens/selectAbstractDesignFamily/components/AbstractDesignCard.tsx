/*
 * Draws one family of the grid: picture, badge, author, name and price. The price row is worked
 * out by a function that the screen also uses for the product page, so the page starts from the
 * same figures as the card. The card keeps no state; a press passes its design and index back to
 * the grid.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { PreloadPriority } from '../../../common/images/PreloadPriority';
import { namesOf } from '../../../common/namesOf';
import { Price } from '../../../common/price/Price';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { getCountry } from '../../../localisation/locale';
import { tr } from '../../../localisation/tr';
import type { AbstractDesign } from '../../../products/AbstractDesign';
import type { PriceRow } from '../../../products/PriceList';
import { isGreyBackgroundHidden } from '../../../products/productTypeIds';

/** Two prices that are longer together stand one above the other. */
const LONGEST_PRICE_LINE = 20;

/**
 * Without a final price there is no row at all, and the card leaves the price out. With 25 and 20,
 * pi and ipi are 25 while p and ip are 20. If only the final price of 20 is known, it stands in
 * for the initial one and all four are 20, so no reduction appears.
 */
export function priceOf({ initialPrice, finalPrice }: AbstractDesign): PriceRow | undefined {
  if (!finalPrice) return undefined;
  const initial = (initialPrice ?? finalPrice).value;
  return { d: true, q: 1, pi: initial, ipi: initial, p: finalPrice.value, ip: finalPrice.value };
}

interface AbstractDesignCardProps {
  design: AbstractDesign;
  index: number;
  /**
   * The outer width, including the padding of 10 on either side.
   */
  width: number;
  currency?: string | null;
  /**
   * Takes the design and index as arguments so that one function can serve the whole grid. A new
   * function for each card would defeat the memo below.
   */
  onPress: (design: AbstractDesign, index: number) => void;
}

/**
 * Renders again only when a prop changes by identity, so a design has to be replaced, not altered
 * in place, for a change to show.
 */
export const AbstractDesignCard = memo(
  ({ design, index, width, currency, onPress }: AbstractDesignCardProps) => {
    const { thumbnail, designName, designAuthorName, isBestseller, isNew } = design;
    const price = priceOf(design);
    // The picture is a square inside the padding: a card of 170 leaves 150. The square keeps its
    // size even without a thumbnail, so the texts below stay in line across a row.
    const side = width - 20;
    // There is room for one badge, and a design that is both a bestseller and new is shown as a
    // bestseller. Author and name are each cut to one line to keep neighbouring cards level.
    return (
      <TouchableOpacity
        role="button"
        onPress={() => onPress(design, index)}
        style={{ width, paddingHorizontal: 10 }}
        {...namesOf(`select_abstract_design_family.designs.${index}`)}
      >
        <View
          style={[
            { width: side, height: side },
            !isGreyBackgroundHidden(design.productTypeId) && styles.grey,
          ]}
        >
          {thumbnail ? (
            <PreloadableImage
              source={{ uri: thumbnail, priority: PreloadPriority.HIGH }}
              resizeMode="contain"
              style={{ width: side, height: side }}
            />
          ) : null}
          {isBestseller || isNew ? (
            <View style={styles.badge}>
              <ThemeText white bold size={10}>
                {tr(isBestseller ? 'common_bestseller' : 'design_family.new')}
              </ThemeText>
            </View>
          ) : null}
        </View>
        <ThemeText tiny numberOfLines={1} color={colors.fontPrimaryLight3} style={styles.author}>
          {designAuthorName}
        </ThemeText>
        <ThemeText small bold numberOfLines={1}>
          {designName}
        </ThemeText>
        {price ? (
          <Price
            price={price.ipi}
            discountPrice={price.ip}
            currency={currency}
            showStar={getCountry() === 'DE'}
            maxCharactersBeforeSplit={LONGEST_PRICE_LINE}
            style={styles.price}
          />
        ) : null}
      </TouchableOpacity>
    );
  },
);

/**
 * The badge is taken out of the layout and laid over the top left corner of the picture, so it
 * doesn't move the texts.
 */
const styles = StyleSheet.create({
  grey: { backgroundColor: colors.grayf2 },
  badge: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: 6,
    paddingVertical: 3,
    backgroundColor: colors.fontPrimaryLight1,
  },
  author: { marginTop: 8 },
  // Large letters need a line for each price.
  price: { flexShrink: 1, flexWrap: 'wrap' },
});
