import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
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
import type { PageLayout } from '../../design/structure/record/DesignStructure';
import { delay } from '../../helpers/delay';
import { useStillShown } from '../../helpers/useStillShown';
import { tr } from '../../localisation/tr';
import { backAction } from '../../navigation/actions';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { applyLayoutToAllExistingPagesAction } from '../../services/photobook/applyLayoutToAllPages';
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
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import * as photobookEditor from '../../state/photobookEditor';
import { PhotobookEditorMode, PhotobookEditorPageMode } from '../../state/photobookEditor';
import { AddPhotosFloatingButton, ROOM_FOR_BUTTON } from './components/AddPhotosFloatingButton';
import { AddToBasketButton } from './components/AddToBasketButton';
import { ExitButton } from './components/ExitButton';
import { isOpenedFromBasket, returnToBasket } from './components/leaveBook';
import { MovePhotosHint } from './components/MovePhotosHint';
import { PhotobookCoverHeader } from './components/PhotobookCoverHeader';
import { PhotobookNative, type PhotobookNativeHandle } from './components/PhotobookNative';
import { TitleMoreInfoView } from './components/TitleMoreInfoView';
import { useBook } from './useBook';

/** Milliseconds. Two taps on a page mean one editor. */
const BETWEEN_EDITORS = 2000;
/** The cover above the pages has its height by then. */
const BEFORE_LAYOUT = 500;
/** The screen has come back before all pages change. */
const BEFORE_CHANGE = 1000;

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

/** By itself, so that an edit does not draw the whole screen. */
const Issues = (choices: { onIgnore: () => void; onFix: (pageIndex: number) => void }) => {
  const dispatch = useDispatch();
  const isShown = useSelector(errorTrayShownSelector);
  const designIssues = useSelector(designIssuesSelector);
  return (
    <DesignIssuesModal
      designIssues={designIssues}
      visible={isShown}
      onRequestClose={() => dispatch(showErrorTray(false))}
      onIgnoreButtonPress={choices.onIgnore}
      onFixButtonPress={choices.onFix}
    />
  );
};

const IssueTracker = () => (
  <DesignIssueTracker designStructure={useSelector(designStructureSelector)} showPostponedIssues />
);

/** The whole book, before it goes to the basket. */
export default function ViewPhotobook({
  navigation,
  route,
}: ScreenProps<'ViewPhotobook' | 'ReviewPhotobook'>) {
  const { params } = route;
  const { editedDesignType, preview = false, shouldBeginCheckout, pageNumber } = params ?? {};
  const { dispatch, getState } = useStore();
  const { hasPages, hasFailed, retry } = useBook(params);
  const [isInfoShown, setIsInfoShown] = useState(false);
  const [showPostponedIssues, setShowPostponedIssues] = useState(true);
  const [isChanging, setIsChanging] = useState(false);
  const grid = useRef<PhotobookNativeHandle>(null);
  const scrollY = useRef(0);
  const toast = useRef<RemovalToastHandle>(null);

  const showIssues = () => setShowPostponedIssues(true);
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
  useEffect(() => {
    if (editedDesignType) dispatch(setEditedDesignType(editedDesignType));
  }, [dispatch, editedDesignType]);
  useEffect(() => navigation.setParams({ isLoaded: true }), [navigation]);

  const isGridShown = hasPages && !isChanging;
  /** Until the grid has gone there: it may be drawn anew later, and then keeps its place. */
  const isLaidOut = useRef(false);
  const wantedPage = useRef<number | null>(null);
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
    const timer = setTimeout(go, isLaidOut.current ? 0 : BEFORE_LAYOUT);
    isLaidOut.current = true;
    return () => clearTimeout(timer);
  }, [isGridShown, pageNumber]);

  const isStillShown = useStillShown();
  /** The editor calls it for the layout of its page. */
  const onApplyToAllPages = useCallback(
    async (layout: unknown) => {
      const { draftId } = getState().designStructure;
      setIsChanging(true);
      navigation.goBack();
      await delay(BEFORE_CHANGE);
      if (!isStillShown.current) return;
      setIsChanging(false);
      // Another design was opened meanwhile.
      if (draftId && getState().designStructure.draftId !== draftId) return;
      dispatch(applyLayoutToAllExistingPagesAction(layout as PageLayout));
      toast.current?.tellRemoved('layout');
    },
    [dispatch, getState, navigation],
  );

  const openEditor = useCallback(
    (pageIndex: number, isFix = false) => {
      const isCover = pageIndex === 0;
      const pageMode = isCover ? PhotobookEditorPageMode.COVER : PhotobookEditorPageMode.INNER;
      dispatch(
        photobookEditor.setData({
          pageIndex,
          pageMode,
          mode: PhotobookEditorMode.DEFAULT,
          ...(isFix && { showPostponedIssues: true }),
        }),
      );
      const isInner = !isCover && !isFix;
      navigation.push('PhotobookEditor', { pageMode, ...(isInner && { onApplyToAllPages }) });
    },
    [dispatch, navigation, onApplyToAllPages],
  );
  const openedAt = useRef(Number.NEGATIVE_INFINITY);
  // Whoever is back from a page may want the next one at once.
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        openedAt.current = Number.NEGATIVE_INFINITY;
      }),
    [navigation],
  );
  const openPage = useCallback(
    (pageIndex: number) => {
      const now = performance.now();
      if (now - openedAt.current < BETWEEN_EDITORS) return;
      openedAt.current = now;
      openEditor(pageIndex);
    },
    [openEditor],
  );
  const header = useMemo(
    () => (
      <PhotobookCoverHeader
        editCoverPage={() => {
          if (!preview) openEditor(0);
        }}
        preview={preview}
      />
    ),
    [openEditor, preview],
  );

  function ignoreIssues() {
    dispatch(showErrorTray(false));
    dispatch(setShouldShowErrorTrayOnBack(false));
    if (isOpenedFromBasket()) dispatch(returnToBasket(shouldBeginCheckout));
    else
      NavigationService.dispatch(backAction(['OrderDetails', 'Home', 'ReviewOrder'], null, true));
  }
  function fixIssues(pageIndex: number) {
    dispatch(showErrorTray(false));
    openEditor(pageIndex, true);
  }

  let content: ReactNode = <LoadingScreen />;
  if (hasFailed) {
    content = (
      <OfflineBannerContainer isBelowHeader onConnect={retry}>
        <LoadFailed onRetry={retry} testID="view_book.failed" />
      </OfflineBannerContainer>
    );
  } else if (isGridShown) {
    content = (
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
        <Issues onIgnore={ignoreIssues} onFix={fixIssues} />
        <IssueTracker />
      </>
    );
  }
  return (
    <View style={styles.screen}>
      {content}
      <RemovalToast
        ref={toast}
        onUndone={(what) => {
          if (what === 'layout') return;
          trackAnalyticsEvent(AnalyticsEvent.UNDO_PHOTOBOOK_REMOVE, {}, [
            AnalyticsProvider.FIREBASE,
          ]);
        }}
      />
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
