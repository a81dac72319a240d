/*
 * Turns flags such as `h2` or `center` into styles and hands the text to `Letters`. The layers are
 * the regular font and colour, then the flags, then `size` and `color`, and the caller's `style`
 * on top. With `h2` and a size of 30, a text thus has the heading's colour but not its 63.
 */
import { StyleSheet, type TextProps } from 'react-native';
import { evenLines } from '../evenLines';
import { Letters } from '../text/Letters';
import { colors } from './colors';
import { FONT_SIZES } from './FONT_SIZES';

const heading = (fontSize: number) => ({ fontSize, color: colors.fontPrimaryLight2 });

/** In the order in which they are laid over one another: the later flag wins. */
const flagStyles = StyleSheet.create({
  base: { fontSize: FONT_SIZES.base },
  h1: heading(FONT_SIZES.h1),
  h2: heading(FONT_SIZES.h2),
  h3: heading(FONT_SIZES.h3),
  h4: heading(FONT_SIZES.h4),
  h5: heading(FONT_SIZES.h5),
  h6: heading(FONT_SIZES.h6),
  small: { fontSize: FONT_SIZES.small },
  tiny: { fontSize: FONT_SIZES.tiny },
  /** The smallest size that is readable in the brand's light colours. */
  strong: { fontSize: 18.7, fontFamily: 'VeltraSans-Bold' },
  black: { color: colors.fontBlack },
  white: { color: colors.fontWhite },
  bold: { fontFamily: 'VeltraSans-Bold' },
  underline: {
    textDecorationLine: 'underline',
    textDecorationStyle: 'solid',
    textDecorationColor: colors.fontBlack,
  },
  crossed: { textDecorationLine: 'line-through' },
  center: { textAlign: 'center', ...evenLines },
  danger: { color: colors.fontSecondary },
  disabled: { color: colors.darkGrey },
  success: { color: colors.green },
});

export type ThemeTextFlag = keyof typeof flagStyles;

/**
 * Keeps the order in which the styles are written above, and the component lays them in that
 * order: `small` with `strong` gives 18.7, not 14.6.
 */
const flags = Object.keys(flagStyles) as ThemeTextFlag[];

/**
 * `disabled` of React Native's text is left out because here the name is a flag that only changes
 * the colour.
 */
export interface ThemeTextProps
  extends Omit<TextProps, 'disabled'>,
    Partial<Record<ThemeTextFlag, boolean>> {
  /**
   * Lies over the size of any flag. A string such as "14" becomes a number; 0 counts as not given.
   */
  size?: number | string;
  color?: string;
  /** See `WholeWords`, which headings are by themselves. */
  beside?: number;
}

export function ThemeText({ children, style, size, color, beside, ...props }: ThemeTextProps) {
  // A copy, because the flags are deleted from it to keep them from `Letters`, while `props` is
  // still asked for them below.
  const rest: Record<string, unknown> = { ...props };
  for (const flag of flags) delete rest[flag];

  return (
    <Letters
      {...rest}
      isLarge={LARGE.some((flag) => props[flag])}
      beside={beside}
      style={[
        always,
        ...flags.map((flag) => props[flag] && flagStyles[flag]),
        size ? { fontSize: Number(size) } : null,
        color ? { color } : null,
        props.underline && color ? { textDecorationColor: color } : null,
        style,
      ]}
    >
      {children}
    </Letters>
  );
}

/**
 * Read only when a text is drawn, by which time the module has loaded, so it can stand below the
 * component.
 */
const LARGE = ['h1', 'h2', 'h3', 'h4', 'h5'] as const;

const always = { fontFamily: 'VeltraSans-Regular', color: colors.fontPrimary };
