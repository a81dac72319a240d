import { ImageCropModal } from '../../../canvas/crop/ImageCropModal';
import { updatePageFrameImage } from '../../../design/structure/pages/pageUpdates';
import { isStudioSelectionTypeId } from '../../../products/productTypePredicates';
import { setPage } from '../../../state/designStructure';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import * as editor from '../../../state/editor';
import { EditorMode } from '../../../state/editor';
import {
  currentPageIndexSelector,
  currentPageSelector,
  imageFrameIndexSelector,
} from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

/** The photo that was tapped, to be slid, zoomed and turned in its frame. */
export default function PhotoCropModal({ isOpen }: { isOpen: boolean }) {
  const dispatch = useDispatch();
  const page = useSelector(currentPageSelector);
  const pageIndex = useSelector(currentPageIndexSelector);
  const frameIndex = useSelector(imageFrameIndexSelector);
  const productTypeId = useSelector(productTypeIdSelector) ?? undefined;

  return (
    <ImageCropModal
      visible={isOpen}
      pageData={page}
      imageFrameIndex={Math.max(0, frameIndex)}
      productTypeId={productTypeId}
      foldedArea={page?.layout?.foldedArea}
      isDeleteEnabled={!isStudioSelectionTypeId(productTypeId)}
      onRequestClose={() => dispatch(editor.setPartialState({ mode: EditorMode.DEFAULT }))}
      onCrop={({ frameImageMap }) => {
        const position = frameImageMap[0]?.position;
        if (!page || !position) return;
        dispatch(setPage(pageIndex, updatePageFrameImage(page, frameIndex, { position })));
      }}
    />
  );
}
