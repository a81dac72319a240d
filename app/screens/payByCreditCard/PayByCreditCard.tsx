/*
 * Takes a new card's details in a form and pays the cart's total with them. `usePayment` wraps the
 * dispatched payment and reports its progress, while errors reach the form through the store.
 * Leaving without a payment under way clears the error and unlocks the cart.
 */
import { useEffect } from 'react';
import { NavBarButton } from '../../common/header/NavBarButton';
import { CardForm } from '../../components/checkout/CardForm';
import { usePayment } from '../../components/checkout/usePayment';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { cartUnlock } from '../../services/cart/cartLock';
import { payByNewCard } from '../../services/payment/payByNewCard';
import { setErrorText } from '../../state/global';
import { useDispatch, useSelector, useStore } from '../../state/hooks';

/** Pays the order with a card that the shop doesn't know yet. */
export default function PayByCreditCard({ navigation }: ScreenProps<'PayByCreditCard'>) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const totals = useSelector(({ cart }) => cart.totals);
  const currency = useSelector(({ cart }) => cart.currency);
  const errorText = useSelector(({ global }) => global.errorText);
  const { isPaying, isCharging, pay } = usePayment();

  useScreenFrame({
    title: tr('payment.title'),
    left: (
      <NavBarButton title={tr('common.cancel')} disabled={isCharging} onPress={navigation.goBack} />
    ),
    tabBar: 'hidden',
  });
  // Clears an error left in the store from before. The returned value unsubscribes the listener
  // when the effect ends.
  useEffect(() => {
    dispatch(setErrorText(''));
    return navigation.addListener('beforeRemove', () => {
      // The state is read at the moment of leaving, not from the last render. With a payment under
      // way the cart must stay locked, so nothing is undone here.
      if (getState().paymentUnderWay.payment) return;
      dispatch(setErrorText(''));
      cartUnlock(getState().cart.encMerchantReference);
    });
  }, [navigation, dispatch, getState]);

  return (
    <CardForm
      isPaymentScreen
      priceTotal={totals.total ?? 0}
      currency={currency}
      inProcess={isPaying}
      errorText={errorText}
      onPress={(card, saveCard) =>
        pay((press) => dispatch(payByNewCard(card, saveCard, { totals, currency }, press)))
      }
    />
  );
}
