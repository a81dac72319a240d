import { latestOnly } from '../../helpers/latestOnly';
import { getCountry, getLocale } from '../../localisation/locale';
import {
  BmPlusType,
  bmPlusDetailsSetData,
  bmPlusDetailsSetError,
  bmPlusDetailsSetIsLoading,
} from '../../state/bmPlus';
import type { AppThunk } from '../../state/types';
import { currentCustomerId } from '../login/currentUser';
import { bmPlusCartGetRequest, plusAccountDetailsRequest } from './membershipRequests';
import { refreshBmPlusStatus } from './refreshBmPlusStatus';
import { syncFirstAppOrderVoucher } from './syncFirstAppOrderVoucher';

const begin = latestOnly();
/** Whose details are on their way, and in which country and language. */
let loadingFor: string | undefined;

/**
 * Asks how the membership is sold to this customer, and whether it is in their basket. Calls that
 * overlap are one, unless `hasChanged`: then an answer that is on its way is out of date. Tells whether
 * the shop has answered.
 */
export const fetchBmPlusDetails =
  (hasChanged = false): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!currentCustomerId(getState())) return false;
    const describeAsker = () => `${currentCustomerId(getState())} ${getCountry()} ${getLocale()}`;
    const asker = describeAsker();
    const isRunning = getState().bmPlus.bmPlusDetails.isLoading && loadingFor === asker;
    if (isRunning && !hasChanged) return false;
    loadingFor = asker;
    const isLatest = begin();
    const isWanted = () => isLatest() && describeAsker() === asker;

    dispatch(bmPlusDetailsSetIsLoading(true));
    try {
      const status = await dispatch(refreshBmPlusStatus());
      if (!status || !isWanted()) return false;
      const isSubscription = status.isBmPlusSubscription === true;
      const [subscriptionData, data] = await Promise.all([
        bmPlusCartGetRequest(),
        isSubscription ? undefined : plusAccountDetailsRequest(),
      ]);
      if (!isWanted()) return false;
      const type = isSubscription ? BmPlusType.SUBSCRIPTION : BmPlusType.ONE_TIME_PAYMENT;
      dispatch(bmPlusDetailsSetData({ data, subscriptionData, type }));
      if (subscriptionData?.customerDetails) {
        await dispatch(syncFirstAppOrderVoucher(subscriptionData));
      }
      return true;
    } catch (error) {
      if (isWanted()) dispatch(bmPlusDetailsSetError(error));
      return false;
    } finally {
      if (isLatest()) dispatch(bmPlusDetailsSetIsLoading(false));
    }
  };
