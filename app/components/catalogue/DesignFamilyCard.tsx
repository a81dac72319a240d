/*
 * Shows one design of a list as a card that can be pressed. The first entry of designs gives the
 * picture, the name and the mark for new ones; all entries together give the colours, and one of
 * them may give the foil. While the price is not known, a spinner takes its place. What can be
 * read on the card is also joined into one label for screen readers, and the visible texts are
 * hidden from them.
 */
import { memo } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { Thumbnail } from '../../common/images/Thumbnail';
import { CellPressable } from '../../common/lists/CellPressable';
import { Spinner } from '../../common/loading/Spinner';
import { formatCurrency } from '../../common/price/formatCurrency';
import { Price } from '../../common/price/Price';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { nameOfColour } from '../../localisation/nameOfColour';
import { tr } from '../../localisation/tr';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { SpotFinishEnum, TrimIdEnum } from '../../products/finishes';
import type { PriceRow } from '../../products/PriceList';
import { isWallCalendarTypeId } from '../../products/productTypePredicates';
import { getThumbnail } from '../../services/catalogue/designPictures';
import { ColorDots } from './ColorDots';
import { designFamilyCardStyles } from './designFamilyCardStyles';
import { FoilBadge } from './FoilBadge';

/** A design of a list that mixes categories says which is its own. */
export type CardDesign = CatalogueDesign & { categoryName?: string };

export interface DesignFamilyCardProps {
  /** The design in its colours and formats; the first one is shown. */
  designs: readonly CardDesign[];
  /** Null until it is known. */
  price?: Pick<PriceRow, 'ip' | 'ipi'> | null;
  /**
   * While it is empty, the price counts as unknown: the spinner stays and the label leaves the
   * price out.
   */
  currency: string;
  /** Its place in the list. */
  index?: number;
  /**
   * Also decides whether the colours are named in the label.
   */
  showColors?: boolean;
  showDesignName?: boolean;
  showBorder?: boolean;
  showIsNew?: boolean;
  /**
   * When false, neither price nor spinner is drawn.
   */
  showPrices?: boolean;
  /** A star after the price. */
  showPriceStart?: boolean;
  /** Leaves room for the foil on every card of a list. */
  showSpotFinish?: boolean;
  /**
   * Used only with showSpotFinish.
   */
  spotFinishId?: number | string | null;
  trimId?: number | string | null;
  /** No "From" before the price. */
  hidePrefix?: boolean;
  maxCharactersForPriceBeforeSplit?: number;
  /** As many cards as the window is wide. */
  numberOnScreen?: number;
  /**
   * The card is memoised and compares its props shallowly. A new function or a new designs array
   * at each render of the list makes the card render again.
   */
  onPress: () => void;
  testID?: string;
  accessibilityLabel?: string;
}

/**
 * Ids come as numbers or as strings, so both are compared as numbers: "3" and 3 are the same. Null
 * and undefined count as none.
 */
const isNone = (id: unknown, none: number) => Number(id ?? none) === none;

/** The chosen foil, else the first that the design offers. */
function foilOf(designs: readonly CardDesign[], chosen: DesignFamilyCardProps['spotFinishId']) {
  // A choice that was made is returned unchanged, even if no design here offers it.
  if (!isNone(chosen, SpotFinishEnum.UNDEFINED)) return chosen;
  // Searches from the end and takes the last design with more than one finish: with lists of 1, 3
  // and 2 finishes, the one with 2. A design without a list is passed over, as undefined > 1 is
  // false.
  const offered = designs.findLast(({ spotFinishes }) => spotFinishes?.length > 1)?.spotFinishes;
  // If nothing is offered, the empty choice goes back to the badge.
  return offered?.find((id) => id !== SpotFinishEnum.UNDEFINED) ?? chosen;
}

/** A design as the lists show it: its picture, what it comes in, and from which price. */
export const DesignFamilyCard = memo(
  ({
    designs,
    price = null,
    currency,
    index = 0,
    showColors = true,
    showDesignName = false,
    showBorder = true,
    showIsNew = true,
    showPrices = true,
    showPriceStart,
    showSpotFinish = false,
    spotFinishId = SpotFinishEnum.UNDEFINED,
    trimId = TrimIdEnum.UNDEFINED,
    hidePrefix = false,
    maxCharactersForPriceBeforeSplit,
    numberOnScreen = 2,
    onPress,
    testID,
    accessibilityLabel,
  }: DesignFamilyCardProps) => {
    // The hook has to stay above the early return below, since hooks must run in the same order at
    // each render.
    const styles = designFamilyCardStyles(useWindowDimensions().width, numberOnScreen);
    const [design] = designs;
    // An empty list of designs draws nothing at all.
    if (!design) return null;

    const borderWidth = showBorder ? 1 : 0;
    // Designs without a colour drop out, and each colour stays once, in the order of its first
    // appearance: red, none, blue, red gives red, blue. ColorDots uses the colours as keys, so
    // they must be unique.
    const swatches = [...new Set(designs.flatMap(({ color }) => color || []))];
    // Made once and placed in whichever of the two layouts below is drawn.
    const foils = showSpotFinish ? (
      <View style={styles.foils}>
        <FoilBadge size={1} spotFinishId={foilOf(designs, spotFinishId)} />
      </View>
    ) : null;
    const name = String(design.designName ?? design.name ?? '');
    // All that stands around the picture is said with it, in one stop.
    const said = [
      accessibilityLabel ?? name,
      design.categoryName,
      showIsNew && design.isNew && tr('design_family.new'),
      showPrices &&
        price &&
        currency &&
        `${tr('price.from')} ${formatCurrency(price.ip, currency)}`,
      showColors &&
        swatches.length > 1 &&
        [...new Set(swatches.map((hex) => nameOfColour(String(hex))))].join(', '),
    ];

    // The space in the top line keeps its height on cards that are not new, so the pictures of a
    // row stay level. A wall calendar asks for picture 2 instead of 1. A design with a
    // categoryName shows that name and the foil only; its design name, colour dots and price are
    // not drawn. Parts of the label that don't apply are falsy and are filtered out before
    // joining, so no stray commas are read.
    return (
      <View style={[styles.card, { borderWidth }]}>
        <ThemeText tiny bold color={colors.tertiary90} style={styles.line} aria-hidden>
          {showIsNew && design.isNew ? tr('design_family.new') : ' '}
        </ThemeText>
        <CellPressable
          delayLongPress={500}
          onPress={onPress}
          testID={testID && `${testID}.thumbnail`}
          accessibilityLabel={said.filter(Boolean).join(', ')}
        >
          <View style={[styles.picture, !isNone(trimId, TrimIdEnum.UNDEFINED) && styles.rounded]}>
            <View style={design.isFolded && styles.folded}>
              <Thumbnail
                uri={getThumbnail(design, isWallCalendarTypeId(design.productTypeId) ? 2 : 1)}
                size={styles.side}
              />
            </View>
          </View>
          {design.categoryName ? (
            <View style={styles.bottom} aria-hidden>
              <View style={styles.category}>
                <ThemeText tiny center numberOfLines={2}>
                  {design.categoryName}
                </ThemeText>
              </View>
              {foils}
            </View>
          ) : (
            <View style={styles.bottom} aria-hidden>
              {showDesignName ? (
                <ThemeText tiny bold numberOfLines={1} ellipsizeMode="tail" style={styles.line}>
                  {name}
                </ThemeText>
              ) : null}
              {foils}
              {showColors ? <ColorDots swatches={swatches} borderWidth={borderWidth} /> : null}
              {showPrices ? (
                <View style={styles.price}>
                  {price && currency ? (
                    <Price
                      price={price.ipi}
                      discountPrice={price.ip}
                      currency={currency}
                      showStar={showPriceStart}
                      hidePrefix={hidePrefix}
                      maxCharactersBeforeSplit={maxCharactersForPriceBeforeSplit}
                      textStyle={styles.line}
                      testID={`priceForItem.${index}`}
                    />
                  ) : (
                    <Spinner size="small" color={colors.fontPrimaryLight3} />
                  )}
                </View>
              ) : null}
            </View>
          )}
        </CellPressable>
      </View>
    );
  },
);
