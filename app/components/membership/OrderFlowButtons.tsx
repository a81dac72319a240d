/*
 * Offers two buttons, one to the basket and one back to the previous screen. Both then call
 * onClose, which the caller provides to put away whatever holds them, and afterwards record their
 * own analytics event.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { tr } from '../../localisation/tr';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { goToBasket } from './goToBasket';

/** Where there is no membership to offer: the two ways on from something that is in the basket. */
export function OrderFlowButtons({ onClose }: { onClose: () => void }) {
  const navigation = useNavigation();
  // Each key serves as translation key, testID and accessibility label, so renaming one changes
  // all three. The const assertion keeps the literal types instead of widening them to string.
  const [checkout, goOn] = [
    'artistic_posters.order_flow_modal.checkout',
    'artistic_posters.order_flow_modal.continue',
  ] as const;
  return (
    <View style={styles.buttons}>
      <ThemeButton
        title={tr(checkout)}
        testID={checkout}
        accessibilityLabel={checkout}
        buttonStyle={styles.button}
        onPress={async () => {
          // Closing and tracking wait until the way to the basket is done.
          await goToBasket();
          onClose();
          trackAnalyticsEvent(AnalyticsEvent.UPSELL_CHECKOUT);
        }}
      />
      <ThemeButton
        secondary
        title={tr(goOn)}
        testID={goOn}
        accessibilityLabel={goOn}
        buttonStyle={styles.button}
        onPress={() => {
          // Goes back before closing, with nothing to wait for in between.
          navigation.goBack();
          onClose();
          trackAnalyticsEvent(AnalyticsEvent.UPSELL_CONTINUE);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // In the middle where they have a page to themselves.
  buttons: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: 10,
    paddingHorizontal: 20,
    paddingVertical: 10,
  },
  button: { flexGrow: 0 },
});
