import { latestOnly } from '../../helpers/latestOnly';
import { bmPlusStatusSetData, bmPlusStatusSetIsLoading } from '../../state/bmPlus';
import type { AppThunk } from '../../state/types';
import { plusAccountStatusRequest } from './membershipRequests';

const begin = latestOnly();

/** Asks whether the customer is a member; while the shop doesn't say, nobody is. */
export const refreshBmPlusStatus = (): AppThunk<Promise<void>> => async (dispatch) => {
  const isLatest = begin();
  dispatch(bmPlusStatusSetIsLoading(true));
  const status = await plusAccountStatusRequest().catch(() => undefined);
  // The customer before may have been a member.
  if (!isLatest()) return;
  dispatch(bmPlusStatusSetData(status));
  dispatch(bmPlusStatusSetIsLoading(false));
};
