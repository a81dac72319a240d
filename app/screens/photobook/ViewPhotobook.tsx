/*
 * Shows a whole photobook as a scrolling grid of pages, with header buttons for leaving it and for
 * putting it into the basket. What useBook reports decides between the failure view, the loading
 * view and the grid, and the grid also gives way to the loading view while usePageEditor is
 * changing something. The screen itself holds what must outlive the grid: its scroll offset, the
 * wanted page and the removal toast. Whether the list of design issues is open lives in the store,
 * and fixing an issue opens the editor at its page.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { DesignIssuesModal } from '../../components/designIssues/DesignIssuesModal';
import { DesignIssueTracker } from '../../components/designIssues/DesignIssueTracker';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RemovalToast, type RemovalToastHandle } from '../../components/pages/RemovalToast';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { backAction } from '../../navigation/actions';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import {
  designIssuesSelector,
  designStructureSelector,
} from '../../state/designStructureSelectors';
import { setEditedDesignType } from '../../state/editor';
import {
  errorTrayShownSelector,
  setShouldShowErrorTrayOnBack,
  showErrorTray,
} from '../../state/errorTray';
import { useDispatch, useSelector } from '../../state/hooks';
import { AddPhotosFloatingButton, ROOM_FOR_BUTTON } from './components/AddPhotosFloatingButton';
import { AddToBasketButton } from './components/AddToBasketButton';
import { ExitButton } from './components/ExitButton';
import { isOpenedFromBasket, returnToBasket } from './components/leaveBook';
import { MovePhotosHint } from './components/MovePhotosHint';
import { PhotobookCoverHeader } from './components/PhotobookCoverHeader';
import { PhotobookNative, type PhotobookNativeHandle } from './components/PhotobookNative';
import { TitleMoreInfoView } from './components/TitleMoreInfoView';
import { useBook } from './useBook';
import { usePageEditor } from './usePageEditor';

/** The cover above the pages has its height by then. */
const BEFORE_LAYOUT = 500;

const Title = ({ isOpen, onPress }: { isOpen: boolean; onPress: () => void }) => (
  <Pressable role="button" aria-expanded={isOpen} onPress={onPress} style={styles.title}>
    <BMText
      fontStyle="titleMedium"
      fontWeight="bold"
      center
      role="heading"
      aria-level={1}
      style={styles.words}
    >
      {tr('view_book.title')}
    </BMText>
    <MaterialCommunityIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={24} />
  </Pressable>
);

interface IssuesProps {
  shouldBeginCheckout?: boolean;
  onFix: (pageIndex: number) => void;
}

/** By itself, so that an edit does not draw the whole screen. */
function Issues({ shouldBeginCheckout, onFix }: IssuesProps) {
  const dispatch = useDispatch();
  const isShown = useSelector(errorTrayShownSelector);
  const designIssues = useSelector(designIssuesSelector);
  const close = () => dispatch(showErrorTray(false));

  // Leaves the book in spite of its issues: back to the basket if it was opened from there,
  // otherwise back along the ordinary routes.
  function ignore() {
    close();
    // Cleared before the navigation below, so that whatever reads the flag on the way out already
    // finds it false.
    dispatch(setShouldShowErrorTrayOnBack(false));
    if (dispatch(isOpenedFromBasket())) dispatch(returnToBasket(shouldBeginCheckout));
    else
      NavigationService.dispatch(backAction(['OrderDetails', 'Home', 'ReviewOrder'], null, true));
  }
  return (
    <DesignIssuesModal
      designIssues={designIssues}
      visible={isShown}
      onRequestClose={close}
      onIgnoreButtonPress={ignore}
      onFixButtonPress={(pageIndex) => {
        // The open state is in the store and would outlast the move to the editor, so the list is
        // closed first.
        close();
        onFix(pageIndex);
      }}
    />
  );
}

/**
 * Subscribes to the whole design and so draws on each change of it, which is why it too stands
 * apart from the screen.
 */
const IssueTracker = () => (
  <DesignIssueTracker designStructure={useSelector(designStructureSelector)} showPostponedIssues />
);

/** Brings the page that was asked for into view, once: drawn anew later, the grid keeps its place. */
function useWantedPage(isGridShown: boolean, pageNumber?: number | null) {
  const grid = useRef<PhotobookNativeHandle>(null);
  // Becomes true as soon as a first scroll is planned; later ones need not wait for the layout.
  const isLaidOut = useRef(false);
  // Null means that nothing is asked for, or that it has been done. A 0 is still a request, hence
  // the comparisons with null.
  const wantedPage = useRef<number | null>(null);
  // Must stay above the next effect: effects run in the order of their declaration, and that one
  // reads the page stored here.
  useEffect(() => {
    wantedPage.current = pageNumber ?? null;
  }, [pageNumber]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another page may be asked for
  useEffect(() => {
    if (!isGridShown || wantedPage.current === null) return;
    const go = () => {
      if (wantedPage.current !== null) grid.current?.scrollToPage(wantedPage.current);
      wantedPage.current = null;
    };
    // For a pageNumber of 6 on opening, the scroll comes 500 ms after the grid appears. If 8 is
    // asked for later, it comes with the next timer tick.
    const timer = setTimeout(go, isLaidOut.current ? 0 : BEFORE_LAYOUT);
    isLaidOut.current = true;
    // A timer that is cancelled before it fires leaves wantedPage set, so the next run of this
    // effect tries again.
    return () => clearTimeout(timer);
  }, [isGridShown, pageNumber]);
  return grid;
}

/**
 * The toast calls this for a photo that is brought back, not for a layout.
 */
const trackUndo = () =>
  trackAnalyticsEvent(AnalyticsEvent.UNDO_PHOTOBOOK_REMOVE, {}, [AnalyticsProvider.FIREBASE]);

/** The whole book, before it goes to the basket. */
export default function ViewPhotobook({
  navigation,
  route: { params },
}: ScreenProps<'ViewPhotobook' | 'ReviewPhotobook'>) {
  const { editedDesignType, preview = false, shouldBeginCheckout, pageNumber } = params ?? {};
  const dispatch = useDispatch();
  const { hasPages, hasFailed, retry } = useBook(params);
  const [isInfoShown, setIsInfoShown] = useState(false);
  const [showPostponedIssues, setShowPostponedIssues] = useState(true);
  // The grid is unmounted while a page is changing, and gets its last offset back from here when
  // it returns. A ref, because storing an offset should not draw the screen.
  const scrollY = useRef(0);
  const toast = useRef<RemovalToastHandle>(null);
  // The callback reaches a toast that is rendered outside the grid's condition, so the message can
  // show even while the loading view stands in for the grid.
  const { isChanging, openEditor, openPage } = usePageEditor(navigation, () =>
    toast.current?.tellRemoved('layout'),
  );
  const isGridShown = hasPages && !isChanging;
  const grid = useWantedPage(isGridShown, pageNumber);

  // Both header buttons call this on a press, so that issues the grid had put off marking become
  // visible.
  const showIssues = () => setShowPostponedIssues(true);
  // Spreading false adds no keys, so without pages or in a preview neither left nor right is
  // passed on.
  useScreenFrame({
    title: hasPages ? (
      <Title isOpen={isInfoShown} onPress={() => setIsInfoShown(!isInfoShown)} />
    ) : (
      tr('view_book.title')
    ),
    // What did not open, and what is only looked at, is left without more ado.
    ...(hasPages &&
      !preview && {
        left: <ExitButton shouldBeginCheckout={shouldBeginCheckout} onPress={showIssues} />,
        right: (
          <AddToBasketButton
            shouldBeginCheckout={shouldBeginCheckout}
            editedDesignType={editedDesignType}
            onPress={showIssues}
          />
        ),
      }),
    tabBar: 'hidden',
  });
  // Without a type in the params, the one in the store stays as it is.
  useEffect(() => {
    if (editedDesignType) dispatch(setEditedDesignType(editedDesignType));
  }, [dispatch, editedDesignType]);
  // Effects run after rendering, so on the first render useBook still gets the params as they
  // arrived.
  useEffect(() => navigation.setParams({ isLoaded: true }), [navigation]);

  // Toggling the title's info draws this screen again; the grid still gets the same header element
  // as long as openEditor keeps its identity. The cover is page 0 for the editor.
  const header = useMemo(
    () => <PhotobookCoverHeader editCoverPage={() => openEditor(0)} preview={preview} />,
    [openEditor, preview],
  );

  // This return has to stay below all the hooks, which React needs to run in the same order on
  // each render. A new connection and the button both lead to the same retry.
  if (hasFailed) {
    return (
      <OfflineBannerContainer isBelowHeader onConnect={retry}>
        <LoadFailed onRetry={retry} testID="view_book.failed" />
      </OfflineBannerContainer>
    );
  }
  return (
    <View style={styles.screen}>
      {isGridShown ? (
        <>
          <TitleMoreInfoView isVisible={isInfoShown} />
          <PhotobookNative
            ref={grid}
            header={header}
            interactionEnabled={!preview}
            showPostponedIssues={showPostponedIssues}
            setShowPostponedIssues={setShowPostponedIssues}
            paddingBottom={preview ? 20 : ROOM_FOR_BUTTON}
            scrollY={scrollY.current}
            onScrollStop={(event) => {
              scrollY.current = event.scrollY;
            }}
            onPressItem={openPage}
            onRemoved={() => toast.current?.tellRemoved('photo')}
          />
          {!preview && <MovePhotosHint />}
          {!preview && <AddPhotosFloatingButton />}
          <Issues
            shouldBeginCheckout={shouldBeginCheckout}
            onFix={(pageIndex) => openEditor(pageIndex, true)}
          />
          <IssueTracker />
        </>
      ) : (
        <LoadingScreen />
      )}
      <RemovalToast ref={toast} onUndone={(what) => what === 'photo' && trackUndo()} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    gap: 4,
  },
  words: { flexShrink: 1 },
});
