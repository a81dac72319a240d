import { delay } from '../../helpers/delay';
import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { SECOND } from '../../helpers/timeUnits';
import { getLeafRouteName } from '../../navigation/NavigationService';
import { crashReports } from '../../platform/crashReports';
import { pageMemory } from '../../platform/pageMemory';
import { type PaymentUnderWay, paymentSettled, thanksSeen } from '../../state/paymentUnderWay';
import { flushState } from '../../state/persistence/persistState';
import type { AppDispatch, AppThunk, RootState } from '../../state/types';
import { EVERYWHERE, untilThere } from '../api/untilThere';
import { cartNews } from '../cart/cartNews';
import { goToConfirmation } from './goToConfirmation';
import { isPaidNow, settleEarlierPayment, whilePaying } from './payOnce';
import { processSuccessfulPurchase } from './processSuccessfulPurchase';
import { showPaymentUnknown } from './showConnectionIssueAlert';

const LONGEST_THANKS = 10 * SECOND;

/** Until they were seen: a tap that was meant for the screen before may close them. */
const thank =
  (encMerchantReference: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const end = Date.now() + LONGEST_THANKS;
    let payment: PaymentUnderWay | null;
    do {
      if (getLeafRouteName() !== 'Confirmation') {
        await dispatch(goToConfirmation(encMerchantReference));
      }
      await delay(SECOND / 2);
      payment = getState().paymentUnderWay.payment;
    } while (payment && !payment.isThanked && Date.now() < end);
  };

const complete = sharedWhileRunning(async (dispatch: AppDispatch, getState: () => RootState) => {
  const { payment } = getState().paymentUnderWay;
  if (!payment?.isPaid) return;
  // Another tab that is opened just now would thank, too.
  await whilePaying(async () => {
    await dispatch(processSuccessfulPurchase(payment)).catch(crashReports.captureError);
    await dispatch(thank(payment.encMerchantReference));
  });
});

/** Deals with the purchase that was just paid, by whatever road, and thanks for the order. */
export const completePurchase = (): AppThunk<Promise<void>> => (dispatch, getState) =>
  complete(dispatch, getState);

/** Stored at once: an app that is closed right after that would show the confirmation screen again. */
export const seeThanks = (): AppThunk => (dispatch) => {
  dispatch(thanksSeen());
  flushState().catch(() => {});
};

/** The customer has left the thanks: with that, all that follows a payment is done. */
export const leaveThanks = (): AppThunk => (dispatch, getState) => {
  const { payment } = getState().paymentUnderWay;
  if (!payment?.isThanked) return;
  dispatch(paymentSettled());
  flushState().catch(() => {});
  cartNews.tell({ paid: payment.encMerchantReference });
};

/**
 * For the start and for when the connection is back: a payment whose end nobody saw may have been
 * made. Where it was not, the basket is as it was.
 */
export const resumePayment = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  // To ask how it ended would end it.
  if ((await isPaidNow()) || getLeafRouteName() === 'Confirmation') return;
  // Thanks that were seen come back only where the customer loads their page anew.
  if (getState().paymentUnderWay.payment?.isThanked && pageMemory.recall() === null) {
    dispatch(leaveThanks());
  }
  if ((await dispatch(settleEarlierPayment())) === 'paid') await dispatch(completePurchase());
};

const askOn = sharedWhileRunning((dispatch: AppDispatch, getState: () => RootState) =>
  untilThere(async () => {
    await dispatch(resumePayment());
    const { payment } = getState().paymentUnderWay;
    return !payment || payment.isPaid;
  }, EVERYWHERE),
);

/** Says that nobody knows yet how the payment ended, and asks on: nobody has to press again to hear it. */
export const awaitPayment = (): AppThunk => (dispatch, getState) => {
  showPaymentUnknown();
  askOn(dispatch, getState);
};
