/*
 * Shows a form for a card, checks what was typed and hands the cleaned fields to `onPress`. Typing
 * goes through `type` into `card`, and `submit` runs `checkCard` on it before anything is sent.
 * Faults found here and the caller's `errorText` share one banner, `message`. While `inProcess` is
 * set, a sending screen takes the form's place, but the state lives above both, so the fields are
 * still filled when the form returns.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { MessageBanner } from '../../common/banners/MessageBanner';
import { ExpiryDateInput } from '../../common/inputs/ExpiryDateInput';
import { KeyboardAwareScrollContainer } from '../../common/inputs/KeyboardAwareScrollContainer';
import { TextInputWithClear } from '../../common/inputs/TextInputWithClear';
import { SwitchWords, ToggleSwitch } from '../../common/inputs/ToggleSwitch';
import { useHalf } from '../../common/inputs/useHalf';
import { keepSizes } from '../../common/keepSizes';
import { SendingScreen } from '../../common/loading/SendingScreen';
import { formatCurrency } from '../../common/price/formatCurrency';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { showIncludeVATMessage } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import type { CardFields } from '../../platform/cardPayment';
import { trackCheckoutStep, trackPaymentAttempt } from '../../services/payment/paymentAnalytics';
import { OfflineBannerContainer } from '../OfflineBannerContainer';
import { type CardErrors, checkCard, type TypedCard } from './checkCard';
import { formatCardNumber } from './formatCardNumber';
import { PaymentMethodLogo } from './PaymentMethodLogo';

/**
 * The caller owns the sending: it sets `inProcess` while it runs and reports a failure through
 * `errorText`. The form itself never closes.
 */
export interface CardFormProps {
  priceTotal: number;
  currency: string;
  inProcess: boolean;
  /**
   * Empty when there is nothing to tell, which also clears the banner.
   */
  errorText: string;
  /** The card pays at once; the shop need not keep it. */
  isPaymentScreen?: boolean;
  /**
   * The form takes no further submit until this promise settles, so it should last as long as the
   * sending does.
   */
  onPress: (card: CardFields, saveCard: boolean) => Promise<void>;
}

/**
 * All fields are strings, so that leading zeros such as in month 03 or code 012 are kept.
 */
const EMPTY = { cardHolder: '', cardNumber: '', expMonth: '', expYear: '', cvv: '' };

/** Takes a card. What is typed lives only as long as the form is there. */
export function CardForm({
  priceTotal,
  currency,
  inProcess,
  errorText,
  isPaymentScreen = false,
  onPress,
}: CardFormProps) {
  const { bottom } = useInsets();
  const [card, setCard] = useState<TypedCard>(EMPTY);
  // The switch for this is shown only with `isPaymentScreen`. Elsewhere the value stays true and
  // `onPress` is told to save the card.
  const [saveCard, setSaveCard] = useState(true);
  const [errors, setErrors] = useState<CardErrors>({});
  const [message, setMessage] = useState('');
  // A ref changes at once, whereas a second tap before the next render would still see the old
  // value of a state.
  const isSent = useRef(false);
  const inputs = useRef<Partial<Record<keyof TypedCard, TextInputInstance | null>>>({});

  // Waits for the end of the sending. As `inProcess` is a dependency too, the same error is shown
  // again after a second failed try, although `errorText` has not changed.
  useEffect(() => {
    if (!inProcess) setMessage(errorText);
  }, [inProcess, errorText]);

  // Makes the change handler of a field. `error` names the mark that typing there takes away;
  // month and year share one, so a change to either clears it. The card holder has none, because
  // `checkCard` does not look at that field.
  const type = (field: keyof TypedCard, error?: keyof CardErrors) => (text: string) => {
    setCard((before) => ({ ...before, [field]: text }));
    if (!error) return;
    // Leaves out this one error and keeps the marks at the other fields, while the banner, which
    // tells all of them in one text, goes as a whole.
    setErrors(({ [error]: _, ...others }) => others);
    setMessage('');
  };
  // Collects the inputs that `goTo` can focus. Year and card holder are not among them, as nothing
  // in the form leads there with `goTo`.
  const keep = (field: keyof TypedCard) => (input: TextInputInstance | null) => {
    inputs.current[field] = input;
  };
  // Looks the input up when the key is pressed, not when the form is rendered, so one that is gone
  // is simply skipped.
  const goTo = (field: keyof TypedCard) => () => inputs.current[field]?.focus();

  const half = useHalf();

  // Runs from the button and from the keyboard of the code field. A press that fails the check is
  // counted as a checkout step and as an attempt that was not valid, and never reaches `onPress`.
  async function submit() {
    // The second of two quick taps comes before the form has gone.
    if (isSent.current) return;
    trackCheckoutStep(2);
    const found = checkCard(card);
    setErrors(found);
    // Two faults become one text, "first. second". Without faults this is an empty string, which
    // removes what the last try left in the banner.
    setMessage(Object.values(found).join('. '));
    if (Object.keys(found).length > 0) {
      trackPaymentAttempt('not-valid');
      return;
    }
    // Relies on the check above: the number has 12 to 19 digits, month and year two each. So "4111
    // 1111 1111 1111" goes out without its spaces and year "27" as "2027", the same century that
    // `checkCard` assumes.
    const fields = {
      holderName: card.cardHolder,
      number: card.cardNumber.replace(/\D/g, ''),
      expiryMonth: card.expMonth,
      expiryYear: `20${card.expYear}`,
      cvc: card.cvv,
    };
    // Set only after the check, or a card with a fault would lock the button for good.
    isSent.current = true;
    try {
      await onPress(fields, saveCard);
    } finally {
      // Also reached when `onPress` rejects, so that the customer can try again. The rejection
      // itself is passed on.
      isSent.current = false;
    }
  }

  // The number field allows 23 characters because nineteen digits in groups of four have four
  // spaces between them. Its keyboard leads on to the month, and the expiry date to the code. On
  // the payment screen the total stands on top and the button places the order; otherwise the same
  // form only adds a card.
  return (
    <OfflineBannerContainer isBelowHeader>
      {inProcess ? (
        <SendingScreen />
      ) : (
        <>
          <MessageBanner error={message} testID="card_form.error" />
          <KeyboardAwareScrollContainer
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={[styles.form, { paddingBottom: Math.max(20, bottom) }]}
          >
            {isPaymentScreen ? <ToPay priceTotal={priceTotal} currency={currency} /> : null}
            <TextInputWithClear
              label={tr('edit_credit_card.cardholder_name')}
              value={card.cardHolder}
              autoCapitalize="words"
              autoComplete="cc-name"
              returnKeyType="next"
              onChangeText={type('cardHolder')}
              onSubmitEditing={goTo('cardNumber')}
            />
            <TextInputWithClear
              label={tr('edit_credit_card.card_number')}
              value={card.cardNumber}
              error={errors.errorCreditCard}
              format={formatCardNumber}
              keyboardType="number-pad"
              autoComplete="cc-number"
              maxLength={23}
              returnKeyType="next"
              getRef={keep('cardNumber')}
              onChangeText={type('cardNumber', 'errorCreditCard')}
              onSubmitEditing={goTo('expMonth')}
            />
            <View style={styles.row}>
              <ExpiryDateInput
                label={tr('edit_credit_card.expiry_date')}
                month={card.expMonth}
                year={card.expYear}
                error={errors.errorExpiryDate}
                getRef={keep('expMonth')}
                onMonthChange={type('expMonth', 'errorExpiryDate')}
                onYearChange={type('expYear', 'errorExpiryDate')}
                onNext={goTo('cvv')}
                style={half}
              />
              <TextInputWithClear
                label={tr('edit_credit_card.cvc')}
                value={card.cvv}
                error={errors.errorCvv}
                keyboardType="number-pad"
                autoComplete="cc-csc"
                maxLength={4}
                getRef={keep('cvv')}
                onChangeText={type('cvv', 'errorCvv')}
                onSubmitEditing={submit}
                style={half}
              />
            </View>
            {isPaymentScreen ? (
              <View style={styles.save}>
                <SwitchWords onPress={() => setSaveCard(!saveCard)} style={styles.saveText}>
                  <ThemeText base>{tr('payment.save_details')}</ThemeText>
                </SwitchWords>
                <ToggleSwitch
                  value={saveCard}
                  onValueChange={setSaveCard}
                  accessibilityLabel={tr('payment.save_details')}
                />
              </View>
            ) : null}
            <ThemeButton
              title={tr(isPaymentScreen ? 'common.place_order' : 'add_card.add_card')}
              onPress={submit}
              buttonStyle={styles.button}
              testID="card_form.submit"
            />
            <View aria-hidden style={styles.logos}>
              {['visa', 'amex', 'mc', 'diners'].map((cardType) => (
                <PaymentMethodLogo key={cardType} cardType={cardType} height={24} />
              ))}
            </View>
            <ThemeText tiny center color={colors.fontPrimaryLight3}>
              {keepSizes(tr('edit_credit_card.description'))}
            </ThemeText>
          </KeyboardAwareScrollContainer>
        </>
      )}
    </OfflineBannerContainer>
  );
}

/**
 * The sum above the fields on the payment screen. At zero or less a note is added, but the card is
 * asked for all the same.
 */
function ToPay({ priceTotal, currency }: Pick<CardFormProps, 'priceTotal' | 'currency'>) {
  return (
    <>
      <View style={styles.total}>
        <View style={styles.totalText}>
          <ThemeText base bold>
            {tr('review_order.total')}
          </ThemeText>
          {showIncludeVATMessage() ? (
            <ThemeText tiny color={colors.fontPrimaryLight3}>
              {tr('review_order.vat_included')}
            </ThemeText>
          ) : null}
        </View>
        <ThemeText h5 bold>
          {formatCurrency(priceTotal, currency)}
        </ThemeText>
      </View>
      {priceTotal <= 0 ? (
        <ThemeText tiny color={colors.fontPrimaryLight3}>
          {tr('zero_payment.message')}
        </ThemeText>
      ) : null}
      <ThemeText small bold role="heading" color={colors.fontPrimaryLight3} style={styles.heading}>
        {tr('edit_credit_card.add_payment_details').toUpperCase()}
      </ThemeText>
    </>
  );
}

/**
 * `form` grows to the height of the screen when its content is short. `row` may wrap, so expiry
 * date and code stand below each other when they don't fit side by side.
 */
const styles = StyleSheet.create({
  form: { flexGrow: 1, padding: 20, gap: 12 },
  total: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    padding: 16,
    borderRadius: 6,
    backgroundColor: colors.grayf7,
  },
  totalText: { flexShrink: 1 },
  heading: { marginTop: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  save: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: 12 },
  saveText: { flex: 1 },
  button: { flexGrow: 0, marginTop: 8 },
  logos: { flexDirection: 'row', justifyContent: 'center', gap: 12, marginTop: 8 },
});
