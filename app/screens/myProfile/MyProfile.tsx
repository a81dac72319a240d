import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardAwareScrollContainer } from '../../common/inputs/KeyboardAwareScrollContainer';
import { LabelledTextInput } from '../../common/inputs/LabelledTextInput';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { describeFailure } from '../../services/api/describeFailure';
import { deleteAccount, leaveAccount } from '../../services/login/leaveAccount';
import { useSelector } from '../../state/hooks';
import { userSelectors } from '../../state/userSelectors';

function DeleteAccountBlock() {
  const [isBusy, setIsBusy] = useState(false);

  function remove() {
    setIsBusy(true);
    deleteAccount()
      .catch((failure) => BMAlert(describeFailure(failure)))
      .finally(() => setIsBusy(false));
  }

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

  if (isBusy) return <LoadingScreen />;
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

/** Who the customer is, and the two ways out. */
export default function MyProfile() {
  const { bottom } = useInsets();
  const { customerId, firstName, lastName, email } = useSelector(userSelectors.getUser);
  const [isLeaving, setIsLeaving] = useState(false);
  useScreenFrame({ title: tr('my_account.my_profile'), tabBar: 'hidden' });

  if (isLeaving) return <LoadingScreen />;
  return (
    <OfflineBannerContainer isBelowHeader>
      <KeyboardAwareScrollContainer
        key={customerId}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: Math.max(24, bottom) }]}
      >
        {(
          [
            ['registration.first_name', firstName],
            ['registration.last_name', lastName],
            ['login.email_address', email],
          ] as const
        ).map(([label, value]) => (
          <LabelledTextInput
            key={label}
            label={tr(label)}
            value={value}
            editable={false}
            testID={label}
          />
        ))}
        <ThemeButton
          title={tr('home.logout')}
          testID="home.logout"
          onPress={() => {
            setIsLeaving(true);
            leaveAccount();
          }}
          buttonStyle={styles.button}
        />
        <DeleteAccountBlock />
      </KeyboardAwareScrollContainer>
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 12, padding: 20 },
  button: { flexGrow: 0 },
  block: { gap: 12, marginTop: 24 },
});
