/*
 * Draws one payment method as a radio row: name, masked number and logo on the left and, on
 * request, a dots icon on the right. It keeps no state, so the tick and the effect of a press come
 * from the caller. The card type steers the name, the spoken label and the height of the logo.
 */
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { ChoiceControl, grayBoxRadio } from '../../../components/catalogue/ChoiceControl';
import { MaskedCardNumber } from '../../../components/checkout/MaskedCardNumber';
import { PaymentMethodLogo } from '../../../components/checkout/PaymentMethodLogo';
import { isApplePayCard, isCardBrand } from '../../../services/payment/cardTypes';
import type { PaymentCard } from '../../../state/creditCard';
import { nameOfMethod } from './nameOfMethod';

interface CardRowProps extends Pick<PaymentCard, 'cardType' | 'number'> {
  /**
   * Set by the caller; a press does not tick the row by itself.
   */
  selected: boolean;
  /** A press offers what can be done with the card. */
  hasMore?: boolean;
  /**
   * Covers the dots as well: the icon has no handler of its own, so a press on it is a press on
   * the row.
   */
  onPress: () => void;
}

/** A means of payment, to be chosen. */
export function CardRow({ cardType, number, selected, hasMore = false, onPress }: CardRowProps) {
  // Serves as title and as spoken label. For a card brand the label adds the number, so that two
  // cards of one brand can be told apart by ear.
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

const styles = StyleSheet.create({
  row: { flexGrow: 0, borderRadius: 6 },
  label: { flexDirection: 'row' },
  text: { flex: 1, alignItems: 'flex-start', gap: 6 },
});
