/*
 * Holds the colours of the button types as tables by type, and works out the rest from type and
 * state.
 */
import { StyleSheet } from 'react-native';
import { colors } from './colors';

export type ButtonType = 'primary' | 'secondary' | 'text';

/** What `Button` and `IconButton` share: the colours of the three types and of their states. */
export const typeStyles = StyleSheet.create({
  primary: { backgroundColor: colors.neutral90 },
  secondary: { borderWidth: 2, borderColor: colors.neutral90 },
  text: {},
});

export const disabledStyles = StyleSheet.create({
  primary: { backgroundColor: colors.neutral50 },
  secondary: { borderColor: colors.neutral50 },
  text: {},
});

/**
 * To be laid over the type's style: a secondary border goes from 2 to 3, and the ground is always
 * set.
 */
export const pressedStyle = (type: ButtonType, pressedBackColor?: string) => ({
  backgroundColor: pressedBackColor ?? (type === 'primary' ? colors.neutral80 : colors.neutral20),
  ...(type === 'secondary' && { borderWidth: 3 }),
});

/**
 * A tint wins over everything, also when disabled. A disabled primary button stays white, as only
 * its ground turns grey.
 */
export function contentColor(type: ButtonType, disabled?: boolean, tintColor?: string) {
  if (tintColor) return tintColor;
  if (type === 'primary') return colors.white;
  return disabled ? colors.neutral50 : colors.neutral90;
}
