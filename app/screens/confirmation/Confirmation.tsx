/*
 * Thanks the customer after an order and lists the deliveries, a campaign and the membership
 * savings. Two timers start when the screen gets the focus: after one second `seeThanks` is
 * dispatched, and after `THANKS` the feedback launcher is mounted. The three ways out, `close`,
 * `openOrder` and `openCampaign`, each dispatch `seeThanks` themselves and then `backToBasket`, so
 * they do not depend on the timer having run.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Announcement } from '../../common/Announcement';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { HeaderIcon } from '../../components/HeaderIcon';
import { SECOND } from '../../helpers/timeUnits';
import { tr } from '../../localisation/tr';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { hideTabBar } from '../../navigation/tabBar';
import { links } from '../../platform/links';
import { DesignListType } from '../../products/DesignListType';
import { backToBasket } from '../../services/cart/backToBasket';
import { fetchDesignList, refreshDrafts } from '../../services/designLists/fetchDesignList';
import { leaveThanks, seeThanks } from '../../services/payment/completePurchase';
import { setShowPlusDiscountsBanner } from '../../state/globalTemporary';
import { useDispatch } from '../../state/hooks';
import { actionPhotoReset } from '../../state/storagePhotoSelection';
import { AppFeedbackLauncher } from './components/AppFeedbackLauncher';
import { BMPlusOrderSavingsBlock } from './components/BMPlusOrderSavingsBlock';
import { ConfirmationDeliveries } from './components/ConfirmationDeliveries';
import { PostPurchaseCampaignBanner } from './components/PostPurchaseCampaignBanner';

/** So long they take to be read, or said, before the customer is asked something. */
const THANKS = 6 * SECOND;

/**
 * The announcement speaks title and text as one sentence pair, and the header pads itself by the
 * top inset.
 */
function ConfirmationThankYouHeader({ onClose }: { onClose: () => void }) {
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
      <Announcement
        words={`${tr('confirmation.thank_you')} ${tr('confirmation.will_update_you')}`}
        style={styles.thanks}
      >
        <ThemeText h4 bold center role="heading" aria-level={1}>
          {tr('confirmation.thank_you')}
        </ThemeText>
        <ThemeText base center style={styles.text}>
          {tr('confirmation.will_update_you')}
        </ThemeText>
      </Announcement>
    </View>
  );
}

export default function Confirmation({ navigation, route }: ScreenProps<'Confirmation'>) {
  const dispatch = useDispatch();
  const { bottom } = useInsets();
  // The function is memoised because `useFocusEffect` runs its effect again whenever it gets a new
  // one. What `hideTabBar` returns serves as the cleanup.
  useFocusEffect(useCallback(() => hideTabBar(navigation), [navigation]));
  // Set to true once and not taken back, so the launcher stays mounted when the customer leaves
  // the screen and returns.
  const [isThanked, setIsThanked] = useState(false);
  // Counts only time spent on the screen: leaving after four seconds cancels the timer, and coming
  // back starts the full six again.
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => setIsThanked(true), THANKS);
      return () => clearTimeout(timer);
    }, []),
  );
  // Without the stable callback, a render such as the one that `isThanked` causes would run the
  // cleanup and dispatch `leaveThanks` with the screen still open.
  useFocusEffect(
    useCallback(() => {
      // A visit shorter than a second does not count as seen, unless the customer leaves by one of
      // the handlers below.
      const timer = setTimeout(() => dispatch(seeThanks()), SECOND);
      return () => {
        clearTimeout(timer);
        // Runs on losing the focus as well as on unmounting, so also when another screen is opened
        // on top.
        dispatch(leaveThanks());
      };
    }, [dispatch]),
  );

  // The only way out that fetches the drafts and the ordered designs again. The dispatches are not
  // awaited, so the customer gets to the home tab without waiting for the lists.
  function close() {
    dispatch(seeThanks());
    dispatch(backToBasket());
    dispatch(refreshDrafts());
    dispatch(fetchDesignList(true, true, { status: DesignListType.ORDERED }));
    dispatch(setShowPlusDiscountsBanner(true));
    NavigationService.navigate('HomeTab');
  }
  // Clears the photo selection as well, and tells the details screen by `paymentStatus` that the
  // order has just been placed.
  function openOrder(orderId: number) {
    dispatch(seeThanks());
    dispatch(actionPhotoReset());
    dispatch(backToBasket());
    NavigationService.navigate('OrderDetails', { orderId, paymentStatus: 'order_placed' });
  }
  // Without an address the basket is still reset, but nothing opens. A link that cannot be opened
  // is ignored, as the customer can simply stay on the thanks.
  function openCampaign(address?: string) {
    dispatch(seeThanks());
    dispatch(backToBasket());
    if (address) links.open(address).catch(() => {});
  }

  return (
    <View style={styles.page} testID="confirmation">
      <ConfirmationThankYouHeader onClose={close} />
      <ScrollView contentContainerStyle={{ paddingBottom: Math.max(20, bottom) }}>
        <ConfirmationDeliveries onPress={openOrder} />
        <PostPurchaseCampaignBanner onOpen={openCampaign} />
        <BMPlusOrderSavingsBlock encMerchantReference={route.params?.encMerchantReference ?? '0'} />
      </ScrollView>
      {isThanked && <AppFeedbackLauncher />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  thanks: { gap: 8 },
  header: { gap: 8, paddingBottom: 20, backgroundColor: colors.white },
  text: { paddingHorizontal: 20 },
  close: { alignSelf: 'flex-start' },
});
