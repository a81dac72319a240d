/*
 * Opens a design for the given params and draws the screen around it: header, page, trays, modals
 * and warnings. The status from useEditorDesign decides what is seen: a failure offers a retry, a
 * design that is not ready shows loading, and a ready one goes either to NativeDesigner or to the
 * editor drawn here. The parts of that editor get one memoized host through EditorContext and call
 * it to reset the zoom, tell of a removal, warn, or open another design. Zoom and the open warning
 * are kept here, while page, tray and product come from the store.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Later } from '../../common/Later';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { DesignIssueTracker } from '../../components/designIssues/DesignIssueTracker';
import { LoadFailed } from '../../components/LoadFailed';
import { LowDPIWarningModalContainer } from '../../components/LowDPIWarningModal';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RemovalToast, type RemovalToastHandle } from '../../components/pages/RemovalToast';
import { type ScreenFrame, useScreenFrame } from '../../components/useScreenFrame';
import { clearCache } from '../../design/structure/pages/layoutPageCache';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import type { EditorParams } from '../../navigation/RouteParams';
import { BMAlert } from '../../platform/alert';
import { DragAndDropContext } from '../../platform/dragAndDrop';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import type { PhotoEditor } from '../../services/photoSelection/PickerParams';
import { isInvalidDesignStructureSelector } from '../../state/designOptionSelectors';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import { resetMode } from '../../state/editor';
import {
  bottomTrayItemSelector,
  currentDragBadgeSelector,
  currentPageIndexSelector,
  currentPageSelector,
  showPostponedIssuesSelector,
} from '../../state/editorSelectors';
import { shouldShowNavbarSelector } from '../../state/editorTraySelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { type EditorAdditions, EditorContext, type EditorHost } from './EditorContext';
import { EditorHeaderDone } from './header/EditorHeaderDone';
import { EditorTitle } from './header/EditorTitle';
import { useLeaveEditor } from './header/useLeaveEditor';
import { NativeDesigner } from './loading/NativeDesigner';
import { useEditorDesign } from './loading/useEditorDesign';
import { useNativeDesigner } from './loading/useNativeDesigner';
import { EditorModals } from './modals/EditorModals';
import { PageArea } from './PageArea';
import type { PageListLayout } from './pageList/EditorPageList';
import { EditorTrays } from './trays/EditorTrays';

interface EditorScreenProps {
  params?: EditorParams;
  testID?: string;
  pageList?: PageListLayout;
  /** Before the one that leads on. */
  headerButton?: ReactNode;
  /** Says what is missing when the design can't go on yet. */
  canProceed?: () => boolean;
  /** Each page can be had once more. */
  onDuplicatePage?: (pageIndex: number) => void;
  /**
   * Spread into the memoized host, so a new object on each render would rebuild the host each
   * time.
   */
  additions?: EditorAdditions;
  /** What stands in place of the editor's own title and buttons. */
  header?: Pick<ScreenFrame, 'title' | 'left' | 'right'>;
}

/**
 * One object for good: a {} written as the default below would be new on each render, and with it
 * the host, so that whoever reads the context would be drawn again.
 */
const NO_PARAMS: EditorParams = {};

/** By itself, so that an edit of the page does not draw the whole screen. */
const PageIssueTracker = () => (
  <DesignIssueTracker
    displayedPage={useSelector(currentPageSelector)}
    showPostponedIssues={useSelector(showPostponedIssuesSelector)}
  />
);

/**
 * Where a design of any product but a photo book is made. The screens beside it show it with a page
 * list of their own.
 */
export function EditorScreen({
  params = NO_PARAMS,
  testID,
  pageList,
  headerButton,
  canProceed = () => true,
  onDuplicatePage,
  additions,
  header,
}: EditorScreenProps) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  // The cast is not checked at run time: the route that shows this screen has to be one of those
  // in PhotoEditor.
  const returnRoute = useRoute().name as PhotoEditor;
  const { status, retry, reload } = useEditorDesign(params);
  const { onBack, onDone } = useLeaveEditor(params);
  const [zoom, setZoom] = useState(1);
  const [isWarningOpen, setIsWarningOpen] = useState(false);
  // NativeDesigner sets it through toggleLoading. While it is true the loading screen takes
  // NativeDesigner's place, and the focus coming back clears it.
  const [isDesignerBusy, setIsDesignerBusy] = useState(false);
  const toasts = useRef<RemovalToastHandle>(null);

  const productTypeId = useSelector(productTypeIdSelector);
  const isInvalid = useSelector(isInvalidDesignStructureSelector);
  const dragBadge = useSelector(currentDragBadgeSelector);
  const hasHeader = useSelector(shouldShowNavbarSelector);
  const isReady = status === 'ready';
  // The product type is passed only once the design is ready. As long as the answer is undefined
  // the loading screen stays, since it is not yet settled which of the two editors to draw.
  const isNative = useNativeDesigner(isReady ? productTypeId : null);

  // The order counts: a given header is spread after the editor's own title and buttons and so
  // replaces them, but only when the design is ready, as spreading false adds nothing. In the
  // editor's own buttons canProceed is asked first, and when it says false onDone is not called.
  useScreenFrame({
    title: isReady && <EditorTitle />,
    // What did not open can be left without asking.
    back: isReady ? { backFunction: onBack, showTabBar: true } : {},
    right: isReady && !isInvalid && (
      <View style={styles.buttons}>
        {headerButton}
        <EditorHeaderDone
          categoryId={params.categoryId}
          onDone={(offer) => canProceed() && onDone(offer)}
        />
      </View>
    ),
    ...(isReady && header),
    tabBar: 'hidden',
    isHeaderHidden: isReady && (!!isNative || !hasHeader),
  });

  // Whoever comes back from the way to the basket goes on designing.
  useEffect(() => navigation.addListener('focus', () => setIsDesignerBusy(false)), [navigation]);

  const product = params.productName ?? params.publicDesignId;
  // Sent once for each product and not for each render. It does not wait for the design, so an
  // opening that fails is counted too.
  useEffect(() => {
    trackAnalyticsEvent(AnalyticsEvent.OPEN_EDITOR, { productName: product }, [
      AnalyticsProvider.FIREBASE,
    ]);
  }, [product]);

  const isBroken = isReady && isInvalid;
  // Hangs on the one flag, so the alert comes when it turns true and not again while it stays so.
  useEffect(() => {
    if (isBroken) BMAlert(tr('invalid_design_structure'));
  }, [isBroken]);

  const pageIndex = useSelector(currentPageIndexSelector);
  const tray = useSelector(bottomTrayItemSelector);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page and each tray begin anew
  useEffect(() => {
    // Also runs when the screen is first drawn. Without the reset, a zoom of 2 on one page would
    // be carried over to the next.
    clearCache();
    setZoom(1);
  }, [pageIndex, tray]);

  // Callers may pass a new function on each render. The host depends only on whether there is one,
  // and the newest is looked up at the moment of the call.
  const latestDuplicate = useLatest(onDuplicatePage);
  const canDuplicate = !!onDuplicatePage;
  // The additions go in first, so the fields set here win over any of the same name.
  const host = useMemo<EditorHost>(() => {
    const resetZoom = () => setZoom(1);
    return {
      ...additions,
      params,
      returnRoute,
      testID,
      duplicatePage: canDuplicate ? (pageIndex) => latestDuplicate.current?.(pageIndex) : undefined,
      resetZoom,
      // What is dispatched is the imported action and not this method: inside its body a method's
      // own name is no variable.
      resetMode() {
        resetZoom();
        dispatch(resetMode());
      },
      // The ref is read when called, so with no toast on the screen nothing happens.
      tellRemoved: (what) => toasts.current?.tellRemoved(what),
      showLowDPIWarning() {
        trackAnalyticsEvent(AnalyticsEvent.LOW_DPI_WARNING_SHOWN, {}, [AnalyticsProvider.FIREBASE]);
        setIsWarningOpen(true);
      },
      reload,
    };
  }, [params, returnRoute, testID, canDuplicate, dispatch, reload, additions]);

  // Returning early is possible only from here on: React needs the same hooks in the same order on
  // each render, so they all stand above.
  if (status === 'failed') {
    return (
      <OfflineBannerContainer isBelowHeader onConnect={retry}>
        <LoadFailed onRetry={retry} testID="editor.failed" />
      </OfflineBannerContainer>
    );
  }
  if (!isReady || isNative === undefined || isDesignerBusy) return <LoadingScreen />;
  if (isNative) {
    return (
      <NativeDesigner
        productTypeId={productTypeId!}
        params={params}
        toggleLoading={setIsDesignerBusy}
      />
    );
  }
  return (
    <EditorContext value={host}>
      <Later>
        <GestureHandlerRootView style={styles.screen}>
          <DragAndDropContext dragBadge={dragBadge} style={styles.screen}>
            <PageArea layout={pageList} zoom={zoom} onZoom={setZoom} />
            {!isInvalid && <EditorTrays />}
          </DragAndDropContext>
          <RemovalToast ref={toasts} />
        </GestureHandlerRootView>
        <EditorModals />
        <PageIssueTracker />
        <LowDPIWarningModalContainer
          isVisible={isWarningOpen}
          onClose={() => setIsWarningOpen(false)}
        />
      </Later>
    </EditorContext>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center' },
  screen: { flex: 1, backgroundColor: colors.homeBackground },
});
