import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';

interface Props {
  width: number;
  height: number;
  left?: number;
  top?: number;
  rows?: number;
  cols?: number;
  innerBorderWidth?: number;
  innerBorderColor?: string;
  outerBorderWidth?: number;
  outerBorderColor?: string;
  zIndex?: number;
  /** Drawn under the lines. */
  children?: ReactNode;
}

const between = (count: number) => Array.from({ length: count - 1 }, (_, index) => index + 1);

/** Marks the part of a photo that will be seen, in thirds. */
export function CropGrid({
  width,
  height,
  left = 0,
  top = 0,
  rows = 3,
  cols = 3,
  innerBorderWidth = 0.5,
  innerBorderColor = colors.white,
  outerBorderWidth = 1,
  outerBorderColor = colors.white,
  zIndex = 1000,
  children,
}: Props) {
  const inner = { backgroundColor: innerBorderColor, zIndex };
  return (
    <>
      {between(cols).map((col) => (
        <View
          key={`column ${col}`}
          style={[
            styles.line,
            inner,
            { left: left + (col * width) / cols, top, width: innerBorderWidth, height },
          ]}
        />
      ))}
      {between(rows).map((row) => (
        <View
          key={`row ${row}`}
          style={[
            styles.line,
            inner,
            { left, top: top + (row * height) / rows, width, height: innerBorderWidth },
          ]}
        />
      ))}
      <View
        testID="cropGrid"
        style={[
          styles.line,
          {
            left,
            top,
            width: width + 2 * outerBorderWidth,
            height: height + 2 * outerBorderWidth,
            borderWidth: outerBorderWidth,
            borderColor: outerBorderColor,
            zIndex,
          },
        ]}
      />
      {children}
    </>
  );
}

const styles = StyleSheet.create({ line: { position: 'absolute', pointerEvents: 'none' } });
