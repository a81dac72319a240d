import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useAnswer } from '../../common/useAnswer';
import { cartVoucherAddUnasked } from '../../services/cart/cartVoucherAddUnasked';
import { isBmPlusHigherDiscountsEnabled } from '../../services/configuration/backendConfig';
import { bmPlusHigherDiscountRequest } from '../../services/membership/membershipRequests';
import type { ContentVoucher } from '../../state/contentfulCreate';
import { useDispatch, useSelector } from '../../state/hooks';
import { voucherCodesSelector } from './usePrice';

/**
 * What members save on a product. The better of their voucher and the one that the product comes
 * with goes into the basket by itself; from then on the shop says so, and charges less.
 */
export function useHigherDiscount(
  productId: number | undefined,
  voucher: ContentVoucher | null | undefined,
  round: number,
) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const vouchers = useSelector(voucherCodesSelector);
  const { result, loading } = useAnswer(
    productId ? `${productId} ${round} ${vouchers}` : null,
    async () => ({
      isEnabled: await isBmPlusHigherDiscountsEnabled().catch(() => false),
      record: await bmPlusHigherDiscountRequest(productId!).catch(() => undefined),
    }),
  );
  const { isEnabled, record } = result ?? {};
  const { campaign } = record ?? {};
  const isBetter =
    isEnabled &&
    record?.isHigherDiscountEnabled &&
    (record.isBmPlusMember || record.isBmPlusInCart) &&
    campaign &&
    campaign.value > (voucher?.discount ?? 0);
  const membersCode = record?.isHigherDiscountApplied ? undefined : campaign?.code;
  const code = isBetter ? membersCode : voucher?.code;
  const isDue = isFocused && !loading;
  useEffect(() => {
    if (isDue) dispatch(cartVoucherAddUnasked(code));
  }, [dispatch, isDue, code]);
  return record;
}
