import { useEffect, useRef } from 'react';
import { NavBarButton } from '../../common/header/NavBarButton';
import { CardForm } from '../../components/checkout/CardForm';
import { usePayment } from '../../components/checkout/usePayment';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { CardFields } from '../../platform/cardPayment';
import { cartGet } from '../../services/cart/cartGet';
import { cartUnlock } from '../../services/cart/cartLock';
import { loginAndNavigate } from '../../services/login/loginAndNavigate';
import { completePurchase } from '../../services/payment/completePurchase';
import { payByCreditCard } from '../../services/payment/creditCardRequests';
import { trackAddPaymentInfo } from '../../services/payment/paymentAnalytics';
import { chargeCard, type Press, payOnce } from '../../services/payment/payOnce';
import { refreshCardsList } from '../../services/payment/refreshCardsList';
import { setDefaultCard } from '../../services/payment/setDefaultCard';
import { showConnectionIssueAlert } from '../../services/payment/showConnectionIssueAlert';
import { tellFailedPayment } from '../../services/payment/tellFailedPayment';
import { setErrorText } from '../../state/global';
import { useDispatch, useSelector, useStore } from '../../state/hooks';

/** Pays the order with a card that the shop doesn't know yet. */
export default function PayByCreditCard({ navigation }: ScreenProps<'PayByCreditCard'>) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const total = useSelector(({ cart }) => cart.totals.total ?? 0);
  const currency = useSelector(({ cart }) => cart.currency);
  const errorText = useSelector(({ global }) => global.errorText);
  const { isPaying, isCharging, pay } = usePayment();
  /** The basket is the customer's to change again. */
  const isUnpaid = useRef(true);

  useScreenFrame({
    title: tr('payment.title'),
    left: (
      <NavBarButton title={tr('common.cancel')} disabled={isCharging} onPress={navigation.goBack} />
    ),
    tabBar: 'hidden',
  });
  useEffect(() => {
    dispatch(setErrorText(''));
    return navigation.addListener('beforeRemove', () => {
      if (!isUnpaid.current) return;
      dispatch(setErrorText(''));
      cartUnlock(getState().cart.encMerchantReference);
    });
  }, [navigation, dispatch, getState]);

  /** What the shop keeps from now on, or kept before, pays the next order, too. */
  async function adoptCard({ number }: CardFields) {
    await dispatch(refreshCardsList());
    const { list } = getState().creditCard;
    dispatch(setDefaultCard(list.find((card) => card.number === number.slice(-4))));
  }

  async function charge(card: CardFields, saveCard: boolean, press: Press) {
    isUnpaid.current = false;
    dispatch(setErrorText(''));
    loginAndNavigate('ReviewOrder', undefined, false);
    const payment = await dispatch(
      payOnce(
        async ({ totals, currency: currencyId, encMerchantReference }) => {
          const order = { amount: totals.total ?? 0, currencyId, encMerchantReference };
          const answer = await chargeCard(press, () => payByCreditCard(order, card, saveCard));
          if (saveCard) trackAddPaymentInfo(answer === 'paid');
          return answer;
        },
        { total, currency },
        press,
      ),
    );
    if (payment.outcome === 'paid') {
      adoptCard(card).catch(() => {});
      await dispatch(completePurchase());
    } else {
      isUnpaid.current = true;
      if (press.left.aborted) cartUnlock(getState().cart.encMerchantReference);
      if (payment.outcome === 'unknown') showConnectionIssueAlert();
      if (payment.outcome === 'refused') {
        dispatch(tellFailedPayment(payment.failure));
        // The basket may cost something else by now.
        if (payment.failure) dispatch(cartGet());
      }
    }
  }

  return (
    <CardForm
      isPaymentScreen
      priceTotal={total}
      currency={currency}
      inProcess={isPaying}
      errorText={errorText}
      onPress={(card, saveCard) => pay((press) => charge(card, saveCard, press))}
    />
  );
}
