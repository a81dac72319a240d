/*
 * Loads the profile into the state, unless the customer changed while the request was under way.
 */
import {
  customerProfileFailed,
  customerProfileStart,
  customerProfileSuccess,
} from '../../state/customerProfile';
import type { AppThunk } from '../../state/types';
import { currentCustomerId } from '../login/currentUser';
import { fetchCustomerProfile } from './customerProfileRequests';

export const loadCustomerProfile = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const customerId = currentCustomerId(getState());
  // Reads the state anew at each call. After a change of customer neither the profile nor the
  // error is stored, as both belong to the previous one.
  const isSameCustomer = () => currentCustomerId(getState()) === customerId;
  dispatch(customerProfileStart());
  try {
    const profile = await fetchCustomerProfile();
    if (isSameCustomer()) dispatch(customerProfileSuccess(profile?.personalInfo));
  } catch (error) {
    if (isSameCustomer()) dispatch(customerProfileFailed(error));
  }
};
