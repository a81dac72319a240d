/*
 * Draws a small ribbon near the top left corner of its parent, with a darker fold under the part
 * that hangs over the edge.
 */
import { StyleSheet, View } from 'react-native';
import { darkenColor } from '../../../../canvas/text/darkenColor';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';

interface SalesTagProps {
  title: string;
  backgroundColor: string;
  testID: string;
}

export const SalesTag = ({ title, backgroundColor, testID }: SalesTagProps) => (
  <View style={styles.place} testID={testID}>
    <View style={[styles.tag, { backgroundColor }]}>
      <ThemeText tiny bold color={colors.fontBlack} testID={`${testID}.title`}>
        {title}
      </ThemeText>
    </View>
    <View style={[styles.fold, { borderTopColor: darkenColor(backgroundColor, 0.5) }]} />
  </View>
);

/**
 * The fold has no size of its own: its coloured top border and clear left border meet in a
 * diagonal, which leaves a triangle. Both are 6 wide to match the left offset of -6.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', top: 10, left: -6, zIndex: 1 },
  tag: { paddingHorizontal: 8, paddingVertical: 3 },
  fold: {
    width: 0,
    height: 0,
    borderTopWidth: 6,
    borderLeftWidth: 6,
    borderLeftColor: 'transparent',
  },
});
