import { BMAlert } from '../../platform/alert';
import {
  bmPlusCancelMembershipReasonsSetData,
  bmPlusCancelMembershipReasonsSetError,
  bmPlusCancelMembershipReasonsSetIsLoading,
  bmPlusCancelMembershipSetData,
  bmPlusCancelMembershipSetError,
  bmPlusCancelMembershipSetIsLoading,
  CancelPlusMembershipSetIsLoading,
  cancelPlusMembershipSetData,
  cancelPlusMembershipSetError,
} from '../../state/bmPlus';
import type {
  CancellationDetailsRecord,
  CancellationReasonsRecord,
  CancellationResultRecord,
} from '../../state/bmPlusRecords';
import { setCancelMembershipShowPopup, setCancelPlusDonePopup } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { describeFailure } from '../api/describeFailure';
import { currentCustomerId } from '../login/currentUser';
import { fetchBmPlusInfo } from './fetchBmPlusInfo';
import {
  cancelMembershipDetailsRequest,
  cancelMembershipReasonsRequest,
  cancelPlusMembershipRequest,
} from './membershipRequests';

/** Asks why members leave, with none of the reasons chosen. */
export const fetchCancelMembershipReasons =
  (): AppThunk<Promise<CancellationReasonsRecord | undefined>> => async (dispatch, getState) => {
    const customerId = currentCustomerId(getState());
    const isSameCustomer = () => currentCustomerId(getState()) === customerId;
    dispatch(bmPlusCancelMembershipReasonsSetIsLoading(true));
    try {
      const answer = await cancelMembershipReasonsRequest();
      if (!answer?.reasonsOptions) throw new TypeError('No reasons came');
      const reasonsOptions = answer.reasonsOptions.map((reason) => ({
        ...reason,
        selected: false,
      }));
      const reasons = { ...answer, reasonsOptions };
      if (isSameCustomer()) dispatch(bmPlusCancelMembershipReasonsSetData(reasons));
      return reasons;
    } catch (error) {
      if (isSameCustomer()) dispatch(bmPlusCancelMembershipReasonsSetError(error));
    } finally {
      dispatch(bmPlusCancelMembershipReasonsSetIsLoading(false));
    }
  };

/** Asks what this member would lose, and then for the reasons. */
export const fetchCancelMembershipDetails =
  (): AppThunk<Promise<CancellationDetailsRecord | undefined>> => async (dispatch, getState) => {
    const customerId = currentCustomerId(getState());
    const isSameCustomer = () => currentCustomerId(getState()) === customerId;
    dispatch(bmPlusCancelMembershipSetIsLoading(true));
    try {
      const details = await cancelMembershipDetailsRequest();
      if (!isSameCustomer()) return;
      dispatch(bmPlusCancelMembershipSetData(details));
      dispatch(fetchCancelMembershipReasons());
      return details;
    } catch (error) {
      if (isSameCustomer()) dispatch(bmPlusCancelMembershipSetError(error));
    } finally {
      dispatch(bmPlusCancelMembershipSetIsLoading(false));
    }
  };

/** Ends the membership. What the shop did not do is said, and may be tried again. */
export const requestMembershipCancellation =
  (
    customerId: number,
    reason: string,
    comment = '',
  ): AppThunk<Promise<CancellationResultRecord | undefined>> =>
  async (dispatch, getState) => {
    dispatch(CancelPlusMembershipSetIsLoading(true));
    try {
      const result = await cancelPlusMembershipRequest(customerId, reason, comment);
      if (currentCustomerId(getState()) !== customerId) return;
      if (result?.isCancelled) {
        dispatch(setCancelMembershipShowPopup(false));
        dispatch(setCancelPlusDonePopup(true));
      } else {
        BMAlert('', describeFailure(null));
      }
      dispatch(cancelPlusMembershipSetData(result));
      return result;
    } catch (error) {
      if (currentCustomerId(getState()) !== customerId) return;
      dispatch(cancelPlusMembershipSetError(error));
      // Where only the answer got lost, there is nothing left to cancel, and the account says so.
      const info = await dispatch(fetchBmPlusInfo());
      if (currentCustomerId(getState()) !== customerId) return;
      if (info && !info.showCancellationButton) {
        dispatch(setCancelMembershipShowPopup(false));
        return;
      }
      BMAlert('', describeFailure(error));
    } finally {
      dispatch(CancelPlusMembershipSetIsLoading(false));
    }
  };
