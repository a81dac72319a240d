import {
  bmPlusLimitsSetData,
  bmPlusLimitsSetError,
  bmPlusLimitsSetIsLoading,
} from '../../state/bmPlus';
import type { BmPlusLimitsRecord } from '../../state/bmPlusRecords';
import { isLoadingBmPlusLimitsSelector } from '../../state/bmPlusSelectors';
import type { AppThunk } from '../../state/types';
import { plusAccountLimits } from './membershipRequests';

/** Asks where the basket holds more than the membership covers. */
export const refreshMembershipLimits =
  (): AppThunk<Promise<BmPlusLimitsRecord | null | undefined>> => async (dispatch, getState) => {
    if (isLoadingBmPlusLimitsSelector(getState())) return;
    dispatch(bmPlusLimitsSetIsLoading(true));
    try {
      const limits = await plusAccountLimits();
      dispatch(bmPlusLimitsSetData(limits));
      return limits;
    } catch (error) {
      dispatch(bmPlusLimitsSetError(error));
      return null;
    } finally {
      dispatch(bmPlusLimitsSetIsLoading(false));
    }
  };
