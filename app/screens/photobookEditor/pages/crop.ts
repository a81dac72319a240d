/*
 * Takes a photo from the tap on its frame through the crop dialog to the stored page. A tap opens
 * either the photo selection or the dialog; the dialog hands back a page of its own, whose result
 * is merged into the current page here. The mode from before is kept on the editor object, so that
 * closing the dialog can bring it back.
 */
import { getRebuiltLayout } from '../../../canvas/crop/workingPage';
import { getLayoutBaseName } from '../../../design/structure/pages/layoutNames';
import { updatePageFrameImage } from '../../../design/structure/pages/pageUpdates';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { withFields } from '../../../design/structure/record/records';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { openFramePhotoSelection } from '../../../services/photoSelection/startAddMorePhotos';
import { adjustDesign, setPage } from '../../../state/designStructure';
import { isLayflatDesignStructure } from '../../../state/designStructureSelectors';
import { PhotobookEditorMode } from '../../../state/photobookEditor';
import { pageDataSelector } from '../bookSelectors';
import type { PhotobookEditor } from '../usePhotobookEditor';

/** Lets the customer fill an empty frame, or crop what is in it. */
export function onPhotoFramePress(editor: PhotobookEditor, frameIndex: number) {
  const { dispatch, getState } = editor;
  const { mode, pageIndex } = getState().photobookEditor;
  const page = pageDataSelector(getState());
  const placement = page?.frameImageMap[frameIndex];
  // While a text is typed, a tap on a photo does nothing; the same goes for a frame that has no
  // placement.
  if (mode === PhotobookEditorMode.TEXT_TYPING || !placement) return;
  // A missing imageIdx looks up -1 and finds nothing. Such a frame counts as empty, and so does
  // one with a sample image.
  const image = page.images[placement.imageIdx ?? -1];
  if (image && !image.isSample) return showCropModal(editor, frameIndex);
  trackAnalyticsEvent(AnalyticsEvent.ADD_PHOTO_FRAME);
  dispatch(openFramePhotoSelection(pageIndex, frameIndex, 'PhotobookEditor'));
}

export function showCropModal(editor: PhotobookEditor, imageFrameIndex: number) {
  // Must be read before the edit below, which overwrites the mode.
  editor.previousMode = editor.getState().photobookEditor.mode;
  editor.edit({ imageFrameIndex, mode: PhotobookEditorMode.CROP });
}

export function hideCropModal(editor: PhotobookEditor) {
  // Cropping begun while a text was styled goes back to styling; the default applies when no mode
  // was kept.
  const mode = editor.previousMode ?? PhotobookEditorMode.DEFAULT;
  editor.edit({ mode, imageFrameIndex: -1 });
}

/** Gets a page of one frame, or the whole page where turning the photo has changed its layout. */
export function cropPhoto({ dispatch, getState }: PhotobookEditor, cropped: PageRecord) {
  const state = getState();
  const { pageIndex, imageFrameIndex } = state.photobookEditor;
  const page = pageDataSelector(state);
  // The result lies in the first frame of the cropped page, whichever frame of the real page it
  // belongs to. Without a position nothing is stored.
  const position = cropped.frameImageMap[0]?.position;
  if (!page || !position) return;
  let next = updatePageFrameImage(page, imageFrameIndex, { position });
  // A layflat page takes over the new position alone and keeps its layout and images.
  if (isLayflatDesignStructure(state)) {
    dispatch(setPage(pageIndex, next));
    return;
  }
  // Its frame has the photo's own shape.
  if (getRebuiltLayout(next, true)) {
    next = withFields(next, { layout: cropped.layout, images: next.images.slice(0, 1) });
  }
  const { width, height } = cropped.images[0] ?? {};
  trackAnalyticsEvent(AnalyticsEvent.PHOTO_CROP, {
    imageFrameIndex,
    pageIndex,
    image: JSON.stringify({ width, height }),
    frame: JSON.stringify(cropped.layout?.frames[0]),
    frameImageMap: JSON.stringify(page.frameImageMap[imageFrameIndex]),
    modifiedFrameImageMap: JSON.stringify(cropped.frameImageMap[0]),
    crop: JSON.stringify(position),
    layout: getLayoutBaseName(next.layout),
  });
  dispatch(setPage(pageIndex, next));
  // Written only where the flag is set, which spares the design a needless change after each
  // further crop.
  if (state.designStructure.notReviewedCroppedAreas) {
    dispatch(adjustDesign({ notReviewedCroppedAreas: false }));
  }
}
