/*
 * Draws the border and the lines at one and two thirds of a box given in pixels, and puts the
 * children into the same parent, beneath them. The 1-pixel border lies around the box: a width of
 * 300 gives an edge 302 wide.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';

interface Props {
  left: number;
  top: number;
  width: number;
  height: number;
  /** Drawn under the lines. */
  children: ReactNode;
}

const THIRDS = [1 / 3, 2 / 3];

/** Marks the part of a photo that will be seen, in thirds. */
export const CropGrid = ({ left, top, width, height, children }: Props) => (
  <>
    {THIRDS.map((share) => (
      <View
        key={`column ${share}`}
        style={[styles.line, { left: left + share * width, top, width: 0.5, height }]}
      />
    ))}
    {THIRDS.map((share) => (
      <View
        key={`row ${share}`}
        style={[styles.line, { left, top: top + share * height, width, height: 0.5 }]}
      />
    ))}
    <View
      testID="cropGrid"
      style={[styles.edge, { left, top, width: width + 2, height: height + 2 }]}
    />
    {children}
  </>
);

/**
 * The lines come before the children in the tree, so zIndex lifts them; without pointer events,
 * fingers reach the photo.
 */
const above = { position: 'absolute', zIndex: 1000, pointerEvents: 'none' } as const;

const styles = StyleSheet.create({
  line: { ...above, backgroundColor: colors.white },
  edge: { ...above, borderWidth: 1, borderColor: colors.white },
});
