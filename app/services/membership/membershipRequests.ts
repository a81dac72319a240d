import type { MembershipOffer } from '../../navigation/RouteParams';
import type { BmPlusStatusRecord } from '../../state/bmPlus';
import { postShopData } from '../api/shopData';

const isNativeAppRequest = true;

export const plusAccountStatusRequest = () =>
  postShopData<BmPlusStatusRecord>('plusAccountStatus', { isNativeAppRequest });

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
