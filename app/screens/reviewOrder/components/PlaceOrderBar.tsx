/*
 * Renders the bar that places the order and guards it against repeated taps. A press reads the
 * cart as it is at that moment; a positive total goes straight to payment, while a zero total has
 * to be confirmed in an alert first. Both ways end in the same function, which lets one payment
 * run at a time and reports its failures to analytics.
 */
import { useRef } from 'react';
import { BottomOrderBar } from '../../../components/basket/BottomOrderBar';
import { CartSum } from '../../../components/basket/CartSum';
import type { usePayment } from '../../../components/checkout/usePayment';
import { OrderBarMembership } from '../../../components/membership/OrderBarMembership';
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import type { SeenOrder } from '../../../services/payment/payOnce';
import { placeOrder } from '../../../services/payment/placeOrder';
import { BasketAccountPlusMode } from '../../../state/BasketAccountPlusMode';
import { useDispatch, useSelector, useStore } from '../../../state/hooks';
import { isOrderNotReady } from '../../../state/isOrderNotReady';

/**
 * Taken from the hook's return type, so a change of its signature shows up here at compile time.
 */
type PlaceOrderBarProps = Pick<ReturnType<typeof usePayment>, 'pay' | 'isPaying'>;

export function PlaceOrderBar({ pay, isPaying }: PlaceOrderBarProps) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  // Refs, not state: a change is readable at once by the next tap, while state would only arrive
  // with the next render.
  const isBusy = useRef(false);
  const isAsking = useRef(false);
  const hasCard = useSelector(({ cart }) => Boolean(cart.cardReference));
  const includeTax = useSelector(({ cart }) => Boolean(cart.totals.totalVat));
  // The selector stands first on purpose. After isPaying, the || would skip a hook in some
  // renders, which React forbids.
  const isDisabled = useSelector(isOrderNotReady) || isPaying;

  async function order(seen: SeenOrder) {
    // The second of two quick taps comes before the button knows of the first.
    const inPaymentProcess = isBusy.current;
    // Tracked before the early return, so ignored taps are counted too, marked with
    // inPaymentProcess true.
    trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_PAY_TAP, { inPaymentProcess });
    if (inPaymentProcess) return;
    isBusy.current = true;
    try {
      // Awaited so that isBusy stays set until the payment has settled; without it the finally
      // block would open the way for a second order at once.
      await pay((press) => dispatch(placeOrder(seen, press)));
    } catch (failure) {
      const { message, stack } = failure as Error;
      trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_PAY_EXCEPTION, { message, stack });
    } finally {
      isBusy.current = false;
    }
  }

  function onPress() {
    const { cart } = getState();
    trackAnalyticsEvent(hasCard ? AnalyticsEvent.PLACE_ORDER : AnalyticsEvent.GO_TO_PAYMENT);
    // A missing total counts as 0 and asks first. With 12.5 the order starts directly.
    if ((cart.totals.total ?? 0) > 0) return order(cart);
    // Two quick taps, one question: the second would still be there after the thanks.
    if (isAsking.current) return;
    isAsking.current = true;
    // Uses the cart captured at the press, so what is ordered is what the customer saw when asked.
    // The flag is cleared here alone, which is enough because the alert has one button and can't
    // be cancelled otherwise.
    const goOn = () => {
      isAsking.current = false;
      order(cart);
    };
    BMAlert(
      tr('zero_payment.adyen_alert.title'),
      tr('zero_payment.adyen_alert.message'),
      [{ text: tr('common.ok'), onPress: goOn }],
      { cancelable: false },
    );
  }

  return (
    <BottomOrderBar
      isAtEdge
      title={tr(hasCard ? 'common.place_order' : 'common.select_payment_method')}
      price={<CartSum initial="totalInitial" charged="total" />}
      includeTax={includeTax}
      isDisabled={isDisabled}
      isLoading={isPaying}
      onPress={onPress}
      testID={isDisabled ? 'common.place_order_disabled' : 'common.place_order_enabled'}
    >
      <OrderBarMembership mode={BasketAccountPlusMode.review} />
    </BottomOrderBar>
  );
}
