/*
 * Shows a modal over the account screen while a flag in the store is set, and leads from the
 * details to the reasons. Both steps draw on records in the store, and neither appears until both
 * records are there. Keeping the membership, tapping beside the page and the close button all just
 * clear the flag. That unmounts `Leaving`, and with it the current step and whatever was chosen or
 * typed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../common/designSystem/colors';
import { KeyboardAwareScrollContainer } from '../../../common/inputs/KeyboardAwareScrollContainer';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { Modal } from '../../../common/modals/Modal';
import { TapCatcher } from '../../../common/modals/TapCatcher';
import { MotionView, motion } from '../../../common/motion/motion';
import { SheetCloseButton } from '../../../components/membership/SheetCloseButton';
import { RetryRow } from '../../../components/RetryRow';
import { tr } from '../../../localisation/tr';
import { fetchCancelMembershipDetails } from '../../../services/membership/cancelMembership';
import {
  cancelMembershipDetailSelector,
  cancelMembershipReasonsSelector,
  isLoadingCancelPlusSelector,
} from '../../../state/bmPlusSelectors';
import { setCancelMembershipShowPopup } from '../../../state/global';
import { isCancelMembershipPopupShownSelector } from '../../../state/globalSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { CancellationDetails } from './CancellationDetails';
import { CancellationReasons } from './CancellationReasons';

/** Lies over the account screen when a member wants to leave: what they would lose, and then why. */
export const CancelMembershipPopup = () =>
  useSelector(isCancelMembershipPopupShownSelector) ? <Leaving /> : null;

/**
 * A component of its own, so that its state begins anew with each opening. Were `isLeaving` held
 * one level up, a popup closed at the reasons would open there again.
 */
function Leaving() {
  const dispatch = useDispatch();
  const [isLeaving, setIsLeaving] = useState(false);
  const details = useSelector(cancelMembershipDetailSelector);
  const reasons = useSelector(cancelMembershipReasonsSelector);
  // With the details loaded and the reasons still under way there is nothing to show yet, so
  // either request counts as loading.
  const isLoading = useSelector(
    ({ bmPlus }) =>
      bmPlus.cancelMembershipDetails.isLoading || bmPlus.cancelMembershipReasons.isLoading,
  );
  // The veil for this lies over the step instead of replacing it. The reasons stay mounted
  // meanwhile, and a refused cancellation finds the choice and the comment as they were.
  const isSending = useSelector(isLoadingCancelPlusSelector);
  const close = () => {
    dispatch(setCancelMembershipShowPopup(false));
  };

  // The order of the checks matters. Records that are present win over a running request, so
  // loading them again does not swap a step for the loader and lose its state. The retry row is
  // left for the case that a record is missing and no request is running.
  function content() {
    if (details && reasons) {
      return isLeaving ? (
        <CancellationReasons details={details} reasons={reasons} onKeep={close} />
      ) : (
        <CancellationDetails details={details} onKeep={close} onGoOn={() => setIsLeaving(true)} />
      );
    }
    if (isLoading) return <LoadingScreen />;
    return (
      <View style={styles.retry}>
        <RetryRow
          onRetry={() => dispatch(fetchCancelMembershipDetails())}
          testID="cancel_membership_popup.retry"
        />
      </View>
    );
  }

  return (
    <Modal
      transparent
      statusBarTranslucent
      animationType="fade"
      aria-label={tr('bm_plus_cancel_membership')}
      onRequestClose={close}
    >
      <TapCatcher onTap={close} style={styles.behind} />
      <MotionView style={styles.page}>
        <SheetCloseButton
          testID="cancel_membership_popup.close"
          onPress={close}
          style={styles.close}
        />
        <KeyboardAwareScrollContainer
          // Each step begins at its top.
          key={String(isLeaving)}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.content, !(details && reasons) && styles.waiting]}
        >
          {content()}
        </KeyboardAwareScrollContainer>
        {isSending && <LoadingScreen veil="rgba(255, 255, 255, 0.8)" />}
      </MotionView>
    </Modal>
  );
}

/**
 * The strip behind takes 6% of the height and the page fills the rest. `waiting` stretches the
 * scroll content while a record is missing, which gives `retry` the room to centre its row.
 */
const styles = StyleSheet.create({
  behind: { height: '6%', backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  page: {
    flex: 1,
    backgroundColor: colors.white,
    ...motion({
      animationName: { from: { transform: [{ translateY: '100%' }] } },
      animationDuration: 250,
      animationTimingFunction: 'ease-out',
    }),
  },
  close: { alignSelf: 'flex-end' },
  content: { gap: 16, paddingHorizontal: 20, paddingBottom: 32 },
  waiting: { flexGrow: 1 },
  retry: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
