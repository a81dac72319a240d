import { useFocusEffect, useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { backButton } from '../../platform/backButton';
import { backToBasket } from '../../services/cart/backToBasket';
import type { Press } from '../../services/payment/payOnce';
import { isBmPlusInTheBasketSelector } from '../../state/bmPlusSelectors';
import { isCartBusy, isCartEmptySelector } from '../../state/cart';
import { useDispatch, useSelector } from '../../state/hooks';

/**
 * For a screen with a button that pays. Who leaves it before the charge is sent takes the press back;
 * until the charge is answered, nobody leaves. Where there is nothing to pay any more, it closes.
 */
export function usePayment() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const [isPaying, setIsPaying] = useState(false);
  const [isCharging, setIsCharging] = useState(false);

  const latest = useRef<AbortController>(null);
  useFocusEffect(useCallback(() => () => latest.current?.abort(), []));
  useEffect(() => {
    navigation.setOptions({ gestureEnabled: !isCharging });
    return isCharging ? backButton.onPress(() => navigation.isFocused()) : undefined;
  }, [navigation, isCharging]);

  const isEmpty = useSelector(
    (state) =>
      // Until the shop has answered for the first time, nobody knows.
      Boolean(state.cart.currency) &&
      isCartEmptySelector(state) &&
      !isCartBusy(state.cart) &&
      !isBmPlusInTheBasketSelector(state) &&
      !state.paymentUnderWay.payment,
  );
  useEffect(() => {
    // Ordered or emptied elsewhere.
    if (isEmpty && isFocused && !isPaying) dispatch(backToBasket());
  }, [isEmpty, isFocused, isPaying, dispatch]);

  async function pay(work: (press: Press) => Promise<unknown>) {
    const left = new AbortController();
    latest.current = left;
    setIsPaying(true);
    try {
      await work({ left: left.signal, onCharge: setIsCharging });
    } finally {
      setIsCharging(false);
      setIsPaying(false);
    }
  }
  return { isPaying, isCharging, pay };
}
