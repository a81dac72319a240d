import { backAction } from '../../navigation/actions';
import { NavigationService } from '../../navigation/NavigationService';
import type { CardFields } from '../../platform/cardPayment';
import { setErrorText } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { loginAndNavigate } from '../login/loginAndNavigate';
import { concludePayment } from './concludePayment';
import { tellNewOrder } from './confirmDesigns';
import { payByCreditCard } from './creditCardRequests';
import { trackAddPaymentInfo } from './paymentAnalytics';
import { chargeCard, isOtherOrder, type Press, payOnce, type SeenOrder } from './payOnce';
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

/** The order as "Review order" showed it: the screen for cards shows only what it costs. */
let reviewed: SeenOrder['carts'] = [];

export function openCardScreen({ carts }: SeenOrder) {
  reviewed = carts;
  NavigationService.navigate('PayByCreditCard');
}

/** Pays the order with a card that the shop doesn't know yet, and never more than `price`. */
export const payByNewCard =
  (
    card: CardFields,
    saveCard: boolean,
    price: Pick<SeenOrder, 'currency' | 'totals'>,
    press: Press,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setErrorText(''));
    loginAndNavigate('ReviewOrder', undefined, false);
    const { encMerchantReference } = getState().cart;
    const payment = await dispatch(
      payOnce(
        async ({ totals, currency: currencyId, encMerchantReference }) => {
          const order = { amount: totals.total ?? 0, currencyId, encMerchantReference };
          const answer = await chargeCard(press, () => payByCreditCard(order, card, saveCard));
          if (saveCard) trackAddPaymentInfo(answer === 'paid');
          return answer;
        },
        { ...price, carts: reviewed },
        press,
      ),
    );
    if (payment.outcome === 'paid') dispatch(adoptCard(card)).catch(() => {});
    await dispatch(concludePayment(payment, encMerchantReference, press));
    const { cart } = getState();
    if (payment.outcome !== 'refused' || press.left.aborted) return;
    if (isOtherOrder(cart, { ...cart, carts: reviewed })) {
      // Only "Review order" shows where the order goes now.
      NavigationService.dispatch(backAction('ReviewOrder'));
      dispatch(tellNewOrder());
    }
  };
