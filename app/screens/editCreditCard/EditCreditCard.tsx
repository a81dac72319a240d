/*
 * Takes the data of a new card from CardForm, sends it to the shop and then looks for it in the
 * customer's list. Of the answer only the success is used, so the new card is found by comparing
 * the refreshed list with the one from before. After that the customer is asked whether it becomes
 * the default, and goes back to the wallet or to the order, depending on the route that opened the
 * screen.
 */
import { useState } from 'react';
import { CardForm } from '../../components/checkout/CardForm';
import { useScreenFrame } from '../../components/useScreenFrame';
import { delay } from '../../helpers/delay';
import { useStillShown } from '../../helpers/useStillShown';
import { tr } from '../../localisation/tr';
import { backAction } from '../../navigation/actions';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import type { CardFields } from '../../platform/cardPayment';
import { loginAndNavigate } from '../../services/login/loginAndNavigate';
import { addCreditCard } from '../../services/payment/creditCardRequests';
import { trackAddPaymentInfo } from '../../services/payment/paymentAnalytics';
import { refreshCardsList } from '../../services/payment/refreshCardsList';
import { setDefaultCard } from '../../services/payment/setDefaultCard';
import { cartSetData } from '../../state/cart';
import type { PaymentCard } from '../../state/creditCard';
import { useDispatch, useSelector, useStore } from '../../state/hooks';

/** The shop lists a new card a moment after it took it. */
const SECOND_LOOK_AFTER = 4000;

/** Has the shop keep a card, for this order or from the customer's account. */
export default function EditCreditCard({
  navigation,
  route,
}: ScreenProps<'EditCreditCard' | 'WalletAdd'>) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const total = useSelector(({ cart }) => cart.totals.total ?? 0);
  const currency = useSelector(({ cart }) => cart.currency);
  const [inProcess, setInProcess] = useState(false);
  const [errorText, setErrorText] = useState('');
  const isShown = useStillShown();
  const isInWallet = route.name === 'WalletAdd';
  useScreenFrame({ title: tr('add_card.title'), tabBar: 'hidden' });

  const goBackTo = (name: 'WalletList' | 'ListCreditCard' | 'ReviewOrder') => {
    const action = backAction(name);
    if (action) navigation.dispatch(action);
  };

  // Reads the list from the store after the refresh, since a value selected during render would
  // still be the old one. Undefined means that the list has no card beyond the known ones.
  async function findNewCard(known: PaymentCard[]) {
    await dispatch(refreshCardsList());
    const isKnown = ({ cardReference }: PaymentCard) =>
      known.some((card) => card.cardReference === cardReference);
    return getState().creditCard.list.find((card) => !isKnown(card));
  }

  function goOn(card: PaymentCard) {
    BMAlert(
      '',
      tr('my_account.wallet.ask_default_title'),
      [
        { text: tr('common.no'), style: 'cancel' },
        { text: tr('common.yes'), onPress: () => dispatch(setDefaultCard(card)) },
      ],
      { cancelable: false },
    );
    // The alert does not hold this up: the screen goes back while the question is still open. In
    // an order the new card is used whatever the answer, which decides only about the default.
    if (isInWallet) return goBackTo('WalletList');
    dispatch(cartSetData({ cardReference: card.cardReference }));
    goBackTo('ReviewOrder');
  }

  /** Whether the shop keeps it now. Without an answer the list of cards tells. */
  async function send(card: CardFields, known: PaymentCard[]) {
    try {
      const { isSuccessful = false } = await addCreditCard(card, getState().cart.currency);
      trackAddPaymentInfo(isSuccessful);
      return isSuccessful;
    } catch {
      // The card may have been kept although the answer was lost, so a card that is new in the
      // list counts as success.
      return Boolean(await findNewCard(known));
    }
  }

  async function add(card: CardFields) {
    loginAndNavigate(route.name, undefined, false);
    setInProcess(true);
    // Has to be read before the sending, because findNewCard refreshes this same list and the new
    // card would then pass for a known one.
    const known = getState().creditCard.list;
    const isAdded = await send(card, known);
    setErrorText(isAdded ? '' : tr('add_card.error'));
    if (isAdded) {
      let added = await findNewCard(known);
      if (!added) {
        await delay(SECOND_LOOK_AFTER);
        added = await findNewCard(known);
      }
      // Whoever left during the requests or the four seconds of waiting is neither asked nor moved
      // to another screen.
      if (!isShown.current) return;
      if (added) goOn(added);
      else goBackTo(isInWallet ? 'WalletList' : 'ListCreditCard');
    }
    setInProcess(false);
  }

  return (
    <CardForm
      priceTotal={total}
      currency={currency}
      inProcess={inProcess}
      errorText={errorText}
      onPress={add}
    />
  );
}
