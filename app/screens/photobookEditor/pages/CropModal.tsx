/*
 * Connects the crop dialog to the editor: page, frame and visibility come from the store, and the
 * dialog's answers go to the crop and removal functions. It is rendered in any mode and shown by
 * the mode alone, so whoever wants to open or close it changes the mode.
 */
import { ImageCropModal } from '../../../canvas/crop/ImageCropModal';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { PhotobookEditorMode } from '../../../state/photobookEditor';
import { pageDataSelector } from '../bookSelectors';
import { canDeletePhoto, removePhotoFrameFromPage } from '../drag/dragOperations';
import type { PhotobookEditor } from '../usePhotobookEditor';
import { cropPhoto, hideCropModal } from './crop';

/** The photo that was tapped, to be slid, zoomed and turned in its frame. */
export function CropModal({ editor }: { editor: PhotobookEditor }) {
  const page = useSelector(pageDataSelector);
  // Once the dialog is closed, the index is -1, which names no frame.
  const { mode, imageFrameIndex } = useSelector(({ photobookEditor }) => photobookEditor);
  return (
    <ImageCropModal
      isPhotobook
      visible={mode === PhotobookEditorMode.CROP}
      format={useSelector(({ designStructure }) => designStructure.format)}
      pageData={page}
      imageFrameIndex={imageFrameIndex}
      productTypeId={useSelector(productTypeIdSelector) ?? undefined}
      isDeleteEnabled={useSelector(canDeletePhoto)}
      onDelete={() => removePhotoFrameFromPage(editor, imageFrameIndex)}
      onCrop={(cropped) => cropPhoto(editor, cropped)}
      onRequestClose={() => hideCropModal(editor)}
    />
  );
}
