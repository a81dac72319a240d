import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useAnswer } from '../../common/useAnswer';
import { cartVoucherAddUnasked } from '../../services/cart/cartVoucherAddUnasked';
import { isBmPlusHigherDiscountsEnabled } from '../../services/configuration/backendConfig';
import {
  type BmPlusHigherDiscount,
  bmPlusHigherDiscountRequest,
} from '../../services/membership/membershipRequests';
import { useDispatch, useSelector } from '../../state/hooks';

/** Codes of the basket's vouchers: with others, everything costs something else. */
export const vouchersSelector = ({ cart }: { cart: { vouchers: { code: string }[] } }) =>
  cart.vouchers.map(({ code }) => code).join();

/**
 * The member discount of a product, where it beats everybody's. Members get its voucher by
 * themselves.
 */
export function useHigherDiscount(productId: number | undefined, percent: number | undefined) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const { result: isEnabled } = useAnswer('enabled', isBmPlusHigherDiscountsEnabled);
  const vouchers = useSelector(vouchersSelector);
  const { result: record } = useAnswer<BmPlusHigherDiscount | undefined>(
    isEnabled && isFocused && productId ? `${productId} ${vouchers}` : null,
    () => bmPlusHigherDiscountRequest(productId!),
  );
  const { campaign, isHigherDiscountEnabled, isHigherDiscountApplied } = record ?? {};
  const isBetter = Boolean(campaign && percent && campaign.value > percent);
  const isDue =
    isBetter &&
    isHigherDiscountEnabled &&
    !isHigherDiscountApplied &&
    (record?.isBmPlusMember || record?.isBmPlusInCart);
  useEffect(() => {
    // Once the basket has it, the shop says so, and the prices are asked for anew.
    if (isDue) dispatch(cartVoucherAddUnasked(campaign?.code));
  }, [dispatch, isDue, campaign]);

  const isShown = isHigherDiscountEnabled && (isBetter || isHigherDiscountApplied);
  return campaign && isShown ? record : undefined;
}
