/*
 * Lists the parcels of the basket with their pictures and lets the customer choose a delivery
 * method for each. The orders come from the store; a choice goes up from a row through
 * OrderDelivery to the section, which sends it to the shop and passes the outcome on for an alert.
 * Nothing is kept locally: the selected method is the one in the store. Until each order has
 * methods, a loading screen or an offer to try again takes the place of the list.
 */
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useLetterScale } from '../../../common/useLetterScale';
import { CartItemPreview } from '../../../components/basket/CartItemPreview';
import { CartSectionTitle } from '../../../components/basket/CartSectionTitle';
import { BasketAccountPlus } from '../../../components/membership/BasketAccountPlus';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { tr } from '../../../localisation/tr';
import { isMugTypeId } from '../../../products/productTypePredicates';
import { alertFailedChange } from '../../../services/cart/alertFailedChange';
import { cartShipmentMethodUpdate } from '../../../services/cart/cartDeliveryThunks';
import { cartGet } from '../../../services/cart/cartGet';
import { getMugPreviewSide } from '../../../services/cart/getMugPreviewSide';
import { BasketAccountPlusMode } from '../../../state/BasketAccountPlusMode';
import {
  type CartItem,
  type CartOrder,
  findBmPlusProduct,
  isNothingSent,
  type ShippingMethod,
} from '../../../state/cart';
import { draftOfCustomerDesign } from '../../../state/draftsByCustomerDesign';
import { useDispatch, useSelector } from '../../../state/hooks';
import { ShipmentMethodRow } from './ShipmentMethodRow';

export function DeliveryMethodsSection() {
  const dispatch = useDispatch();
  const carts = useSelector(({ cart }) => cart.carts);
  const isAdding = useSelector(({ cart }) => Boolean(cart.adding?.length));
  // Outdated with no request under way means that nothing is going to bring the basket up to date
  // by itself.
  const hasFailed = useSelector(({ cart }) => cart.isOutdated && !cart.isFetching);
  const membership = useSelector(findBmPlusProduct);

  // One order with missing or empty methods is enough to hold back the whole section. A basket
  // without orders counts as ready, since `every` holds for an empty list.
  const isReady = !isAdding && carts.every(({ shippingMethods }) => shippingMethods?.length);
  // An order in which nothing is sent, such as a membership alone, needs no method and is left
  // out. With one such order and one poster there is a single parcel: no message about a split,
  // and a title without numbers.
  const parcels = carts.filter((order) => !isNothingSent(order));
  const selectMethod = async ({ orderId }: CartOrder, { id }: ShippingMethod) =>
    alertFailedChange(
      await dispatch(cartShipmentMethodUpdate([{ orderId, shippingMethodId: id }])),
    );

  // A failure matters only here. If all orders have their methods, an outdated basket is still
  // shown with them.
  if (!isReady) {
    return hasFailed ? (
      <View style={styles.failed}>
        <ThemeText base center>
          {tr('errorBoundary.main_text')}
        </ThemeText>
        <ThemeButton
          secondary
          shrink
          title={tr('common.try_again')}
          onPress={() => dispatch(cartGet())}
        />
      </View>
    ) : (
      <LoadingScreen />
    );
  }
  return (
    <View style={styles.section} testID="review_order.deliveries">
      {parcels.length > 1 ? (
        <ThemeText small color={colors.fontPrimaryLight3} style={styles.split}>
          {tr('review_order.split_order_message')}
        </ThemeText>
      ) : null}
      <BasketAccountPlus
        mode={BasketAccountPlusMode.review_item}
        item={membership}
        headerComponent={<CartSectionTitle title={tr('common_memberships')} />}
      />
      {parcels.map((order, index) => (
        <OrderDelivery
          key={order.orderId}
          order={order}
          title={
            parcels.length > 1
              ? tr('shipment_method.delivery', { from: index + 1, to: parcels.length })
              : tr('review_order.delivery')
          }
          onChoose={(method) => selectMethod(order, method)}
          testID={`review_order.delivery.${index}`}
        />
      ))}
    </View>
  );
}

/** Of a mug, only the half with the photo: the other may be white. */
function ParcelItem({ item }: { item: CartItem }) {
  // The draft is looked up by the design of the item and handed to the preview together with the
  // item.
  const dispatch = useDispatch();
  const draft = useSelector((state) => draftOfCustomerDesign(state.draft, item.customerDesignId));
  const isMug = isMugTypeId(item.productTypeId);
  // Items other than mugs have no key, as they have no side to ask for. The time of the last
  // change is part of the key, so an edited mug is asked for anew. Until there is an answer the
  // left half is shown.
  const { result: side = 'mug_left' } = useShopAnswer(
    isMug ? `${item.customerDesignId} ${item.designUpdatedAt}` : null,
    () => dispatch(getMugPreviewSide(item)),
  );
  return (
    <View style={styles.item}>
      <CartItemPreview
        item={item}
        draft={draft}
        width={78}
        height={110}
        isZoomIconHidden
        side={isMug ? side : undefined}
      />
    </View>
  );
}

interface OrderDeliveryProps {
  order: CartOrder;
  title: string;
  /**
   * Receives the method alone: the section binds the order to it, so a row needn't know to which
   * order it belongs.
   */
  onChoose: (method: ShippingMethod) => void;
  testID: string;
}

function OrderDelivery({ order, title, onChoose, testID }: OrderDeliveryProps) {
  const currency = useSelector(({ cart }) => cart.currency);
  // The check takes a whole order, so each item is wrapped as an order of its own. An order with a
  // poster and a membership thus shows only the poster.
  const items = order.items.filter((item) => !isNothingSent({ items: [item] }));
  // Large letters need the whole line.
  const flexBasis = 115 * useLetterScale();
  // At a letter scale of 1 the columns need 78 + 12 + 115 = 205 in width. At 2 it is 78 + 12 + 230
  // = 320, and where the line is narrower the methods wrap below the pictures and grow to its full
  // width.
  return (
    <View style={styles.order}>
      <ThemeText small bold role="heading" aria-level={2} testID={`${testID}.title`}>
        {title}
      </ThemeText>
      <View style={styles.columns}>
        <View style={styles.items}>
          {items.map((item, index) => (
            <ParcelItem key={item.orderItemId ?? `new-${index}`} item={item} />
          ))}
        </View>
        <View role="radiogroup" accessibilityLabel={title} style={[styles.methods, { flexBasis }]}>
          {order.shippingMethods?.map((method) => {
            // Taken from the order in the store, so a tapped row becomes selected only when the
            // store has the new method.
            const selected = method.id === order.shippingMethodId;
            return (
              <ShipmentMethodRow
                key={method.id}
                {...method}
                selected={selected}
                currency={currency}
                onPress={() => {
                  // Tapping the method that is already chosen would otherwise send a request that
                  // changes nothing.
                  if (!selected) onChoose(method);
                }}
                testID={`${testID}.shipment_method.${method.id}`}
              />
            );
          })}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingVertical: 8 },
  failed: { alignItems: 'center', gap: 12, padding: 20 },
  split: { marginHorizontal: 20, marginBottom: 8 },
  order: { paddingHorizontal: 20, paddingVertical: 8, gap: 10 },
  columns: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  items: { width: 78, gap: 8 },
  // Also when the picture turns out to be lower: what is below it stays in its place.
  item: { minHeight: 110, justifyContent: 'center' },
  methods: { flexGrow: 1, flexShrink: 1 },
});
