/*
 * Draws a card for each order of the confirmed cart, with its place among the deliveries, its
 * dates and the names of its items. Orders that send nothing carry the memberships title instead
 * of a number and dates. A press hands the order's id to the owner, who decides what to open.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { DeliveryRange } from '../../../components/basket/DeliveryRange';
import { tr, withColon } from '../../../localisation/tr';
import { type CartOrder, isNothingSent } from '../../../state/cart';
import { useSelector } from '../../../state/hooks';

export function ConfirmationDeliveries({ onPress }: { onPress: (orderId: number) => void }) {
  const orders = useSelector(({ cartConfirm }) => cartConfirm.cart.carts);
  // Only orders that send something are numbered, so a membership between two parcels leaves no
  // gap in the count.
  const parcels = orders.filter((order) => !isNothingSent(order));
  return orders.map((order, index) => {
    // The filter keeps the same objects, so indexOf finds them by identity. An order that is not
    // among the parcels gives -1 + 1 = 0, which marks it as not sent: parcel, membership, parcel
    // get the places 1, 0 and 2.
    const place = parcels.indexOf(order) + 1;
    return (
      <Pressable
        key={order.orderId}
        role="button"
        onPress={() => onPress(order.orderId)}
        style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        testID={`confirmation.delivery.${index}`}
      >
        <View style={styles.texts}>
          <View style={styles.title}>
            <ThemeText base bold>
              {place > 0
                ? withColon(tr('shipment_method.delivery', { from: place, to: parcels.length }))
                : tr('common_memberships')}
            </ThemeText>
            {place > 0 ? <Dates {...order} /> : null}
          </View>
          {order.items.map(({ orderItemId, name }) => (
            <ThemeText key={orderItemId} small>
              {name}
            </ThemeText>
          ))}
        </View>
        <MaterialIcon name="chevron-right" size={24} color={colors.fontPrimaryLight3} />
      </Pressable>
    );
  });
}

function Dates({ shippingMethods = [], shippingMethodId }: CartOrder) {
  // Falls back on the first method when the chosen id is not in the list. With an empty list the
  // method is undefined, and no dates are drawn.
  const method = shippingMethods.find(({ id }) => id === shippingMethodId) ?? shippingMethods[0];
  const { minDeliveryDate, maxDeliveryDate } = method ?? {};
  // A range needs both ends; with only one date known, nothing is shown.
  if (!minDeliveryDate || !maxDeliveryDate) return null;
  return <DeliveryRange noLabel minDelivery={minDeliveryDate} maxDelivery={maxDeliveryDate} />;
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    marginHorizontal: 16,
    marginBottom: 12,
    padding: 16,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 12,
  },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 4 },
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
});
