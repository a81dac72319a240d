/*
 * Draws a translated note, centred in a box the size of one page and laid absolutely at the place
 * that `pageItemPosition` gives for the index. It is memoised, so it is drawn anew only when the
 * index or the geometry object changes; a geometry rebuilt on each render would defeat that.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { type GridGeometry, pageItemPosition } from './gridGeometry';

interface EmptyPagePlaceholderProps {
  /**
   * The place in the design, not the number that the customer reads.
   */
  pageIndex: number;
  geometry: GridGeometry;
}

/** The insides of the cover. */
export const EmptyPagePlaceholder = memo(({ pageIndex, geometry }: EmptyPagePlaceholderProps) => (
  <View
    style={[
      styles.empty,
      pageItemPosition(geometry, pageIndex),
      { width: geometry.pageWidth, height: geometry.pageHeight },
    ]}
  >
    <ThemeText center color={colors.fontPrimaryLight3} style={styles.text}>
      {tr('view_book.empty_page')}
    </ThemeText>
  </View>
));

const styles = StyleSheet.create({
  empty: { position: 'absolute', alignItems: 'center', justifyContent: 'center', padding: 8 },
  text: { fontSize: 10, lineHeight: 15 },
});
