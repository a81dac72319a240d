/*
 * Draws a small picture of a layout from plain views. Every frame is scaled by the same factor and
 * placed absolutely in a box of the asked height. Frames of type "image" become filled blocks and
 * those of type "text" dashed outlines; a frame of another type, or of none, isn't drawn.
 */
import { StyleSheet, View } from 'react-native';
import type { Box } from '../../helpers/Box';
import { colors } from '../theme/colors';

interface IconFrame extends Box {
  type?: string;
}

export interface LayoutIconProps {
  layout: { width?: number; height?: number; frames: readonly IconFrame[] };
  height: number;
  color?: string;
}

/** A layout drawn from its frames: photos as blocks, texts as dashed outlines over them. */
export function LayoutIcon({ layout, height, color = '#cccccc' }: LayoutIconProps) {
  // One factor for both directions keeps the proportions: a layout of 200 by 100 drawn 50 high
  // gets 0.5 and becomes 100 wide. Without a height it is 0, which spares a division by zero.
  const scale = layout.height ? height / layout.height : 0;
  // Side by side they would look like one.
  const hasSeveral = layout.frames.filter(({ type }) => type === 'image').length > 1;
  // The order counts: later siblings lie on top, so images come first however the frames are
  // sorted.
  const looks = [
    { type: 'image', look: [{ backgroundColor: color }, hasSeveral && styles.apart] },
    { type: 'text', look: [styles.text, { borderColor: color }] },
  ];
  return (
    <View style={{ width: (layout.width ?? 0) * scale, height }}>
      {looks.flatMap(({ type, look }) =>
        layout.frames
          .filter((frame) => frame.type === type)
          .map(({ left, top, width, height }) => (
            <View
              key={[type, left, top, width, height].join()}
              style={[
                styles.frame,
                look,
                {
                  left: left * scale,
                  top: top * scale,
                  width: width * scale,
                  height: height * scale,
                },
              ]}
            />
          )),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { position: 'absolute' },
  apart: { borderWidth: 1, borderColor: colors.white },
  text: { borderWidth: 1, borderStyle: 'dashed' },
});
