/*
 * Sets its children in a white tray at least as wide as its parent, with a shadow cast upwards,
 * and keeps useFocusReturn switched on while it is mounted.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from './theme/colors';
import { useFocusReturn } from './useFocusReturn';

export function FloatingTrayContainer({ children }: { children: ReactNode }) {
  useFocusReturn(true);
  return <View style={styles.tray}>{children}</View>;
}

const styles = StyleSheet.create({
  tray: {
    minWidth: '100%',
    paddingBottom: 5,
    backgroundColor: colors.white,
    boxShadow: '0 -1px 1px rgba(0, 0, 0, 0.2)',
  },
});
