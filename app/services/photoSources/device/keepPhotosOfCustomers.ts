import { photoLibrary } from '../../../platform/photoLibrary';
import type { AppThunk } from '../../../state/types';
import type { LoginEnd } from '../../login/hooks';

/** As a customer's login ends: the next person must not find their photos in this browser. */
export const putPhotosAway =
  ({ isAccountGone = false }: LoginEnd): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    const { customerId } = getState().user.user;
    if (customerId) await photoLibrary.putAway(customerId, isAccountGone);
  };

export const bringPhotosBack = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  const { customerId } = getState().user.user;
  if (customerId) await photoLibrary.bringBack(customerId);
};
