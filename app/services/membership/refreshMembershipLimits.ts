/*
 * Loads the membership's limits into the state, where an answer or error counts only if no newer
 * request has begun and the customer is still the same.
 */
import { latestOnly } from '../../helpers/latestOnly';
import {
  bmPlusLimitsSetData,
  bmPlusLimitsSetError,
  bmPlusLimitsSetIsLoading,
} from '../../state/bmPlus';
import type { AppThunk } from '../../state/types';
import { currentCustomerId } from '../login/currentUser';
import { plusAccountLimits } from './membershipRequests';

const begin = latestOnly();

/** Asks where the basket holds more than the membership covers. The newest basket counts. */
export const refreshMembershipLimits =
  (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const isLatest = begin();
    const customerId = currentCustomerId(getState());
    const isWanted = () => isLatest() && currentCustomerId(getState()) === customerId;
    dispatch(bmPlusLimitsSetIsLoading(true));
    try {
      const limits = await plusAccountLimits();
      if (isWanted()) dispatch(bmPlusLimitsSetData(limits));
    } catch (error) {
      if (isWanted()) dispatch(bmPlusLimitsSetError(error));
    } finally {
      // The customer is not checked here: after a change of login the flag must still go down. An
      // overtaken request leaves it to the newer one.
      if (isLatest()) dispatch(bmPlusLimitsSetIsLoading(false));
    }
  };
