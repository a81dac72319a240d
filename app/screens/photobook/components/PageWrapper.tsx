/*
 * Draws the backing of one half of a row: a white sheet with border and shadow, a gradient at the
 * binding if no page covers it, and the page number in the margin. All places are worked out from
 * the row, the side and the shared geometry, and must agree with those of `pageItemPosition`,
 * which places the pages on top.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { Platform, StyleSheet, Text, View } from 'react-native';
import { type GridGeometry, PAGE_PADDING, VERTICAL_MARGIN } from './gridGeometry';

/**
 * The gradient lies at the right edge of a left sheet and at the left edge of a right one, darkest
 * at the edge itself.
 */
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
   * Counted from 0, below the grid's header.
   */
  row: number;
  isLeft: boolean;
  geometry: GridGeometry;
  /** Beside the sheet; nothing for the insides of the cover. */
  number?: number;
  /** No page covers the sheet: one sees where it is bound. */
  isBare: boolean;
}

/** The sheet behind a page. */
export const PageWrapper = memo(({ row, isLeft, geometry, number, isBare }: PageWrapperProps) => {
  const { pageWidth, pageHeight, rowHeight } = geometry;
  const top = rowHeight * row + VERTICAL_MARGIN;
  // Where the right sheet begins. The left one starts a pixel earlier and is a pixel wider, so
  // that the two meet: with pages 150 wide, it runs from 22 to 173, and the right one starts at
  // 173.
  const right = pageWidth + PAGE_PADDING;
  return (
    <>
      <View
        style={[
          styles.sheet,
          { top, height: pageHeight },
          isLeft
            ? { left: PAGE_PADDING - 1, width: pageWidth + 1 }
            : { left: right, width: pageWidth },
        ]}
      >
        {isBare && <PageGutterGradient side={isLeft ? 'right' : 'left'} />}
      </View>
      {number !== undefined && (
        <Text
          aria-hidden
          allowFontScaling={false}
          style={[
            styles.number,
            { top: top + pageHeight - LINE, left: isLeft ? -1 : right + pageWidth },
          ]}
        >
          {number}
        </Text>
      )}
    </>
  );
});

/**
 * Both the line height and the distance from the sheet's bottom, so that the number ends level
 * with the sheet. It must stand above `styles`, which reads it while the module loads; the
 * component reads it only when it renders.
 */
const LINE = 16;

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    backgroundColor: 'white',
    borderWidth: 1,
    borderColor: '#cfdee4',
    boxShadow: '0 4px 10px rgba(0, 57, 75, 0.2)',
    pointerEvents: 'none',
  },
  gutter: { position: 'absolute', top: 0, bottom: 0, width: GUTTER },
  number: {
    position: 'absolute',
    width: PAGE_PADDING,
    textAlign: 'center',
    fontSize: Platform.OS === 'ios' ? 13 : 11,
    lineHeight: LINE,
    color: '#666666',
    pointerEvents: 'none',
  },
});
