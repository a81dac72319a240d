import type { CardFields } from '../../platform/cardPayment';
import { setErrorText } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { loginAndNavigate } from '../login/loginAndNavigate';
import { concludePayment } from './concludePayment';
import { payByCreditCard } from './creditCardRequests';
import { trackAddPaymentInfo } from './paymentAnalytics';
import { chargeCard, type Press, payOnce, type SeenPrice } from './payOnce';
import { refreshCardsList } from './refreshCardsList';
import { setDefaultCard } from './setDefaultCard';

/** What the shop keeps from now on, or kept before, pays the next order, too. */
const adoptCard =
  ({ number }: CardFields): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(refreshCardsList());
    const { list } = getState().creditCard;
    dispatch(setDefaultCard(list.find((card) => card.number === number.slice(-4))));
  };

/** Pays the order with a card that the shop doesn't know yet. */
export const payByNewCard =
  (card: CardFields, saveCard: boolean, seen: SeenPrice, press: Press): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setErrorText(''));
    loginAndNavigate('ReviewOrder', undefined, false);
    const { encMerchantReference } = getState().cart;
    const payment = await dispatch(
      payOnce(
        async ({ totals, currency }) => {
          const order = { amount: totals.total ?? 0, currencyId: currency, encMerchantReference };
          const answer = await chargeCard(press, () => payByCreditCard(order, card, saveCard));
          if (saveCard) trackAddPaymentInfo(answer === 'paid');
          return answer;
        },
        seen,
        press,
      ),
    );
    if (payment.outcome === 'paid') dispatch(adoptCard(card)).catch(() => {});
    await dispatch(concludePayment(payment, encMerchantReference));
  };
