import { useCallback, useEffect, useState } from 'react';
import { SECOND } from '../../cache/timeUnits';
import type { CategoryReference } from '../../products/AppLanding';
import { describeFailure } from '../../services/api/describeFailure';
import { cartVoucherAdd, isVoucherAdded } from '../../services/cart/cartVoucherAdd';
import { cartVoucherAddUnasked } from '../../services/cart/cartVoucherAddUnasked';
import { setToastParams } from '../../state/globalTemporary';
import { useDispatch } from '../../state/hooks';

/** Puts a category's code on the basket, once by itself and then at each tap. */
export function useCategoryVoucher(
  voucher: CategoryReference['voucher'],
  /** The code is on: prices are others now. */
  onAdded: () => Promise<void>,
) {
  const dispatch = useDispatch();
  const [isBusy, setIsBusy] = useState(false);
  const [isAdded, setIsAdded] = useState(false);
  const code = voucher?.code;

  const send = useCallback(
    async (add: typeof cartVoucherAdd | typeof cartVoucherAddUnasked) => {
      if (!code) return undefined;
      setIsBusy(true);
      const answer = await dispatch(add(code)).catch((error) => ({ error }));
      if (isVoucherAdded(answer)) {
        await onAdded();
        setIsAdded(true);
      }
      setIsBusy(false);
      return answer;
    },
    [dispatch, code, onAdded],
  );

  useEffect(() => {
    const timer = setTimeout(() => send(cartVoucherAddUnasked), SECOND / 2);
    return () => clearTimeout(timer);
  }, [send]);

  useEffect(() => {
    if (!isAdded) return;
    const timer = setTimeout(() => setIsAdded(false), 2 * SECOND);
    return () => clearTimeout(timer);
  }, [isAdded]);

  async function take() {
    const answer = await send(cartVoucherAdd);
    if (isVoucherAdded(answer)) return;
    dispatch(setToastParams({ text: describeFailure(answer?.error), type: 'error' }));
  }

  return { isBusy, isAdded, take };
}
