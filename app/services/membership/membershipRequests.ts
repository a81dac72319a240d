/*
 * Gathers the calls to the shop about the membership, store credits, savings and cancelling, with
 * the shapes of their answers. Depending on what an endpoint takes, a call sends an empty form,
 * JSON text as the query or a body of fields. Nothing is stored or caught here: a failure reaches
 * the caller, which decides what goes into the state. Many answers may be undefined, and callers
 * have to allow for that.
 */
import { SECOND } from '../../helpers/timeUnits';
import type { MembershipOffer } from '../../navigation/RouteParams';
import type {
  BmPlusDetailsRecord,
  BmPlusInfoRecord,
  BmPlusLimitsRecord,
  BmPlusStatusRecord,
  BmPlusSubscriptionData,
  CancellationDetailsRecord,
  CancellationReasonsRecord,
  CancellationResultRecord,
} from '../../state/bmPlusRecords';
import { apiRequest } from '../api/apiRequest';
import { type EndpointKey, endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { getShopData, postShopData } from '../api/shopData';

/**
 * Used in shorthand below, so this constant's name is also the name of the field that the shop
 * receives. Renaming it would change the requests.
 */
const isNativeAppRequest = true;

/** The membership's older paths take an empty form. */
const postForm = <T>(endpoint: EndpointKey, maxAttempts?: number) =>
  apiRequest<T | undefined>(
    getFullUrl(endpoints[endpoint]),
    {},
    { method: 'POST', resultKey: 'data', maxAttempts },
  );

/** Here the query is the JSON text itself. */
const getByJson = <T>(endpoint: EndpointKey, query: object = { isNativeAppRequest }) =>
  getShopData<T | undefined>(endpoint, JSON.stringify(query));

export const plusAccountStatusRequest = () =>
  postShopData<BmPlusStatusRecord | undefined>('plusAccountStatus', { isNativeAppRequest });
export const plusAccountDetailsRequest = () => postForm<BmPlusDetailsRecord>('plusAccountDetails');
export const bmPlusCartGetRequest = () =>
  postShopData<BmPlusSubscriptionData | undefined>('bmPlusCartGet', { isNativeAppRequest });
// Asked once only, like all that could lie in the basket twice.
export const plusAccountAddRequest = () => postForm('plusAccountAdd', 1);
/**
 * The 1 limits the attempts, as in `plusAccountAddRequest`. After a lost answer the basket has to
 * be read instead of sending this again.
 */
export const bmPlusCartAddRequest = () => postShopData('bmPlusCartAdd', { isNativeAppRequest }, 1);
export const plusAccountLimits = () => postForm<BmPlusLimitsRecord>('plusAccountLimits');
/**
 * Takes the default query, so the text sent is {"isNativeAppRequest":true}.
 */
export const plusAccountInfoRequest = () => getByJson<BmPlusInfoRecord>('plusAccountInfoV3');

export interface StoreCreditsRecord {
  amount?: { value: number; formatted: string };
  /** In seconds. */
  expireAt?: { timestamp: number; formatted: string };
}
/**
 * Credits without an end, or no record at all, count as not expired. The timestamp is turned into
 * milliseconds to match `Date.now()`: 1700000000 is compared as 1700000000000. The default covers
 * undefined but not null, which is why `creditsRequest` turns null into undefined.
 */
export const areCreditsExpired = ({ expireAt }: StoreCreditsRecord = {}) =>
  Boolean(expireAt && expireAt.timestamp * SECOND < Date.now());

/** Resolves with undefined if the customer has none. */
export const creditsRequest = async () =>
  (await apiRequest<StoreCreditsRecord | null>(
    getFullUrl(endpoints.credits),
    {},
    { resultKey: 'data', checkStatus: true },
  )) ?? undefined;

export interface BmPlusSavings {
  bmPlusMember?: boolean;
  hasBmPlusItem?: boolean;
  /** On this order, and altogether. */
  bmPlusSavings?: number | string;
  /**
   * Like the amount above, this may come as text, so convert it before calculating.
   */
  totalBmPlusSavings?: number | string;
  txtSavingsToday?: string;
  txtSavingsTotal?: string;
  savingsHeader?: string;
  savingsSubHeader?: string;
  newMemberSuccessMsg?: string;
}
export const bmPlusSavingsRequest = (merchantReference: string) =>
  postShopData<BmPlusSavings | undefined>('bmPlusSavings', { merchantReference });

export interface BmPlusModalOffer {
  bmPlusPrice?: { price?: number | string };
  /**
   * Its shape is not promised; check it before use.
   */
  usps?: unknown;
  /** HTML; the payment's terms with "{bmplus_price}". */
  translation?: { terms?: string; paymentTerms?: string };
  /** What analytics calls the two buttons. */
  events?: { skipPlusEvent?: string; addPlusEvent?: string };
}
/**
 * This query replaces the default one, so `isNativeAppRequest` is not sent. `JSON.stringify` drops
 * undefined fields: with category 3 and no product the text is {"categoryId":3}, and with neither
 * it is {}.
 */
export const bmPlusModalRequest = (categoryId?: number, productId?: number) =>
  getByJson<BmPlusModalOffer>('bmPlusModal', { categoryId, productId });

/** The offer to become a member on the way to the basket. */
export type PersonalizedBMPlus = MembershipOffer & { displayUpsellPopup?: boolean };

export const bmPlusPersonalizedGetRequest = (categoryId: number, productTypeId: number) =>
  postShopData<PersonalizedBMPlus>('bmPlusPersonalizedGet', {
    categoryId,
    productTypeId,
    isNativeAppRequest,
  });

/** What members save on a product beyond everybody's discount. */
export interface BmPlusHigherDiscount {
  isHigherDiscountEnabled?: boolean;
  /** This customer's price has it already. */
  isHigherDiscountApplied?: boolean;
  /** `value` in per cent. */
  campaign?: { value: number; code?: string } | null;
  isBmPlusMember?: boolean;
  isBmPlusInCart?: boolean;
}

export const bmPlusHigherDiscountRequest = (productId: number) =>
  postShopData<BmPlusHigherDiscount>('bmPlusHigherDiscount', { productId, isNativeAppRequest });

export const cancelMembershipDetailsRequest = () =>
  getByJson<CancellationDetailsRecord>('cancelMembershipDetails');
export const cancelMembershipReasonsRequest = () =>
  getByJson<CancellationReasonsRecord>('cancelMembershipReasons');
/**
 * The two undefined arguments leave those parameters of `postShopData` at their defaults and only
 * hold the places before the last one. Without them `true` would land in the wrong parameter.
 */
export const cancelPlusMembershipRequest = (customerId: number, reason: string, comment = '') =>
  postShopData<CancellationResultRecord | undefined>(
    'cancelPlusMembership',
    { customerId, reason, comment, isNativeAppRequest },
    undefined,
    undefined,
    true,
  );
