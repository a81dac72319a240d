/*
 * Offers to delete the account, asks for confirmation and then runs the deletion. A press leads to
 * the alert, its destructive button to remove, and isBusy covers the time until the request ends.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SendingScreen } from '../../../common/loading/SendingScreen';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import { describeFailure } from '../../../services/api/describeFailure';
import { deleteAccount } from '../../../services/login/leaveAccount';

export function DeleteAccountBlock() {
  const [isBusy, setIsBusy] = useState(false);

  // The failure is caught before finally, so it is told to the customer and the block comes back
  // either way, ready for another try.
  function remove() {
    setIsBusy(true);
    deleteAccount()
      .catch((failure) => BMAlert(describeFailure(failure)))
      .finally(() => setIsBusy(false));
  }

  // Nothing is sent from here: cancelling has no handler and leaves all as it is.
  const ask = () =>
    BMAlert(
      tr('delete_account_title_confirmation'),
      tr('delete_account_description_confirmation'),
      [
        { text: tr('common_delete_account'), style: 'destructive', onPress: remove },
        { text: tr('common.cancel'), style: 'cancel' },
      ],
      { cancelable: true },
    );

  // Takes the place of the button, so no second deletion can be started meanwhile.
  if (isBusy) return <SendingScreen />;
  return (
    <View style={styles.block}>
      <ThemeText base bold role="heading">
        {tr('delete_account_title')}
      </ThemeText>
      <ThemeText small>{tr('delete_account_description')}</ThemeText>
      <ThemeButton
        secondary
        title={tr('common_delete_account')}
        testID="delete_account"
        onPress={ask}
        buttonStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  button: { flexGrow: 0 },
  block: { gap: 12, marginTop: 24 },
});
