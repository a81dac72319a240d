/*
 * Draws the membership's bar on home and decides what it says, how it is coloured and where a tap
 * leads. `BMPlusStickyBar` settles whether the bar shows at all and fills it with either
 * `LastOrderDates` or `Content`, with `SignUp` beside them for those who can join. Fetched details
 * go through the store: the bar dispatches the fetch, and `Content` reads the result with its own
 * selectors, so nothing is handed down as props. A renewal opens one of two modals through local
 * state, while the other taps navigate.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { ICONS } from '../../../common/images/ICONS';
import { Spinner } from '../../../common/loading/Spinner';
import { BMPlusIncidentModal } from '../../../components/membership/BMPlusIncidentModal';
import { BMPlusLogo } from '../../../components/membership/BMPlusLogo';
import { BMPlusStoreCreditsModal } from '../../../components/membership/BMPlusStoreCreditsModal';
import { formatShortDate } from '../../../localisation/formatShortDate';
import { tr } from '../../../localisation/tr';
import { decodeHTML } from '../../../platform/decodeHTML';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { useLastOrderDateEnabled } from '../../../services/lastOrderDates/useLastOrderDateEnabled';
import type { LinkWord } from '../../../services/links/DEEP_LINK_ROUTES';
import { openContentLink } from '../../../services/links/openContentLink';
import { fetchBmPlusDetails } from '../../../services/membership/fetchBmPlusDetails';
import { useBmPlusModeEnabled } from '../../../services/membership/useBmPlusModeEnabled';
import { BasketAccountPlusMode } from '../../../state/BasketAccountPlusMode';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusUntilSelector,
  isBmPlusBlockedSelector,
  isBmPlusEnabledSelector,
  isBmPlusSubscribedSelector,
  isLoadingBmPlusSelector,
  renewalSelector,
} from '../../../state/bmPlusSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

/**
 * All hooks stand above the early return for a hidden bar, since React needs the same hooks in the
 * same order at each render. A new hook belongs above that return too.
 */
export function BMPlusStickyBar() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isEnabled = useSelector(isBmPlusEnabledSelector);
  const isAllowed = useBmPlusModeEnabled(BasketAccountPlusMode.basket);
  const isSeason = useLastOrderDateEnabled();
  const isMember = useSelector(isBmPlusSubscribedSelector);
  const renewal = useSelector(renewalSelector);
  const until = useSelector(bmPlusUntilSelector);
  const isBlocked = useSelector(isBmPlusBlockedSelector);
  // A renewal of either kind takes the sign-up button away, even from someone who is not a member,
  // because the bar then has its own message.
  const canJoin = !isMember && !isBlocked && !renewal;
  // One value serves both modals, so they can't be open together. Null closes whichever is open.
  const [sheet, setSheet] = useState<'gift' | 'incident' | null>(null);
  const close = () => setSheet(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a membership that changed has other details
  useEffect(() => {
    // Runs on mount and again whenever `until` changes, even while the bar is hidden, because the
    // effect comes before the early return. A fetch that leaves `until` as it was starts no other.
    dispatch(fetchBmPlusDetails());
  }, [dispatch, until]);

  if (!isEnabled || !isAllowed) return null;

  function press() {
    // The first case that holds wins: a renewal, then the season, then the page about the
    // membership. The value of `renewal` is also the name of the sheet, so a new kind of renewal
    // needs a modal of its own below. Only the last case is tracked here.
    if (renewal) return setSheet(renewal);
    if (isSeason) return navigation.navigate('ShippingInformationModal');
    trackAnalyticsEvent(AnalyticsEvent.PLUS_STICKY_BANNER_LEARN_MORE);
    navigation.navigate('AccountPlusInfoModal');
  }

  const isPressable = !isMember || isSeason;
  // This colour counts outside the season only. An incident turns it red, and a gift keeps the
  // membership's own colour.
  const ground = renewal === 'incident' ? colors.destructive10 : colors.bmPlus10;
  return (
    <>
      <View style={[styles.bar, { backgroundColor: isSeason ? colors.success10 : ground }]}>
        <Pressable
          role={isPressable ? 'button' : undefined}
          disabled={!isPressable}
          onPress={press}
          testID="home.plus_bar"
          style={styles.content}
        >
          {isSeason ? <LastOrderDates /> : <Content />}
        </Pressable>
        {canJoin && !isSeason && <SignUp />}
      </View>
      <BMPlusIncidentModal isVisible={sheet === 'incident'} onClose={close} />
      <BMPlusStoreCreditsModal isVisible={sheet === 'gift'} onClose={close} />
    </>
  );
}

/**
 * Takes the place of `Content` during the season and reads no membership state, so it never waits
 * for the fetch.
 */
const LastOrderDates = () => (
  <>
    <Image source={ICONS.lodIcon} />
    <BMText
      fontStyle="bodyMedium"
      fontWeight="regular"
      color={colors.success90}
      style={styles.text}
    >
      {tr('christmas_last_order_dates')}
    </BMText>
  </>
);

/**
 * Picks one message in a fixed order: spinner, incident, gift, then the title for members or for
 * others. The spinner needs both a running fetch and no description yet, so a later fetch leaves
 * the words in place.
 */
function Content() {
  const isLoading = useSelector(isLoadingBmPlusSelector);
  const isKnown = useSelector((state) => Boolean(bmPlusDescriptionsSubscriptionSelector(state)));
  const isMember = useSelector(isBmPlusSubscribedSelector);
  const renewal = useSelector(renewalSelector);
  const until = useSelector(bmPlusUntilSelector);
  const price = useSelector(bmPlusDescriptionsSubscriptionSelector)?.bmPlusPrice;
  // What is known already stays while it is asked for again.
  if (isLoading && !isKnown) return <Spinner color={colors.bmPlus70} />;

  // Without an end date the title gets an empty string, so its placeholder is still filled.
  const date = until ? formatShortDate(until, 'LL') : '';
  // A gift goes before the question of being a member. With an incident this text is worked out as
  // well but not drawn, as the branch below has its own title. React Native's text does not decode
  // HTML entities, hence `decodeHTML` on the amount; a missing price leaves the amount empty.
  const text =
    renewal === 'gift'
      ? tr('bm_plus_store_credits_title', {
          credits: decodeHTML(price?.storeCreditRenewalAmountFormatted ?? ''),
        })
      : tr(isMember ? 'plus_subscribed_sticky_bar_title' : 'plus_sticky_bar_title', { date });
  return (
    <>
      <BMPlusLogo isSmallLogo />
      {renewal === 'incident' ? (
        <>
          <MaterialCommunityIcon name="information" size={20} color={colors.destructive90} />
          <BMText
            fontStyle="bodyMedium"
            fontWeight="bold"
            color={colors.destructive90}
            style={styles.text}
          >
            {tr('bm_plus_incident_title')}
          </BMText>
        </>
      ) : (
        <BMText fontStyle="bodyMedium" fontWeight="regular" style={styles.text}>
          {text}
        </BMText>
      )}
      {renewal && (
        <MaterialCommunityIcon
          name="chevron-right"
          size={24}
          color={renewal === 'incident' ? colors.destructive70 : colors.neutral90}
        />
      )}
    </>
  );
}

/** The way of the advertisements, too: the basket puts the membership into itself. */
const SignUp = () => (
  <Pressable
    role="button"
    hitSlop={10}
    onPress={() => openContentLink('bmplus-add-link' satisfies LinkWord)}
    style={styles.pill}
  >
    <BMText fontStyle="bodySmall" fontWeight="bold" color={colors.white}>
      {tr('plus_sticky_bar_button')}
    </BMText>
  </Pressable>
);

/**
 * `content` takes the width that the pill leaves, and `text` shrinks so that long translations
 * wrap instead of pushing the icons out. The minimum height of 44 keeps the bar from jumping when
 * the spinner gives way to a single line of words.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, width: '100%', paddingHorizontal: 16 },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    paddingVertical: 6,
  },
  text: { flexShrink: 1 },
  pill: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 16,
    backgroundColor: colors.bmPlus70,
  },
});
