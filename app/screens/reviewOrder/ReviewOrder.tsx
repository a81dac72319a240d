/*
 * Shows the last step before an order is paid: address, delivery, voucher, payment method and
 * totals in a scrolling page, with the button for ordering below it. The state of the payment is
 * held here once and handed to that button, while the screen itself uses it to lock the header and
 * the page. Effects tied to opening and focus report the checkout, start failed uploads again and
 * set the mode in which designs are opened. The sections read the store themselves, so hardly any
 * data passes through here.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MessageBanner } from '../../common/banners/MessageBanner';
import { colors } from '../../common/theme/colors';
import { HelpHeaderButton } from '../../components/basket/HelpHeaderButton';
import { VoucherBox } from '../../components/basket/VoucherBox';
import { usePayment } from '../../components/checkout/usePayment';
import { OrderBarMembership } from '../../components/membership/OrderBarMembership';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { UploadProgress } from '../../components/UploadProgress';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { prefetchCartPriceLists } from '../../services/cart/prefetchCartPriceLists';
import { cartSetupShippingAddressAndPaymentMethod } from '../../services/cart/proceedToCheckout';
import { trackEvent } from '../../services/marketing/marketing';
import { startPhotoLocationQueue } from '../../services/photobook/photoLocationQueue';
import { uploadFailedFilesAction } from '../../services/upload/itemsToUpload';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { setProductCreateMode, setProductUpdateMode } from '../../state/global';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import { BeforeYouGoCrossSell } from './components/beforeYouGo/BeforeYouGoCrossSell';
import { DeliveryAddressRow } from './components/DeliveryAddressRow';
import { DeliveryMethodsSection } from './components/DeliveryMethodsSection';
import { FailedUploadsModal } from './components/FailedUploadsModal';
import { FreeDeliveryOptIn } from './components/FreeDeliveryOptIn';
import { OrderTotals } from './components/OrderTotals';
import { PaymentMethodRow } from './components/PaymentMethodRow';
import { PlaceOrderBar } from './components/PlaceOrderBar';

export default function ReviewOrder({ navigation }: ScreenProps<'ReviewOrder'>) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const isFocused = useIsFocused();
  // Nothing of the basket is drawn from this value. It is selected so that each change of it runs
  // the effect for the photo queue again.
  const cart = useSelector((state) => state.cart);
  const errorText = useSelector(({ global }) => global.errorText);
  const payment = usePayment();
  // The two lock different things: isPaying stops touches on the page and the photo queue,
  // isCharging disables going back and the help button.
  const { isPaying, isCharging } = payment;
  useScreenFrame({
    title: tr('review_order.title'),
    back: { shouldSetProductCreateMode: true, backActionRoute: 'Basket', disabled: isCharging },
    right: <HelpHeaderButton disabled={isCharging} />,
    tabBar: 'hidden',
  });

  // Runs when the screen is opened, not on each change of the basket. That is why the basket is
  // read through getState: as a dependency it would report the checkout again with every change.
  useEffect(() => {
    trackEvent('checkout', {}, false);
    if (navigation.isFocused()) prefetchCartPriceLists(getState().cart);
    dispatch(uploadFailedFilesAction());
    // Happens when the screen is left for good, not when another one is merely opened on top of
    // it.
    return () => {
      dispatch(setProductCreateMode());
    };
  }, [navigation, getState, dispatch]);
  // Depends on focus, so the mode is set again on each return to this screen, whatever was set in
  // between.
  useEffect(() => {
    // What is opened from here is a design of the basket.
    if (isFocused) dispatch(setProductUpdateMode());
  }, [isFocused, dispatch]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change may have brought photos
  useEffect(() => {
    // What is being paid stays as it was saved.
    if (isFocused && !isPaying) dispatch(startPhotoLocationQueue());
  }, [isFocused, isPaying, cart, errorText, dispatch]);

  // The order bar and both dialogs stand outside the scroll view, so the style that makes the page
  // untouchable does not reach them.
  return (
    <OfflineBannerContainer
      isBelowHeader
      onConnect={() => dispatch(cartSetupShippingAddressAndPaymentMethod(true))}
    >
      <MessageBanner error={errorText} testID="review_order.error" />
      <UploadProgress />
      <ScrollView
        style={[styles.page, isPaying && styles.untouchable]}
        testID="review_order.content"
      >
        <DeliveryAddressRow />
        <View style={styles.divider} />
        <DeliveryMethodsSection />
        <FreeDeliveryOptIn />
        <VoucherBox isOnWhite />
        <PaymentMethodRow />
        <OrderTotals />
        <OrderBarMembership isInPage mode={BasketAccountPlusMode.review} />
      </ScrollView>
      <PlaceOrderBar {...payment} />
      <FailedUploadsModal />
      <BeforeYouGoCrossSell />
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  divider: { height: 1, backgroundColor: colors.border },
  untouchable: { pointerEvents: 'none' },
});
