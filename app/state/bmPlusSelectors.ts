import { DAY, SECOND } from '../helpers/timeUnits';
import { BM_PLUS_PRODUCT_TYPE_ID } from '../products/productTypeIds';
import { BasketAccountPlusMode, basketAccountPlusModeListModes } from './BasketAccountPlusMode';
import { BmPlusType } from './bmPlus';
import { BM_PLUS_LIMIT_TYPE_ORDERS, type BmPlusLimitType } from './bmPlusRecords';
import { flattenCartItems } from './cart';
import type { RootState } from './types';

// A question gets its answer once the shop has said: until then nobody is a member or can be one.

const status = ({ bmPlus }: RootState) => bmPlus.bmPlusStatus.data;
const details = ({ bmPlus }: RootState) => bmPlus.bmPlusDetails;
const subscription = (state: RootState) => details(state).subscriptionData;
const isOneTime = (state: RootState) => details(state).type === BmPlusType.ONE_TIME_PAYMENT;

export const isBmPlusSubscribedSelector = (state: RootState) => status(state)?.isSubscribed;
export const isBmPlusBlockedSelector = (state: RootState) => !status(state)?.canSubscribe;
/** Until then nobody could join. */
export const isBmPlusStatusKnownSelector = (state: RootState) => Boolean(status(state));
/** Nothing while it is not known. */
export const isBmPlusEnabledSelector = (state: RootState) => status(state)?.isBmPlusFeatureEnabled;
export const bmPlusStatusSelector = (state: RootState) => status(state)?.status;
export const bmPlusFromSelector = (state: RootState) => status(state)?.from;
export const bmPlusUntilSelector = (state: RootState) => status(state)?.until;
export const isLoadingBmPlusSelector = ({ bmPlus }: RootState) => bmPlus.bmPlusStatus.isLoading;

const LONGEST_PAUSE = 30;

/** A renewal that could not be charged, for as long as it can be made up for. */
export function isBmPlusStatusFailedPaymentPausedSelector(state: RootState) {
  if (bmPlusStatusSelector(state) !== 'failed-payment-paused') return false;
  const { renewalFailedDate } = status(state) ?? {};
  const failedAt = renewalFailedDate ? Date.parse(renewalFailedDate) : Date.now();
  return Math.trunc((failedAt - Date.now()) / DAY) >= -LONGEST_PAUSE;
}

/** Whoever could make up for a renewal is still shown as a member. */
export const isBmPlusMemberSelector = (state: RootState) =>
  Boolean(isBmPlusSubscribedSelector(state)) || isBmPlusStatusFailedPaymentPausedSelector(state);

export const bmPlusTypeSelector = (state: RootState) => details(state).type;
export const isBmPlusVisibleSelector = (state: RootState) =>
  isOneTime(state) ? details(state).data?.isVisible : isBmPlusEnabledSelector(state);
export const bmPlusSinglePaymentDescriptionSelector = (state: RootState) =>
  isOneTime(state) ? details(state).data?.description : undefined;
export const bmPlusDescriptionsSubscriptionSelector = subscription;

/** The offer in the words of the shop, whichever way the membership is sold. */
export const bmPlusDescriptionsSelector = (state: RootState) =>
  isOneTime(state) ? details(state).data?.description : subscription(state);

export function bmPlusDescriptionsPriceSelector(state: RootState) {
  if (isOneTime(state)) return Number(details(state).data?.description?.bmPlusPrice);
  return subscription(state)?.bmPlusPrice?.price ?? null;
}

export const bmPlusCallToActionSelector = (state: RootState) =>
  isOneTime(state)
    ? details(state).data?.description?.buttonTxt
    : subscription(state)?.txtAddToCart;

export const bmPlusIsInTheCart = (state: RootState) => subscription(state)?.isBmPlusInCart;
export const bmPlusCustomerDetailsSelector = (state: RootState) =>
  subscription(state)?.customerDetails;
export const bmPlusStoreCreditDetailsSelector = (state: RootState) =>
  subscription(state)?.bmPlusStoreCreditOnGoingDetails;

/** The same for a membership that is paid once: it is an item like others. */
export const isBmPlusInTheBasketSelector = ({ cart }: RootState) =>
  flattenCartItems(cart).some(({ productTypeId }) => productTypeId === BM_PLUS_PRODUCT_TYPE_ID);

/** It can be put into the basket now. */
export function isAddBmPlusVisible(state: RootState) {
  if (isBmPlusBlockedSelector(state) || isBmPlusSubscribedSelector(state)) return false;
  return isOneTime(state)
    ? Boolean(details(state).data?.isVisible) && !isBmPlusInTheBasketSelector(state)
    : Boolean(subscription(state)?.isBmPlusFeatureEnabled) && !bmPlusIsInTheCart(state);
}

/** What members get counts for this basket, also when the membership is only being bought with it. */
export const isFreeDeliveryWithPlusSelector = (state: RootState) =>
  isBmPlusSubscribedSelector(state) ||
  isBmPlusInTheBasketSelector(state) ||
  bmPlusIsInTheCart(state);
export const isAddingBmPlusToBasketSelector = ({ bmPlus }: RootState) => bmPlus.bmPlusAdd.isLoading;

export const bmPlusInfoSelector = ({ bmPlus }: RootState) => bmPlus.bmPlusInfo.data;
/** A member of the earlier scheme. */
export const isBmPlusLegacySelector = (state: RootState) =>
  bmPlusInfoSelector(state)?.contentType === 'legacyMember';
export const bmLegacyExpireDaysSelector = (state: RootState) =>
  isBmPlusLegacySelector(state)
    ? bmPlusInfoSelector(state)?.legacyMemberNotification?.info?.expirationDays
    : 0;

const limits = ({ bmPlus }: RootState) => bmPlus.bmPlusLimits.data;
const firstLimit = (state: RootState) => limits(state)?.details?.[0];

export const limitTypeSelector = (state: RootState) => firstLimit(state)?.type;
export const limitTypeExceededTextSelector = (state: RootState) => firstLimit(state)?.limitMsg;
export const limitTypeExceededTermsUrlSelector = (state: RootState) => firstLimit(state)?.termsUrl;
/** Another membership would lift the limit. */
export const isBmPlusExtendableSelector = (state: RootState) =>
  limitTypeSelector(state) === BM_PLUS_LIMIT_TYPE_ORDERS;

const itemLimit = (type: BmPlusLimitType, orderItemId?: number) => (state: RootState) =>
  limits(state)?.items?.find(
    (limit) => limit.type === type && (!orderItemId || limit.orderItemId === orderItemId),
  );

export const limitItemExceededTextSelector =
  (...limit: Parameters<typeof itemLimit>) =>
  (state: RootState) =>
    itemLimit(...limit)(state)?.limitMsg;

export const cancelMembershipDetailSelector = ({ bmPlus }: RootState) =>
  bmPlus.cancelMembershipDetails.data;
export const cancelMembershipReasonsSelector = ({ bmPlus }: RootState) =>
  bmPlus.cancelMembershipReasons.data;
export const cancelPlusMembershipSelector = ({ bmPlus }: RootState) =>
  bmPlus.cancelPlusMembership.data;
export const isLoadingCancelPlusSelector = ({ bmPlus }: RootState) =>
  bmPlus.cancelPlusMembership.isLoading;

/** Whether a place has no word of the membership now; `isModeEnabled` is its country's switch. */
export const isBmPlusComponentHiddenSelector =
  (isModeEnabled: boolean, mode?: BasketAccountPlusMode) => (state: RootState) => {
    if (!isBmPlusVisibleSelector(state) || !isModeEnabled || mode === undefined) return true;
    const isBasketEmpty = state.cart.carts.length === 0;
    if (isBasketEmpty && mode !== BasketAccountPlusMode.basket_item) return true;
    const isInList = basketAccountPlusModeListModes.includes(mode);
    if (isOneTime(state) && (isBasketEmpty || isBmPlusInTheBasketSelector(state))) return true;
    if (bmPlusIsInTheCart(state)) return !isInList;
    return isInList && bmPlusTypeSelector(state) === BmPlusType.SUBSCRIPTION;
  };

/** For so long after a renewal that could not be charged, making up for it brings a gift. */
export const GIFT_TIME = 7 * DAY;

/** What a member whose renewal could not be charged is told: first of the gift, then of the trouble. */
export function renewalSelector(state: RootState): 'gift' | 'incident' | null {
  const failedDate = bmPlusInfoSelector(state)?.subscriptionInfo?.renewalFailedDate;
  if (!failedDate || !isBmPlusStatusFailedPaymentPausedSelector(state)) return null;
  const age = Math.trunc((Date.now() - Date.parse(failedDate)) / SECOND) * SECOND;
  if (age <= GIFT_TIME) return 'gift';
  return age <= LONGEST_PAUSE * DAY ? 'incident' : null;
}
