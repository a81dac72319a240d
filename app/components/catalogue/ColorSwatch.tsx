/*
 * Draws one option of a choice as a disc, a disc in two colours or a box with a word in it. It
 * keeps no state: the caller passes selected and reacts to onPress. A frame around the shape shows
 * the choice, and a slanted line over both shows that the option is disabled.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity, type TouchableOpacityProps } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { TwoHalfCircles } from './TwoHalfCircles';

/**
 * Diameter of the disc, border included. The split disc takes its size from it: a
 * circlerBorderWidth of 2 gives 48, unless designColorSize is passed, which wins.
 */
export const DESIGN_COLOR_SIZE = 50;
export const CIRCLE_BORDER_WIDTH = 2;

export interface ColorSwatchProps {
  color?: string;
  /** Splits the disc. */
  color2?: string;
  /**
   * Not drawn on a split disc, which shows its two colours only.
   */
  text?: string;
  /** A box, for sizes and the like. */
  isNotCircle?: boolean;
  /**
   * The hidden text is then passed on as the accessibility label, unless the caller gives one.
   */
  isTitleHidden?: boolean;
  selected?: boolean;
  /** Any number of those beside it may be chosen, too. */
  isOneOfMany?: boolean;
  /** Struck through. */
  disabled?: boolean;
  onPress?: TouchableOpacityProps['onPress'];
  containerStyle?: StyleProp<ViewStyle>;
  colorStyle?: StyleProp<ViewStyle>;
  /** Diameter of the split disc. */
  designColorSize?: number;
  /** Taken off the usual diameter of the split disc. */
  circlerBorderWidth?: number;
  testID?: string;
  accessibilityLabel?: string;
}

/** A colour, a pair of colours or a short word to choose. */
export function ColorSwatch({
  color,
  color2,
  text,
  isNotCircle = false,
  isTitleHidden = false,
  selected = false,
  isOneOfMany = false,
  disabled = false,
  onPress,
  containerStyle,
  colorStyle,
  circlerBorderWidth = 0,
  designColorSize = DESIGN_COLOR_SIZE - circlerBorderWidth,
  testID,
  accessibilityLabel,
}: ColorSwatchProps) {
  const shape = isNotCircle ? styles.box : styles.disc;
  // The line is a sibling of the frame, not a child, so it keeps its full strength while the frame
  // fades to 0.1. An option that is both selected and disabled does not fade, so the current
  // choice can still be seen.
  return (
    <TouchableOpacity
      role={isOneOfMany ? 'checkbox' : 'radio'}
      aria-checked={selected}
      disabled={disabled}
      onPress={onPress}
      {...namesOf(testID, accessibilityLabel ?? (isTitleHidden ? text : undefined))}
    >
      <View
        style={[
          styles.frame,
          !isNotCircle && styles.discFrame,
          selected && styles.selected,
          disabled && !selected && styles.disabled,
          containerStyle,
        ]}
      >
        {color2 ? (
          <View style={[styles.disc, colorStyle]}>
            <TwoHalfCircles color={color ?? ''} color2={color2} size={designColorSize} />
          </View>
        ) : (
          <View style={[shape, { backgroundColor: color }, colorStyle]}>
            {text && !isTitleHidden ? <ThemeText h6={!isNotCircle}>{text}</ThemeText> : null}
          </View>
        )}
      </View>
      {disabled && <View style={[styles.strike, { top: isNotCircle ? 12 : 28 }]} />}
    </TouchableOpacity>
  );
}

/**
 * Shared by disc and box. The hidden overflow cuts the content to the rounded shape.
 */
const content = {
  borderWidth: CIRCLE_BORDER_WIDTH,
  borderColor: colors.semiTransparentGrey,
  alignItems: 'center',
  justifyContent: 'center',
  overflow: 'hidden',
} as const;

/**
 * The frame has its border at all times, white until selected, so choosing an option changes a
 * colour and moves nothing. The sizes depend on each other: 50 for the disc, 2 * 2 padding and 2 *
 * 3 border make the 60 of discFrame.
 */
const styles = StyleSheet.create({
  frame: { borderWidth: 3, borderColor: colors.white, marginLeft: 10 },
  discFrame: { width: 60, height: 60, borderRadius: 30, padding: 2 },
  selected: { borderColor: colors.selectedBorder },
  disabled: { opacity: 0.1 },
  disc: {
    ...content,
    width: DESIGN_COLOR_SIZE,
    height: DESIGN_COLOR_SIZE,
    borderRadius: DESIGN_COLOR_SIZE / 2,
  },
  box: { ...content, padding: 10 },
  strike: {
    position: 'absolute',
    // Past both edges of the swatch, which begins 10 points from the left.
    left: '7%',
    width: '100%',
    height: 2.5,
    backgroundColor: colors.strikeColor,
    transform: [{ rotate: '45deg' }],
  },
});
