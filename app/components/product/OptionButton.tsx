/*
 * Draws one radio choice in either of two shapes: a bordered button with a word, or a picture in a
 * bordered box with an optional title below. Having an icon decides the shape, and with it which
 * element carries the selection border. The caller owns the selection and may add content of its
 * own under the title.
 */
import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';

export interface OptionButtonProps {
  /**
   * An empty string draws no text; a choice with only a picture then needs the label to be
   * announced.
   */
  title: string;
  /** Its name, where a picture speaks for itself. */
  label?: string;
  selected?: boolean;
  /** Struck through. */
  disabled?: boolean;
  iconLocal?: ImageSourcePropType;
  /** Goes before the local one. */
  iconUrl?: string | null;
  onPress: () => void;
  testID?: string;
  /**
   * Applied last, so it can override the shape, selection and disabled styles.
   */
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
}

/** One choice among a few, as a word or with a picture. */
export function OptionButton({
  title,
  label,
  selected = false,
  disabled = false,
  iconLocal,
  iconUrl,
  onPress,
  testID,
  style,
  textStyle,
  children,
}: OptionButtonProps) {
  // An empty or null address falls back to the local picture; with neither, the choice becomes a
  // word button.
  const icon = iconUrl ? { uri: iconUrl } : iconLocal;
  // With an icon, the selection border goes to the icon's box and not to the outer element, so the
  // title stays outside it.
  return (
    <TouchableOpacity
      role="radio"
      aria-checked={selected}
      aria-label={label}
      disabled={disabled}
      onPress={() => onPress()}
      {...namesOf(testID)}
      style={[
        icon ? styles.column : styles.button,
        !icon && selected && styles.selected,
        disabled && styles.disabled,
        style,
      ]}
    >
      {icon ? (
        <View style={[styles.iconBox, selected && styles.selected]}>
          <Image source={icon} style={styles.icon} resizeMode="contain" />
        </View>
      ) : null}
      {title ? (
        <ThemeText size={13} center style={textStyle}>
          {title}
        </ThemeText>
      ) : null}
      {children}
      {disabled && <View style={styles.strike} />}
    </TouchableOpacity>
  );
}

/**
 * The borders are 2 wide whether selected or not, so only the colour changes and the layout
 * doesn't jump. The strike is wider than its parent, and the word button cuts off the ends.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 4 },
  button: {
    minHeight: 44,
    minWidth: 44,
    paddingHorizontal: 14,
    borderWidth: 2,
    borderColor: colors.greyE6,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  iconBox: { padding: 4, borderWidth: 2, borderColor: colors.greyE6, borderRadius: 4 },
  icon: { width: 150, height: 35 },
  selected: { borderColor: colors.selectedBorder },
  disabled: { opacity: 0.4 },
  strike: {
    position: 'absolute',
    top: '50%',
    width: '120%',
    height: 1,
    backgroundColor: colors.grey82,
    transform: [{ rotate: '-20deg' }],
  },
});
