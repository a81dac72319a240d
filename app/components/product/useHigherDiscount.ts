import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { describeDiscount } from '../../common/price/describeDiscount';
import type { PriceRow } from '../../products/PriceList';
import { cartVoucherAddUnasked } from '../../services/cart/cartVoucherAddUnasked';
import { isBmPlusHigherDiscountsEnabled } from '../../services/configuration/backendConfig';
import { bmPlusHigherDiscountRequest } from '../../services/membership/membershipRequests';
import type { ContentVoucher } from '../../state/contentfulCreate';
import { useDispatch } from '../../state/hooks';
import { usePriceAnswer } from '../usePriceAnswer';

async function ask(productId: number) {
  if (!(await isBmPlusHigherDiscountsEnabled())) return null;
  const record = await bmPlusHigherDiscountRequest(productId);
  return record.isHigherDiscountEnabled ? record : null;
}

/**
 * What members save on a product, for `describeDiscount`. A member's code goes into the basket by
 * itself where it beats both the price as it is and the voucher that the product comes with; else
 * that voucher does. From then on the shop charges less.
 */
export function useHigherDiscount(
  productId: number | undefined,
  price: Pick<PriceRow, 'p' | 'pi'> | undefined,
  voucher?: ContentVoucher | null,
) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const { result, loading } = usePriceAnswer(isFocused && productId ? `${productId}` : null, () =>
    ask(productId!),
  );
  const higherDiscount = result ?? undefined;
  const { campaign, isBmPlusMember, isBmPlusInCart } = higherDiscount ?? {};
  const isMembersBetter =
    (isBmPlusMember || isBmPlusInCart) && campaign && campaign.value > (voucher?.discount ?? 0);
  const { membership } = describeDiscount(price?.p, price?.pi, higherDiscount);
  const membersCode = membership === 'offered' ? campaign?.code : undefined;
  const code = isMembersBetter ? membersCode : voucher?.code;
  const isDue = isFocused && !loading && price !== undefined;
  useEffect(() => {
    if (isDue) dispatch(cartVoucherAddUnasked(code));
  }, [dispatch, isDue, code]);
  return higherDiscount;
}
