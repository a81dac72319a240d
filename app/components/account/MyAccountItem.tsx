/*
 * Draws a pressable row with its content on the left and an optional subtitle and icon on the
 * right. Whether `isChosen` is given decides what the row is: left out, it is a button; true or
 * false makes it a radio option with that checked state. The row holds no state, so the parent
 * must pass the new choice after a press.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { MaterialIcon, type MaterialIconName } from '../../common/icons/MaterialIcon';
import { namesOf } from '../../common/namesOf';
import { wholeWords } from '../../common/wholeWords';

export interface MyAccountItemProps {
  onPress?: () => void;
  /**
   * Left out, it becomes the check mark on a chosen row and nothing elsewhere. The subtitle
   * depends on it: without an icon, no subtitle is drawn.
   */
  iconName?: MaterialIconName;
  /** Beside the icon; the shop's texts may hold HTML entities. */
  subtitle?: string;
  size?: 'small' | 'medium' | 'big';
  /** For rows of which one is chosen: whether it is this one, which then has a check mark. */
  isChosen?: boolean;
  /**
   * Applied last, so it also wins over the size's padding and the pressed background.
   */
  customStyles?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

/** A row that leads on, or that can be chosen. */
export const MyAccountItem = ({
  children,
  onPress,
  isChosen,
  iconName = isChosen ? 'done' : undefined,
  subtitle,
  size,
  customStyles,
  testID,
  accessibilityLabel,
}: MyAccountItemProps & { children: ReactNode }) => (
  <Pressable
    role={isChosen === undefined ? 'button' : 'radio'}
    aria-checked={isChosen}
    onPress={onPress}
    {...namesOf(testID, accessibilityLabel)}
    style={({ pressed }) => [
      styles.row,
      { paddingVertical: size ? PADDING[size] : 14 },
      pressed && styles.pressed,
      customStyles,
    ]}
  >
    <View style={styles.content}>{children}</View>
    {iconName && subtitle ? (
      <BMText fontStyle="bodyLarge" color={colors.neutral70} style={styles.subtitle}>
        {subtitle}
      </BMText>
    ) : null}
    {iconName ? <MaterialIcon name={iconName} size={24} color={colors.neutral70} /> : null}
  </Pressable>
);

/**
 * Vertical padding by `size`; a row without one gets 14. A small row with an icon would be 8 + 24
 * + 8 = 40 high, so there the minimum height of 48 takes over.
 */
const PADDING = { small: 8, medium: 18, big: 24 };

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 20,
  },
  pressed: { backgroundColor: colors.neutral10 },
  content: { flex: 1, ...wholeWords },
  subtitle: { flexShrink: 1, textAlign: 'right' },
});
