import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { crashReports } from '../../platform/crashReports';
import { paymentSettled } from '../../state/paymentUnderWay';
import { flushState } from '../../state/persistence/persistState';
import type { AppDispatch, AppThunk, RootState } from '../../state/types';
import { goToConfirmation } from './goToConfirmation';
import { isPaidNow, settleEarlierPayment } from './payOnce';
import { processSuccessfulPurchase } from './processSuccessfulPurchase';

const complete = sharedWhileRunning(async (dispatch: AppDispatch, getState: () => RootState) => {
  const { payment } = getState().paymentUnderWay;
  if (!payment?.isPaid) return;
  await dispatch(processSuccessfulPurchase(payment)).catch(crashReports.captureError);
  dispatch(paymentSettled());
  flushState().catch(() => {});
  await dispatch(goToConfirmation(payment.encMerchantReference));
});

/** Deals with the purchase that was just paid, by whatever road, and thanks for the order. */
export const completePurchase = (): AppThunk<Promise<void>> => (dispatch, getState) =>
  complete(dispatch, getState);

/**
 * For the start and for when the connection is back: a payment whose end nobody saw may have been
 * made. Where it was not, the basket is as it was.
 */
export const resumePayment = (): AppThunk<Promise<void>> => async (dispatch) => {
  // To ask how it ended would end it.
  if (await isPaidNow()) return;
  if ((await dispatch(settleEarlierPayment())) === 'paid') await dispatch(completePurchase());
};
