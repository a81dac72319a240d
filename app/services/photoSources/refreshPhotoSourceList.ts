import type { PhotoSourceRow } from '../../state/photoSource';
import * as photoSource from '../../state/photoSource';
import type { AppThunk } from '../../state/types';
import { postShopData } from '../api/shopData';

let latest = 0;

/** Reads the albums that are connected with the customer's account. Never fails. */
export const refreshPhotoSourceList = (): AppThunk<Promise<void>> => async (dispatch) => {
  latest += 1;
  const own = latest;
  dispatch(photoSource.setData({ isLoading: true, list: [] }));
  const answer = await postShopData<{ photoSources: PhotoSourceRow[] }>(
    'photoSourceList',
    '',
  ).catch(() => undefined);
  // Another customer may have logged in meanwhile.
  if (own !== latest) return;
  dispatch(
    photoSource.setData({
      isLoading: false,
      ...(answer?.photoSources && { list: answer.photoSources }),
    }),
  );
};
