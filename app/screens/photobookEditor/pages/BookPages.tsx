/*
 * Measures the room for the pages, then shows the visible ones in a strip that can be swiped and
 * zoomed. The store holds the current page index: a swipe changes it through changePage, and the
 * new place comes back to the strip by way of the selectors. The zoom goes into the editor's state
 * and returns as props, where it locks the strip.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useInsets } from '../../../common/useInsets';
import { PageStrip } from '../../../components/pages/PageStrip';
import { Zoomable } from '../../../components/preview/Zoomable';
import { useSelector } from '../../../state/hooks';
import { PhotobookEditorMode } from '../../../state/photobookEditor';
import { isCoverSelector, placeSelector, visiblePagesSelector } from '../bookSelectors';
import type { PhotobookEditor } from '../usePhotobookEditor';
import { BookPage } from './BookPage';
import { changePage } from './changePage';

/** The bar with the photos above it. The page keeps its place below other trays, too. */
const TRAYS = 175;

interface BookPagesProps {
  editor: PhotobookEditor;
  isZoomed: boolean;
  zoomScale: number;
}

/** The cover, or the inner pages one at a time. */
export function BookPages({ editor, isZoomed, zoomScale }: BookPagesProps) {
  const { width } = useWindowDimensions();
  const { bottom } = useInsets();
  const shown = useSelector(visiblePagesSelector);
  const place = useSelector(placeSelector);
  const isCover = useSelector(isCoverSelector);
  const isCropping = useSelector(
    ({ photobookEditor }) => photobookEditor.mode === PhotobookEditorMode.CROP,
  );
  // A position in the design, not in the strip: where the strip begins with design page 1, place 0
  // means pageIndex 1.
  const pageIndex = useSelector(({ photobookEditor }) => photobookEditor.pageIndex);
  const isGone = !shown.some((page) => page.pageIndex === pageIndex);
  // The current page can drop out of the list, as when its last photo is removed. With 1 and 2
  // left, a pageIndex of 3 then leads to 2. It is done in an effect because it changes the store,
  // which rendering must not do.
  useEffect(() => {
    if (isGone) changePage(editor, pageIndex);
  }, [isGone, editor, pageIndex]);
  // While this is 0, no page is drawn, since the scale depends on it. An area of 700 with a bottom
  // inset of 34 leaves 700 - 175 - 34 = 491.
  const [height, setHeight] = useState(0);
  return (
    <View
      style={styles.pages}
      onLayout={({ nativeEvent: { layout } }) => {
        // Below another screen there is none.
        if (layout.height > 0) setHeight(layout.height - TRAYS - bottom);
      }}
    >
      {height > 0 && (
        // Around the pages: while they glide, two fingers may fall on two of them.
        <Zoomable
          style={styles.pages}
          onZoomStateChange={({ nativeEvent: { isZoomed, zoomScale = 1 } }) =>
            editor.setState({ isZoomed, zoomScale })
          }
        >
          <PageStrip
            keys={shown.map(({ uuid }) => uuid)}
            place={place}
            width={width}
            isScrollable={!isZoomed && !isCover && !isCropping}
            onPlaceChanged={(reached) => changePage(editor, shown[reached]!.pageIndex)}
            renderPage={(at, isCurrent) => (
              <BookPage
                editor={editor}
                pageIndex={shown[at]!.pageIndex}
                isCurrent={isCurrent}
                height={height}
                zoomScale={isCurrent ? zoomScale : 1}
              />
            )}
          />
        </Zoomable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 } });
