/*
 * Connects the shared picker for remote photos to Facebook: albums and items come from the store's
 * facebookPhotos slice, and the picker's callbacks dispatch back into it. One loader factory
 * serves both kinds of fetching, with true for an album's photos and false for loading more. The
 * picker also learns whether the screen is in focus.
 */
import { useIsFocused } from '@react-navigation/native';
import { RemotePhotosSelection } from '../../components/photos/RemotePhotosSelection';
import { type PickerScreenProps, usePickerHeader } from '../../components/photos/usePickerHeader';
import { STORAGE_TYPE_FACEBOOK } from '../../design/structure/record/storageTypes';
import { loadFacebookAlbumItems } from '../../services/photoSources/facebook/loadFacebookAlbumItems';
import * as facebookPhotos from '../../state/facebookPhotos';
import { useDispatch, useSelector } from '../../state/hooks';

export default function SelectFacebookPhotosItems(props: PickerScreenProps) {
  const dispatch = useDispatch();
  // Selects the whole slice, so the screen renders again whenever the slice is replaced.
  const { albums, currentAlbum, currentAlbumItems } = useSelector((state) => state.facebookPhotos);
  usePickerHeader(props);
  return (
    <RemotePhotosSelection
      {...props}
      albums={albums}
      currentAlbum={currentAlbum}
      currentAlbumItems={currentAlbumItems}
      isActive={useIsFocused()}
      storageType={STORAGE_TYPE_FACEBOOK}
      fetchAlbumPhotos={loadFacebookAlbumItems(true)}
      loadMore={loadFacebookAlbumItems(false)}
      setCurrentAlbum={(album) => dispatch(facebookPhotos.setCurrentAlbum(album))}
      reset={() => dispatch(facebookPhotos.reset())}
    />
  );
}
