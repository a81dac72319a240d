/*
 * Loads the customer's profile and then lets them opt out of e-mail and SMS.
 * `CommunicationSettings` decides between loading screen, retry row and `Choices`; `Choices` is
 * mounted only once the profile has been asked for and has not failed, because it copies the saved
 * flags into local state as it mounts. Saving goes through the store, and the outcome is read back
 * from there.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { colors } from '../../common/designSystem/colors';
import { DesignSystemLinkText } from '../../common/designSystem/DesignSystemLinkText';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { ChoiceControl } from '../../components/catalogue/ChoiceControl';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RetryRow } from '../../components/RetryRow';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { describeFailure } from '../../services/api/describeFailure';
import { loadCustomerProfile } from '../../services/customerProfile/loadCustomerProfile';
import { updateCommunicationPreferences } from '../../services/customerProfile/updateCommunicationPreferences';
import {
  isCommunicationUpdatingSelector,
  isCustomerProfileLoadingSelector,
  isEmailOptOutSelector,
  isSmsOptOutSelector,
} from '../../state/customerProfile';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import { useToast } from '../../state/useToast';

export default function CommunicationSettings() {
  const dispatch = useDispatch();
  useScreenFrame({ title: tr('my_account.communication_settings'), tabBar: 'hidden' });
  // The first render comes before the effect has asked for anything. Without this flag `Choices`
  // could mount then, and keep whatever flags the store held before the load.
  const [hasAsked, setHasAsked] = useState(false);
  const isLoading = useSelector(isCustomerProfileLoadingSelector);
  // Read from the status of the profile, which is apart from the state of an update.
  const hasFailed = useSelector(({ customerProfile }) => customerProfile.status === 'failed');
  const load = () => {
    dispatch(loadCustomerProfile());
  };
  // Asks anew at each mount, even if a profile is already in the store.
  useEffect(() => {
    dispatch(loadCustomerProfile());
    setHasAsked(true);
  }, [dispatch]);

  // The order matters: a retry shows the loading screen and not the earlier failure, and `Choices`
  // comes last, when neither applies.
  function content() {
    if (isLoading || !hasAsked) return <LoadingScreen />;
    if (!hasFailed) return <Choices />;
    // No boxes: what is not known would be saved with what the customer changes.
    return (
      <View style={styles.failed}>
        <RetryRow onRetry={load} testID="communication_settings.retry" />
      </View>
    );
  }
  // Coming back online repeats the load only after a failure; otherwise it would replace `Choices`
  // and discard boxes that were ticked but not saved.
  return (
    <OfflineBannerContainer isBelowHeader onConnect={() => hasFailed && load()}>
      {content()}
    </OfflineBannerContainer>
  );
}

/**
 * Holds the customer's edits apart from the saved flags. The button is disabled while both boxes
 * equal what is saved, and becomes so again once the store has taken over the new values.
 */
function Choices() {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const { navigate } = useNavigation();
  const { showToast } = useToast();
  const hasNoEmail = useSelector(isEmailOptOutSelector);
  const hasNoSms = useSelector(isSmsOptOutSelector);
  const isUpdating = useSelector(isCommunicationUpdatingSelector);
  // The initial value is used at mounting only: later changes of the saved flag do not move the
  // box.
  const [noEmail, setNoEmail] = useState(hasNoEmail);
  const [noSms, setNoSms] = useState(hasNoSms);

  // Does not look at a result of the dispatch; success is silent, and a failure keeps the boxes as
  // the customer set them, so the button can be pressed again.
  async function update() {
    // The boxes say "opt out" while the call takes consent, hence the negation: a ticked e-mail
    // box and an empty SMS box are sent as `false, true`.
    await dispatch(updateCommunicationPreferences(!noEmail, !noSms));
    // Read after the `await` with `getState`, as values selected during render would be those from
    // before the update.
    const { updateCommunicationState, updateCommunicationError } = getState().customerProfile;
    if (updateCommunicationState === 'failed') {
      showToast({ text: describeFailure(updateCommunicationError), type: 'error' });
    }
  }

  return (
    <>
      <ScrollView contentContainerStyle={styles.page}>
        <DesignSystemLinkText
          text={tr('communication_settings.by_signing_up')}
          onPress={() => navigate('TermsAndConditions')}
          textStyle={styles.plain}
        />
        <BMText fontStyle="bodyLarge" fontWeight="regular">
          {tr('communication_settings.explaination')}
        </BMText>
        <View style={styles.boxes}>
          <ChoiceControl
            type="checkbox"
            label={tr('communication_settings.opt_out_email')}
            isChecked={noEmail}
            onPress={setNoEmail}
            style={styles.box}
            testID="communication_settings.opt_out_email"
          />
          <ChoiceControl
            type="checkbox"
            label={tr('communication_settings.opt_out_sms')}
            isChecked={noSms}
            onPress={setNoSms}
            style={styles.box}
            testID="communication_settings.opt_out_sms"
          />
        </View>
        <DesignSystemLinkText
          text={tr('communication_settings_privacy_policy')}
          onPress={() => navigate('PrivacyPolicy')}
          textStyle={styles.plain}
        />
        <Button
          type="primary"
          size="large"
          title={tr('communication_settings_update')}
          disabled={noEmail === hasNoEmail && noSms === hasNoSms}
          onPress={update}
          testID="communication_settings_update"
        />
      </ScrollView>
      {isUpdating && <LoadingScreen veil="rgba(0, 0, 0, 0.5)" />}
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: 20, padding: 20, paddingBottom: 32 },
  plain: { color: colors.neutral70 },
  boxes: { gap: 8 },
  box: { minHeight: 48, flexGrow: 0 },
  failed: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
});
