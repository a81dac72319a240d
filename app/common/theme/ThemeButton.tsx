/*
 * Draws a button with its children and label, or with a spinner instead of both while it loads.
 * Flags choose entries from two style sheets, which are laid over one another in a fixed order, so
 * the later one wins where two set the same property. Presses go through `useBegunPress`, which
 * settles whether the button is disabled and what a press calls. The label is drawn by
 * `ThemeText`, with the styles from here over its own.
 */
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { evenLines } from '../evenLines';
import { growing } from '../growing';
import { namesOf } from '../namesOf';
import { TouchableOpacity, type TouchableOpacityProps } from '../TouchableOpacity';
import { colors } from './colors';
import { ThemeText } from './ThemeText';
import { useBegunPress } from './useBegunPress';

/**
 * Width and height of a circle for which no usable diameter is given.
 */
export const BUTTON_ROUNDED_DEFAULT_SIZE = 50;
/** Its own sides, and those of the page. */
const AROUND_TITLE = 70;

export interface ThemeButtonProps {
  onPress?: TouchableOpacityProps['onPress'];
  /**
   * Without one, only the children are drawn. While loading, it serves as the accessible label if
   * no other is given.
   */
  title?: string | null;
  upperCase?: boolean;
  disabled?: boolean;
  isLoading?: boolean;
  /**
   * Without it the spinner is gray on a secondary button and white on the others, to stand out
   * from the background.
   */
  activityIndicatorColor?: string;
  /**
   * White with a coloured border instead of filled; the label and the spinner change their colours
   * with it.
   */
  secondary?: boolean;
  ternary?: boolean;
  /**
   * Lies over the gray of `disabled`, so a button with both flags keeps the light background.
   */
  light?: boolean;
  /** A circle; a number above 10 is its diameter. */
  rounded?: boolean | number;
  /** Keeps the content's width instead of filling the row. */
  shrink?: boolean;
  /**
   * Laid after the border that `rounded` sets, so it also removes the 1 wide border of a secondary
   * circle.
   */
  noBorder?: boolean;
  /**
   * Lies over the flags for colour and shape, except for `ternary` and `transparent`, which come
   * later.
   */
  theme?: 'smallCentered' | 'bottomBack';
  /**
   * The last layer of all: it clears the background even where `buttonStyle` sets one.
   */
  transparent?: boolean;
  slimText?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
  /**
   * A single style lies under the colour of `light`, a list over it.
   */
  textStyle?: StyleProp<TextStyle>;
  /** Shown before the label. */
  children?: ReactNode;
  accessible?: boolean;
  accessibilityLabel?: string | null;
  testID?: string | null;
}

export function ThemeButton({
  onPress,
  title,
  upperCase,
  disabled = false,
  isLoading = false,
  activityIndicatorColor,
  secondary,
  ternary,
  light,
  rounded,
  shrink,
  noBorder,
  theme,
  transparent,
  slimText,
  buttonStyle,
  textStyle,
  children,
  accessible,
  accessibilityLabel,
  testID,
}: ThemeButtonProps) {
  // The spinner replaces the label, so a loading button would have no name to read out; its title
  // is then used, unless a label was passed.
  const names = namesOf(testID, accessibilityLabel);
  // Loading blocks new presses just as `disabled` does, but the gray background depends on
  // `disabled` alone.
  const press = useBegunPress({ disabled: disabled || isLoading, onPress });
  // `rounded={80}` gives a circle 80 wide with a radius of 40. `true`, or a number from 1 to 10,
  // gives null here and so the default circle of 50. The diameter also replaces the minimum height
  // of 50, without which a circle of 30 would be stretched to an oval.
  const diameter = typeof rounded === 'number' && rounded > 10 ? rounded : null;

  return (
    <TouchableOpacity
      accessible={accessible}
      {...names}
      accessibilityLabel={names.accessibilityLabel ?? (isLoading && title ? title : undefined)}
      aria-busy={isLoading}
      {...press}
      style={[
        styles.body,
        secondary ? styles.secondary : styles.primary,
        disabled && styles.disabled,
        light && styles.light,
        rounded ? [styles.rounded, { borderWidth: secondary ? 1 : 0 }] : null,
        noBorder && styles.noBorder,
        diameter
          ? {
              width: diameter,
              height: diameter,
              minHeight: diameter,
              flexBasis: diameter,
              borderRadius: diameter / 2,
            }
          : null,
        shrink && styles.buttonShrink,
        theme && styles[theme],
        ternary && styles.ternary,
        growing(buttonStyle),
        transparent && styles.transparent,
      ]}
    >
      {isLoading ? (
        <ActivityIndicator color={activityIndicatorColor ?? (secondary ? 'gray' : 'white')} />
      ) : (
        <>
          {children}
          {title ? (
            <ThemeText
              strong
              bold={!slimText}
              beside={AROUND_TITLE}
              style={[
                secondary ? textStyles.secondary : textStyles.primary,
                ternary && textStyles.ternary,
                shrink && textStyles.shrink,
                // The light colour lies over one style, but under a list of them.
                !Array.isArray(textStyle) && textStyle,
                light && textStyles.light,
                Array.isArray(textStyle) && textStyle,
              ]}
            >
              {upperCase ? title.toUpperCase() : title}
            </ThemeText>
          ) : null}
        </>
      )}
    </TouchableOpacity>
  );
}

/**
 * The order of the entries here means nothing; the list in the component decides which one wins.
 * `smallCentered`, for example, can lower the minimum height to 40 only because it is laid after
 * `body`.
 */
const styles = StyleSheet.create({
  body: {
    minHeight: 50,
    maxWidth: '100%',
    borderRadius: 27,
    elevation: 0,
    paddingHorizontal: 10,
    paddingVertical: 6,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  primary: { backgroundColor: colors.primary },
  secondary: { backgroundColor: colors.white, borderWidth: 2, borderColor: colors.primary },
  disabled: { backgroundColor: '#C2C2C2' },
  light: { backgroundColor: colors.grayf3 },
  rounded: {
    flexGrow: 0,
    paddingHorizontal: 0,
    alignItems: 'center',
    justifyContent: 'center',
    flexBasis: BUTTON_ROUNDED_DEFAULT_SIZE,
    width: BUTTON_ROUNDED_DEFAULT_SIZE,
    height: BUTTON_ROUNDED_DEFAULT_SIZE,
    paddingVertical: 0,
  },
  noBorder: { borderWidth: 0 },
  buttonShrink: { flexGrow: 0, paddingHorizontal: 20 },
  ternary: { borderRadius: 0, backgroundColor: colors.grayf3 },
  transparent: { backgroundColor: 'transparent' },
  smallCentered: {
    flexDirection: 'row',
    alignSelf: 'center',
    paddingHorizontal: 20,
    minHeight: 40,
    marginTop: 5,
  },
  bottomBack: { borderColor: colors.fontPrimaryLight2, backgroundColor: 'transparent' },
});

/**
 * Shared by the primary and the secondary label, one of which is always the first layer; the other
 * label styles change only what differs from it.
 */
const label = { textAlign: 'center', fontFamily: 'VeltraSans-Bold', ...evenLines } as const;

const textStyles = StyleSheet.create({
  primary: { ...label, color: '#FFF' },
  secondary: { ...label, color: colors.primary },
  ternary: { color: colors.fontSecondary, fontWeight: 'normal' },
  light: { color: colors.disabledLightText },
  shrink: { flexGrow: 0 },
});
