import { latestOnly } from '../../helpers/latestOnly';
import { bmPlusStatusSetData, bmPlusStatusSetIsLoading } from '../../state/bmPlus';
import type { BmPlusStatusRecord } from '../../state/bmPlusRecords';
import type { AppThunk } from '../../state/types';
import { currentCustomerId } from '../login/currentUser';
import { plusAccountStatusRequest } from './membershipRequests';

const begin = latestOnly();

/** Asks whether the customer is a member; while the shop doesn't say, nobody is. */
export const refreshBmPlusStatus =
  (): AppThunk<Promise<BmPlusStatusRecord | undefined>> => async (dispatch, getState) => {
    const isLatest = begin();
    const customerId = currentCustomerId(getState());
    dispatch(bmPlusStatusSetIsLoading(true));
    const status = await plusAccountStatusRequest().catch(() => undefined);
    // The customer before may have been a member.
    const isSameCustomer = currentCustomerId(getState()) === customerId;
    if (isLatest()) {
      if (isSameCustomer) dispatch(bmPlusStatusSetData(status));
      dispatch(bmPlusStatusSetIsLoading(false));
    }
    return isSameCustomer ? status : undefined;
  };
