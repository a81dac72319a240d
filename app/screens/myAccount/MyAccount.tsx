/*
 * Shows the account screen: the customer or a button to log in, the menu and the version of the
 * app. What the shop knows of the customer is fetched from here, the credits into the screen
 * itself and the membership into the store, where this screen and others read it. Much of it hangs
 * on the screen being in front, so a return to the tab refreshes it. The popups for leaving the
 * membership are mounted here, and their flags in the store hold back or repeat the requests.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { colors } from '../../common/designSystem/colors';
import { useInsets } from '../../common/useInsets';
import { DescriptionBlock } from '../../components/account/DescriptionBlock';
import { MyAccountItemList } from '../../components/account/MyAccountItemList';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RetryRow } from '../../components/RetryRow';
import { useFrontEffect } from '../../components/useFrontEffect';
import { useShopAnswer } from '../../components/useShopAnswer';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { showTabBar } from '../../navigation/tabBar';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { fetchCancelMembershipDetails } from '../../services/membership/cancelMembership';
import { fetchBmPlusInfo } from '../../services/membership/fetchBmPlusInfo';
import { areCreditsExpired, creditsRequest } from '../../services/membership/membershipRequests';
import { refreshBmPlusStatus } from '../../services/membership/refreshBmPlusStatus';
import { bmPlusInfoSelector, isBmPlusStatusKnownSelector } from '../../state/bmPlusSelectors';
import { setCancelMembershipShowPopup } from '../../state/global';
import {
  appVersionSelector,
  isCancelMembershipPopupShownSelector,
  isCancelPlusDonePopupShownSelector,
  languageSelector,
} from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { userSelectors } from '../../state/userSelectors';
import { accountMenu } from './accountMenu';
import { CancellationDonePopup } from './components/CancellationDonePopup';
import { CancelMembershipPopup } from './components/CancelMembershipPopup';
import { MyAccountItemAccount } from './components/MyAccountItemAccount';

export default function MyAccount({ navigation }: ScreenProps<'MyAccount'>) {
  const dispatch = useDispatch();
  const language = useSelector(languageSelector);
  const { top } = useInsets();
  const isLogged = useSelector(userSelectors.isLogged);
  const user = useSelector(userSelectors.getUser);
  const customerId = useSelector(userSelectors.getCustomerId);
  const version = useSelector(appVersionSelector);
  const isFocused = useIsFocused();
  // While the cancellation popup is open the membership is not fetched; a change of either flag
  // lets it be asked for again.
  const isLeaving = useSelector(isCancelMembershipPopupShownSelector);
  const hasLeft = useSelector(isCancelPlusDonePopupShownSelector);
  // Requested on each visit: orders spend and earn credits, and another browser tab may change the
  // customer or the country.
  const { result: credits } = useShopAnswer(
    isLogged && isFocused ? `${customerId} ${language} ${hasLeft}` : null,
    creditsRequest,
  );
  // Without an answer the value is 0, so a guest, or a customer whose credits are still loading,
  // sees no amount.
  const { value = 0, formatted } = credits?.amount ?? {};
  // The date counts as well as the amount: 3 euros that expired a minute ago are not shown.
  const hasCredits = value > 0 && !areCreditsExpired(credits);

  // The filter compares and the map looks up by text key, before translation, so the row of the
  // credits is found in each language. An entry without a testID gets its key as one.
  const menu = accountMenu
    .filter(({ isForCustomers }) => isLogged || !isForCustomers)
    .map(({ title, testID = title, event, open }) => ({
      title: tr(title),
      subtitle: title === 'my_account.my_store_credits' && hasCredits ? formatted : undefined,
      iconName: 'chevron-right' as const,
      testID,
      onPress() {
        if (event) trackAnalyticsEvent(event);
        // The credits may still be undefined here, and entries that open another screen ignore
        // them.
        open(navigation, credits);
      },
    }));

  useFrontEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: each of them changes what the shop says
    useCallback(() => {
      // Guests have no membership to ask for. The language is among the dependencies although the
      // code does not read it, because the answer differs by it.
      if (customerId && !isLeaving) dispatch(fetchBmPlusInfo());
    }, [dispatch, customerId, language, isLeaving, hasLeft]),
  );

  // It came with the login, unless the shop was away then.
  const isMembershipKnown = useSelector(isBmPlusStatusKnownSelector);
  // Turns false as soon as the status is known, which makes the key below null and ends the
  // asking.
  const isMembershipAsked = isFocused && isLogged && !isMembershipKnown;
  const { error: membershipFailure, retry } = useShopAnswer(
    isMembershipAsked ? String(customerId) : null,
    async () => {
      // The status comes first, as the details mean little without it. A refresh without a status
      // does not throw by itself, so it is turned into an error here; otherwise no retry would be
      // offered.
      const status = await dispatch(refreshBmPlusStatus());
      if (!status) throw new Error('The shop does not say whether this is a member');
      await dispatch(fetchBmPlusInfo());
    },
  );

  // Undefined until the details have come, which counts as no.
  const canLeave = useSelector(bmPlusInfoSelector)?.showCancellationButton;
  // Fetched as soon as the cancel button can be shown, and again on each return to the screen
  // while it can.
  useEffect(() => {
    if (isFocused && canLeave) dispatch(fetchCancelMembershipDetails());
  }, [dispatch, isFocused, canLeave]);

  useFocusEffect(
    useCallback(() => {
      // A screen opened from here may have hidden the tab bar, and a popup left open must not
      // greet the customer on the next visit. The callback is memoised because useFocusEffect
      // would otherwise run again after each render.
      showTabBar(navigation);
      dispatch(setCancelMembershipShowPopup(false));
    }, [navigation, dispatch]),
  );

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <OfflineBannerContainer onConnect={() => customerId && dispatch(fetchBmPlusInfo())}>
        <ScrollView>
          <BMText
            fontStyle="headlineMedium"
            fontWeight="bold"
            role="heading"
            testID="home.my_profile"
            style={styles.title}
          >
            {tr('home.my_profile')}
          </BMText>
          {isLogged ? (
            <MyAccountItemAccount user={user} onPress={() => navigation.navigate('MyProfile')} />
          ) : (
            <Button
              type="primary"
              size="large"
              title={tr('my_account.sign_in_sign_up')}
              testID="my_account.sign_in_sign_up"
              onPress={() =>
                navigation.navigate('Login', {
                  redirect: { backRouteName: 'MyAccount', useGoBackOnSuccess: true },
                })
              }
              style={styles.signIn}
            />
          )}
          {membershipFailure ? (
            <View style={styles.missing}>
              <RetryRow onRetry={retry} testID="my_account.retry" />
            </View>
          ) : null}
          <MyAccountItemList data={menu} renderBottomSeparator />
          <DescriptionBlock
            description={[
              `${tr('my_account.version')}  ${version}`,
              tr('my_account.copyright'),
              tr('my_account.all_rights_reserved'),
            ]}
          />
        </ScrollView>
      </OfflineBannerContainer>
      <CancelMembershipPopup />
      <CancellationDonePopup />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  title: { paddingHorizontal: 20, paddingVertical: 12 },
  missing: { alignItems: 'center', paddingHorizontal: 20 },
  signIn: { marginHorizontal: 20, marginVertical: 12 },
});
