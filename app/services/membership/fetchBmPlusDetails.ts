import { latestOnly } from '../../helpers/latestOnly';
import { getCountry, getLocale } from '../../localisation/locale';
import {
  BmPlusType,
  bmPlusDetailsSetData,
  bmPlusDetailsSetError,
  bmPlusDetailsSetIsLoading,
} from '../../state/bmPlus';
import type { AppThunk, RootState } from '../../state/types';
import { currentCustomerId } from '../login/currentUser';
import { bmPlusCartGetRequest, plusAccountDetailsRequest } from './membershipRequests';
import { refreshBmPlusStatus } from './refreshBmPlusStatus';
import { syncFirstAppOrderVoucher } from './syncFirstAppOrderVoucher';

const begin = latestOnly();
/** Asked in this customer's name, in this country and language. */
let running: { asker: string; answer: Promise<boolean> } | undefined;

/**
 * Asks how the membership is sold to this customer, and whether it is in their basket. Calls that
 * overlap are one, unless `hasChanged`: then an answer that is on its way is out of date. Tells whether
 * the shop has answered.
 */
export const fetchBmPlusDetails =
  (hasChanged = false): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!currentCustomerId(getState())) return false;
    const asker = describeAsker(getState());
    const isRunning = getState().bmPlus.bmPlusDetails.isLoading && running?.asker === asker;
    if (isRunning && !hasChanged) return running!.answer;
    running = { asker, answer: dispatch(ask(asker)) };
    return running.answer;
  };

const describeAsker = (state: RootState) =>
  `${currentCustomerId(state)} ${getCountry()} ${getLocale()}`;

const ask =
  (asker: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isLatest = begin();
    const isWanted = () => isLatest() && describeAsker(getState()) === asker;

    dispatch(bmPlusDetailsSetIsLoading(true));
    try {
      const status = await dispatch(refreshBmPlusStatus());
      if (status === false || !isWanted()) return false;
      if (!status) return true;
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
