/*
 * Measures the Instagram photos of the selection and writes the sizes into it. The pictures are
 * measured in batches, and the sizes are matched to the photos by their original address.
 */
import { mapChanged } from '../../design/structure/record/records';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_INSTAGRAM } from '../../design/structure/record/storageTypes';
import { mapInBatches } from '../../helpers/mapInBatches';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { getImageSize } from '../design/requests/loadCustomerClipArts';

const PICTURES_AT_ONCE = 8;

/** Instagram doesn't tell how large its photos are: reads it from the pictures. */
export const fixInstagramPhotoSizes = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const uris = getState()
    .storagePhotoSelection.photos.filter((photo) => photo.storageType === STORAGE_TYPE_INSTAGRAM)
    .flatMap(({ image }) => image?.originalUri ?? []);
  // Without such photos the selection is not touched.
  if (uris.length === 0) return;
  const sizes = new Map(
    await mapInBatches(uris, PICTURES_AT_ONCE, async (uri) => {
      // One picture that can't be read must not fail the rest: its photo keeps the size it had.
      const size = await getImageSize(uri).catch(() => undefined);
      return [uri, size] as const;
    }),
  );
  const fix = (photo: SourcePhoto): SourcePhoto => {
    const size = sizes.get(photo.image?.originalUri ?? '');
    if (!size) return photo;
    return {
      ...photo,
      image: { ...photo.image, ...size },
      thumbnail: { ...photo.thumbnail, ...size },
      preview: { ...photo.preview, ...size },
    };
  };
  // The selection is read again, since it may have changed during the measuring.
  dispatch(
    storagePhotoSelection.setPhotos(mapChanged(getState().storagePhotoSelection.photos, fix)),
  );
};
