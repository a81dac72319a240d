import { AddPhotosBar } from '../../../components/photos/AddPhotosBar';
import type { PickerScreenProps } from '../../../components/photos/usePickerHeader';
import { STORAGE_TYPE_LOCAL } from '../../../design/structure/record/storageTypes';
import { leavePicker } from '../../../services/photoSelection/leavePicker';
import { isSinglePhoto } from '../../../services/photoSelection/photoPurposes';
import { cancelFiltering } from '../../../services/photoSources/device/filteredPhotos';
import { useDispatch, useSelector } from '../../../state/hooks';

export function FinishSelectionControls({ navigation, route }: PickerScreenProps) {
  const dispatch = useDispatch();
  const album = useSelector((state) => state.photoAlbums.album);
  const { params } = route;
  if (isSinglePhoto(params)) return null;
  return (
    <AddPhotosBar
      onPressButton={() =>
        dispatch(
          leavePicker({
            params,
            source: { album, storageType: STORAGE_TYPE_LOCAL },
            dispatchNavigation: navigation.dispatch,
            onLeave: cancelFiltering,
          }),
        )
      }
    />
  );
}
