/*
 * Turns two switches into one communication level, sends it to the shop and stores the level that
 * comes back in both the profile and the user. Start, success and failure are dispatched around
 * the request, and the customer id taken at the beginning guards whatever arrives after it.
 */
import {
  CommunicationLevel,
  updateCommunicationFailed,
  updateCommunicationStart,
  updateCommunicationSuccess,
} from '../../state/customerProfile';
import type { AppThunk } from '../../state/types';
import { communcationLevelUser } from '../../state/user';
import { currentCustomerId } from '../login/currentUser';
import { updateCommunicationLevel } from './customerProfileRequests';

const levelOf = (hasEmail: boolean, hasSms: boolean) =>
  hasEmail
    ? hasSms
      ? CommunicationLevel.EMAIL_SMS
      : CommunicationLevel.EMAIL
    : hasSms
      ? CommunicationLevel.SMS
      : CommunicationLevel.NOTHING;

/** What the customer agrees to be sent. The profile holds what the shop made of it. */
export const updateCommunicationPreferences =
  (hasEmail: boolean, hasSms: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const customerId = currentCustomerId(getState());
    dispatch(updateCommunicationStart());
    try {
      const { communicationLevel } = await updateCommunicationLevel(levelOf(hasEmail, hasSms));
      // The next customer has agreed to nothing of it.
      if (customerId !== currentCustomerId(getState())) return;
      // Takes the level from the answer, which may differ from the one sent. Profile and user each
      // hold a copy, so both are updated together.
      dispatch(updateCommunicationSuccess(communicationLevel));
      dispatch(communcationLevelUser(communicationLevel));
    } catch (error) {
      // A failure that arrives after a change of customer is dropped as well.
      if (customerId === currentCustomerId(getState())) dispatch(updateCommunicationFailed(error));
    }
  };
