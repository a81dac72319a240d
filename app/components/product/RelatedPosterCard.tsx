/*
 * Shows the first design of a family as a card that can be tapped, with its picture, name and
 * price. The sizes follow from the window's width and the number of cards wanted on screen, and
 * the picture is fitted into a square of the resulting side. A design without a thumbnail gives no
 * card, while a missing name or price only leaves out its own line.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { Price } from '../../common/price/Price';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { CatalogueDesign, DesignFamily } from '../../products/CatalogueDesign';
import type { PriceList } from '../../products/PriceList';
import { isWallCalendarTypeId } from '../../products/productTypePredicates';
import { getThumbnail } from '../../services/catalogue/designPictures';
import { sameId } from '../../services/catalogue/sameId';
import { useFittedSize } from './useFittedSize';

/**
 * Taken off the window's width once, not for each card.
 */
const MARGINS = 30;
/**
 * Used in the card's style and in the calculation of the picture's side, which have to agree for
 * the picture to fit between the paddings.
 */
const PADDING = 10;

/**
 * A window 390 wide gives (390 - 30) / 2 = 180 for two cards and 144 for 2.5. The picture's side
 * is 20 less, so 160 and 124.
 */
const cardWidth = (windowWidth: number, numberOnScreen: number) =>
  (windowWidth - MARGINS) / numberOnScreen;

/** The side of a card's picture. */
export const calculatePreviewMaxSize = (windowWidth: number, numberOnScreen = 2) =>
  cardWidth(windowWidth, numberOnScreen) - 2 * PADDING;

export interface RelatedPosterCardProps {
  /** One family; the first design is shown. */
  designs: readonly (CatalogueDesign & { designName?: unknown })[] | DesignFamily;
  prices?: PriceList | null;
  currency?: string | null;
  /** As many cards as the window is wide. */
  numberOnScreen?: number;
  showIsNew?: boolean;
  showPriceStar?: boolean;
  onPress: () => void;
}

/** A design that goes with the one that was just bought. */
export function RelatedPosterCard({
  designs: [design],
  prices,
  currency,
  numberOnScreen = 2,
  showIsNew = true,
  showPriceStar,
  onPress,
}: RelatedPosterCardProps) {
  const { width } = useWindowDimensions();
  const side = calculatePreviewMaxSize(width, numberOnScreen);
  // Stays undefined for an empty family. The hook below has to run on every render, so the check
  // for a missing design or picture can only return after it.
  const uri = design && getThumbnail(design, isWallCalendarTypeId(design.productTypeId) ? 2 : 1);
  const { size, onLoad } = useFittedSize(uri, side);
  if (!design || !uri) return null;

  // Only null or undefined falls through to the next name, so an empty designName isn't replaced
  // by name and the card then shows no name line.
  const name = String(design.designName ?? design.name ?? '');
  // Undefined while there are no prices, or when none belongs to the design's product; the card is
  // then drawn without a price.
  const price = prices?.find(({ productId }) => sameId(productId, design.productId))?.defaultPrice;
  // A design that isn't new gets a blank in place of the label, which keeps that line's height, so
  // pictures in a row of cards start at the same level.
  return (
    <TouchableOpacity
      role="link"
      accessibilityLabel={name || undefined}
      onPress={() => onPress()}
      style={[styles.card, { width: cardWidth(width, numberOnScreen) }]}
    >
      <ThemeText tiny bold color={colors.tertiary90} style={styles.isNew}>
        {showIsNew && design.isNew ? tr('design_family.new') : ' '}
      </ThemeText>
      <View
        style={[styles.picture, { width: side, height: side }, design.isFolded && styles.folded]}
      >
        <PreloadableImage
          source={{ uri, width: side, height: side, priority: 'high' }}
          style={size}
          resizeMode="contain"
          onLoad={onLoad}
        />
      </View>
      {name ? (
        <ThemeText tiny numberOfLines={1} ellipsizeMode="tail">
          {name}
        </ThemeText>
      ) : null}
      {price ? (
        <Price
          price={price.pi}
          discountPrice={price.p}
          currency={currency}
          showStar={showPriceStar}
        />
      ) : null}
    </TouchableOpacity>
  );
}

/**
 * The minimum width can win over the calculated one: 2.5 cards in a window 360 wide come to 132,
 * and the card is drawn 140 wide, while the picture's side stays at 112.
 */
const styles = StyleSheet.create({
  card: { minWidth: 140, padding: PADDING, paddingBottom: 0, backgroundColor: colors.white },
  isNew: { marginBottom: 20 },
  picture: { alignItems: 'center', justifyContent: 'center', marginBottom: 10 },
  folded: { marginLeft: 10 },
});
