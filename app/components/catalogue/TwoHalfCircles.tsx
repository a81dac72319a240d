/*
 * Draws a disc split down the middle into two colours.
 */
import { StyleSheet, View } from 'react-native';

export interface TwoHalfCirclesProps {
  /** Left. */
  color: string;
  /** Right. */
  color2: string;
  size: number;
}

export const TwoHalfCircles = ({ color, color2, size }: TwoHalfCirclesProps) => (
  <View style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }]}>
    <View style={[styles.half, { backgroundColor: color }]} />
    <View style={[styles.half, { backgroundColor: color2 }]} />
  </View>
);

/**
 * Clipping makes the circle: the halves are plain rectangles of equal width, cut off by the disc's
 * rounded corners.
 */
const styles = StyleSheet.create({
  disc: { flexDirection: 'row', overflow: 'hidden' },
  half: { flex: 1 },
});
