import { backgroundUploadRemove } from '../../state/backgroundUpload';
import type { AppThunk } from '../../state/types';
import { postShopData } from '../api/shopData';
import { removeFromState } from './uploadTasks';

export interface UploadedPhoto {
  key: string;
  /** The number that the gallery gave it. */
  id: number;
}

export const countPhotos = (photos: UploadedPhoto[]) => new Set(photos.map(({ id }) => id)).size;

/**
 * Forgets uploads whose photos the customer's gallery lacks, so that they are uploaded again. Resolves with
 * these, and rejects if the shop doesn't say.
 */
export const forgetMissingUploads =
  (uploaded: UploadedPhoto[]): AppThunk<Promise<UploadedPhoto[]>> =>
  async (dispatch) => {
    if (uploaded.length === 0) return [];
    const body = {
      customerPictureIds: [...new Set(uploaded.map(({ id }) => id))],
      offset: 0,
      limit: countPhotos(uploaded),
    };
    const answer = await postShopData<{ photos?: { id: number | string }[] } | undefined>(
      'galleryList',
      body,
      undefined,
      undefined,
      true,
    );
    const found = new Set(answer?.photos?.map(({ id }) => String(id)));
    const missing = uploaded.filter(({ id }) => !found.has(String(id)));
    const keys = missing.map(({ key }) => key);
    if (keys.length > 0) {
      removeFromState(keys);
      dispatch(backgroundUploadRemove({ keys }));
    }
    return missing;
  };
