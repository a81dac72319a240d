import { useCallback, useEffect, useRef, useState } from 'react';
import { SECOND } from '../../helpers/timeUnits';
import type { CategoryReference } from '../../products/AppLanding';
import { describeFailure } from '../../services/api/describeFailure';
import { cartVoucherAdd, isVoucherAdded } from '../../services/cart/cartVoucherAdd';
import { cartVoucherAddUnasked } from '../../services/cart/cartVoucherAddUnasked';
import { setToastParams } from '../../state/globalTemporary';
import { useDispatch } from '../../state/hooks';

/** Puts a category's code on the basket, once by itself and then at each tap. */
export function useCategoryVoucher(voucher: CategoryReference['voucher']) {
  const dispatch = useDispatch();
  const [isBusy, setIsBusy] = useState(false);
  const [isAdded, setIsAdded] = useState(false);
  /** Somebody waits for the outcome. */
  const isAsked = useRef(false);
  const code = voucher?.code;

  const send = useCallback(async () => {
    if (!code) return;
    setIsBusy(true);
    let answer = isAsked.current ? undefined : await dispatch(cartVoucherAddUnasked(code));
    // Also when the tap came while the code was on its way by itself, and did not need to be.
    if (!answer && isAsked.current) answer = await dispatch(cartVoucherAdd(code));
    if (isVoucherAdded(answer)) {
      setIsAdded(true);
    } else if (isAsked.current) {
      dispatch(setToastParams({ text: describeFailure(answer?.error), type: 'error' }));
    }
    isAsked.current = false;
    setIsBusy(false);
  }, [dispatch, code]);

  useEffect(() => {
    const timer = setTimeout(send, SECOND / 2);
    return () => clearTimeout(timer);
  }, [send]);

  useEffect(() => {
    if (!isAdded) return;
    const timer = setTimeout(() => setIsAdded(false), 2 * SECOND);
    return () => clearTimeout(timer);
  }, [isAdded]);

  function take() {
    isAsked.current = true;
    if (!isBusy) send();
  }

  return { isBusy, isAdded, take };
}
