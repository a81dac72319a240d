import { CommunicationLevel, updateCommunicationSuccess } from '../../state/customerProfile';
import type { AppThunk } from '../../state/types';
import { communcationLevelUser } from '../../state/user';
import { cartGet } from '../cart/cartGet';
import { currentCustomerId } from '../login/currentUser';
import { fetchCustomerProfile, updateCommunicationLevel } from './customerProfileRequests';

const { SMS, EMAIL, EMAIL_SMS } = CommunicationLevel;

const withEmail = (level?: number) => (level === SMS || level === EMAIL_SMS ? EMAIL_SMS : EMAIL);

/** Letters by e-mail, beside what the customer has agreed to. What delivery costs may follow from it. */
export const optInToEmail = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const customerId = currentCustomerId(getState());
  const isSameCustomer = () => customerId === currentCustomerId(getState());
  // As the shop knows it: it may have been changed in the settings, or on another device.
  const profile = await fetchCustomerProfile();
  if (!isSameCustomer()) return;
  const { communicationLevel } = await updateCommunicationLevel(
    withEmail(profile?.personalInfo.communicationLevel),
  );
  if (!isSameCustomer()) return;
  dispatch(communcationLevelUser(communicationLevel));
  dispatch(updateCommunicationSuccess(communicationLevel));
  await dispatch(cartGet());
};
