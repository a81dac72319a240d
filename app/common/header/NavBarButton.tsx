/*
 * Draws a button for the header: an icon, a title and any children side by side in a transparent
 * `ThemeButton`. Each of the three may be missing. The same component serves both sides of the
 * header, and the right one differs only in its padding and in how its title is aligned.
 */
import type { ReactElement, ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ThemeButton } from '../theme/ThemeButton';
import { ThemeText } from '../theme/ThemeText';

/** The screen's title, and what stands on its other side. */
const BESIDE = 190;

export interface NavBarButtonProps {
  title?: string | null;
  icon?: ImageSourcePropType | null;
  /** A ready-made icon, drawn instead of `icon`. */
  iconMaterial?: ReactElement | null;
  children?: ReactNode;
  disabled?: boolean;
  /** The button sits in the right slot of the header. */
  isRight?: boolean;
  /**
   * Called without the press event. When it is missing, a press does nothing.
   */
  onPress?: () => void;
  testID?: string | null;
  accessibilityLabel?: string | null;
  style?: StyleProp<ViewStyle>;
}

export function NavBarButton({
  title = null,
  icon = null,
  iconMaterial = null,
  children = null,
  disabled = false,
  isRight = false,
  onPress,
  testID = null,
  accessibilityLabel = null,
  style,
}: NavBarButtonProps) {
  // A ready-made icon wins over `icon`, and an empty title draws no text at all. The caller's
  // `style` comes last, so it can also replace the height and the faded look of a disabled button.
  return (
    <ThemeButton
      transparent
      shrink
      disabled={disabled}
      onPress={() => onPress?.()}
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      buttonStyle={[styles.button, isRight && styles.right, disabled && styles.disabled, style]}
    >
      <View style={styles.content}>
        {iconMaterial ?? (icon && <Image source={icon} />)}
        {title ? (
          <ThemeText base beside={BESIDE} style={isRight && styles.rightTitle}>
            {title}
          </ThemeText>
        ) : null}
        {children}
      </View>
    </ThemeButton>
  );
}

export const styles = StyleSheet.create({
  button: { height: 40 },
  right: { paddingRight: 10 },
  rightTitle: { textAlign: 'right' },
  disabled: { backgroundColor: 'transparent', opacity: 0.4 },
  content: { flexDirection: 'row', alignItems: 'center' },
});
