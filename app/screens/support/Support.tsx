/*
 * Shows the help screen from the shop's menu or, without one, as the answers and, where offered,
 * the live chat. On mounting it starts the check of the chat's switches and the load of the menu,
 * and draws what the selectors then give. Deeper pages of the menu use the same screen: an entry
 * with entries of its own pushes it again with these as supportItems, which take the place of the
 * stored menu. A link can ask for the chat through navigateToLiveChat, and the launch then waits
 * for the switches.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { Spinner } from '../../common/loading/Spinner';
import { useInsets } from '../../common/useInsets';
import { useIsLate } from '../../common/useIsLate';
import { MyAccountItem } from '../../components/account/MyAccountItem';
import { MyAccountItemList } from '../../components/account/MyAccountItemList';
import { MyAccountItemTitle } from '../../components/account/MyAccountItemTitle';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RetryRow } from '../../components/RetryRow';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { links } from '../../platform/links';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { openWebPage } from '../../services/links/openWebPage';
import { actionCheckLiveChatState } from '../../services/support/liveChatSwitches';
import { loadSupportMenu } from '../../services/support/supportMenu';
import { launchLiveChat } from '../../services/supportChat/launchLiveChat';
import { useDispatch, useSelector } from '../../state/hooks';
import { isChatOfferedSelector } from '../../state/liveChat';
import {
  isSupportMenuLoadingSelector,
  type SupportMenuEntry,
  supportPageItemsSelector,
} from '../../state/menu';
import { userSelectors } from '../../state/userSelectors';

/** A row of the shop's menu. It leads to its link, else to its page, else to its own entries. */
function SupportMenuItem({ item }: { item: SupportMenuEntry }) {
  const navigation = useNavigation();
  const { title, subTitle, deepLink, url, items } = item;

  // Only the first target that is present counts: when a deep link fails to open, the failure is
  // dropped and url is not tried. An entry without any target does nothing.
  function open() {
    if (deepLink) links.open(deepLink).catch(() => {});
    else if (url) openWebPage(url);
    else if (items?.length) {
      // A push, because navigating to the route already on top would change its parameters instead
      // of adding a page. This way going back returns to the parent list.
      navigation.dispatch(StackActions.push('Support', { supportItems: items, title }));
    }
  }

  return (
    <MyAccountItem iconName="chevron-right" onPress={open}>
      <MyAccountItemTitle>{title}</MyAccountItemTitle>
      {subTitle ? (
        <BMText fontStyle="bodySmall" fontWeight="regular" color={colors.neutral70}>
          {subTitle}
        </BMText>
      ) : null}
    </MyAccountItem>
  );
}

const SupportSectionHeader = ({ title }: { title: string }) => (
  <BMText fontStyle="bodyLarge" fontWeight="bold" role="heading" style={styles.title}>
    {title}
  </BMText>
);

interface SupportMenuListProps {
  items: SupportMenuEntry[];
  header: ReactNode;
}

/** As sections, when an entry has some of its own; a page further down has rows alone. */
function SupportMenuList({ items, header }: SupportMenuListProps) {
  // One entry with items is enough to draw sections. The header belongs to them and is left out
  // above rows alone.
  if (!items.some((entry) => entry.items?.length)) {
    return items.map((item, index) => <SupportMenuItem key={index} item={item} />);
  }
  return (
    <>
      {header}
      {items.map(({ title, items: rows = [] }, section) => (
        <View key={section}>
          <SupportSectionHeader title={title} />
          {rows.map((item, index) => (
            <View key={index}>
              {index > 0 && <View style={styles.separator} />}
              <SupportMenuItem item={item} />
            </View>
          ))}
        </View>
      ))}
    </>
  );
}

function GreetingTitle() {
  const isLogged = useSelector(userSelectors.isLogged);
  const username = useSelector(userSelectors.getFirstName);
  // A login whose first name is missing or empty gets the general greeting.
  const greeting = isLogged && username ? tr('home.hi_user', { username }) : tr('home.hi_there');
  return (
    <BMText fontStyle="headlineMedium" fontWeight="bold" role="heading">
      {greeting} 👋
    </BMText>
  );
}

const SupportHeader = () => (
  <View style={styles.greeting}>
    <GreetingTitle />
    <BMText fontStyle="bodyLarge" fontWeight="bold">
      {tr('my_account.live_chat_form_welcome_message')}
    </BMText>
  </View>
);

/** Who needs help finds it here: in the shop's menu, or else in the answers and the chat. */
export default function Support({ navigation, route }: ScreenProps<'Support'>) {
  const { title, supportItems, navigateToLiveChat } = route.params ?? {};
  const dispatch = useDispatch();
  const { bottom } = useInsets();
  const isMenuWritten = useSelector(({ liveChat }) => liveChat.isContentfulSupportEnabled);
  const menu = useSelector(supportPageItemsSelector);
  const isLoading = useSelector(isSupportMenuLoadingSelector);
  const isChatOffered = useSelector(isChatOfferedSelector);
  useScreenFrame({ title: title ?? tr('my_account.support'), tabBar: 'hidden' });

  // The latest check of the switches, for the chat's effect to wait on. It is a ref, since
  // replacing it need not draw the screen again.
  const switches = useRef<Promise<void>>(undefined);
  // Serves the first load, a reconnection and the retry. It returns the menu's promise alone, so
  // the retry's spinner doesn't wait for the switches.
  const load = useCallback(() => {
    switches.current = dispatch(actionCheckLiveChatState());
    return dispatch(loadSupportMenu());
  }, [dispatch]);
  // Has to stand before the chat's effect. Effects run in order, and at the first visit the other
  // one would find switches.current unset and skip the launch.
  useEffect(() => {
    load();
  }, [load]);
  // Swaps the retry row for a spinner during a repeated load. That place is drawn only when the
  // menu is switched on and missing; an empty list counts as present.
  const [isAskingAgain, setIsAskingAgain] = useState(false);

  useEffect(() => {
    if (!navigateToLiveChat) return;
    // Cleared at once, so that a later link sets it anew and runs this effect again. The run
    // caused by the clearing stops at the check above, and the pending launch goes on, as there is
    // no cleanup.
    navigation.setParams({ navigateToLiveChat: undefined });
    // Whoever comes by a link may be here for the first time.
    switches.current?.then(() => {
      // Whoever left this screen while the switches were loading gets no chat.
      if (navigation.isFocused()) dispatch(launchLiveChat());
    });
  }, [navigateToLiveChat, navigation, dispatch]);

  // Entries handed over by the parent page win, even when the shop's menu is switched off.
  const items = supportItems ?? (isMenuWritten ? menu : undefined);
  // Items already there stay on view during a reload; only a page without any waits.
  const isWaiting = !items?.length && isMenuWritten && isLoading;
  const isLate = useIsLate(isWaiting ? 'menu' : null);
  // The hooks all have to stand above this return. Once the wait is late, the page is drawn
  // without the menu while that is still loading.
  if (isWaiting && !isLate) return <LoadingScreen />;

  async function askAgain() {
    setIsAskingAgain(true);
    await load();
    setIsAskingAgain(false);
  }

  const faq = {
    title: tr('my_account.faq'),
    testID: 'my_account.faq',
    iconName: 'chevron-right' as const,
    onPress() {
      trackAnalyticsEvent(AnalyticsEvent.SUPPORT_FAQ);
      navigation.navigate('Faq');
    },
  };
  const chat = {
    title: tr('my_account.live_chat'),
    testID: 'my_account.live_chat',
    iconName: 'chevron-right' as const,
    onPress() {
      trackAnalyticsEvent(AnalyticsEvent.SUPPORT_LIVE_CHAT);
      dispatch(launchLiveChat());
    },
  };
  // The larger of the two is the padding, not their sum: an inset of 34 gives 34, and one of 0
  // gives 16.
  return (
    <OfflineBannerContainer isBelowHeader onConnect={load}>
      <ScrollView
        bounces={false}
        style={styles.page}
        contentContainerStyle={{ paddingBottom: Math.max(16, bottom) }}
      >
        {items?.length ? (
          <SupportMenuList items={items} header={<SupportHeader />} />
        ) : (
          <View>
            <SupportHeader />
            <MyAccountItemList data={isChatOffered ? [faq, chat] : [faq]} renderBottomSeparator />
            {isMenuWritten && !menu ? (
              <View style={styles.missing}>
                {isAskingAgain ? (
                  <Spinner color={colors.neutral90} />
                ) : (
                  <RetryRow onRetry={askAgain} testID="support.retry" />
                )}
              </View>
            ) : null}
          </View>
        )}
      </ScrollView>
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  missing: { paddingHorizontal: 20, paddingTop: 16 },
  greeting: { gap: 4, paddingHorizontal: 20, paddingTop: 24, paddingBottom: 20 },
  title: { paddingHorizontal: 20, paddingTop: 16, paddingBottom: 8, backgroundColor: 'white' },
  separator: {
    height: StyleSheet.hairlineWidth,
    marginHorizontal: 20,
    backgroundColor: colors.neutral30,
  },
});
