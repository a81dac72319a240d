import { NavigationService } from '../../navigation/NavigationService';
import { paymentSheet } from '../../platform/cardPayment/paymentSheet';
import { backgroundUploadCheck } from '../../state/backgroundUpload';
import { type CartState, flattenCartItems } from '../../state/cart';
import { setErrorText } from '../../state/global';
import type { AppThunk, RootState } from '../../state/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { backToBasket } from '../cart/backToBasket';
import { findOrderAddress } from '../cart/cartDeliveryThunks';
import { cartGet } from '../cart/cartGet';
import { cartUnlock } from '../cart/cartLock';
import { reportInitiatedCheckout } from '../cart/reportInitiatedCheckout';
import { currentUser } from '../login/currentUser';
import { loginAndNavigate } from '../login/loginAndNavigate';
import { chooseCard } from './chooseCard';
import { completeOrder } from './completeOrder';
import { awaitPayment, completePurchase } from './completePurchase';
import { concludePayment } from './concludePayment';
import { confirmAwaitedPhotos, replaceLateSaves } from './confirmAwaitedPhotos';
import { confirmDesigns, tellNewOrder } from './confirmDesigns';
import { payByReference } from './creditCardRequests';
import { openCardScreen } from './payByNewCard';
import {
  ADYEN_CANCELLED_STATUSES,
  ADYEN_SUCCESS_STATUSES,
  isSdkEnabled,
  payBySdk,
} from './payBySdk';
import { trackAddPaymentInfo } from './paymentAnalytics';
import {
  chargeCard,
  isOtherOrder,
  lockCart,
  type Press,
  payOnce,
  type SeenOrder,
  settleEarlierPayment,
} from './payOnce';
import { refreshCardsList } from './refreshCardsList';
import { setDefaultCard } from './setDefaultCard';
import { showConnectionIssueAlert } from './showConnectionIssueAlert';
import {
  getCartDesignPages,
  markDraftsIncomplete,
  verifyUploadedPhotos,
} from './verifyUploadedPhotos';

export function reportBeginCheckout(cart: CartState) {
  const { encMerchantReference, currency, totals } = cart;
  trackAnalyticsEvent(
    AnalyticsEvent.BEGIN_CHECKOUT,
    { transaction_id: encMerchantReference, currency, value: totals.total },
    [AnalyticsProvider.FACEBOOK],
  );
  reportInitiatedCheckout(cart).catch(() => {});
}

/** Whether the courier has to call somebody whose number nobody knows. */
function isPhoneMissing(state: RootState) {
  const { carts } = state.cart;
  const methods = carts.flatMap(({ shippingMethods = [] }) => shippingMethods);
  const isRequired = carts.some(
    ({ shippingMethodId }) => methods.find(({ id }) => id === shippingMethodId)?.isPhoneRequired,
  );
  const address = findOrderAddress(state);
  return isRequired && address && !(address.phonePrefix && address.phoneNumber);
}

/**
 * Whether every photo of the basket has reached the shop, and every design as it is to be printed. Rejects
 * when the shop can't be asked.
 */
const isPrintable = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (!(await dispatch(confirmAwaitedPhotos()))) return false;
  await dispatch(replaceLateSaves());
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
  if (!areSaved) throw new Error('A design was not saved');
  return true;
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

async function chargeOnSheet(
  { totals, currency, encMerchantReference }: CartState,
  { left }: Press,
) {
  left.addEventListener('abort', paymentSheet.cancel);
  const { status, response } = await payBySdk({
    amount: totals.total ?? 0,
    currencyId: currency,
    encMerchantReference,
    recurringOnly: false,
  });
  left.removeEventListener('abort', paymentSheet.cancel);
  if (ADYEN_SUCCESS_STATUSES.includes(status)) return 'paid';
  if (ADYEN_CANCELLED_STATUSES.includes(status)) {
    if (response?.error?.code === 'INTERNAL_SERVER_ERROR') showConnectionIssueAlert();
    return 'cancelled';
  }
  // It may have been charged all the same.
  if (status === 'error') throw { code: response?.error?.code };
  return 'refused';
}

function chargeStoredCard(cart: CartState, press: Press) {
  const { totals, currency, encMerchantReference, cardReference } = cart;
  const order = { amount: totals.total ?? 0, currencyId: currency, encMerchantReference };
  return chargeCard(press, () => payByReference(order, cardReference));
}

/** By the card that was chosen, else on the payment service's sheet, else on a screen for cards. */
const pay =
  (seen: SeenOrder, press: Press): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { cart, creditCard } = getState();
    const { cardReference, encMerchantReference } = cart;
    const known = creditCard.list.map((card) => card.cardReference);
    const isStored = Boolean(cardReference) && known.includes(cardReference);
    const charge = isStored ? chargeStoredCard : chargeOnSheet;
    const isPaidHere = isStored || (await isSdkEnabled());
    const payment = isPaidHere
      ? await dispatch(payOnce((locked) => charge(locked, press), seen, press))
      : // Whatever speaks against the order is told before a card is typed.
        await dispatch(lockCart());
    if (!isPaidHere && press.left.aborted && payment?.outcome !== 'paid') {
      await cartUnlock(encMerchantReference);
      return;
    }
    if (!payment) return openCardScreen(seen);
    if (payment.outcome === 'paid' && !isStored) dispatch(adoptNewCard(known)).catch(() => {});
    await dispatch(concludePayment(payment, encMerchantReference, press));
    if (payment.outcome === 'refused' && isStored) await dispatch(chooseCard());
  };

/** Instead of an answer for who has left. */
const LEFT = new Error('The customer has left');

const place =
  (seen: SeenOrder, press: Press): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const forWhoStays = <Answer>(question: Promise<Answer>) =>
      question.finally(() => {
        if (press.left.aborted) throw LEFT;
      });

    /** Whether the order is still the one that they saw. Otherwise they are told, and see the new one. */
    const isAsSeen = async () => {
      if (!(await forWhoStays(dispatch(completeOrder(press))))) return false;
      const { cart } = getState();
      // Ordered or emptied elsewhere.
      if (flattenCartItems(cart).length === 0) dispatch(backToBasket());
      else if (isOtherOrder(cart, seen)) dispatch(tellNewOrder());
      else return true;
      return false;
    };

    const { cart: shown } = getState();
    dispatch(setErrorText(''));
    // One whose end nobody saw: paying again could be paying twice.
    const earlier = await dispatch(settleEarlierPayment());
    if (earlier === 'paid') return dispatch(completePurchase());
    if (!earlier || press.left.aborted) return;
    if (earlier === 'unknown') return dispatch(awaitPayment());

    if ((await forWhoStays(dispatch(cartGet()))).error) return showConnectionIssueAlert();
    loginAndNavigate('ReviewOrder', undefined, false);
    if (!currentUser().customerId || !(await isAsSeen())) return;
    if (isPhoneMissing(getState())) return NavigationService.navigate('AddPhoneForExpress');
    reportBeginCheckout(getState().cart);

    const { draft } = getState();
    const isReady = await forWhoStays(dispatch(isPrintable()).catch(() => null));
    if (isReady === null) return showConnectionIssueAlert();
    if (!isReady) return;
    // What the shop learned only now may cost more: a book has grown.
    if (getState().draft !== draft && (await forWhoStays(dispatch(cartGet()))).error) {
      return showConnectionIssueAlert();
    }
    if (!(await isAsSeen())) return;
    if (!(await forWhoStays(dispatch(confirmDesigns(shown, getState().cart))))) return;
    await dispatch(pay(seen, press));
  };

let latest: { press: Press; end: Promise<unknown> } | undefined;

/**
 * From the press of "Place order" to the thanks for it, or to what speaks against it. Whoever presses
 * again meanwhile waits for the same order, but not for one that they left.
 */
export const placeOrder =
  (seen: SeenOrder, press: Press): AppThunk<Promise<unknown>> =>
  async (dispatch) => {
    while (latest?.press.left.aborted) await latest.end.catch(() => {});
    if (!latest) {
      const end = dispatch(place(seen, press))
        .catch((failure) => {
          if (failure !== LEFT) throw failure;
        })
        .finally(() => {
          latest = undefined;
        });
      latest = { press, end };
    }
    return latest.end;
  };
