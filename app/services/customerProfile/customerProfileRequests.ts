/*
 * Holds the requests for the customer's profile, the agreed communication level and the rewards
 * status. They touch no state: the thunks beside them store the answers and check that the
 * customer is still the same.
 */
import { CommunicationLevel, type CustomerProfile } from '../../state/customerProfile';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { getShopData, postShopData } from '../api/shopData';

/**
 * The answer may be undefined, so callers read personalInfo through optional chaining.
 */
export const fetchCustomerProfile = () =>
  apiRequest<{ personalInfo: CustomerProfile } | undefined>(
    getFullUrl(endpoints.customerProfile),
    {},
    { method: 'POST', resultKey: 'data', checkStatus: true },
  );

/** Answers the level that the shop has now. */
export const updateCommunicationLevel = (communicationLevel = CommunicationLevel.NOTHING) =>
  postShopData<{ communicationLevel: CommunicationLevel }>('updateCommunicationLevel', {
    communicationLevel,
  });

/** Whether the customer takes part in the cash-back programme. */
export const fetchCustomerRewardsStatus = () =>
  getShopData<{ isEnabled?: boolean } | undefined>('customerRewardsStatus');
