/*
 * Warns that a photo would print badly and lists what helps. `LowDPIWarningModalContainer` wraps
 * `Warning` in a modal, and `isConfirm` decides its end: a single button that closes it, or
 * `Consent`, which lets the customer buy only after ticking a box. The parent owns the visibility
 * and does the actual work in its callbacks; the state here covers just the open tips, the tick
 * and the error.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Announcement } from '../common/Announcement';
import { BMText } from '../common/designSystem/BMText';
import { Button } from '../common/designSystem/Button';
import { colors } from '../common/designSystem/colors';
import { FontStyle } from '../common/designSystem/FontStyle';
import { IconButton } from '../common/designSystem/IconButton';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../common/icons/MaterialCommunityIcon';
import { Modal } from '../common/modals/Modal';
import { tr } from '../localisation/tr';
import { AnalyticsEvent } from '../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../services/analytics/trackAnalyticsEvent';
import { ChoiceControl } from './catalogue/ChoiceControl';

/**
 * The text takes the width that the icon leaves, so a long translation wraps beside it, not below.
 */
const Tip = ({ icon, text }: { icon: MaterialCommunityIconName; text: string }) => (
  <View style={styles.tip}>
    <View style={styles.tipIcon}>
      <MaterialCommunityIcon name={icon} size={24} color={colors.neutral90} />
    </View>
    <BMText fontStyle={FontStyle.bodyLarge} fontWeight="regular" fontSize={16} style={styles.text}>
      {text}
    </BMText>
  </View>
);

interface LowDPIWarningModalProps {
  /** Asks for the customer's consent before such a design is bought; otherwise it only tells. */
  isConfirm?: boolean;
  /**
   * Called by the cross and by the modal's own request to close, in both forms; the button at the
   * end calls it only when there is nothing to confirm.
   */
  onClose: () => void;
  onBackToEditing?: () => void;
  /**
   * Used with `isConfirm` only, like `onBackToEditing`. Neither is followed by `onClose`, so the
   * parent has to hide the modal itself if it should go.
   */
  onAddToBasket?: () => void;
}

/** Why a photo would print badly, and what helps. */
function Warning({
  isConfirm = false,
  onClose,
  onBackToEditing,
  onAddToBasket,
}: LowDPIWarningModalProps) {
  // Open at once when the modal only informs, folded when it asks for consent. This is just the
  // start value: if `isConfirm` changes while the warning is mounted, the tips stay as they are.
  const [areTipsOpen, setAreTipsOpen] = useState(!isConfirm);
  return (
    <View style={styles.backdrop}>
      <ScrollView style={styles.card} contentContainerStyle={styles.content}>
        <View style={styles.row}>
          <MaterialCommunityIcon name="alert-outline" size={40} color={colors.neutral90} />
          <BMText
            fontStyle={FontStyle.titleLarge}
            fontWeight="bold"
            fontSize={22}
            style={styles.text}
          >
            {tr('low_dpi_image.modal.title')}
          </BMText>
          <IconButton
            type="text"
            iconName="close"
            size={40}
            accessibilityLabel={tr('common.close')}
            style={styles.button}
            onPress={onClose}
          />
        </View>
        <BMText fontStyle={FontStyle.bodyLarge} fontWeight="regular" fontSize={16}>
          {tr('low_dpi_image.modal.subtitle')}
        </BMText>
        <View style={styles.tips}>
          <View style={styles.row}>
            <BMText
              fontStyle={FontStyle.bodyLarge}
              fontWeight="bold"
              fontSize={16}
              style={styles.text}
            >
              {tr('low_dpi_image.modal.tips.title')}
            </BMText>
            <IconButton
              type="text"
              iconName={areTipsOpen ? 'chevron-up' : 'chevron-down'}
              size={25}
              accessibilityLabel={tr('low_dpi_image.modal.tips.title')}
              style={styles.button}
              onPress={() => setAreTipsOpen(!areTipsOpen)}
            />
          </View>
          {areTipsOpen && (
            <>
              <Tip icon="image-sync-outline" text={tr('low_dpi_image.modal.tips.first')} />
              <Tip icon="magnify-minus-outline" text={tr('low_dpi_image.modal.tips.second')} />
            </>
          )}
        </View>
        {isConfirm ? (
          <Consent onBackToEditing={onBackToEditing} onAddToBasket={onAddToBasket} />
        ) : (
          <Button
            type="primary"
            size="large"
            title={tr('low_dpi_image.modal.button.ok')}
            onPress={onClose}
          />
        )}
      </ScrollView>
    </View>
  );
}

/** The shop's guarantee ends with the tick: each time it is asked for anew. */
function Consent({
  onBackToEditing,
  onAddToBasket,
}: Pick<LowDPIWarningModalProps, 'onBackToEditing' | 'onAddToBasket'>) {
  const [isGiven, setIsGiven] = useState(false);
  // Not simply the opposite of `isGiven`: at the start both are false, so that no error shows
  // before the customer has tried to buy.
  const [isMissing, setIsMissing] = useState(false);
  // Undefined leaves the label in its usual colour, while the checkbox falls back to `primary100`
  // further down.
  const color = isMissing ? colors.destructive70 : undefined;
  const report = (event: string) => trackAnalyticsEvent(event, {}, [AnalyticsProvider.FIREBASE]);

  // Takes the tick back as well, so a customer who returns from editing to a warning that stayed
  // mounted has to agree again.
  function goBack() {
    report(AnalyticsEvent.LOW_DPI_WARNING_BACK_TO_EDITING);
    setIsGiven(false);
    onBackToEditing?.();
  }
  // A press without the tick only raises the error and stops before anything is reported. After
  // the tick, the next press reports the event, clears the tick and calls the parent; one more
  // press would then be refused again.
  function goOn() {
    // Set at each try, so it also clears an error left from before. The check below still reads
    // the tick as it was drawn, since setting state doesn't change `isGiven` within this call.
    setIsMissing(!isGiven);
    if (!isGiven) return;
    report(AnalyticsEvent.LOW_DPI_WARNING_ADD_TO_BASKET);
    // Cleared before the parent is called, so the consent is used up even if the callback throws.
    setIsGiven(false);
    onAddToBasket?.();
  }

  return (
    <>
      <View>
        <ChoiceControl
          type="checkbox"
          isChecked={isGiven}
          accessibilityLabel={tr('low_dpi_image.modal.checkbox.title')}
          label={
            <BMText fontStyle={FontStyle.bodyMedium} color={color} style={styles.text}>
              {tr('low_dpi_image.modal.checkbox.title')}
            </BMText>
          }
          onPress={(isChecked) => {
            // A touch of the checkbox removes the error in either direction. Taking the tick away
            // again doesn't bring it back; that waits for the next press on the basket button.
            setIsMissing(false);
            setIsGiven(isChecked);
          }}
          checkboxStyle={{ color: color ?? colors.primary100 }}
          style={styles.consent}
        />
        <BMText fontStyle={FontStyle.bodySmall} color={colors.neutral70} style={styles.small}>
          {tr('low_dpi_image.modal.checkbox.subtitle')}
        </BMText>
      </View>
      {isMissing && (
        <Announcement isError words={tr('low_dpi_image.modal.error_message')}>
          <BMText fontStyle={FontStyle.bodySmall} color={colors.destructive70}>
            {tr('low_dpi_image.modal.error_message')}
          </BMText>
        </Announcement>
      )}
      <Button
        type="primary"
        size="large"
        title={tr('low_dpi_image.modal.button.back_to_editing')}
        onPress={goBack}
      />
      <Button
        type="secondary"
        size="large"
        title={tr('low_dpi_image.modal.button.add_to_basket')}
        onPress={goOn}
      />
    </>
  );
}

/** Says why a photo would print badly. */
export const LowDPIWarningModalContainer = ({
  isVisible,
  ...modal
}: LowDPIWarningModalProps & { isVisible: boolean }) => (
  <Modal transparent visible={isVisible} animationType="fade" onRequestClose={modal.onClose}>
    <Warning {...modal} />
  </Modal>
);

/**
 * `card` doesn't grow, so a short warning stays as high as its content in the middle of the
 * backdrop, and a longer one, with the tips open or large letters, scrolls inside it. `text` fills
 * what is left in a row, which keeps the close button and the arrow of the tips at the right edge.
 */
const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    padding: 20,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  card: { flexGrow: 0, borderRadius: 16, backgroundColor: colors.white },
  content: { padding: 24, paddingTop: 16, gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1 },
  button: { flexGrow: 0 },
  consent: { minHeight: 44 },
  small: { marginLeft: 38 },
  tips: {
    paddingLeft: 16,
    paddingVertical: 16,
    paddingRight: 8,
    gap: 8,
    borderRadius: 28,
    backgroundColor: colors.primary10,
  },
  tip: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tipIcon: { padding: 4, borderRadius: 8, backgroundColor: colors.primary50 },
});
