import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { tr } from '../../localisation/tr';
import { NavigationService } from '../../navigation/NavigationService';
import { backgroundUploadCheck } from '../../state/backgroundUpload';
import { type CartState, flattenCartItems } from '../../state/cart';
import { setErrorText } from '../../state/global';
import type { AppDispatch, AppThunk, RootState } from '../../state/types';
import type { TextKey } from '../../translations/en-XX';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { backToBasket } from '../cart/backToBasket';
import { cartGet } from '../cart/cartGet';
import { cartUnlock } from '../cart/cartLock';
import { reportInitiatedCheckout } from '../cart/reportInitiatedCheckout';
import { currentUser } from '../login/currentUser';
import { loginAndNavigate } from '../login/loginAndNavigate';
import { chooseCard } from './chooseCard';
import { completePurchase } from './completePurchase';
import { confirmDesigns } from './confirmDesigns';
import { payByReference } from './creditCardRequests';
import { mendPostersInCart } from './mendPostersInCart';
import {
  ADYEN_CANCELLED_STATUSES,
  ADYEN_SUCCESS_STATUSES,
  isSdkEnabled,
  payBySdk,
} from './payBySdk';
import { trackAddPaymentInfo } from './paymentAnalytics';
import { lockCart, payOnce, settleEarlierPayment } from './payOnce';
import { refreshCardsList } from './refreshCardsList';
import { setDefaultCard } from './setDefaultCard';
import { showConnectionIssueAlert } from './showConnectionIssueAlert';
import { tellFailedPayment } from './tellFailedPayment';
import {
  getCartDesignPages,
  markDraftsIncomplete,
  mendDraftsInCart,
  verifyUploadedPhotos,
} from './verifyUploadedPhotos';

/** What the customer agrees to pay. */
export type SeenPrice = Pick<CartState, 'currency'> & { total: number };

/** Where it costs more by now, the bar shows that, and the next press agrees to it. */
const costsMore = ({ currency, totals }: CartState, seen: SeenPrice) =>
  currency !== seen.currency || (totals.total ?? 0) > seen.total;

export function reportBeginCheckout(cart: CartState) {
  const { encMerchantReference, currency, totals } = cart;
  trackAnalyticsEvent(
    AnalyticsEvent.BEGIN_CHECKOUT,
    { transaction_id: encMerchantReference, currency, value: totals.total },
    [AnalyticsProvider.FACEBOOK],
  );
  reportInitiatedCheckout(cart).catch(() => {});
}

const findAddress = ({ shipmentAddresses }: RootState, id: number | null | undefined) =>
  shipmentAddresses.list.find(({ shipmentAddressId }) => id && shipmentAddressId === id);

/** Whether the courier has to call somebody whose number nobody knows. */
function isPhoneMissing(state: RootState) {
  const { carts } = state.cart;
  const methods = carts.flatMap(({ shippingMethods = [] }) => shippingMethods);
  const isRequired = carts.some(
    ({ shippingMethodId }) => methods.find(({ id }) => id === shippingMethodId)?.isPhoneRequired,
  );
  const address = findAddress(state, carts[0]?.shippingAddressId);
  return isRequired && address && !(address.phonePrefix && address.phoneNumber);
}

/** What the customer has still to choose. */
function findMissingChoice(state: RootState): TextKey | undefined {
  const { carts } = state.cart;
  if (!carts.every(({ shippingAddressId }) => findAddress(state, shippingAddressId))) {
    return 'review_order.error.shipping_address';
  }
  return carts.every(({ shippingMethodId }) => shippingMethodId)
    ? undefined
    : 'review_order.error.shipping_method';
}

/** Whether every photo of the basket has reached the shop, and every design as it is here. */
const isPrintable = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  dispatch(mendDraftsInCart());
  await dispatch(mendPostersInCart());
  const pages = getCartDesignPages(getState().draft, getState().cart);
  trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_CHECK_IF_PHOTOS_ARE_UPLOADED, {
    pagesCount: pages.length,
  });
  const [areUploaded, missing] = await dispatch(verifyUploadedPhotos(pages));
  if (!areUploaded) {
    // The progress of the uploads tells the customer.
    dispatch(markDraftsIncomplete(missing));
    return false;
  }
  const areSaved = await new Promise<boolean>((resolve) => {
    dispatch(backgroundUploadCheck({ resolve }));
  });
  if (!areSaved) showConnectionIssueAlert();
  return areSaved;
};

/** A card that was typed into the payment sheet is the usual one from now on. */
const adoptNewCard =
  (known: readonly string[]): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(refreshCardsList());
    const card = getState().creditCard.list.find(
      ({ cardReference }) => !known.includes(cardReference),
    );
    if (!card) return;
    trackAddPaymentInfo(true);
    dispatch(setDefaultCard(card));
  };

async function chargeOnSheet({ totals, currency, encMerchantReference }: CartState) {
  const { status, response, exceptionMessage } = await payBySdk({
    amount: totals.total,
    currencyId: currency,
    encMerchantReference,
    recurringOnly: false,
  });
  if (ADYEN_SUCCESS_STATUSES.includes(status)) return 'paid';
  if (ADYEN_CANCELLED_STATUSES.includes(status)) {
    if (response?.error?.code === 'INTERNAL_SERVER_ERROR') showConnectionIssueAlert();
    return 'cancelled';
  }
  // It may have been charged all the same.
  if (status === 'error') throw { code: exceptionMessage };
  return 'refused';
}

async function chargeStoredCard(cart: CartState) {
  const { totals, currency, encMerchantReference, cardReference } = cart;
  const order = { amount: totals.total ?? 0, currencyId: currency, encMerchantReference };
  const { isSuccessful } = await payByReference(order, cardReference);
  return isSuccessful ? 'paid' : 'refused';
}

/** By the card that was chosen, else on the payment service's sheet, else on a screen for cards. */
const pay = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { cart, creditCard } = getState();
  const { cardReference, encMerchantReference } = cart;
  const known = creditCard.list.map((card) => card.cardReference);
  const isStored = Boolean(cardReference) && known.includes(cardReference);
  const unlock = () => cartUnlock(encMerchantReference);
  const isPaidHere = isStored || (await isSdkEnabled());
  const payment = isPaidHere
    ? await dispatch(payOnce(isStored ? chargeStoredCard : chargeOnSheet))
    : // Whatever speaks against the order is told before a card is typed.
      await dispatch(lockCart());
  if (!payment) return NavigationService.navigate('PayByCreditCard');
  switch (payment.outcome) {
    case 'paid':
      if (!isStored) dispatch(adoptNewCard(known)).catch(() => {});
      return dispatch(completePurchase());
    case 'unknown':
      return showConnectionIssueAlert();
    case 'refused':
      dispatch(tellFailedPayment(payment.failure));
      await unlock();
      // The order may cost something else by now, or the card be gone: both could change elsewhere.
      if (payment.failure) dispatch(cartGet());
      if (isStored) await dispatch(chooseCard());
      return;
    case 'cancelled':
      await unlock();
  }
};

const place = sharedWhileRunning(
  async (seen: SeenPrice, dispatch: AppDispatch, getState: () => RootState) => {
    dispatch(setErrorText(''));
    // One whose end nobody saw: paying again could be paying twice.
    const earlier = await dispatch(settleEarlierPayment());
    if (earlier === 'paid') return dispatch(completePurchase());
    if (earlier === 'unknown') return showConnectionIssueAlert();
    if (!earlier) return;

    const shown = getState();
    if ((await dispatch(cartGet())).error) return showConnectionIssueAlert();
    const { cart } = getState();
    if (flattenCartItems(cart).length === 0) return dispatch(backToBasket());
    if (costsMore(cart, seen)) return;
    if (isPhoneMissing(getState())) return NavigationService.navigate('AddPhoneForExpress');
    reportBeginCheckout(cart);
    loginAndNavigate('ReviewOrder', undefined, false);
    if (!currentUser().customerId) return;

    const { draft } = getState();
    try {
      if (!(await dispatch(isPrintable()))) return;
    } catch {
      return showConnectionIssueAlert();
    }
    // What the shop learned only now may cost more: a book has grown.
    if (getState().draft !== draft) {
      if ((await dispatch(cartGet())).error) return showConnectionIssueAlert();
      if (costsMore(getState().cart, seen)) return;
    }
    if (!(await dispatch(confirmDesigns(shown)))) return;
    const missing = findMissingChoice(getState());
    if (missing) dispatch(setErrorText(tr(missing)));
    else await dispatch(pay());
  },
);

/**
 * From the press of "Place order" to the thanks for it, or to what speaks against it. Whoever presses
 * again meanwhile waits for the same order.
 */
export const placeOrder =
  (seen: SeenPrice): AppThunk<Promise<unknown>> =>
  (dispatch, getState) =>
    place(seen, dispatch, getState);
