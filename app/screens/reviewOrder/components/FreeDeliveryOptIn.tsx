/*
 * Offers free delivery in return for opting in to email. The button shows only while the cart
 * flags that benefit for opted-in customers of the native app and none of its shipping methods is
 * free yet. A press opens a question, and only its confirming answer dispatches the opt-in.
 * Nothing is remembered here: the button goes once the cart in the store no longer meets the
 * condition.
 */
import { Image, StyleSheet, View } from 'react-native';
import { ICONS } from '../../../common/images/ICONS';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { describeFailure } from '../../../services/api/describeFailure';
import { optInToEmail } from '../../../services/customerProfile/optInToEmail';
import type { ShippingMethod } from '../../../state/cart';
import { useDispatch, useSelector } from '../../../state/hooks';

/**
 * The length check matters because every() is true for an empty list, which would make the offer
 * before any method is known. A method without a price counts as not free: prices 4.99 and
 * undefined give true, 4.99 and 0 give false.
 */
const hasNoFreeShippingMethod = (methods: readonly ShippingMethod[]) =>
  methods.length > 0 && methods.every(({ price }) => price?.price !== 0);

export function FreeDeliveryOptIn() {
  const dispatch = useDispatch();
  // The methods of all carts are pooled, so one free method in any of them withdraws the offer.
  // The selector returns a plain value, so the new array from flatMap causes no extra renders.
  const isOffered = useSelector(
    ({ cart }) =>
      cart.hasFreeShippingForOptedInInNativeApp &&
      hasNoFreeShippingMethod(cart.carts.flatMap(({ shippingMethods = [] }) => shippingMethods)),
  );
  if (!isOffered) return null;

  function offer() {
    trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_FREE_DELIVERY);
    BMAlert(tr('choose_delivery.get_free_button'), tr('choose_delivery.get_free_modal_desc'), [
      {
        text: tr('common.cancel'),
        style: 'cancel',
        onPress: () => trackAnalyticsEvent(AnalyticsEvent.FREE_DELIVERY_POP_UP_CANCEL),
      },
      {
        text: tr('choose_delivery.get_free_modal_optin'),
        onPress() {
          trackAnalyticsEvent(AnalyticsEvent.FREE_DELIVERY_POP_UP_OPT_IN);
          // Nobody awaits this promise, so the rejection has to be caught here; the customer then
          // gets a second alert with the reason.
          dispatch(optInToEmail()).catch((failure) => BMAlert(describeFailure(failure)));
        },
      },
    ]);
  }

  return (
    <View style={styles.block}>
      <ThemeButton
        secondary
        title={tr('choose_delivery.get_free_button')}
        onPress={offer}
        buttonStyle={styles.button}
        testID="choose_delivery.get_free_button"
      >
        <Image source={ICONS.plus.freeDelivery} style={styles.icon} />
      </ThemeButton>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flexDirection: 'row', marginHorizontal: 20, marginBottom: 16 },
  button: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  icon: { width: 24, height: 24 },
});
