import { StyleSheet } from 'react-native';
import { colors } from '../theme/colors';
import { FONT_SIZES } from '../theme/FONT_SIZES';

/** Where things stand in the box when the customer's letters are that much larger. */
export function growBox(letterScale: number) {
  const height = 21 + 35 * Math.max(letterScale, 1);
  return {
    box: { height, paddingTop: 7 + 15 * letterScale },
    labelInside: { top: (height - 22 * letterScale) / 2 },
    icon: { top: (height - 44) / 2 },
  };
}

/** The grey box of the older look, with its label. */
export const boxStyles = StyleSheet.create({
  box: {
    height: 56,
    paddingTop: 22,
    paddingBottom: 6,
    paddingLeft: 10,
    paddingRight: 40,
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: 6,
    backgroundColor: colors.grayf0,
    color: colors.fontPrimary,
    fontFamily: 'VeltraSans-Regular',
    fontSize: FONT_SIZES.base,
  },
  // The border shows the focus; the browser's own ring would double it. That one is drawn at any
  // width unless its style is another.
  withoutRing: { outlineStyle: 'solid', outlineWidth: 0 },
  withoutLabel: { paddingTop: 14, paddingBottom: 14 },
  focused: { borderColor: colors.inputColor },
  error: { borderColor: colors.inputError },
  label: {
    position: 'absolute',
    left: 12,
    right: 40,
    color: colors.grey89,
    fontFamily: 'VeltraSans-Regular',
    pointerEvents: 'none',
  },
  labelInside: { top: 17, fontSize: FONT_SIZES.base },
  labelRaised: { top: 5, fontSize: FONT_SIZES.tiny },
});
