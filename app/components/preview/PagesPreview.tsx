/*
 * Shows pages of a design in a zoomable pager. The main component owns the place in view, the zoom
 * state and whether the issues list is open, and `Pages` reports swipes and zooming back to it.
 * Pressing "Next" opens the list if issues remain and otherwise calls `onNext`, as does ignoring
 * the list. Fixing an issue or editing a page selects that page and returns to the editor. The
 * read-only form leaves out the issues, the "Next" bar and the dots.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { startTransition, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { MotionView, motion } from '../../common/motion/motion';
import { namesOf } from '../../common/namesOf';
import { Pager } from '../../common/pager/Pager';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { useInsets } from '../../common/useInsets';
import { tr } from '../../localisation/tr';
import { selectEditorPage } from '../../services/design/editing/selectEditorPage';
import { actionUpsellFetch } from '../../services/upsell/actionUpsellFetch';
import {
  designIssuesCountSelector,
  designIssuesSelector,
  isPresentInCartSelector,
} from '../../state/designStructureSelectors';
import { setShowPostponedIssues } from '../../state/editor';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import { DesignIssuesModal } from '../designIssues/DesignIssuesModal';
import { DesignIssueTracker } from '../designIssues/DesignIssueTracker';
import { OfflineBannerContainer } from '../OfflineBannerContainer';
import { UploadProgress } from '../UploadProgress';
import { useScreenFrame } from '../useScreenFrame';
import { backToEditor, EDITOR_ROUTES } from './backToEditor';
import { IssuesLine } from './IssuesLine';
import { PaginationDots } from './PaginationDots';
import { PreviewPage, placePage } from './PreviewPage';
import { prefetchUpsellImages } from './purchaseStep';
import { SaveNotificationBubble } from './SaveNotificationBubble';
import { Zoomable } from './Zoomable';

/** So many pages at each side of the one in view are there before somebody swipes their way. */
const AHEAD = 2;
/** Until a page rests after a swipe. */
const GLIDE = 400;

interface PagesPreviewProps {
  /** Those pages of the design that are shown. */
  pageIndexes: readonly number[];
  /** From the basket: to be looked at only. */
  isReadOnly?: boolean;
  /** Begins the test ids of its buttons. */
  testID: string;
  /** What follows a press of "Next" is on its way. */
  isBusy: boolean;
  /** The design is fine, or the customer wants it as it is. */
  onNext: () => void;
}

/** A finished design, page by page: the screen before the basket, and to look at what lies in it. */
export function PagesPreview({
  pageIndexes,
  isReadOnly = false,
  testID,
  isBusy,
  onNext,
}: PagesPreviewProps) {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const { getState } = useStore();
  const [isListOpen, setIsListOpen] = useState(false);
  const [isZoomed, setIsZoomed] = useState(false);
  // A position within `pageIndexes`, not a page index of the design: with pages [0, 2], place 1
  // shows page 2.
  const [place, setPlace] = useState(0);

  useScreenFrame({
    title: tr('card_preview.title'),
    back: isReadOnly ? { isCloseButton: true } : { backActionRoute: EDITOR_ROUTES },
    tabBar: 'hidden',
    backgroundColor: colors.grayf7,
  });

  const encPublicDesignId = useSelector(({ designStructure }) => designStructure.encPublicDesignId);
  // Does nothing until the design has its public id. The pictures are prefetched once the upsell
  // has been fetched, while the customer is still looking at the pages.
  useEffect(() => {
    if (encPublicDesignId) {
      dispatch(actionUpsellFetch({ encPublicDesignId })).then(prefetchUpsellImages);
    }
  }, [dispatch, encPublicDesignId]);

  // The ref keeps the function of the first render for good, so its identity never changes for the
  // pages below. It must therefore use only values that stay valid, here the setter, `dispatch`
  // and `navigation`; a prop read in it would go stale.
  const edit = useRef((pageIndex: number) => {
    setIsListOpen(false);
    dispatch(setShowPostponedIssues(true));
    // The page is selected before navigating, so the choice is already made when the editor comes
    // back into view.
    dispatch(selectEditorPage(pageIndex));
    navigation.dispatch(backToEditor());
  }).current;
  const openList = useRef(() => setIsListOpen(true)).current;

  // Stands after the hooks, which must run on every render. Below it there is at least one page,
  // so the last place is never negative.
  if (pageIndexes.length === 0) return <LoadingScreen />;

  // The list can become shorter while `place` stays: at place 4 with three pages left, `Pages`
  // gets 2, the last one.
  const pages = (
    <Pages
      pageIndexes={pageIndexes}
      place={Math.min(place, pageIndexes.length - 1)}
      onPlace={setPlace}
      isReadOnly={isReadOnly}
      isZoomed={isZoomed}
      onZoom={setIsZoomed}
      onEdit={edit}
      onIssuePress={openList}
    />
  );
  if (isReadOnly)
    return (
      <OfflineBannerContainer isBelowHeader customStyles={styles.screen}>
        {pages}
      </OfflineBannerContainer>
    );

  // "Next" reads the count of issues from the store when pressed, so this component need not
  // subscribe to it.
  return (
    <OfflineBannerContainer isBelowHeader customStyles={styles.screen}>
      <UploadProgress />
      <IssuesLine onPress={openList} testID={`${testID}.issues`} />
      {pages}
      <NextBar
        isHidden={isZoomed}
        isBusy={isBusy}
        onPress={() => (designIssuesCountSelector(getState()) > 0 ? openList() : onNext())}
        testID={`${testID}.next`}
      />
      <Issues
        isOpen={isListOpen}
        onClose={() => setIsListOpen(false)}
        onIgnore={() => {
          // Closed first, because `onNext` may take a while or lead elsewhere, and the list should
          // not stay open over it.
          setIsListOpen(false);
          onNext();
        }}
        onFix={edit}
      />
      <SavedBubble />
      <SeenPage pageIndex={pageIndexes[place]} />
    </OfflineBannerContainer>
  );
}

interface PagesProps {
  pageIndexes: readonly number[];
  /** Of the page in view, among those that are shown. */
  place: number;
  onPlace: (place: number) => void;
  isReadOnly: boolean;
  isZoomed: boolean;
  onZoom: (isZoomed: boolean) => void;
  onEdit: (pageIndex: number) => void;
  onIssuePress: () => void;
}

/**
 * Draws only a window of pages around the one in view. `place` comes from the parent and changes
 * at once, while `drawn` follows when the swipe has come to rest. The props gathered in `page` go
 * to each page unchanged.
 */
function Pages({ pageIndexes, place, onPlace, isZoomed, onZoom, ...page }: PagesProps) {
  // Pages are placed by these measures, so nothing is drawn until the first layout gives a height.
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  // Begins with the page in view alone, which keeps the first drawing light; its neighbours follow
  // after `GLIDE`.
  const [drawn, setDrawn] = useState({ from: place, to: place });
  useEffect(() => {
    // Drawing others while a page moves would hold it up.
    const draw = () => setDrawn({ from: place - AHEAD, to: place + AHEAD });
    // A new place clears the waiting timer, so a quick run of swipes moves the window once, after
    // the last of them. As a transition, the drawing gives way to more urgent updates.
    const timer = setTimeout(() => startTransition(draw), GLIDE);
    return () => clearTimeout(timer);
  }, [place]);
  // The window is stretched to hold the page in view and cut to the pages there are. Going from
  // place 5 to 8 of ten pages, `drawn` is still 3 to 7, so 3 to 8 are drawn; at rest it becomes 6
  // to 10, cut to 6 to 9.
  const first = Math.max(0, Math.min(drawn.from, place));
  const last = Math.min(pageIndexes.length - 1, Math.max(drawn.to, place));

  // The pager's children are only a slice, so it is also told the place of the first one and the
  // full count.
  return (
    <View
      nativeID="pagesContainer"
      style={styles.pages}
      onLayout={({ nativeEvent: { layout } }) =>
        setSize({ width: layout.width, height: layout.height })
      }
    >
      {height > 0 && (
        // Around the pages: while they glide, two fingers may fall on two of them.
        <Zoomable
          style={styles.pager}
          onZoomStateChange={({ nativeEvent }) => onZoom(nativeEvent.isZoomed)}
        >
          <Pager
            index={place}
            onChange={onPlace}
            first={first}
            count={pageIndexes.length}
            isLocked={isZoomed}
            style={styles.pager}
          >
            {pageIndexes.slice(first, last + 1).map((pageIndex) => (
              <PreviewPage
                key={pageIndex}
                {...page}
                pageIndex={pageIndex}
                width={width}
                height={height}
                isZoomed={isZoomed}
              />
            ))}
          </Pager>
        </Zoomable>
      )}
      {height > 0 && !page.isReadOnly && !isZoomed && (
        <Dots
          count={pageIndexes.length}
          place={place}
          onPlace={onPlace}
          pageIndex={pageIndexes[place]!}
          width={width}
          height={height}
        />
      )}
    </View>
  );
}

interface DotsProps {
  count: number;
  place: number;
  onPlace: (place: number) => void;
  pageIndex: number;
  width: number;
  height: number;
}

function Dots({ count, place, onPlace, pageIndex, width, height }: DotsProps) {
  // Selects a plain number, so a change to the page that leaves `dotsBottom` as it was does not
  // draw the dots again. A page that is not there gives 0.
  const bottom = useSelector(({ designStructure: { pages } }) => {
    const page = pages[pageIndex];
    return page ? placePage(page, width, height, false).dotsBottom : 0;
  });
  return (
    <PaginationDots
      pagesCount={count}
      currentPage={place}
      onChange={onPlace}
      style={[styles.dots, { bottom }]}
    />
  );
}

interface NextBarProps {
  isHidden: boolean;
  isBusy: boolean;
  onPress: () => void;
  testID: string;
}

/**
 * While a page is zoomed the bar slides down by 100 points and its button is disabled. A transform
 * does not change the layout, so the bar keeps its space and the pages are not measured anew.
 */
function NextBar({ isHidden, isBusy, onPress, testID }: NextBarProps) {
  const { bottom } = useInsets();
  return (
    <MotionView
      style={[
        styles.bar,
        { marginBottom: Math.max(10, bottom) },
        sliding,
        { transform: [{ translateY: isHidden ? 100 : 0 }] },
      ]}
    >
      <ThemeButton
        title={tr('common.next')}
        onPress={onPress}
        disabled={isHidden}
        isLoading={isBusy}
        {...namesOf(testID)}
      />
    </MotionView>
  );
}

interface IssuesProps {
  isOpen: boolean;
  onClose: () => void;
  onIgnore: () => void;
  onFix: (pageIndex: number) => void;
}

/** By itself, so that an upload's report does not draw the whole screen. */
const Issues = ({ isOpen, onClose, onIgnore, onFix }: IssuesProps) => (
  <DesignIssuesModal
    visible={isOpen}
    designIssues={useSelector(designIssuesSelector)}
    onRequestClose={onClose}
    onIgnoreButtonPress={onIgnore}
    onFixButtonPress={onFix}
  />
);

/**
 * The wording depends on whether the design already lies in the basket.
 */
const SavedBubble = () => (
  <SaveNotificationBubble
    text={tr(
      useSelector(isPresentInCartSelector)
        ? 'card_editor.saved_to_cart'
        : 'card_editor.saved_to_library',
    )}
    timeout={1000}
  />
);

/** Counts the issues of the page in view as seen. */
function SeenPage({ pageIndex }: { pageIndex: number | undefined }) {
  // Without an index, -1 finds no page and the tracker gets undefined.
  const page = useSelector(({ designStructure }) => designStructure.pages[pageIndex ?? -1]);
  // The tracker is mounted only while the screen has focus, so a page beneath another screen is
  // not counted as seen.
  return useIsFocused() && <DesignIssueTracker displayedPage={page} showPostponedIssues />;
}

/**
 * Made once for the module; it animates the `transform` that `NextBar` sets next to it.
 */
const sliding = motion({ transitionProperty: 'transform', transitionDuration: 200 });

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.grayf7, overflow: 'hidden' },
  pages: { flex: 1 },
  pager: { flex: 1 },
  dots: { position: 'absolute', left: 0, right: 0, height: 10, alignItems: 'center' },
  bar: { margin: 10, flexDirection: 'row' },
});
