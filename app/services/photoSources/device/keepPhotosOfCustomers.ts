import { photoLibrary } from '../../../platform/photoLibrary';
import type { AppThunk } from '../../../state/types';
import type { LoginEnd } from '../../login/hooks';

/** As a login ends there is nothing to do: a browser shows each customer their own photos. */
export const removePhotosOfAccount =
  ({ isAccountGone }: LoginEnd): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    const { customerId } = getState().user.user;
    if (customerId && isAccountGone) await photoLibrary.remove(customerId);
  };

/** For each start and login: what a guest has added goes along with the login. */
export const takeGuestPhotos = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  const { customerId } = getState().user.user;
  if (customerId) await photoLibrary.takeFromGuests(customerId);
};
