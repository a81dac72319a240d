/*
 * Draws a round-cornered button with nothing but an icon in it. It takes its colours from the same
 * tables as `Button`, so both look alike when disabled or pressed. It keeps no state, and has
 * neither a spinner nor a label.
 */
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../icons/MaterialCommunityIcon';
import { namesOf } from '../namesOf';
import {
  type ButtonType,
  contentColor,
  disabledStyles,
  pressedStyle,
  typeStyles,
} from './controlStyles';

export interface IconButtonProps {
  onPress?: PressableProps['onPress'];
  type: ButtonType;
  /**
   * The icon's size, used unscaled. The button has no size of its own: it wraps the icon and grows
   * where there is room.
   */
  size: number;
  iconName: MaterialCommunityIconName;
  disabled?: boolean;
  /**
   * Colours the icon only, not the border of a secondary button.
   */
  tintColor?: string;
  pressedBackColor?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

export function IconButton({
  onPress,
  type,
  size,
  iconName,
  disabled = false,
  tintColor,
  pressedBackColor,
  style,
  testID,
  accessibilityLabel,
}: IconButtonProps) {
  // The pressed look stands after the caller's `style`, so a ground set there still changes under
  // the finger.
  return (
    <Pressable
      role="button"
      {...namesOf(testID, accessibilityLabel)}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.body,
        typeStyles[type],
        disabled && disabledStyles[type],
        style,
        pressed && pressedStyle(type, pressedBackColor),
      ]}
    >
      <MaterialCommunityIcon
        name={iconName}
        size={size}
        color={contentColor(type, disabled, tintColor)}
        style={styles.icon}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  body: {
    borderRadius: 24,
    elevation: 0,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    outlineOffset: 2,
  },
  icon: { paddingHorizontal: 8 },
});
