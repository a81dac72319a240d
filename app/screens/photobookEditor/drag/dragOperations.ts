/*
 * Handles photos dragged over and dropped on the page, a frame or the removal area, and the
 * removal of a photo with its undo. The type in the drag's arguments tells a tray photo, which is
 * placed, from one already on a page, which is swapped or removed. While a drag hovers, just the
 * badge changes; the drops dispatch changes to the design. The editor object carries
 * previousPageIndex from a removal to a later undo.
 */
import { findPhotoByUri } from '../../../design/structure/pages/photoExchange';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import type { DragEvent } from '../../../platform/dragAndDrop';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { rememberPage } from '../../../services/design/findAgain';
import { fixPhotoDimensions } from '../../../services/design/loading/fixPhotosDimensions';
import {
  addPhotoFrameToExistingPage,
  removePhotoFrameFromPage as removeFrame,
  replacePhoto,
  swapPhotos,
} from '../../../services/design/photoThunks';
import { pagesSelector, photosSelector } from '../../../state/designStructureSelectors';
import { DragBadge, type PhotoExchangeEvent } from '../../../state/editor';
import type { RootState } from '../../../state/types';
import { isCoverSelector, visiblePagesSelector } from '../bookSelectors';
import { changePage } from '../pages/changePage';
import type { PhotobookEditor } from '../usePhotobookEditor';

type Event = DragEvent['nativeEvent'];

const getDragged = (event: Event) => event.arguments as PhotoExchangeEvent;
const isFromTray = (event: Event) => getDragged(event)?.type === 'TrayPhoto';
const isFromPage = (event: Event) => getDragged(event)?.type === 'PagePhoto';

export const onDraggedOverPage = (editor: PhotobookEditor, event: Event) =>
  editor.showBadge(event.draggedOver && isFromTray(event) ? DragBadge.Add : DragBadge.None);

/** Answers whether the frame shows itself as the target. */
export function onDraggedOverPhotoFrame(editor: PhotobookEditor, frame: number, event: Event) {
  // A frame is no target for its own photo: one dragged from frame 2 back over frame 2 shows no
  // badge.
  const isTarget = !!event.draggedOver && getDragged(event).frameIndex !== frame;
  editor.showBadge(isTarget ? DragBadge.Swap : DragBadge.None);
  return isTarget;
}

export function onDraggedOverRemovalArea(editor: PhotobookEditor, event: Event) {
  // The removal itself makes the same check, so the badge doesn't appear where the drop would be
  // refused.
  const isRemoved = event.draggedOver && isFromPage(event) && canDeletePhoto(editor.getState());
  editor.showBadge(isRemoved ? DragBadge.Remove : DragBadge.None);
}

/**
 * Finds the first frame that has no image or only a sample, or gives -1 when there is none. A
 * missing imageIdx looks up index -1, which finds nothing and so counts as free.
 */
const findFreeFrame = ({ frameImageMap, images }: PageRecord) =>
  frameImageMap.findIndex(({ imageIdx }) => {
    const image = images[imageIdx ?? -1];
    return !image || image.isSample;
  });

/** Puts a photo of the tray into a frame; without one into a free frame, else into one of its own. */
async function placePhoto(
  { dispatch, getState }: PhotobookEditor,
  pageIndex: number,
  uri: string,
  frameIndex?: number,
) {
  const photo = findPhotoByUri(photosSelector(getState()), uri);
  if (!photo) return;
  // Taken before the wait: until the photo is measured, pages may come or go, and pageIndex may
  // then mean another page.
  const findPage = rememberPage(getState().designStructure, pageIndex);
  // A failed measurement doesn't stop the drop; the photo goes in with the dimensions it had.
  const measured = await fixPhotoDimensions(photo).catch(() => photo);
  // The customer may have gone on editing while the file was read.
  const index = findPage(getState().designStructure);
  const page = pagesSelector(getState())[index];
  if (!page) return;
  // A given frame wins, even frame 0. Otherwise a search that ends in -1 leads to a new frame
  // below.
  const frame = frameIndex ?? findFreeFrame(page);
  dispatch(
    frame < 0 ? addPhotoFrameToExistingPage(index, measured) : replacePhoto(index, frame, measured),
  );
}

export function onDroppedOnPage(editor: PhotobookEditor, pageIndex: number, event: Event) {
  editor.showBadge(DragBadge.None);
  if (isFromTray(event)) placePhoto(editor, pageIndex, getDragged(event).uri);
}

export function onDroppedOnPhotoFrame(
  editor: PhotobookEditor,
  pageIndex: number,
  frameIndex: number,
  event: Event,
) {
  const { uri, frameIndex: source } = getDragged(event);
  if (isFromTray(event)) placePhoto(editor, pageIndex, uri, frameIndex);
  else if (source !== frameIndex) {
    editor.dispatch(swapPhotos(pageIndex, source, pageIndex, frameIndex));
  }
}

export function onDroppedOnRemovalArea(editor: PhotobookEditor, event: Event) {
  if (isFromPage(event)) removePhotoFrameFromPage(editor, getDragged(event).frameIndex);
}

/** A cover keeps its photos, and a book its last one. */
export function canDeletePhoto(state: RootState) {
  if (isCoverSelector(state)) return false;
  const [first, ...others] = visiblePagesSelector(state);
  // With two visible pages the photo may go. With a single one, two images allow it and one
  // doesn't.
  return others.length > 0 || pagesSelector(state)[first?.pageIndex ?? -1]?.images.length !== 1;
}

/** With its last photo the page goes, too, and the list shows another one where none comes after it. */
export async function removePhotoFrameFromPage(editor: PhotobookEditor, frameIndex: number) {
  const { dispatch, getState } = editor;
  if (!canDeletePhoto(getState())) return;
  // Read before the removal, because the state may be another one after the wait.
  const { pageIndex } = getState().photobookEditor;
  if (!(await dispatch(removeFrame(pageIndex, frameIndex)))) return;
  // When positions 1 to 3 are shown and the page at 3 goes, 3 is no longer among them and is kept
  // for the undo. When the page at 2 goes, the next one moves up to 2 and there is nothing to lead
  // back from.
  const isGone = !visiblePagesSelector(getState()).some((page) => page.pageIndex === pageIndex);
  editor.previousPageIndex = isGone ? pageIndex : undefined;
  editor.tellRemoved();
}

/** Where the removal has led away from its page, the undo leads back. */
export function onUndone(editor: PhotobookEditor) {
  const { previousPageIndex } = editor;
  // Cleared here, so that a second undo doesn't jump to the same page again.
  editor.previousPageIndex = undefined;
  if (previousPageIndex !== undefined) changePage(editor, previousPageIndex);
  trackAnalyticsEvent(AnalyticsEvent.UNDO_PHOTOBOOK_PAGE_EDITOR_REMOVE);
}
