import { useMemo } from 'react';
import { trCount } from '../../../localisation/trCount';
import type { ScreenProps } from '../../../navigation/ScreenProps';
import { BMAlert } from '../../../platform/alert';
import { ProductType } from '../../../products/ProductType';
import { MIN_PHOTO_PRINT_PAGES } from '../../../products/pageCounts';
import { duplicatePage } from '../../../services/design/photoPrints';
import { pagesCountSelector } from '../../../state/designStructureSelectors';
import { useStore } from '../../../state/hooks';
import { EditorScreen } from '../EditorScreen';
import { EditImagesButton } from './EditImagesButton';
import { PhotoPrintPageWrapper } from './PhotoPrintPageWrapper';

const twoInARow = {
  verticalScroll: true,
  numColumns: 2,
  interRowSpacing: 25,
  pageWrapper: PhotoPrintPageWrapper,
};

/** A set of single prints, one page each. */
export default function PhotoPrintEditor({ route }: ScreenProps<'PhotoPrintEditor'>) {
  const { dispatch, getState } = useStore();
  const params = useMemo(
    () => ({ editedDesignType: ProductType.PhotoPrint, ...route.params }),
    [route.params],
  );

  function areEnough() {
    const missingPhotosCount = MIN_PHOTO_PRINT_PAGES - pagesCountSelector(getState());
    if (missingPhotosCount <= 0) return true;
    const counts = { minimalPhotosCount: MIN_PHOTO_PRINT_PAGES, missingPhotosCount };
    BMAlert(
      '',
      trCount('change_photos.not_enough_photos_warning.message', missingPhotosCount, counts),
    );
    return false;
  }

  return (
    <EditorScreen
      params={params}
      testID="photoPrintEditor"
      pageList={twoInARow}
      headerButton={!params.preview && <EditImagesButton />}
      canProceed={areEnough}
      onDuplicatePage={(pageIndex) => dispatch(duplicatePage(pageIndex))}
    />
  );
}
