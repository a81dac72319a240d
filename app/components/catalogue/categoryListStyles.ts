import { Dimensions, StyleSheet } from 'react-native';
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

/** Of a bold letter's height, on average. */
const LETTER_WIDTH = 0.57;

/**
 * The size in which the longest word of a title stands on one line, beside the category's picture:
 * browsers don't shrink a text to fit, and "Geburtstagseinladungen" is one word.
 */
export function getTitleSize(
  title: string,
  letterScale = 1,
  width: number = Dimensions.get('window').width,
) {
  const longest = Math.max(...title.split(/\s+/).map((word) => word.length));
  const room = (0.893 * width - 20) * 0.65 - 50;
  const fitting = room / (longest * LETTER_WIDTH * letterScale);
  return Math.max(Number(FONT_SIZES.tiny), Math.min(getFontSizeForWidth(FONT_SIZES.h6), fitting));
}

export const categoryListStyles = StyleSheet.create({
  item: {
    marginHorizontal: '5.33%',
    marginBottom: 4,
    backgroundColor: colors.white,
  },
  header: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
  pictureColumn: { width: '35%', maxWidth: 120, alignItems: 'center' },
  picture: { width: '100%', maxWidth: 110, aspectRatio: 0.92 },
  title: { flex: 1, marginHorizontal: 10 },
  subcategories: { marginTop: 20, marginBottom: 16 },
  subcategoryTitle: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    marginHorizontal: 20,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: colors.greyE6,
  },
});
