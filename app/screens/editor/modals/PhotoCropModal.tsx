/*
 * Connects the crop modal to the photo frame selected in the editor. Page, frame index and product
 * type come from the store on each render and go down as props; a new crop position goes back as
 * an updated page through `setPage`. Removing a photo either empties its frame or takes the frame
 * away, and the mode is then reset through `useEditor`.
 */
import { ImageCropModal } from '../../../canvas/crop/ImageCropModal';
import { getFrontStart } from '../../../design/structure/pages/cropPage';
import { updatePageFrameImage } from '../../../design/structure/pages/pageUpdates';
import { getImageFrames } from '../../../design/structure/record/frames';
import { isMugTypeId, isStudioSelectionTypeId } from '../../../products/productTypePredicates';
import { removeImageFrame } from '../../../services/design/editing/imageFrameThunks';
import { clearPhotoFrame } from '../../../services/design/editing/photoExchangeThunks';
import { setPage } from '../../../state/designStructure';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import * as editor from '../../../state/editor';
import { EditorMode } from '../../../state/editor';
import { areImagesMovableSelector } from '../../../state/editorCapabilities';
import {
  currentPageIndexSelector,
  currentPageSelector,
  imageFrameIndexSelector,
} from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { lowDpiResolutionSelector } from '../../../state/issuesTracker';
import { useEditor } from '../EditorContext';

export default function PhotoCropModal({ isOpen }: { isOpen: boolean }) {
  const dispatch = useDispatch();
  const page = useSelector(currentPageSelector);
  const pageIndex = useSelector(currentPageIndexSelector);
  const frameIndex = useSelector(imageFrameIndexSelector);
  const productTypeId = useSelector(productTypeIdSelector) ?? undefined;
  const areImagesMovable = useSelector(areImagesMovableSelector);
  const { resetMode, tellRemoved, duplicatePage } = useEditor();

  // A negative index falls back to frame 0. The frame's left edge later gives the folded area:
  // with a front starting at 500, a frame at 300 has 200 folded, and one at 600 has 0 instead of
  // -100.
  const frame = getImageFrames(page)[Math.max(0, frameIndex)];

  async function remove() {
    // Index -1 finds no element, so a frame without a mapped photo gives an undefined `image`
    // instead of an error.
    const image = page?.images[page.frameImageMap[frameIndex]?.imageIdx ?? -1];
    // A photo that fills a place of the layout leaves the place behind.
    const staysFrame = !areImagesMovable || (isMugTypeId(productTypeId) && image?.isLocked);
    const isRemoved = staysFrame
      ? await dispatch(clearPhotoFrame(pageIndex, frameIndex))
      : dispatch(removeImageFrame(pageIndex, frameIndex));
    // The mode is reset even if nothing was removed; just the message depends on the result.
    resetMode();
    if (isRemoved) tellRemoved('photo');
  }

  return (
    <ImageCropModal
      visible={isOpen}
      pageData={page}
      imageFrameIndex={Math.max(0, frameIndex)}
      productTypeId={productTypeId}
      resolutionRequirements={useSelector(lowDpiResolutionSelector)}
      // The photos of a collage may end before the fold.
      foldedArea={Math.max(0, getFrontStart(page) - (frame?.left ?? 0))}
      isDeleteEnabled={!isStudioSelectionTypeId(productTypeId)}
      onDelete={remove}
      isDuplicateEnabled={!!duplicatePage}
      onDuplicate={() => {
        duplicatePage?.(pageIndex);
        // The second one is seen beside the first.
        resetMode();
      }}
      onRequestClose={() => dispatch(editor.setPartialState({ mode: EditorMode.DEFAULT }))}
      onCrop={({ frameImageMap }) => {
        // Of the map handed back, the first entry's position is all that is used. Without a page
        // or a position the store stays as it is.
        const position = frameImageMap[0]?.position;
        if (!page || !position) return;
        dispatch(setPage(pageIndex, updatePageFrameImage(page, frameIndex, { position })));
      }}
    />
  );
}
