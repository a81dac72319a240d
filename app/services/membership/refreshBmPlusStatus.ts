import { bmPlusStatusSetData, bmPlusStatusSetIsLoading } from '../../state/bmPlus';
import type { AppThunk } from '../../state/types';
import { plusAccountStatusRequest } from './membershipRequests';

/** Asks whether the customer is a member; while the shop doesn't say, nobody is. */
export const refreshBmPlusStatus = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(bmPlusStatusSetIsLoading(true));
  const status = await plusAccountStatusRequest().catch(() => undefined);
  dispatch(bmPlusStatusSetData(status));
  dispatch(bmPlusStatusSetIsLoading(false));
};
