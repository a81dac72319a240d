/*
 * Draws the stored cards in two settings: as the choice for paying an order, and as the wallet,
 * where a press opens a sheet to remove a card or make it the default. Both take the list from the
 * store and share the row and the scrolling frame, but the ticked row follows cart.cardReference
 * in the first and creditCard.defaultReference in the second. Removal goes through a thunk that
 * sends the request, loads the list again and then clears what still points to the removed card.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { ActionSheet } from '../../../common/modals/ActionSheet';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { ChoiceControl, grayBoxRadio } from '../../../components/catalogue/ChoiceControl';
import { MaskedCardNumber } from '../../../components/checkout/MaskedCardNumber';
import { nameOfMethod } from '../../../components/checkout/nameOfMethod';
import { PaymentMethodLogo } from '../../../components/checkout/PaymentMethodLogo';
import { tr } from '../../../localisation/tr';
import { backAction } from '../../../navigation/actions';
import { NavigationService } from '../../../navigation/NavigationService';
import { BMAlert } from '../../../platform/alert';
import { describeFailure } from '../../../services/api/describeFailure';
import { isApplePayCard, isCardBrand } from '../../../services/payment/cardTypes';
import { removeCreditCard } from '../../../services/payment/creditCardRequests';
import { refreshCardsList } from '../../../services/payment/refreshCardsList';
import { setDefaultCard } from '../../../services/payment/setDefaultCard';
import { cartSetData } from '../../../state/cart';
import type { PaymentCard } from '../../../state/creditCard';
import * as creditCard from '../../../state/creditCard';
import { setErrorText } from '../../../state/global';
import { useDispatch, useSelector } from '../../../state/hooks';
import type { AppThunk } from '../../../state/types';

interface CardRowProps extends Pick<PaymentCard, 'cardType' | 'number'> {
  selected: boolean;
  /** A press offers what can be done with the card. */
  hasMore?: boolean;
  onPress: () => void;
}

/**
 * Keeps no state: the caller decides which row is ticked and what a press does. The spoken label
 * has the number for card brands and just the name for other methods. The Apple Pay logo is drawn
 * at height 30 instead of 20.
 */
function CardRow({ cardType, number, selected, hasMore = false, onPress }: CardRowProps) {
  const name = nameOfMethod(cardType);
  return (
    <ChoiceControl
      isChecked={selected}
      onPress={onPress}
      accessibilityLabel={isCardBrand(cardType) ? `${name} ${number}` : name}
      style={[grayBoxRadio.radio, styles.row, selected && grayBoxRadio.radioSelected]}
      checkboxStyle={grayBoxRadio.radioBox}
      label={
        <View style={[grayBoxRadio.titleContainer, styles.label]}>
          <View style={styles.text}>
            <ThemeText base bold>
              {name}
            </ThemeText>
            <MaskedCardNumber small number={number} cardType={cardType} />
            <PaymentMethodLogo cardType={cardType} height={isApplePayCard(cardType) ? 30 : 20} />
          </View>
          {hasMore ? (
            <MaterialIcon name="more-vert" size={24} color={colors.fontPrimaryLight2} />
          ) : null}
        </View>
      }
    />
  );
}

/**
 * Request, refresh and clean-up have to run in this order, since the fresh list and not the
 * response decides whether the card is gone. When it is still listed after a failure, the message
 * is shown, and the default and the order keep their reference.
 */
const removeCard =
  ({ cardReference }: PaymentCard): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // The rejection becomes a value, so that the refresh below runs after a failed request too.
    const failure = await removeCreditCard(cardReference).catch((error) => error);
    await dispatch(refreshCardsList());
    // Read after both awaits, because a state taken earlier would still hold the old list.
    // creditCard is renamed to cards here, as the plain name would hide the imported module whose
    // setData is needed below.
    const { cart, creditCard: cards } = getState();
    // If only the response got lost, it is gone all the same.
    if (failure && cards.list.some((card) => card.cardReference === cardReference)) {
      return BMAlert(describeFailure(failure));
    }
    // Left in place, the default would name a card that is no longer listed, and preselectCard
    // would then pick nothing instead of falling back to the first card.
    if (cards.defaultReference === cardReference) {
      dispatch(creditCard.setData({ defaultReference: null }));
    }
    // Takes the removed card off the order; an order that uses another card is left untouched.
    if (cart.cardReference === cardReference) dispatch(cartSetData({ cardReference: '' }));
  };

/**
 * The frame shared by both views, so that heading, rows and buttons scroll together.
 */
const List = ({ children }: { children: ReactNode }) => (
  <ScrollView style={styles.list} contentContainerStyle={styles.content}>
    {children}
  </ScrollView>
);

export function CardChoice() {
  const dispatch = useDispatch();
  const list = useSelector((state) => state.creditCard.list);
  const chosen = useSelector(({ cart }) => cart.cardReference);

  // Hands the card to setDefaultCard and does not set the cart here; the tick appears once
  // cart.cardReference equals the reference of the card.
  function choose(card: PaymentCard) {
    dispatch(setErrorText(''));
    dispatch(setDefaultCard(card));
  }

  // Asks before it changes the order. Cancel carries no handler and so changes nothing, and
  // cancelable is off so that one of the two buttons has to be pressed.
  const payOtherwise = () =>
    BMAlert(
      tr('select_card.use_another_payment_method.alert_title'),
      tr('select_card.use_another_payment_method.alert_description'),
      [
        { text: tr('common.cancel'), style: 'cancel' },
        {
          text: tr('common.ok'),
          onPress() {
            // The order is changed before leaving, so that ReviewOrder finds the new state when it
            // shows.
            dispatch(cartSetData({ cardReference: '' }));
            NavigationService.dispatch(backAction('ReviewOrder'));
          },
        },
      ],
      { cancelable: false },
    );

  return (
    <List>
      <ThemeText h5 bold center role="heading" style={styles.heading}>
        {tr('select_card.how_pay')}
      </ThemeText>
      {list.map((card) => (
        <CardRow
          key={card.cardReference}
          {...card}
          selected={card.cardReference === chosen}
          onPress={() => choose(card)}
        />
      ))}
      <ThemeButton
        secondary
        theme="smallCentered"
        title={tr('select_card.use_another_payment_method')}
        onPress={payOtherwise}
        buttonStyle={styles.button}
      />
    </List>
  );
}

export function Wallet() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const list = useSelector((state) => state.creditCard.list);
  // The wallet ticks the default card, not the card of the order in progress.
  const usual = useSelector((state) => state.creditCard.defaultReference);
  // Kept apart from isOpen: closing the sheet leaves the card set, so title and actions do not
  // lose it while the sheet goes away.
  const [card, setCard] = useState<PaymentCard>();
  const [isOpen, setIsOpen] = useState(false);

  function open(next: PaymentCard) {
    dispatch(setErrorText(''));
    setCard(next);
    setIsOpen(true);
  }

  // Adds a second title line for card brands alone: number 1234 gives the name of the method and
  // below it •••• 1234. Before the first press there is no card, and the title stays undefined.
  const number = card && isCardBrand(card.cardType) ? `\n•••• ${card.number}` : '';
  return (
    <List>
      {list.map((each) => (
        <CardRow
          key={each.cardReference}
          {...each}
          selected={each.cardReference === usual}
          hasMore
          onPress={() => open(each)}
        />
      ))}
      <ThemeButton
        secondary
        theme="smallCentered"
        title={tr('select_card.add_new')}
        onPress={() => navigation.navigate('WalletAdd')}
        buttonStyle={styles.button}
      />
      <ActionSheet
        isVisible={isOpen}
        onClose={() => setIsOpen(false)}
        title={card && nameOfMethod(card.cardType) + number}
        actions={[
          {
            title: tr('select_card.remove_card'),
            isDestructive: true,
            // The sheet is rendered before a card has been pressed, hence the check for one.
            onPress: () => card && dispatch(removeCard(card)),
          },
          {
            title: tr('select_card.make_default'),
            // Changes the default in the credit card state and dispatches nothing for the cart, so
            // this is not a choice of card for the current order.
            onPress: () =>
              card && dispatch(creditCard.setData({ defaultReference: card.cardReference })),
          },
        ]}
      />
    </List>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { padding: 20 },
  heading: { marginBottom: 20 },
  button: { minHeight: 44, marginTop: 10 },
  row: { flexGrow: 0, borderRadius: 6 },
  label: { flexDirection: 'row' },
  text: { flex: 1, alignItems: 'flex-start', gap: 6 },
});
