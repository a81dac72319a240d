import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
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

/** A finger that rests moves a little; frames follow earlier than the page does. */
const MEANT = 15;
/** The share of its width by which a page must have moved to give way to the next. */
const ENOUGH = 0.15;
const QUICK = 400;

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
    <PageStrip {...props} shown={shown} current={current} onPageChanged={onPageChanged} />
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

function PageStrip({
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
  const place = Math.max(0, shown.indexOf(current));
  const isScrollable = useSelector(isScrollableSelector);
  /** To where the pages are on their way; its neighbours are there, too. */
  const [target, setTarget] = useState(place);
  const position = useSharedValue(place);
  const start = useSharedValue(place);

  /** At rest the neighbours are hidden, also from those who go on by keyboard. */
  const [isMoving, setIsMoving] = useState(false);

  useEffect(() => {
    setTarget(place);
    if (position.value === place) return;
    setIsMoving(true);
    position.value = withTiming(place, undefined, (isFinished) => {
      if (isFinished) scheduleOnRN(setIsMoving, false);
    });
  }, [place, position]);

  const settle = (reached: number) => {
    setIsMoving(false);
    const pageIndex = shown[reached];
    if (pageIndex !== undefined && pageIndex !== current) onPageChanged(pageIndex);
  };
  const last = shown.length - 1;
  const pan = usePanGesture({
    enabled: isScrollable && page.zoom === 1,
    maxPointers: 1,
    activeOffsetX: [-MEANT, MEANT],
    failOffsetY: [-2 * MEANT, 2 * MEANT],
    onActivate() {
      start.value = position.value;
      scheduleOnRN(setIsMoving, true);
    },
    onUpdate({ translationX }) {
      const wanted = start.value - translationX / width;
      position.value = Math.min(Math.max(wanted, 0), last);
    },
    onDeactivate({ velocityX }) {
      const from = Math.round(start.value);
      const moved = position.value - from;
      const isMeant = Math.abs(moved) > ENOUGH || Math.abs(velocityX) > QUICK;
      const next = isMeant ? from + Math.sign(moved) : from;
      const reached = Math.min(Math.max(next, 0), last);
      scheduleOnRN(setTarget, reached);
      // Another swipe meanwhile goes on from here, and the page changes once.
      position.value = withTiming(reached, undefined, (isFinished) => {
        if (isFinished) scheduleOnRN(settle, reached);
      });
    },
  });
  const move = useAnimatedStyle(() => ({
    transform: [{ translateX: -position.value * width }],
  }));

  const isNear = (at: number) => Math.abs(at - target) <= 1 || at === place;
  return (
    <View style={[styles.window, untouchedByBrowser]}>
      <GestureDetector gesture={pan}>
        <View style={styles.window}>
          <Animated.View style={[styles.strip, move]}>
            {shown.map(
              (pageIndex, at) =>
                isNear(at) && (
                  <View
                    key={pageIndex}
                    testID={at === place ? 'editor.page' : undefined}
                    style={[
                      styles.page,
                      { left: at * width, width },
                      at !== place && !isMoving && hidden,
                    ]}
                    aria-hidden={at !== place}
                    importantForAccessibility={at === place ? 'auto' : 'no-hide-descendants'}
                  >
                    <Wrapper pageIndex={pageIndex}>
                      <EditorPage
                        {...page}
                        pageIndex={pageIndex}
                        isCurrent={at === place}
                        zoom={at === place ? page.zoom : 1}
                        width={width}
                      />
                    </Wrapper>
                  </View>
                ),
            )}
          </Animated.View>
        </View>
      </GestureDetector>
    </View>
  );
}

/** Around the gestures: one that is switched off would hand the fingers back to the browser. */
const untouchedByBrowser = { touchAction: 'none' } as object;

const hidden = { visibility: 'hidden' } as object;

const styles = StyleSheet.create({
  window: { flex: 1 },
  strip: { ...StyleSheet.absoluteFill },
  // What surrounds a page, such as a shirt, ends with it.
  page: { position: 'absolute', top: 0, bottom: 0, overflow: 'hidden' },
});
