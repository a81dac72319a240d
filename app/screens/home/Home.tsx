/*
 * Home shows the catalogue rows from the store and, above them, at most one kind of membership
 * message. Coming to the front, reconnecting and pulling down each refresh the rows, which reach
 * the list through the store. MembershipSheets puts the sale first and holds the other two back
 * until it is settled that there is no sale to show. Each message also asks useTurn before it
 * appears, and the welcome is a screen of its own that its launcher navigates to.
 */
import { useFocusEffect, useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { HiddenHeading } from '../../common/HiddenHeading';
import { PullToRefresh } from '../../common/lists/PullToRefresh';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { useTurn } from '../../common/modals/turns';
import { useInsets } from '../../common/useInsets';
import { useIsLate } from '../../common/useIsLate';
import { usePlusAddedToast } from '../../components/membership/usePlusAddedToast';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { SearchBar } from '../../components/SearchBar';
import { useFrontEffect } from '../../components/useFrontEffect';
import { SECOND } from '../../helpers/timeUnits';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { showTabBar } from '../../navigation/tabBar';
import { trackingConsent } from '../../platform/trackingConsent';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { untilThere } from '../../services/api/untilThere';
import { refreshContentfulCreate } from '../../services/catalogue/contentfulCreate';
import { isBmPlusHigherDiscountsEnabled } from '../../services/configuration/backendConfig';
import { isCountryEnabledInRealtimeConfig } from '../../services/configuration/isCountryEnabledInRealtimeConfig';
import { useLiveAnswer } from '../../services/configuration/useLiveAnswer';
import { currentCustomerId, currentUser } from '../../services/login/currentUser';
import { identifyMarketingCustomer } from '../../services/marketing/marketing';
import { addLinkedBmPlus } from '../../services/membership/addLinkedBmPlus';
import { fetchBmPlusDetails } from '../../services/membership/fetchBmPlusDetails';
import { fetchBmPlusInfo } from '../../services/membership/fetchBmPlusInfo';
import { useBlackFridayEnabled } from '../../services/membership/useBlackFridayEnabled';
import { useBlackFridayTexts } from '../../services/membership/useBlackFridayTexts';
import { useFreeBmPlusEnabled } from '../../services/membership/useFreeBmPlusEnabled';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusIsInTheCart,
  isAddBmPlusVisible,
  isBmPlusSubscribedSelector,
} from '../../state/bmPlusSelectors';
import type { CreateRowItem } from '../../state/contentfulCreate';
import {
  isBmPlusAddLinkSelector,
  isBmPlusWelcomeModalDisabledSelector,
} from '../../state/globalSelectors';
import { showBMPlusBlackFridayModalSelector } from '../../state/globalTemporary';
import { useDispatch, useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { BMPlusBlackFridayModal } from './components/BMPlusBlackFridayModal';
import { BMPlusLegacyAnnouncementModal } from './components/BMPlusLegacyAnnouncementModal';
import { GermanyDeliveryBanner } from './components/GermanyDeliveryBanner';
import { HomeCatalogueList } from './components/HomeCatalogueList';
import { MembershipBar } from './components/MembershipBar';
import { RotatingPromotionsBanner } from './components/RotatingPromotionsBanner';
import { openCatalogueItem } from './openCatalogueItem';

/** Whether the customer's country welcomes people with the membership; false until it is known. */
const useBmPlusWelcomeEnabled = () =>
  useLiveAnswer(getCountry(), () => isCountryEnabledInRealtimeConfig('is_bm_plus_welcome_enabled'))
    .result ?? false;

/** Shows the membership's welcome to those who can join, until they have answered it. */
function BMPlusWelcomeLauncher({
  isPushNotificationHidden = false,
}: {
  /**
   * True while the sale is unsettled or still to be shown; it keeps the welcome from being due.
   */
  isPushNotificationHidden?: boolean;
}) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const isWelcomeEnabled = useBmPlusWelcomeEnabled();
  const isFree = useFreeBmPlusEnabled();
  const canJoin = useSelector(isAddBmPlusVisible);
  const isAnswered = useSelector(isBmPlusWelcomeModalDisabledSelector);
  // The strict comparison matters: while it is not yet known whether the membership is free, the
  // value is not false and the welcome waits.
  const isDue =
    canJoin && !isAnswered && isWelcomeEnabled && isFree === false && !isPushNotificationHidden;
  // Focus is asked for here and not in isDue, so that leaving home gives up the turn without
  // making the welcome look answered.
  const hasTurn = useTurn(isDue && isFocused);
  // Remembers that the welcome was opened. It is a ref because changing it needs no render.
  const isShown = useRef(false);

  useEffect(() => {
    dispatch(fetchBmPlusDetails());
  }, [dispatch]);

  useEffect(() => {
    // Once the welcome stops being due, the mark is cleared, so it can open again if it becomes
    // due later.
    if (!isDue) isShown.current = false;
    // Whoever comes back from it without an answer is not sent there again at once.
    if (!hasTurn || isShown.current) return;
    // Set before navigating: home loses focus and the turn, and when both come back this effect
    // runs again and must find the mark.
    isShown.current = true;
    trackAnalyticsEvent(AnalyticsEvent.PLUS_EDUCATIONAL_POPUP);
    navigation.navigate('BMPlusWelcomeScreen');
  }, [isDue, hasTurn, navigation]);

  return null;
}

/** What the membership shows above home: one thing at a time, the sale first. */
function MembershipSheets() {
  const isFocused = useIsFocused();
  // Three states count here: true, false and not yet known. While it is unknown neither branch of
  // isSaleOver holds, so the announcement and the welcome wait as well.
  const isSale = useBlackFridayEnabled();
  const isSaleWanted = useSelector(showBMPlusBlackFridayModalSelector);
  // Without the membership's descriptions the sale's sheet stays closed, yet the sale is not over,
  // so the others keep waiting.
  const isKnown = useSelector((state) => Boolean(bmPlusDescriptionsSubscriptionSelector(state)));
  // With a sale on and wanted, texts that have loaded but are not known make isSaleOver true, and
  // the next message may come. Texts still loading leave it false.
  const texts = useBlackFridayTexts(isSale);
  // A sale that nobody can describe is none.
  const isSaleOver =
    isSale === false || (isSale === true && (!isSaleWanted || (texts.loaded && !texts.isKnown)));
  return (
    <>
      {isSale && (
        <BMPlusBlackFridayModal isAllowed={isFocused && isSaleWanted && isKnown} texts={texts} />
      )}
      <BMPlusLegacyAnnouncementModal isAllowed={isFocused && isSaleOver} />
      <BMPlusWelcomeLauncher isPushNotificationHidden={!isSaleOver} />
    </>
  );
}

/**
 * How long home waits for the shop before it shows the content that ships with the app. If it showed that
 * at once, the tiles would soon move under the finger.
 */
const PATIENCE = 4 * SECOND;

const rowsSelector = (state: RootState) => state.contentfulCreate.rows;
/**
 * An update time of 0 marks the rows that came with the app, before any from the shop replaced
 * them.
 */
const isShippedSelector = (state: RootState) => state.contentfulCreate.updatedAt === 0;
/**
 * A membership that is still in the cart counts like one already held.
 */
const isPlusSelector = (state: RootState) =>
  Boolean(isBmPlusSubscribedSelector(state) || bmPlusIsInTheCart(state));

export function Home({ navigation }: ScreenProps<'Home'>) {
  const dispatch = useDispatch();
  const rows = useSelector(rowsSelector);
  const isShipped = useSelector(isShippedSelector);
  // Shipped rows are held back behind the loading screen until this turns true after four seconds.
  // Rows from the shop show at once, and an empty list keeps the loading screen in either case.
  const isLate = useIsLate(isShipped ? 'content' : null, PATIENCE);
  const isPlus = useSelector(isPlusSelector);
  // Undefined until answered, which the list gets as false: members see the higher discounts only
  // after a clear yes.
  const { result: hasHigherDiscounts } = useLiveAnswer(
    getCountry(),
    isBmPlusHigherDiscountsEnabled,
  );
  const { top } = useInsets();
  const showPlusAdded = usePlusAddedToast();
  const [isRefreshing, setIsRefreshing] = useState(false);

  useEffect(() => {
    // Asked on iOS alone. A failure is swallowed, and the line below does not wait for the answer.
    if (Platform.OS === 'ios') trackingConsent.request().catch(() => {});
    identifyMarketingCustomer(currentUser());
  }, []);

  const customerId = useSelector(currentCustomerId);
  // Runs again when another customer logs in, and does nothing while there is no customer id.
  useEffect(() => {
    if (customerId) untilThere(() => dispatch(fetchBmPlusInfo()));
  }, [dispatch, customerId]);

  useFrontEffect(
    useCallback(() => {
      showTabBar(navigation);
      dispatch(refreshContentfulCreate());
    }, [navigation, dispatch]),
  );

  const isLinked = useSelector(isBmPlusAddLinkSelector);
  // useFocusEffect runs its callback again whenever that changes, so it is memoised. It also means
  // that a link arriving while home is in front is handled at once.
  useFocusEffect(
    useCallback(() => {
      if (!isLinked) return;
      dispatch(addLinkedBmPlus()).then((isAdded) => {
        if (isAdded) showPlusAdded();
      });
    }, [isLinked, dispatch, showPlusAdded]),
  );

  // Kept the same between renders, so the list is not handed a new onPress each time.
  const open = useCallback((item: CreateRowItem) => dispatch(openCatalogueItem(item)), [dispatch]);

  // Passes true, unlike the refreshes on coming to the front and on reconnecting. The spinner
  // stays until the thunk has finished.
  async function refresh() {
    setIsRefreshing(true);
    await dispatch(refreshContentfulCreate(true));
    setIsRefreshing(false);
  }

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <HiddenHeading>{tr('home.home')}</HiddenHeading>
      <SearchBar />
      <MembershipBar />
      <OfflineBannerContainer
        isAtOnce
        isBelowHeader
        onConnect={() => dispatch(refreshContentfulCreate())}
      >
        {rows?.length && (!isShipped || isLate) ? (
          <HomeCatalogueList
            rows={rows}
            onPress={open}
            isPlus={isPlus && Boolean(hasHigherDiscounts)}
            ListHeaderComponent={<RotatingPromotionsBanner testID="home.promotions" />}
            ListFooterComponent={<GermanyDeliveryBanner />}
            refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
          />
        ) : (
          <LoadingScreen />
        )}
      </OfflineBannerContainer>
      <MembershipSheets />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white' },
});
