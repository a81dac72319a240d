/*
 * Shows the card chosen for this order and leads to the screen where it can be changed. The cart
 * holds only a reference, which is looked up in the list of stored cards, so the row follows
 * changes in either part of the state.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { MaskedCardNumber } from '../../../components/checkout/MaskedCardNumber';
import { nameOfMethod } from '../../../components/checkout/nameOfMethod';
import { PaymentMethodLogo } from '../../../components/checkout/PaymentMethodLogo';
import { tr } from '../../../localisation/tr';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { useSelector } from '../../../state/hooks';
import { EditableBlock } from './EditableBlock';

export function PaymentMethodRow() {
  const navigation = useNavigation();
  // The reference must be truthy before it is compared. Otherwise a card without one would match a
  // cart without one, as undefined equals undefined.
  const card = useSelector(({ cart, creditCard }) =>
    creditCard.list.find(
      ({ cardReference }) => cardReference && cardReference === cart.cardReference,
    ),
  );
  // Covers a cart without a card as well as a reference that isn't in the list, for instance while
  // the list is empty.
  if (!card) return null;
  const change = () => {
    navigation.navigate('ReviewCreditCard');
    trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_PAYMENT_CHANGE);
  };
  return (
    <EditableBlock
      title={tr('order_details.payment_method')}
      onPress={change}
      testID="order_details.payment_method"
    >
      <View style={styles.card}>
        <MaskedCardNumber
          number={card.number}
          cardType={card.cardType}
          aria-label={`${nameOfMethod(card.cardType)} ${card.number}`}
        />
        <PaymentMethodLogo cardType={card.cardType} />
      </View>
    </EditableBlock>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
