import { useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { Modal } from '../../common/modals/Modal';
import { colors } from '../../common/theme/colors';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { LowDPIWarningModal } from '../../components/LowDPIWarningModal';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { EditorParams } from '../../navigation/RouteParams';
import { DragAndDropContext } from '../../platform/dragAndDrop';
import { resetMode } from '../../state/editor';
import { currentDragBadgeSelector, isStylingTextSelector } from '../../state/editorSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { EditorContext, type EditorHost } from './EditorContext';
import { EditorToasts, type EditorToastsHandle } from './EditorToasts';
import { EditorTitle } from './header/EditorTitle';
import { useEditorDesign } from './loading/useEditorDesign';
import { EditorModals } from './modals/EditorModals';
import { PageArea } from './PageArea';
import type { PageListLayout } from './pageList/EditorPageList';
import { EditorTrays } from './trays/EditorTrays';

interface EditorScreenProps {
  params?: EditorParams;
  testID?: string;
  pageList?: PageListLayout;
}

/** Where a design of any product but a photo book is made. Screens beside it show it with a page list of their own. */
export function EditorScreen({ params = {}, testID, pageList }: EditorScreenProps) {
  const dispatch = useDispatch();
  const { status, load } = useEditorDesign(params);
  const [zoom, setZoom] = useState(1);
  const [isWarningOpen, setIsWarningOpen] = useState(false);
  const toasts = useRef<EditorToastsHandle>(null);
  const dragBadge = useSelector(currentDragBadgeSelector);
  const isStylingText = useSelector(isStylingTextSelector);

  const isReady = status === 'ready';
  useScreenFrame({
    title: isReady && <EditorTitle />,
    tabBar: 'hidden',
    isHeaderHidden: isReady && isStylingText,
  });

  const host = useMemo<EditorHost>(() => {
    const resetZoom = () => setZoom(1);
    return {
      params,
      testID,
      resetZoom,
      resetMode() {
        resetZoom();
        dispatch(resetMode());
      },
      tellRemoved: (what) => toasts.current?.tellRemoved(what),
      showLowDPIWarning: () => setIsWarningOpen(true),
      reload: load,
    };
  }, [params, testID, dispatch, load]);

  if (status === 'failed') {
    return (
      <EmptyListView
        infoText={tr('errorBoundary.main_text')}
        buttonText={tr('common.try_again')}
        onButtonPress={() => load()}
        testID="editor.failed"
      />
    );
  }
  if (!isReady) return <LoadingScreen />;
  return (
    <EditorContext value={host}>
      <GestureHandlerRootView style={styles.screen}>
        <DragAndDropContext dragBadge={dragBadge} style={styles.screen}>
          <PageArea layout={pageList} zoom={zoom} onZoom={setZoom} />
          <EditorTrays />
        </DragAndDropContext>
        <EditorToasts ref={toasts} />
      </GestureHandlerRootView>
      <EditorModals />
      <Modal
        visible={isWarningOpen}
        transparent
        animationType="fade"
        onRequestClose={() => setIsWarningOpen(false)}
      >
        <View style={styles.screen}>
          <LowDPIWarningModal onClose={() => setIsWarningOpen(false)} />
        </View>
      </Modal>
    </EditorContext>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.homeBackground },
});
