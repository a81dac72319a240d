/*
 * Draws a button with a label, icons on either side of it and any children above it. Colours come
 * from the tables shared with `IconButton`, chosen by type and state, while size and growth are
 * settled here. While it loads, a spinner takes the place of the whole content and presses are
 * ignored. The pressed state is asked for twice, once for the ground and border and once for the
 * label's colour.
 */
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { growing } from '../growing';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../icons/MaterialCommunityIcon';
import { namesOf } from '../namesOf';
import { BMText, type FontWeight } from './BMText';
import {
  type ButtonType,
  contentColor,
  disabledStyles,
  pressedStyle,
  typeStyles,
} from './controlStyles';
import { scale } from './scale';

export interface ButtonProps {
  onPress?: PressableProps['onPress'];
  type: ButtonType;
  size: 'large' | 'medium' | 'small';
  title: string;
  upperCase?: boolean;
  fontWeight?: FontWeight;
  disabled?: boolean;
  isLoading?: boolean;
  children?: ReactNode;
  leftIcon?: MaterialCommunityIconName;
  /**
   * An icon is drawn only when both its name and its size are given. The same goes for the right
   * one.
   */
  leftIconSize?: number;
  rightIcon?: MaterialCommunityIconName;
  rightIconSize?: number;
  stretch?: boolean;
  tintColor?: string;
  pressedBackColor?: string;
  /**
   * For the label only; the icons keep their colour during a press.
   */
  pressedTextColor?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

const labelSizes = { large: 16, medium: 14, small: 12 };

export function Button({
  onPress,
  type,
  size,
  title,
  upperCase,
  fontWeight = 'medium',
  disabled = false,
  isLoading = false,
  children,
  leftIcon,
  leftIconSize,
  rightIcon,
  rightIconSize,
  stretch,
  tintColor,
  pressedBackColor,
  pressedTextColor,
  style,
  testID,
  accessibilityLabel,
}: ButtonProps) {
  const color = contentColor(type, disabled, tintColor);
  // A button without icons grows to fill the room in its row or column, one with an icon doesn't.
  const hasIcon = Boolean((leftIcon && leftIconSize) || (rightIcon && rightIconSize));
  const label = upperCase ? title.toUpperCase() : title;
  // Before scaling. A stretched label is 12 whatever the button's size.
  const labelSize = stretch ? 12 : labelSizes[size];
  const names = namesOf(testID, accessibilityLabel);

  // While loading, the title isn't on the screen, so it is given as the accessible name unless
  // there is one already. Loading blocks presses but keeps the normal colours; only `disabled`
  // changes those. In the style list later entries win: the caller's style can replace the size's
  // minimum height, a tint also colours the border of a disabled secondary button, and the pressed
  // look comes last.
  return (
    <Pressable
      role="button"
      {...names}
      accessibilityLabel={names.accessibilityLabel ?? (isLoading ? title : undefined)}
      aria-busy={isLoading}
      disabled={disabled || isLoading}
      onPress={onPress}
      style={({ pressed }) => [
        styles.body,
        !hasIcon && styles.grow,
        typeStyles[type],
        styles[size],
        disabled && disabledStyles[type],
        growing(style),
        type === 'secondary' && tintColor ? { borderColor: tintColor } : null,
        pressed && pressedStyle(type, pressedBackColor),
      ]}
    >
      {({ pressed }) =>
        isLoading ? (
          <ActivityIndicator color={type === 'primary' ? 'white' : 'gray'} />
        ) : (
          <>
            {children}
            <View style={styles.labelRow}>
              {leftIcon && leftIconSize ? (
                <MaterialCommunityIcon
                  name={leftIcon}
                  size={leftIconSize}
                  color={color}
                  style={styles.leftIcon}
                />
              ) : null}
              <BMText
                fontStyle="bodyLarge"
                fontWeight={fontWeight}
                fontSize={labelSize}
                center
                color={pressed && pressedTextColor ? pressedTextColor : color}
                // A long label takes two lines, and still fits.
                style={[
                  styles.label,
                  { lineHeight: scale(labelSize * 1.25) },
                  stretch && styles.stretch,
                ]}
              >
                {label}
              </BMText>
              {rightIcon && rightIconSize ? (
                <MaterialCommunityIcon
                  name={rightIcon}
                  size={rightIconSize}
                  color={color}
                  style={styles.rightIcon}
                />
              ) : null}
            </View>
          </>
        )
      }
    </Pressable>
  );
}

/** Never narrower than high, also with nothing but a spinner in it. */
const height = (size: number) => ({ minHeight: scale(size), minWidth: scale(size) });

/**
 * Heights are minimums, so that the label can wrap. At a scale of 1, two lines of the large size
 * take 2 × 20 + 2 × 7 = 54 points, and the button grows beyond its 48. A fixed height would cut
 * them off. The paddings aren't scaled.
 */
const styles = StyleSheet.create({
  body: {
    borderRadius: scale(24),
    elevation: 0,
    maxWidth: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    // Apart from a border of nearly its colour, the browser's focus ring can be seen.
    outlineOffset: 2,
  },
  grow: { flexGrow: 1 },
  large: { ...height(48), paddingHorizontal: 20, paddingVertical: 7 },
  medium: { ...height(40), paddingHorizontal: 16, paddingVertical: 6 },
  small: { ...height(28), paddingHorizontal: 12, paddingVertical: 3 },
  labelRow: { flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 1 },
  leftIcon: { marginLeft: -4, paddingRight: 4 },
  rightIcon: { marginRight: -4, paddingLeft: 4 },
  stretch: { width: '95%', lineHeight: 18 },
});
