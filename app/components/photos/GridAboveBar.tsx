import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface GridAboveBarProps {
  bar: ReactNode;
  children: ReactNode;
}

/**
 * Photos, and below them what is done with those that are chosen. By keyboard the bar comes first: there may
 * be thousands of photos.
 */
export const GridAboveBar = ({ bar, children }: GridAboveBarProps) => (
  <View style={styles.column}>
    {bar}
    <View style={styles.grid}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  column: { flex: 1, flexDirection: 'column-reverse' },
  grid: { flex: 1 },
});
