/*
 * Shows the design's pages either as rows in a scrolling list or one at a time in a strip,
 * depending on verticalScroll. Both get the same list of page indexes and the current page from
 * EditorPageList, and both put each page into the optional wrapper. In rows every page has its own
 * zoomable area, while the strip as a whole lies in a single one that belongs to the current page.
 * Places in the list and indexes in the design can differ and are translated at the edges.
 */
import { type ComponentType, type ReactNode, useEffect, useMemo, useRef } from 'react';
import { FlatList, View } from 'react-native';
import { PageStrip } from '../../../components/pages/PageStrip';
import type { PageFormat } from '../../../design/structure/record/DesignStructure';
import { isMotionReduced } from '../../../platform/isMotionReduced';
import { pagesCountSelector } from '../../../state/designStructureSelectors';
import {
  currentPageIndexSelector,
  editorVisiblePages,
  isScrollableSelector,
  isStylingTextSelector,
} from '../../../state/editorSelectors';
import { useSelector } from '../../../state/hooks';
import { EDITOR_VERTICAL_PAGE_MARGIN, EditorPage, type EditorPageProps } from './EditorPage';
import { ZoomablePage } from './ZoomablePage';

export interface PageListLayout {
  /** For label sheets and photo prints: rows one under the other, instead of a page at a time. */
  verticalScroll?: boolean;
  numColumns?: number;
  interRowSpacing?: number;
  /** New pages come last, and into view. */
  followsNewPages?: boolean;
  /**
   * Gets the page's index in the design, also when some pages are left out.
   */
  pageWrapper?: ComponentType<{ pageIndex: number; children: ReactNode }>;
}

interface EditorPageListProps
  extends PageListLayout,
    Omit<EditorPageProps, 'pageIndex' | 'isCurrent' | 'onPress'> {
  onZoom: (zoom: number) => void;
  onPageChanged: (pageIndex: number) => void;
}

const PlainPage = ({ children }: { pageIndex: number; children: ReactNode }) => children;

/** The pages of the design, of some products only those that can be edited. */
export function EditorPageList({ onPageChanged, ...props }: EditorPageListProps) {
  // Not the pages: an edit of one of them is no matter of the list.
  const count = useSelector(pagesCountSelector);
  const visible = useSelector(editorVisiblePages);
  const current = useSelector(currentPageIndexSelector);
  // Indexes of pages that no longer exist are dropped: with 3 pages, [0, 2, 5] becomes [0, 2].
  // Without a selection all pages are shown. The memo keeps the same array while nothing changes,
  // so the lists see no new data.
  const shown = useMemo(() => {
    const all = Array.from({ length: count }, (_, index) => index);
    return visible?.filter((index) => index < count) ?? all;
  }, [count, visible]);
  return props.verticalScroll ? (
    <PageRows {...props} shown={shown} current={current} />
  ) : (
    <OnePageAtATime {...props} shown={shown} current={current} onPageChanged={onPageChanged} />
  );
}

/** As high as the page is when it takes the whole width. */
const getRowHeight = (page: PageFormat | undefined, width: number) =>
  (width * (page?.visible_height ?? 1)) / (page?.visible_width || 1) +
  2 * EDITOR_VERTICAL_PAGE_MARGIN;

interface Shown {
  /** The pages' indexes in the design. */
  shown: readonly number[];
  current: number;
}

function PageRows({
  shown,
  current,
  width,
  height,
  numColumns = 1,
  interRowSpacing = 0,
  followsNewPages = false,
  pageWrapper: Wrapper = PlainPage,
  verticalScroll,
  onZoom,
  ...page
}: Omit<EditorPageListProps, 'onPageChanged'> & Shown) {
  // The first page's format sets the height of all rows, so they are equal even if a later page
  // has other proportions.
  const firstPage = useSelector(({ designStructure }) => designStructure.pages[0]?.format);
  const list = useRef<FlatList<number>>(null);
  // The number of pages at the last run of the effect. It starts with the present number, so
  // opening a long design does not scroll.
  const count = useRef(shown.length);
  useEffect(() => {
    // Only growth scrolls. After a removal just the count is brought up to date, so the next added
    // page is noticed again.
    if (followsNewPages && shown.length > count.current) {
      list.current?.scrollToEnd({ animated: !isMotionReduced() });
    }
    count.current = shown.length;
  }, [followsNewPages, shown.length]);
  // Two columns in a width of 400 and a page of 100 by 150: 200 * 150 / 100 + 64 = 364. A row
  // never gets higher than the list itself, so a whole page fits into view.
  const rowHeight = Math.min(height, getRowHeight(firstPage, width / numColumns));
  return (
    <FlatList
      ref={list}
      data={shown}
      windowSize={5}
      // Known before, the end can be found.
      getItemLayout={
        followsNewPages
          ? (_pages, index) => ({ index, length: rowHeight, offset: index * rowHeight })
          : undefined
      }
      numColumns={numColumns}
      keyExtractor={String}
      renderItem={({ item }) => (
        <Wrapper pageIndex={item}>
          <ZoomablePage
            width={width / numColumns}
            height={rowHeight}
            pageIndex={item}
            zoom={page.zoom}
            onZoom={onZoom}
            isInList
            onTap={(place) =>
              page.events.onTap(item, { width: width / numColumns, height: rowHeight }, place)
            }
          >
            {(onPress) => (
              <EditorPage
                {...page}
                pageIndex={item}
                isCurrent={item === current}
                onPress={onPress}
                width={width / numColumns}
                height={rowHeight}
              />
            )}
          </ZoomablePage>
        </Wrapper>
      )}
      ItemSeparatorComponent={() => <View style={{ height: interRowSpacing }} />}
    />
  );
}

/**
 * The properties that only rows use are taken out here, so that they do not reach EditorPage with
 * the rest. With pages [0, 2] shown, current page 2 is place 1, and a move to place 0 is reported
 * as page 0. A current page that is not shown falls back to the first place.
 */
function OnePageAtATime({
  shown,
  current,
  width,
  onPageChanged,
  pageWrapper: Wrapper = PlainPage,
  verticalScroll,
  numColumns,
  interRowSpacing,
  followsNewPages,
  onZoom,
  ...page
}: EditorPageListProps & Shown) {
  // Swiping to another page also needs a zoom of 1, as a zoomed page uses the same movement to be
  // shifted. Pages beside the current one are drawn at zoom 1.
  const isScrollable = useSelector(isScrollableSelector);
  // While a text is being styled the zoom is switched off, but taps still arrive.
  const isStylingText = useSelector(isStylingTextSelector);
  return (
    <ZoomablePage
      width={width}
      height={page.height}
      pageIndex={current}
      zoom={page.zoom}
      onZoom={onZoom}
      isZoomDisabled={isStylingText}
      onTap={(place) => page.events.onTap(current, { width, height: page.height }, place)}
    >
      {(onPress) => (
        <PageStrip
          keys={shown}
          place={Math.max(0, shown.indexOf(current))}
          width={width}
          isScrollable={isScrollable && page.zoom === 1}
          onPlaceChanged={(place) => onPageChanged(shown[place]!)}
          renderPage={(place, isCurrent) => (
            <Wrapper pageIndex={shown[place]!}>
              <EditorPage
                {...page}
                pageIndex={shown[place]!}
                isCurrent={isCurrent}
                onPress={onPress}
                zoom={isCurrent ? page.zoom : 1}
                width={width}
              />
            </Wrapper>
          )}
        />
      )}
    </ZoomablePage>
  );
}
