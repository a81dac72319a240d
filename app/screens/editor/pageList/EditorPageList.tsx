import type { ComponentType, ReactNode } from 'react';
import { FlatList, View } from 'react-native';
import { PageStrip } from '../../../components/pages/PageStrip';
import type { PageFormat } from '../../../design/structure/record/DesignStructure';
import { pagesSelector } from '../../../state/designStructureSelectors';
import {
  currentPageIndexSelector,
  editorVisiblePages,
  isScrollableSelector,
} from '../../../state/editorSelectors';
import { useSelector } from '../../../state/hooks';
import { EDITOR_VERTICAL_PAGE_MARGIN, EditorPage, type EditorPageProps } from './EditorPage';

export interface PageListLayout {
  /** For label sheets and photo prints: rows one under the other, instead of a page at a time. */
  verticalScroll?: boolean;
  numColumns?: number;
  interRowSpacing?: number;
  /** Each page is drawn within it. */
  pageWrapper?: ComponentType<{ pageIndex: number; children: ReactNode }>;
}

interface EditorPageListProps
  extends PageListLayout,
    Omit<EditorPageProps, 'pageIndex' | 'isCurrent'> {
  onPageChanged: (pageIndex: number) => void;
}

const PlainPage = ({ children }: { pageIndex: number; children: ReactNode }) => children;

/** The pages of the design, of some products only those that can be edited. */
export function EditorPageList({ onPageChanged, ...props }: EditorPageListProps) {
  const pages = useSelector(pagesSelector);
  const visible = useSelector(editorVisiblePages) ?? pages.map((_page, index) => index);
  const current = useSelector(currentPageIndexSelector);
  const shown = visible.filter((index) => index < pages.length);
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
  pageWrapper: Wrapper = PlainPage,
  verticalScroll,
  ...page
}: Omit<EditorPageListProps, 'onPageChanged'> & Shown) {
  const firstPage = useSelector(({ designStructure }) => designStructure.pages[0]?.format);
  return (
    <FlatList
      data={shown}
      numColumns={numColumns}
      keyExtractor={String}
      renderItem={({ item }) => (
        <Wrapper pageIndex={item}>
          <EditorPage
            {...page}
            pageIndex={item}
            isCurrent={item === current}
            isInList
            width={width / numColumns}
            height={Math.min(height, getRowHeight(firstPage, width / numColumns))}
          />
        </Wrapper>
      )}
      ItemSeparatorComponent={() => <View style={{ height: interRowSpacing }} />}
    />
  );
}

function OnePageAtATime({
  shown,
  current,
  width,
  onPageChanged,
  pageWrapper: Wrapper = PlainPage,
  verticalScroll,
  numColumns,
  interRowSpacing,
  ...page
}: EditorPageListProps & Shown) {
  const isScrollable = useSelector(isScrollableSelector);
  return (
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
            zoom={isCurrent ? page.zoom : 1}
            width={width}
          />
        </Wrapper>
      )}
    />
  );
}
