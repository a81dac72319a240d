/*
 * Shows the bar that finishes a selection of device photos, tied to the album in the store, and
 * shows nothing when a single photo is wanted, since there is then no set of photos to confirm.
 */
import { AddPhotosBar } from '../../../components/photos/AddPhotosBar';
import { usePhotoChoice } from '../../../components/photos/usePhotoChoice';
import type { PickerScreenProps } from '../../../components/photos/usePickerHeader';
import { STORAGE_TYPE_LOCAL } from '../../../design/structure/record/storageTypes';
import { cancelFiltering } from '../../../services/photoSources/device/filteredPhotos';
import { useSelector } from '../../../state/hooks';

export function FinishSelectionControls(props: PickerScreenProps) {
  const album = useSelector((state) => state.photoAlbums.album);
  const source = { album, storageType: STORAGE_TYPE_LOCAL };
  const { isSingle, finish } = usePhotoChoice(props, source, cancelFiltering);
  return isSingle ? null : <AddPhotosBar onPressButton={finish} />;
}
