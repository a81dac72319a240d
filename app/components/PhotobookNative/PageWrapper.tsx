/*
 * Draws the white paper behind one page of a two-column grid, with a shaded strip along the
 * binding and an optional page number at the outer edge. Position and size come from the shared
 * `geometry` together with the row and the side. The whole thing ignores touches. As the component
 * is memoised, it draws again only when a prop changes, and `geometry` is compared by reference.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { Platform, StyleSheet, Text, View } from 'react-native';
import { type GridGeometry, PAGE_PADDING, VERTICAL_MARGIN } from './gridGeometry';

const GUTTER = 15;

/** Where the sheets are bound. */
const PageGutterGradient = ({ side }: { side: 'left' | 'right' }) => (
  <LinearGradient
    colors={side === 'left' ? ['#e0eaed', '#fff'] : ['#fff', '#e0eaed']}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 0 }}
    style={[styles.gutter, { [side]: 0 }]}
  />
);

interface PageWrapperProps {
  /**
   * Counted from 0: the first row starts `VERTICAL_MARGIN` below the top of the container.
   */
  row: number;
  isLeft: boolean;
  geometry: GridGeometry;
  /** Beside the sheet; nothing for the insides of the cover. */
  number?: number;
}

/** The sheet behind a page. */
export const PageWrapper = memo(({ row, isLeft, geometry, number }: PageWrapperProps) => {
  const { pageWidth, pageHeight, rowHeight } = geometry;
  // Both sheets meet at `pageWidth + PAGE_PADDING`. With a width of 100 and a padding of 20, the
  // left sheet runs from 19 to 120 and the right one from 120 to 220. The extra pixel on the left
  // is taken outwards, so the binding stays in place. The numbers fill the padding outside, from
  // -1 to 19 and from 220 to 240.
  return (
    <View
      style={[
        styles.place,
        {
          left: isLeft ? -1 : pageWidth + PAGE_PADDING,
          top: rowHeight * row + VERTICAL_MARGIN,
          width: pageWidth + PAGE_PADDING,
          height: pageHeight,
        },
      ]}
    >
      <View
        style={[
          styles.sheet,
          { width: pageWidth + (isLeft ? 1 : 0) },
          isLeft ? { left: PAGE_PADDING } : { right: PAGE_PADDING },
        ]}
      >
        <PageGutterGradient side={isLeft ? 'right' : 'left'} />
      </View>
      {number !== undefined && (
        <View style={[styles.numberPlace, { left: isLeft ? 0 : pageWidth }]}>
          <Text aria-hidden style={styles.number}>
            {number}
          </Text>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  place: { position: 'absolute', pointerEvents: 'none' },
  sheet: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    backgroundColor: 'white',
    borderWidth: 1,
    borderColor: '#cfdee4',
    boxShadow: '0 4px 10px rgba(0, 57, 75, 0.2)',
  },
  gutter: { position: 'absolute', top: 0, bottom: 0, width: GUTTER },
  numberPlace: {
    position: 'absolute',
    bottom: 0,
    width: PAGE_PADDING,
    alignItems: 'center',
  },
  number: { fontSize: Platform.OS === 'ios' ? 13 : 11, color: '#6b808c' },
});
