/*
 * Connects the shared remote photo picker to the Google Photos part of the store. Albums, the
 * current album and its items flow from the store into the picker, while choosing an album and
 * resetting go back as dispatched actions. One loader serves both the first fetch and the later
 * ones, told apart by its flag.
 */
import { useIsFocused } from '@react-navigation/native';
import { RemotePhotosSelection } from '../../components/photos/RemotePhotosSelection';
import { type PickerScreenProps, usePickerHeader } from '../../components/photos/usePickerHeader';
import { STORAGE_TYPE_GOOGLE_PHOTOS } from '../../design/structure/record/storageTypes';
import { loadGooglePhotosItems } from '../../services/photoSources/google/loadGooglePhotosItems';
import * as googlePhotos from '../../state/googlePhotos';
import { useDispatch, useSelector } from '../../state/hooks';

export default function SelectGooglePhotosItems(props: PickerScreenProps) {
  const dispatch = useDispatch();
  const { albums, currentAlbum, currentAlbumItems } = useSelector((state) => state.googlePhotos);
  // Gets the same props as the picker below, which receives them all by the spread.
  usePickerHeader(props);
  return (
    <RemotePhotosSelection
      {...props}
      albums={albums}
      currentAlbum={currentAlbum}
      currentAlbumItems={currentAlbumItems}
      isActive={useIsFocused()}
      storageType={STORAGE_TYPE_GOOGLE_PHOTOS}
      fetchAlbumPhotos={loadGooglePhotosItems(true)}
      loadMore={loadGooglePhotosItems(false)}
      setCurrentAlbum={(album) => dispatch(googlePhotos.setCurrentAlbum(album))}
      reset={() => dispatch(googlePhotos.reset())}
    />
  );
}
