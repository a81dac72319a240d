import { StyleSheet } from 'react-native';
import { colors } from '../../common/theme/colors';

export const CARD_PADDING = 10;
export const MIN_WIDTH = 140;
/** Left and right of a row of cards, and between two of them. */
const SIDES = 30;

/** How far to the right a folded card's picture lies. */
const FOLDED = 10;
/** The picture's trim: rounded corners. */
const ROUNDED = 20;
export const COLOR_SIZE = 16;
const FOIL_HEIGHT = 21;
/** Of the small letters on a card. */
const LINE = 17;
const ROW_GAP = 6;

const create = (windowWidth: number, numberOnScreen: number) => {
  const width = Math.max(MIN_WIDTH, (windowWidth - SIDES) / numberOnScreen);
  const side = width - 2 * CARD_PADDING;
  return {
    width,
    side,
    ...StyleSheet.create({
      card: {
        width,
        flexGrow: 1,
        overflow: 'hidden',
        paddingTop: CARD_PADDING,
        paddingHorizontal: CARD_PADDING,
        borderColor: colors.greyE6,
        borderRadius: 2,
        backgroundColor: colors.white,
      },
      picture: {
        width: side,
        height: side,
        overflow: 'hidden',
        backgroundColor: colors.grayf7,
      },
      // Large enough to fill its place all the same.
      folded: { left: FOLDED, transform: [{ scale: 1 + (2 * FOLDED) / side }] },
      rounded: { borderRadius: ROUNDED },
      bottom: {
        flexGrow: 1,
        paddingTop: ROW_GAP,
        paddingBottom: CARD_PADDING,
        justifyContent: 'flex-end',
        gap: ROW_GAP,
      },
      category: { height: 31, justifyContent: 'center' },
      foils: { height: FOIL_HEIGHT, flexDirection: 'row', marginLeft: -CARD_PADDING },
      price: { minHeight: LINE, alignItems: 'flex-start' },
      line: { lineHeight: LINE },
    }),
  };
};

const known = new Map<string, ReturnType<typeof create>>();

/** All cards of a list share them. */
export function designFamilyCardStyles(windowWidth: number, numberOnScreen = 2) {
  const key = `${windowWidth} ${numberOnScreen}`;
  const styles = known.get(key) ?? create(windowWidth, numberOnScreen);
  known.set(key, styles);
  return styles;
}

/** The rows of text below the picture that all cards of a list have. */
export interface CardRows {
  showDesignName: boolean;
  showSpotFinish: boolean;
  showColors: boolean;
  /** An old and a new price may need two. */
  priceLines: number;
}

/** Known beforehand, so that a long list needs to measure nothing. */
export function designFamilyCardHeight(
  { showDesignName, showSpotFinish, showColors, priceLines }: CardRows,
  side: number,
  fontScale: number,
) {
  const rows = [
    showDesignName && LINE * fontScale,
    showSpotFinish && FOIL_HEIGHT,
    showColors && COLOR_SIZE,
    priceLines * LINE * fontScale,
  ].filter((height) => height !== false);
  const text = rows.reduce((sum, height) => sum + height + ROW_GAP, 0);
  return Math.ceil(2 + CARD_PADDING + LINE * fontScale + side + text + CARD_PADDING);
}
