/*
 * Draws the editor for one page of a photo book or its cover, with trays for photos, text styling
 * and layouts below it. On opening it loads the design the route asks for, and shows a loading or
 * failure view until there are pages and a format. The page, the drag area and the trays share one
 * `editor` object, through which they change the store and the screen's own state. That state in
 * turn decides on zoom, tray and the caption issue shown in a modal.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { DesignIssuesModal } from '../../components/designIssues/DesignIssuesModal';
import { DesignIssueTracker } from '../../components/designIssues/DesignIssueTracker';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RemovalToast } from '../../components/pages/RemovalToast';
import { DesignPhotosTray } from '../../components/photos/DesignPhotosTray';
import { useLoad } from '../../components/useLoad';
import { useScreenFrame } from '../../components/useScreenFrame';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { DropTarget } from '../../platform/dragAndDrop';
import {
  hideUsedPhotosSelectorPhotobook,
  sortedPhotosSelectorPhotobook,
} from '../../state/editorSelectors';
import { useSelector } from '../../state/hooks';
import { PhotobookEditorMode, PhotobookEditorPageMode } from '../../state/photobookEditor';
import { isCoverSelector, pageDataSelector } from './bookSelectors';
import { DragArea } from './drag/DragArea';
import { onDraggedOverRemovalArea, onDroppedOnRemovalArea, onUndone } from './drag/dragOperations';
import { openDesign } from './openDesign';
import { PhotobookEditorHeaderTitle } from './PhotobookEditorHeaderTitle';
import { BookPages } from './pages/BookPages';
import { CropModal } from './pages/CropModal';
import { StylingTray } from './text/StylingTray';
import { TextFrameIssueBanner } from './text/TextFrameIssueBanner';
import { TextModals } from './text/TextModals';
import { BOTTOM_TRAY_MODES } from './tray/BOTTOM_TRAY_MODES';
import { fixCaptionLayout } from './tray/layouts';
import { PhotobookEditorBottomTray } from './tray/PhotobookEditorBottomTray';
import { setTrayMode } from './tray/setTrayMode';
import { useLeaveBookEditor } from './useLeaveBookEditor';
import { type PhotobookEditor as Editor, usePhotobookEditor } from './usePhotobookEditor';

/** Behind the page and its frames: a photo that is dropped here leaves the page. */
const DROP_PRIORITY = 25;

/** By itself, so that an edit of the page does not draw the whole screen. */
const PageIssueTracker = () => (
  <DesignIssueTracker
    displayedPage={useSelector(pageDataSelector)}
    showPostponedIssues={useSelector((state) => state.photobookEditor.showPostponedIssues)}
  />
);

/**
 * Mounted only in photos mode, so its selectors follow the photos only while the tray is on the
 * screen.
 */
function PhotosTray({ editor }: { editor: Editor }) {
  return (
    <DesignPhotosTray
      photos={useSelector(sortedPhotosSelectorPhotobook)}
      hideUsedPhotos={useSelector(hideUsedPhotosSelectorPhotobook)}
      toggleHideUsedPhotos={(hideUsedPhotos) => editor.edit({ hideUsedPhotos })}
      returnRoute="PhotobookEditor"
      addButtonID="photobook_editor.addImagesButton"
    />
  );
}

/** One page of a photo book at a time, or its cover. */
export default function PhotobookEditor({ navigation, route }: ScreenProps<'PhotobookEditor'>) {
  const { params } = route;
  const { pageMode } = params;
  const { editor, state, toast } = usePhotobookEditor();
  const { hasFailed, retry } = useLoad(() => editor.dispatch(openDesign(params)));
  // Both are needed: pages without a format still count as loading.
  const hasPages = useSelector(
    ({ designStructure }) => designStructure.pages.length > 0 && !!designStructure.format,
  );
  const isCover = useSelector(isCoverSelector);
  const isPhotosMode = useSelector(({ photobookEditor }) => photobookEditor.isPhotosMode);
  // Selects a boolean and not the mode itself, so that a change between two other modes does not
  // draw the screen again.
  const isStyling = useSelector(
    ({ photobookEditor }) => photobookEditor.mode === PhotobookEditorMode.TEXT_STYLING,
  );

  // `useLeaveBookEditor` is a hook inside the argument, so this call has to stay unconditional and
  // above the early returns.
  useScreenFrame({
    title: <PhotobookEditorHeaderTitle />,
    back: { backFunction: useLeaveBookEditor() },
    tabBar: 'hidden',
    isHeaderHidden: params.isNavigationHidden,
    backgroundColor: pageMode === PhotobookEditorPageMode.COVER ? undefined : colors.homeBackground,
  });
  // Runs on opening and again if the page mode changes, each time starting with the photos tray.
  // `editor` has to stay the same object between renders: a new one would run this again and throw
  // the customer out of the tray in use.
  useEffect(() => {
    editor.edit({ pageMode: PhotobookEditorPageMode[pageMode] });
    setTrayMode(editor, BOTTOM_TRAY_MODES.photos);
  }, [editor, pageMode]);

  // Noted in the route right after the first draw, whether or not the design has come by then.
  useEffect(() => navigation.setParams({ isLoaded: true }), [navigation]);

  // A failed load matters only while there is nothing to show; pages that are already open stay
  // editable. Besides the button, a restored connection also tries again. Hooks belong above this
  // point, as the returns from here on would change their number between renders.
  if (hasFailed && !hasPages) {
    return (
      <OfflineBannerContainer isBelowHeader onConnect={retry}>
        <LoadFailed onRetry={retry} testID="photobook_editor.failed" />
      </OfflineBannerContainer>
    );
  }
  if (!hasPages) return <LoadingScreen />;

  // Built once for both branches below. Only inner pages get the drop target around them, so a
  // cover photo dragged off its frame finds no place here that removes it.
  const pages = <BookPages editor={editor} isZoomed={state.isZoomed} zoomScale={state.zoomScale} />;
  const { captionLayoutIssue, currentTextFrameIssue } = state;
  // Closing and ignoring come to the same. The modal's visibility follows from the issue, so
  // clearing it is what hides the modal.
  const closeCaptionIssue = () => editor.setState({ captionLayoutIssue: undefined });
  // The trays come after the pages and so lie on top of them. The banner needs both the styling
  // mode and an issue, and goes as soon as either ends. Undoing from the toast also runs
  // `onUndone`, which leads back to a page that had gone with its last photo. Modals and the issue
  // tracker stand outside the gesture area.
  return (
    <>
      <GestureHandlerRootView style={styles.screen}>
        <DragArea editor={editor}>
          {isCover ? (
            <View style={styles.pages}>{pages}</View>
          ) : (
            <DropTarget
              priority={DROP_PRIORITY}
              style={styles.pages}
              onDraggedOverTarget={({ nativeEvent }) =>
                onDraggedOverRemovalArea(editor, nativeEvent)
              }
              onDroppedOnTarget={({ nativeEvent }) => onDroppedOnRemovalArea(editor, nativeEvent)}
            >
              {pages}
            </DropTarget>
          )}
          <View style={styles.trays}>
            {isPhotosMode && <PhotosTray editor={editor} />}
            {isStyling && <StylingTray editor={editor} />}
            <PhotobookEditorBottomTray
              editor={editor}
              mode={state.trayMode}
              onApplyToAllPages={params.onApplyToAllPages}
            />
          </View>
        </DragArea>
        {isStyling && currentTextFrameIssue && (
          <TextFrameIssueBanner pageIssue={currentTextFrameIssue} />
        )}
        <RemovalToast ref={toast} onUndone={() => onUndone(editor)} />
      </GestureHandlerRootView>
      <CropModal editor={editor} />
      <TextModals editor={editor} />
      <DesignIssuesModal
        visible={!!captionLayoutIssue}
        designIssues={captionLayoutIssue ? [captionLayoutIssue] : []}
        onRequestClose={closeCaptionIssue}
        onIgnoreButtonPress={closeCaptionIssue}
        onFixButtonPress={() => fixCaptionLayout(editor)}
      />
      <PageIssueTracker />
    </>
  );
}

/**
 * The pages fill the whole area, also beneath the trays, and are clipped at its edge, which
 * matters once a page is zoomed. The trays are fixed to the bottom and take their height from what
 * is in them, so a tray that opens does not resize the page.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.homeBackground },
  pages: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  trays: { position: 'absolute', bottom: 0, left: 0, right: 0 },
});
