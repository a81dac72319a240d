/*
 * Lets the customer pick a stored card for an order or, on the WalletList route, look after the
 * stored cards. Opening it preselects a card from the list already in the store, fetches the list
 * anew, then preselects again. The render chooses between loading, failed, empty and filled views
 * from isEmpty, the outcome of the load and the route. On the order routes the choice lives in
 * cart.cardReference, which the bar at the bottom reads to enable the way to ReviewOrder.
 */
import { View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { BottomOrderBar } from '../../components/basket/BottomOrderBar';
import { CartSum } from '../../components/basket/CartSum';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RetryRow } from '../../components/RetryRow';
import { useLoad } from '../../components/useLoad';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { backAction } from '../../navigation/actions';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { refreshCardsList } from '../../services/payment/refreshCardsList';
import { cartSetData } from '../../state/cart';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import type { AppThunk } from '../../state/types';
import { CardChoice, Wallet } from './components/CardList';

type Props = ScreenProps<'ListCreditCard' | 'ReviewCreditCard' | 'WalletList'>;

/** Offers the card of the order, else the usual one, else the first. */
const preselectCard = (): AppThunk => (dispatch, getState) => {
  const { cart, creditCard } = getState();
  const references = creditCard.list.map(({ cardReference }) => cardReference);
  // A card of the order that is still listed stays, so the second run after the refresh does not
  // override the customer's choice.
  if (references.includes(cart.cardReference)) return;
  // With cards A and B and no default, A is taken; with default B, B is taken. With default C,
  // which is not listed, nothing is dispatched. An empty list never passes the check below.
  const cardReference = creditCard.defaultReference ?? references[0];
  // A usual card that is gone is no reason to take another unasked.
  if (cardReference && references.includes(cardReference)) dispatch(cartSetData({ cardReference }));
};

/** On to the order, once a card is chosen. */
function CardSelectionBar({ navigation }: Pick<Props, 'navigation'>) {
  const includeTax = useSelector(({ cart }) => Boolean(cart.totals.totalVat));
  const isOnline = useSelector(onlineStateSelector);
  // A reference alone is not enough: while the list is empty there is no row to show it, so the
  // button stays disabled.
  const isChosen = useSelector(
    ({ cart, creditCard }) => Boolean(cart.cardReference) && creditCard.list.length > 0,
  );
  const isDisabled = !isChosen || !isOnline;

  function goOn() {
    const action = backAction('ReviewOrder');
    if (action) navigation.dispatch(action);
  }

  return (
    <BottomOrderBar
      isAtEdge
      title={tr('common.next')}
      isDisabled={isDisabled}
      onPress={goOn}
      includeTax={includeTax}
      delivery="included"
      price={<CartSum initial="totalInitial" charged="total" />}
      testID={isDisabled ? 'common.next_disabled' : 'common.next_enabled'}
    />
  );
}

/** The means of payment that the shop keeps: to pay an order with one, or to look after them. */
export default function ListCreditCard({ navigation, route }: Props) {
  const dispatch = useDispatch();
  // One component serves three routes, and the route name alone tells looking after cards from
  // paying.
  const isWallet = route.name === 'WalletList';
  const isEmpty = useSelector(({ creditCard }) => creditCard.list.length === 0);
  useScreenFrame({
    title: tr(isWallet ? 'my_account.wallet' : 'select_card.title'),
    back: { isCloseButton: true, backActionRoute: ['Basket', 'ReviewOrder', 'MyAccount'] },
    tabBar: 'hidden',
  });

  const { answer, hasFailed, retry } = useLoad(async () => {
    // Works on the list kept from before, so that a card can be shown as chosen while the request
    // runs.
    dispatch(preselectCard());
    const { payload } = await dispatch(refreshCardsList());
    // An answer without a list is made an error, so that it counts as a failed load with a retry
    // and not as an empty wallet.
    if (!payload.list) throw new Error('The shop did not tell the cards');
    // Runs again on the fresh list: the first run may have found no cards, or a card that has
    // since gone.
    dispatch(preselectCard());
    // The render tests answer for truth to know that loading is over, so this must not be a falsy
    // value.
    return true;
  });

  return (
    <OfflineBannerContainer isBelowHeader onConnect={retry}>
      {isEmpty && !answer && !hasFailed ? (
        <LoadingScreen />
      ) : isEmpty && hasFailed && isWallet ? (
        <LoadFailed onRetry={retry} testID="wallet.failed" />
      ) : isWallet && isEmpty ? (
        <EmptyListView
          infoText={tr('my_account.wallet.empty')}
          buttonText={tr('select_card.add_new')}
          onButtonPress={() => navigation.navigate('WalletAdd')}
          testID="wallet"
        />
      ) : isWallet ? (
        <Wallet />
      ) : (
        <>
          {isEmpty && hasFailed ? (
            <View style={{ padding: 20 }}>
              <RetryRow onRetry={retry} testID="select_card.retry" />
            </View>
          ) : null}
          <CardChoice />
          <CardSelectionBar navigation={navigation} />
        </>
      )}
    </OfflineBannerContainer>
  );
}
