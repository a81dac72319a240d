import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { setErrorText } from '../../state/global';
import type { AppThunk } from '../../state/types';
import type { TextKey } from '../../translations/en-XX';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { backToBasket } from '../cart/backToBasket';
import { proceedToCheckout } from '../cart/proceedToCheckout';
import { forgetCustomer } from '../login/logout';
import { trackPaymentAttempt } from './paymentAnalytics';
import type { PaymentFailure } from './payOnce';
import { showConnectionIssueAlert } from './showConnectionIssueAlert';

const TEXTS: Record<string, TextKey> = {
  CART_CONTAINS_INCOMPLETE_DESIGNS: 'review_order.error.incomplete_design',
  ORDER_MISSING_SHIPMENT_METHOD_ID: 'review_order.error.shipping_method',
  ORDER_MISSING_SHIPMENT_ADDRESS_ID: 'review_order.error.shipping_address',
  WRONG_AMOUNT: 'review_order.error.price_changed',
  CART_IS_NOT_LOCKED: 'review_order.error.price_changed',
};

const UNHEARD = ['INTERNAL_SERVER_ERROR', 'NOT_LOGGED_IN'];

/** The shop doesn't know the customer any more: only who logs in again can order. */
export const handleGuestUserError = (): AppThunk => (dispatch) => {
  // The guest's login stays, and with it the basket, which the customer takes along.
  forgetCustomer();
  trackAnalyticsEvent(AnalyticsEvent.GUEST_USER_ERROR);
  dispatch(backToBasket());
  BMAlert(
    tr('error_user_guest.title'),
    tr('error_user_guest.description'),
    [
      { text: tr('common.cancel'), style: 'cancel' },
      { text: tr('login.log_in'), onPress: () => dispatch(proceedToCheckout()) },
    ],
    { cancelable: false },
  );
};

/** Says why an order was not paid: without a `failure`, because the card was refused. */
export const tellFailedPayment =
  (failure?: PaymentFailure): AppThunk =>
  (dispatch) => {
    const code = failure?.code;
    if (code === 'USER_IS_A_GUEST') return dispatch(handleGuestUserError());
    // Ordered in another window, perhaps a moment ago.
    if (code === 'CART_IS_EMPTY' || code === 'EMPTY_CART') return dispatch(backToBasket());
    trackPaymentAttempt('error');
    // Where the shop didn't get so far, nobody has looked at the card.
    if (failure && (!code || UNHEARD.includes(code) || code.startsWith('HTTP_'))) {
      return showConnectionIssueAlert();
    }
    dispatch(setErrorText(tr(TEXTS[code ?? ''] ?? 'common.payment_failed')));
  };
