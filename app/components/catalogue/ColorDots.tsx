/*
 * Draws a row of overlapping discs, one for each colour, the first on top. With fewer than two
 * colours the row stays empty but keeps its height, so cards side by side still line up.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { COLOR_SIZE } from './designFamilyCardStyles';

interface ColorDotsProps {
  /**
   * Each value serves as both key and background, so the list must hold no duplicates.
   */
  swatches: readonly unknown[];
  borderWidth: number;
}

/** The colours in which a design comes, where it has more than one. */
export const ColorDots = ({ swatches, borderWidth }: ColorDotsProps) => (
  <View style={styles.row}>
    {swatches.length > 1 &&
      swatches.map((color, place) => (
        <View
          key={String(color)}
          style={[
            styles.dot,
            place > 0 && styles.overlapping,
            { borderWidth, backgroundColor: String(color), zIndex: -place },
          ]}
        />
      ))}
  </View>
);

/**
 * Each disc after the first adds half its width: three take up twice COLOR_SIZE.
 */
const styles = StyleSheet.create({
  row: { height: COLOR_SIZE, flexDirection: 'row' },
  dot: {
    width: COLOR_SIZE,
    height: COLOR_SIZE,
    borderRadius: COLOR_SIZE / 2,
    borderColor: colors.colorCircleBorder,
  },
  overlapping: { marginLeft: -COLOR_SIZE / 2 },
});
