/*
 * Shows a card form in a modal, encrypts what was typed and hands it to `pay`. While that runs,
 * `inProcess` blocks both ways of closing, the header's button and the system's request. An
 * attempt that fails unlocks the form again and shows an error.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { ScreenHeader } from '../../common/header/ScreenHeader';
import { Modal } from '../../common/modals/Modal';
import { colors } from '../../common/theme/colors';
import { CardForm } from '../../components/checkout/CardForm';
import { tr } from '../../localisation/tr';
import type { CardFields } from '../../platform/cardPayment';
import type { OpenSheet } from '../../platform/cardPayment/paymentSheet';
import { encryptCardFields } from '../../services/payment/creditCardRequests';
import { renewToken } from '../../services/payment/renewToken';

/** Takes a card and pays with it. After a refused one the customer may try again. */
export default function PaymentSheet({ params, pay, cancel }: OpenSheet) {
  const [inProcess, setInProcess] = useState(false);
  const [errorText, setErrorText] = useState('');

  async function submit(card: CardFields, saveCard: boolean) {
    setInProcess(true);
    // The second handler answers for an encryption that fails: it counts as not paid, and `pay` is
    // not called.
    const isPaid = await encryptCardFields(card).then(
      (encrypted) => pay(encrypted, saveCard, renewToken),
      () => false,
    );
    // `inProcess` stays true after a success, so `close` does nothing more while the sheet is
    // still there.
    if (isPaid) return;
    setErrorText(tr('common.payment_failed'));
    setInProcess(false);
  }

  const close = () => {
    if (!inProcess) cancel();
  };
  return (
    <Modal visible animationType="slide" onRequestClose={close}>
      <View style={styles.page}>
        <ScreenHeader
          title={tr('payment.title')}
          left={<NavBarButton title={tr('common.cancel')} disabled={inProcess} onPress={close} />}
        />
        <CardForm
          isPaymentScreen
          priceTotal={params.amount}
          currency={params.currencyId ?? ''}
          inProcess={inProcess}
          errorText={errorText}
          onPress={submit}
        />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
