import { StackActions, useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MessageBanner } from '../../common/banners/MessageBanner';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { HelpHeaderButton } from '../../components/basket/HelpHeaderButton';
import { VoucherBox } from '../../components/basket/VoucherBox';
import { MaskedCardNumber } from '../../components/checkout/MaskedCardNumber';
import { PaymentMethodLogo } from '../../components/checkout/PaymentMethodLogo';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { UploadProgress } from '../../components/UploadProgress';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AddressFieldSet, formatAddress } from '../../services/addresses/formatAddress';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { backToBasket } from '../../services/cart/backToBasket';
import { prefetchCartPriceLists } from '../../services/cart/prefetchCartPriceLists';
import { cartSetupShippingAddressAndPaymentMethod } from '../../services/cart/proceedToCheckout';
import { trackEvent } from '../../services/marketing/marketing';
import { startPhotoLocationQueue } from '../../services/photobook/photoLocationQueue';
import { uploadFailedFilesAction } from '../../services/upload/itemsToUpload';
import { isBmPlusInTheBasketSelector } from '../../state/bmPlusSelectors';
import { isCartBusy, isCartEmptySelector } from '../../state/cart';
import { setProductCreateMode, setProductUpdateMode } from '../../state/global';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import type { ShipmentAddress } from '../../state/shipmentAddresses';
import { BeforeYouGoCrossSell } from './components/beforeYouGo/BeforeYouGoCrossSell';
import { DeliveryMethodsSection } from './components/DeliveryMethodsSection';
import { EditableBlock } from './components/EditableBlock';
import { FailedUploadsModal } from './components/FailedUploadsModal';
import { FreeDeliveryOptIn } from './components/FreeDeliveryOptIn';
import { OrderTotals } from './components/OrderTotals';
import { PlaceOrderBar } from './components/PlaceOrderBar';

/** The name on the first line, and each part of the address on one of its own. */
const DeliveryAddressText = ({ address }: { address: ShipmentAddress }) => (
  <ThemeText small color={colors.fontPrimaryLight3}>
    {formatAddress(address, AddressFieldSet.NAME_AND_ADDRESS, '\n')}
  </ThemeText>
);

/** Where the order goes, and the way to choose another address. */
function DeliveryAddressRow() {
  const navigation = useNavigation();
  const address = useSelector(({ cart, shipmentAddresses }) =>
    shipmentAddresses.list.find(
      ({ shipmentAddressId }) => shipmentAddressId === cart.carts[0]?.shippingAddressId,
    ),
  );
  const isWritten = address?.firstName || address?.lastName || address?.addressLine1;
  return (
    <EditableBlock
      smallTitle
      noBorder
      changable
      title={tr('order_details.delivery_address')}
      onPress={() => {
        navigation.dispatch(StackActions.push('ListAddresses', { fromBasket: true }));
        trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_DELIVERY_ADDRESS_CHANGE);
      }}
      testID="order_details.delivery_address"
    >
      {isWritten ? <DeliveryAddressText address={address} /> : null}
    </EditableBlock>
  );
}

/** The card that pays the order, and the way to choose another. */
function PaymentMethodRow() {
  const navigation = useNavigation();
  const card = useSelector(({ cart, creditCard }) =>
    creditCard.list.find(
      ({ cardReference }) => cardReference && cardReference === cart.cardReference,
    ),
  );
  if (!card) return null;
  const change = () => {
    navigation.navigate('ReviewCreditCard');
    trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_PAYMENT_CHANGE);
  };
  return (
    <EditableBlock
      smallTitle
      noBorder
      changable
      title={tr('order_details.payment_method')}
      onPress={change}
      testID="order_details.payment_method"
    >
      <View style={styles.card}>
        <MaskedCardNumber number={card.number} cardType={card.cardType} />
        <PaymentMethodLogo cardType={card.cardType} />
      </View>
    </EditableBlock>
  );
}

/** The order as it will be placed, and the way to pay it. */
export default function ReviewOrder({ navigation }: ScreenProps<'ReviewOrder'>) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const isFocused = useIsFocused();
  const cart = useSelector((state) => state.cart);
  const errorText = useSelector(({ global }) => global.errorText);
  const [isPaymentInProgress, setIsPaymentInProgress] = useState(false);
  useScreenFrame({
    title: tr('review_order.title'),
    back: { shouldSetProductCreateMode: true, backActionRoute: 'Basket' },
    right: <HelpHeaderButton />,
    tabBar: 'hidden',
  });

  useEffect(() => {
    trackEvent('checkout', {}, false);
    if (navigation.isFocused()) prefetchCartPriceLists(getState().cart);
    dispatch(uploadFailedFilesAction());
    return () => {
      dispatch(setProductCreateMode());
    };
  }, [navigation, getState, dispatch]);
  useEffect(() => {
    // What is opened from here is a design of the basket.
    if (isFocused) dispatch(setProductUpdateMode());
  }, [isFocused, dispatch]);
  const isEmpty = useSelector(
    (state) =>
      // Until the shop has answered for the first time, nobody knows.
      Boolean(state.cart.currency) &&
      isCartEmptySelector(state) &&
      !isCartBusy(state.cart) &&
      !isBmPlusInTheBasketSelector(state) &&
      !state.paymentUnderWay.payment,
  );
  useEffect(() => {
    // Ordered or emptied elsewhere.
    if (isEmpty && isFocused && !isPaymentInProgress) dispatch(backToBasket());
  }, [isEmpty, isFocused, isPaymentInProgress, dispatch]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change may have brought photos
  useEffect(() => {
    // What is being paid stays as it was saved.
    if (isFocused && !isPaymentInProgress) dispatch(startPhotoLocationQueue());
  }, [isFocused, isPaymentInProgress, cart, errorText, dispatch]);

  return (
    <OfflineBannerContainer
      isBelowHeader
      onConnect={() => dispatch(cartSetupShippingAddressAndPaymentMethod(true))}
    >
      <MessageBanner error={errorText} testID="review_order.error" />
      <UploadProgress />
      <ScrollView
        style={[styles.page, isPaymentInProgress && styles.untouchable]}
        testID="review_order.content"
      >
        <DeliveryAddressRow />
        <View style={styles.divider} />
        <DeliveryMethodsSection />
        <FreeDeliveryOptIn />
        <VoucherBox isOnWhite />
        <PaymentMethodRow />
        <OrderTotals />
      </ScrollView>
      <PlaceOrderBar onPaymentChange={setIsPaymentInProgress} />
      <FailedUploadsModal />
      <BeforeYouGoCrossSell />
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  divider: { height: 1, backgroundColor: colors.border },
  untouchable: { pointerEvents: 'none' },
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
