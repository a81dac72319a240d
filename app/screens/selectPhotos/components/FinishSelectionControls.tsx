import { AddPhotosBar } from '../../../components/photos/AddPhotosBar';
import type { PickerScreenProps } from '../../../components/photos/usePickerHeader';
import { STORAGE_TYPE_LOCAL } from '../../../design/structure/record/storageTypes';
import { applySelectedPhotos } from '../../../services/photoSelection/applySelectedPhotos';
import { askHowToFinish } from '../../../services/photoSelection/askHowToFinish';
import { cancelFiltering } from '../../../services/photoSources/device/filteredPhotos';
import { useDispatch, useSelector } from '../../../state/hooks';
import { setLastUsedPhotoSelection } from '../../../state/storagePhotoSelection';

export function FinishSelectionControls({ navigation, route }: PickerScreenProps) {
  const dispatch = useDispatch();
  const album = useSelector((state) => state.photoAlbums.album);
  const { params = {} } = route;
  if (params.singlePhotoSelection) return null;

  const finish = () =>
    dispatch(
      askHowToFinish(params, true, (addMode, shouldFillEmptyPages) => {
        dispatch(
          applySelectedPhotos({
            bookTitle: params.addMorePhotosMode ? undefined : params.bookTitle,
            addmode: addMode,
            shouldBeginCheckout: params.shouldBeginCheckout,
            additionalDesignStructureOptions: params.additionalDesignStructureOptions,
            params: { ...params, shouldFillEmptyPages },
            dispatchNavigation: navigation.dispatch,
          }),
        );
        dispatch(setLastUsedPhotoSelection({ album, storageType: STORAGE_TYPE_LOCAL }));
        cancelFiltering();
      }),
    );
  return <AddPhotosBar onPressButton={finish} />;
}
