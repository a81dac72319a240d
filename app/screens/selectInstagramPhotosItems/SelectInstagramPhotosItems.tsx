/*
 * Shows Instagram photos in the shared remote photo picker, which expects albums that this source
 * doesn't have. A constant album takes the place of a chosen one, the album list stays empty, and
 * only the photos come from the store. No callbacks for changing the album or resetting are
 * passed.
 */
import { useIsFocused } from '@react-navigation/native';
import { RemotePhotosSelection } from '../../components/photos/RemotePhotosSelection';
import { type PickerScreenProps, usePickerHeader } from '../../components/photos/usePickerHeader';
import { STORAGE_TYPE_INSTAGRAM } from '../../design/structure/record/storageTypes';
import { loadInstagramPhotos } from '../../services/photoSources/instagram/loadInstagramPhotos';
import { useSelector } from '../../state/hooks';
import { selectPhotos } from '../../state/instagramPhotos';
import type { PhotoAlbum } from '../../state/PhotoAlbum';

/** The network has no albums: this one stands for all that the customer has shared there. */
const ALBUM: PhotoAlbum = {
  localIdentifier: 'id',
  type: null,
  title: null,
  assetCount: null,
  previewAsset: null,
};

/**
 * Kept outside the component so that each render passes the same array; a literal in the props
 * would be a new one every time.
 */
const NO_ALBUMS: PhotoAlbum[] = [];

export default function SelectInstagramPhotosItems(props: PickerScreenProps) {
  usePickerHeader(props);
  return (
    <RemotePhotosSelection
      {...props}
      albums={NO_ALBUMS}
      currentAlbum={ALBUM}
      currentAlbumItems={useSelector(selectPhotos)}
      isActive={useIsFocused()}
      isAssetCountHidden
      storageType={STORAGE_TYPE_INSTAGRAM}
      fetchAlbumPhotos={loadInstagramPhotos({ reset: true })}
      loadMore={loadInstagramPhotos({ reset: false })}
    />
  );
}
