import { bmPlusInfoSetData, bmPlusInfoSetError } from '../../state/bmPlus';
import type { BmPlusInfoRecord } from '../../state/bmPlusRecords';
import type { AppThunk } from '../../state/types';
import { currentCustomerId } from '../login/currentUser';
import { plusAccountInfoRequest } from './membershipRequests';

/** Loads what the shop tells this member: renewals, savings, the end of the earlier scheme. False after a failure. */
export const fetchBmPlusInfo =
  (): AppThunk<Promise<BmPlusInfoRecord | false | undefined>> => async (dispatch, getState) => {
    const customerId = currentCustomerId(getState());
    if (!customerId) return;
    const isSameCustomer = () => currentCustomerId(getState()) === customerId;
    try {
      const info = await plusAccountInfoRequest();
      if (!isSameCustomer()) return;
      dispatch(bmPlusInfoSetData(info));
      return info;
    } catch (error) {
      if (isSameCustomer()) dispatch(bmPlusInfoSetError(error));
      return false;
    }
  };
