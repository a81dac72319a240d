/*
 * Draws a switch that keeps no state of its own. A press only asks the owner for the opposite of
 * `value`, and the thumb slides once the owner passes the new one. Words beside it can be made
 * pressable with the same handler.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { forFingers } from '../forFingers';
import { MotionView, motion } from '../motion/motion';
import { namesOf } from '../namesOf';
import { colors } from '../theme/colors';

export interface ToggleSwitchProps {
  value?: boolean;
  /**
   * Gets the value wanted, not the one shown; without an owner that stores it, nothing moves.
   */
  onValueChange?: (value: boolean) => void;
  /** Shows "off", whatever the value. */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

export function ToggleSwitch({
  value = false,
  onValueChange,
  disabled = false,
  style,
  testID,
  accessibilityLabel,
}: ToggleSwitchProps) {
  // A disabled switch with `value` true is drawn, and announced, as off.
  const isOn = value && !disabled;
  return (
    <Pressable
      role="switch"
      aria-checked={isOn}
      {...namesOf(testID, accessibilityLabel)}
      disabled={disabled}
      hitSlop={12}
      onPress={() => onValueChange?.(!value)}
      style={[styles.track, isOn && styles.trackOn, disabled && styles.disabled, style]}
    >
      <View style={styles.reach} />
      <MotionView
        style={[
          styles.thumb,
          motion({ transitionProperty: 'transform', transitionDuration: 150 }),
          { transform: [{ translateX: isOn ? 20 : 0 }] },
        ]}
      />
    </Pressable>
  );
}

/**
 * These are spread after `forFingers`, so they win where both set the same prop.
 */
interface SwitchWordsProps {
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** What stands beside a switch: a finger on it switches, too. */
export const SwitchWords = (words: SwitchWordsProps) => <Pressable {...forFingers} {...words} />;

/**
 * The thumb travels 20: the track's 40 less 2 of padding at each side and the thumb's own 16.
 * Change one of them and `translateX` has to follow. With 12 of reach above and below, the height
 * of 20 becomes 44 for a finger.
 */
const styles = StyleSheet.create({
  track: { width: 40, height: 20, padding: 2, borderRadius: 10, backgroundColor: colors.grayc2 },
  trackOn: { backgroundColor: colors.switchBackground },
  disabled: { opacity: 0.5 },
  // Browsers know no `hitSlop`.
  reach: { position: 'absolute', top: -12, right: -12, bottom: -12, left: -12 },
  thumb: { width: 16, height: 16, borderRadius: 8, backgroundColor: colors.white },
});
