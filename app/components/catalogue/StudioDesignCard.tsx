/*
 * Shows a design as a framed picture with its name, author and price, and opens the design's
 * family of products when pressed. `pictureOf` chooses the picture first, and without one the card
 * draws nothing. `frameOf` then picks one of four frames, made once at module level, by product
 * type and by whether the card is premium. The same picture is handed to the next screen, together
 * with the ids it needs to load the design.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Platform, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { messageBannerStyles } from '../../common/banners/messageBannerStyles';
import { namesOf } from '../../common/namesOf';
import { describeDiscount } from '../../common/price/describeDiscount';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { textStyles } from '../../common/theme/textStyles';
import { tr, withColon } from '../../localisation/tr';
import { decodeHTML } from '../../platform/decodeHTML';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { isWallpaperTypeId } from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { DiscountTag } from '../product/DiscountTag';
import { StudioThumbnail } from './StudioThumbnail';

/**
 * Shared by all frames. Shadow offset and radius differ on iOS, and `elevation` is what gives
 * Android its shadow.
 */
const frame: ViewStyle = {
  width: '100%',
  marginBottom: 8,
  backgroundColor: 'white',
  shadowColor: 'black',
  shadowOpacity: 0.4,
  ...Platform.select({
    ios: { shadowOffset: { width: 1, height: 1 }, shadowRadius: 5 },
    default: { shadowOffset: { width: 2, height: 2 }, shadowRadius: 10, elevation: 5 },
  }),
};

/** Wallpaper fills its frame. */
const filled = (height: number) =>
  StyleSheet.create({
    container: { ...frame, height },
    item: { width: '100%', height: '100%', resizeMode: 'cover' },
  });

/** All else hangs in it, with a white border around the whole picture. */
const hung = (height: number, paddingVertical: number, paddingHorizontal: number) =>
  StyleSheet.create({
    container: { ...frame, height, paddingVertical, paddingHorizontal },
    item: { width: '100%', height: '100%', resizeMode: 'contain' },
  });

/**
 * These heights include the padding. A hung picture thus gets 206 - 2 * 25 = 156 of height on a
 * normal card and 386 - 2 * 30 = 326 on a premium one, while wallpaper keeps the full 105 or 386.
 */
const wallpaperStyles = filled(105);
const wallArtStyles = hung(206, 25, 20);
const wallpaperPremiumStyles = filled(386);
const wallArtPremiumStyles = hung(386, 30, 37);

export interface StudioDesignCardProps {
  design: AbstractDesign;
  /** Large, for the carousel of the best. */
  premium?: boolean;
  /**
   * Position in the list. It goes into the test id, and in a sideways row index 0 also gets the
   * left margin that sets the row in from the edge.
   */
  designIndex: number;
  /** Stands in a row that scrolls sideways. */
  horizontalSpacing?: boolean;
}

/** What shows a design best, as far as there is a picture at all. */
export function pictureOf({ largePreview, thumbnail }: AbstractDesign) {
  // An empty array gives undefined here, which sends the choice on to the thumbnail.
  const large = Array.isArray(largePreview) ? largePreview[0] : largePreview;
  // Wrapping and flattening makes a single string and an array alike: 'small' and ['small',
  // 'other'] both give 'small'. An empty string ends up as undefined, so callers have one value to
  // test for.
  return large || [thumbnail].flat()[0] || undefined;
}

/**
 * Picks between frames that already exist, so drawing a card creates no new style sheets.
 */
function frameOf({ productTypeId }: AbstractDesign, premium: boolean) {
  if (isWallpaperTypeId(productTypeId)) return premium ? wallpaperPremiumStyles : wallpaperStyles;
  return premium ? wallArtPremiumStyles : wallArtStyles;
}

/**
 * `memo` compares props shallowly: a design changed in place won't redraw its card, so pass a new
 * object instead.
 */
export const StudioDesignCard = memo(
  ({ design, premium = false, designIndex, horizontalSpacing = false }: StudioDesignCardProps) => {
    // Must stay above the early return below, since hooks have to run in the same order on every
    // render.
    const navigation = useNavigation();
    const picture = pictureOf(design);
    if (!picture) return null;
    const { designName, designAuthorName, initialPrice, finalPrice } = design;
    // Both prices may be absent, so the description has to cope with undefined values. Its result
    // feeds the tag and decides whether the old price is shown crossed out.
    const discount = describeDiscount(finalPrice?.value, initialPrice?.value);
    // Hides the module's `frame` within this component: here it is a pair of container and item
    // styles.
    const frame = frameOf(design, premium);
    // False on normal cards, which style arrays ignore.
    const centred = premium && styles.centred;

    function open() {
      // Read at the time of the press. The encrypted id is preferred below, and the plain one
      // steps in when it is missing or empty.
      const { productId, categoryId, designIdEncrypted, designId } = design;
      trackAnalyticsEvent(AnalyticsEvent.SS_SELECT_PRODUCT, { productId }, [
        AnalyticsProvider.FIREBASE,
      ]);
      // `push` adds a new screen even if one of the same name is already on the stack, so a family
      // opened from another family keeps its way back.
      navigation.dispatch(
        StackActions.push('ViewStudioDesignFamily', {
          categoryId,
          designId: designIdEncrypted || designId,
          thumbnail: picture,
        }),
      );
    }

    // The old price is crossed out only if the discount is a reduction and an initial price
    // exists; otherwise the final price stands alone. The crossed price is hidden from screen
    // readers, which would read it out without the line through it. Names are cut to one line
    // except on premium cards.
    return (
      <TouchableOpacity
        activeOpacity={1}
        onPress={open}
        {...namesOf(`studio_design.${designIndex}`)}
        style={[
          premium ? styles.premium : styles.card,
          horizontalSpacing && styles.inRow,
          horizontalSpacing && designIndex === 0 && styles.firstInRow,
        ]}
      >
        <StudioThumbnail
          thumbnail={picture}
          styleContainer={frame.container}
          styleItem={frame.item}
        />
        {designName ? (
          <Text
            numberOfLines={premium ? undefined : 1}
            style={[textStyles.subheader2, premium ? styles.premiumTitle : styles.title]}
          >
            {designName}
          </Text>
        ) : null}
        {designAuthorName ? (
          <Text style={[textStyles.label, messageBannerStyles.authorName, centred]}>
            {designAuthorName}
          </Text>
        ) : null}
        <View style={[styles.prices, premium && styles.centredRow]}>
          <DiscountTag isSmall discount={discount} />
          {finalPrice ? (
            <Text style={[textStyles.body, styles.price]}>
              {`${withColon(tr('price.from'))} `}
              {discount.isReduced && initialPrice ? (
                <>
                  <Text aria-hidden style={styles.crossed}>
                    {decodeHTML(initialPrice.formatted)}
                  </Text>{' '}
                  <Text style={styles.reduced}>{decodeHTML(finalPrice.formatted)}</Text>
                </>
              ) : (
                decodeHTML(finalPrice.formatted)
              )}
            </Text>
          ) : null}
        </View>
      </TouchableOpacity>
    );
  },
);

const styles = StyleSheet.create({
  // Two stand side by side on the narrowest phone, too.
  card: { width: 165.5, maxWidth: '100%', marginTop: 8 },
  premium: { width: '100%' },
  inRow: { marginRight: 12 },
  firstInRow: { marginLeft: 24 },
  title: { maxWidth: 136 },
  premiumTitle: { marginTop: 4, textAlign: 'center' },
  centred: { textAlign: 'center' },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4, marginTop: 4 },
  centredRow: { justifyContent: 'center' },
  price: { color: colors.grey82 },
  crossed: { textDecorationLine: 'line-through' },
  reduced: { color: colors.fontSecondary },
});
