/*
 * Draws the top of the confirmation screen: a close button at the left, the thanks as the main
 * heading and a line of text below. What closing does is left to the owner through onClose.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useInsets } from '../../../common/useInsets';
import { HeaderIcon } from '../../../components/HeaderIcon';
import { tr } from '../../../localisation/tr';

export function ConfirmationThankYouHeader({ onClose }: { onClose: () => void }) {
  // Used as padding inside the header, so its white ground reaches the top edge of the screen
  // while the close button stays below the inset.
  const { top } = useInsets();
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <View style={styles.close}>
        <HeaderIcon
          isCloseButton
          shouldIgnoreProductCreateMode
          onPress={onClose}
          testID="confirmation.close"
        />
      </View>
      <ThemeText h4 bold center role="heading" aria-level={1}>
        {tr('confirmation.thank_you')}
      </ThemeText>
      <ThemeText base center style={styles.text}>
        {tr('confirmation.will_update_you')}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 8, paddingBottom: 20, backgroundColor: colors.white },
  text: { paddingHorizontal: 20 },
  close: { alignSelf: 'flex-start' },
});
