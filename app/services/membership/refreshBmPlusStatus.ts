import { latestOnly } from '../../helpers/latestOnly';
import { bmPlusStatusSetData, bmPlusStatusSetIsLoading } from '../../state/bmPlus';
import type { BmPlusStatusRecord } from '../../state/bmPlusRecords';
import type { AppThunk } from '../../state/types';
import { currentCustomerId } from '../login/currentUser';
import { plusAccountStatusRequest } from './membershipRequests';

const begin = latestOnly();

/** Loads whether the customer is a member; until the shop says so, nobody is. Resolves with false after a failure. */
export const refreshBmPlusStatus =
  (): AppThunk<Promise<BmPlusStatusRecord | false | undefined>> => async (dispatch, getState) => {
    const isLatest = begin();
    const customerId = currentCustomerId(getState());
    dispatch(bmPlusStatusSetIsLoading(true));
    const status = await plusAccountStatusRequest().catch(() => false as const);
    // The customer before may have been a member.
    const isSameCustomer = currentCustomerId(getState()) === customerId;
    if (isLatest()) {
      if (isSameCustomer) dispatch(bmPlusStatusSetData(status || undefined));
      dispatch(bmPlusStatusSetIsLoading(false));
    }
    return isSameCustomer && status;
  };
