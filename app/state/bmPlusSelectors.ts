import { BM_PLUS_PRODUCT_TYPE_ID } from '../products/productTypeIds';
import { BmPlusType } from './bmPlus';
import { flattenCartItems } from './cart';
import type { RootState } from './types';

// A question gets its answer once the shop has said: until then nobody is a member or can be one.

const status = ({ bmPlus }: RootState) => bmPlus.bmPlusStatus.data;
const details = ({ bmPlus }: RootState) => bmPlus.bmPlusDetails;
const isOneTime = (state: RootState) => details(state).type === BmPlusType.ONE_TIME_PAYMENT;

export const isBmPlusSubscribedSelector = (state: RootState) => status(state)?.isSubscribed;
export const isBmPlusBlockedSelector = (state: RootState) => !status(state)?.canSubscribe;
/** Nothing while it is not known. */
export const isBmPlusEnabledSelector = (state: RootState) => status(state)?.isBmPlusFeatureEnabled;

export const bmPlusIsInTheCart = (state: RootState) =>
  details(state).subscriptionData?.isBmPlusInCart;

/** The same for a membership that is paid once: it is an item like others. */
export const isBmPlusInTheBasketSelector = ({ cart }: RootState) =>
  flattenCartItems(cart).some(({ productTypeId }) => productTypeId === BM_PLUS_PRODUCT_TYPE_ID);

export function bmPlusDescriptionsPriceSelector(state: RootState) {
  const { data, subscriptionData } = details(state);
  if (isOneTime(state)) return Number(data?.description?.bmPlusPrice);
  return subscriptionData?.bmPlusPrice?.price ?? null;
}

/** It can be put into the basket now. */
export function isAddBmPlusVisible(state: RootState) {
  const { canSubscribe, isSubscribed } = status(state) ?? {};
  if (!canSubscribe || isSubscribed) return false;
  const { data, subscriptionData } = details(state);
  return isOneTime(state)
    ? Boolean(data?.isVisible) && !isBmPlusInTheBasketSelector(state)
    : Boolean(subscriptionData?.isBmPlusFeatureEnabled) && !subscriptionData?.isBmPlusInCart;
}

/** A member of the earlier scheme. */
export const isBmPlusLegacySelector = ({ bmPlus }: RootState) =>
  bmPlus.bmPlusInfo.data?.contentType === 'legacyMember';
export const bmLegacyExpireDaysSelector = (state: RootState) =>
  isBmPlusLegacySelector(state)
    ? state.bmPlus.bmPlusInfo.data?.legacyMemberNotification?.info?.expirationDays
    : 0;
