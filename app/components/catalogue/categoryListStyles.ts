import { Dimensions, StyleSheet } from 'react-native';
import { longestWordOf } from '../../common/text/widthOf';
import { colors } from '../../common/theme/colors';
import { FONT_SIZES } from '../../common/theme/FONT_SIZES';

/** So far the list of categories lies over its header picture. */
export const OVERLAP_HEADER_VALUE = 180;

/** Decided once, at the start. */
export const isSmallScreen = Dimensions.get('window').width <= 320;

/** Titles in lists of categories grow with a phone, and shrink again on a tablet. */
export const getFontSizeForWidth = (
  size: number | string,
  width: number = Dimensions.get('window').width,
) => (Math.trunc(Number(size)) * width * (1.8 - 0.002 * width)) / 400;

const SIDES = 5.33;
const PICTURE = 32;
const WIDEST_PICTURE = 110;
const TITLE_GAP = 10;
export const ARROW_SIZE = 30;

/** Large letters take of the picture's room. */
export const pictureColumn = (letterScale: number) =>
  ({ width: `${PICTURE / letterScale}%`, maxWidth: WIDEST_PICTURE }) as const;

/**
 * The size in which the longest word of a title stands on one line, beside the category's picture:
 * browsers don't shrink a text to fit, and "Geburtstagseinladungen" is one word.
 */
export function getTitleSize(title: string, letterScale: number) {
  const row = Dimensions.get('window').width * (1 - (2 * SIDES) / 100);
  const picture = Math.min((row * PICTURE) / 100 / letterScale, WIDEST_PICTURE);
  const smallest = FONT_SIZES.tiny / letterScale;
  const fitting = (row - picture - TITLE_GAP - ARROW_SIZE) / (longestWordOf(title) * letterScale);
  // On a tablet, too, no smaller than what stands below it.
  const usual = Math.max(FONT_SIZES.base, getFontSizeForWidth(FONT_SIZES.h6));
  return Math.max(smallest, Math.min(usual, fitting));
}

export const categoryListStyles = StyleSheet.create({
  item: {
    marginHorizontal: `${SIDES}%`,
    marginBottom: 4,
    backgroundColor: colors.white,
  },
  header: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  picture: { width: '100%', aspectRatio: 0.92 },
  title: { flex: 1, marginLeft: TITLE_GAP },
  subcategories: { marginTop: 20, marginBottom: 16 },
  subcategoryTitle: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingVertical: 10,
    // Its small arrow stands under the large one.
    paddingRight: 3,
    borderTopWidth: 1,
    borderTopColor: colors.greyE6,
  },
});
