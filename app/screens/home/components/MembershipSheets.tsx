/*
 * Decides which of the membership's sale, legacy announcement and welcome may appear above home.
 * `MembershipSheets` works out whether the sale is out of the way and holds the other two back
 * until then. The modals are told whether they are allowed, while the launcher draws nothing and
 * navigates when it gets its turn.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useTurn } from '../../../common/modals/turns';
import { useAnswer } from '../../../common/useAnswer';
import { getCountry } from '../../../localisation/locale';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { isCountryEnabledInRealtimeConfig } from '../../../services/configuration/isCountryEnabledInRealtimeConfig';
import { fetchBmPlusDetails } from '../../../services/membership/fetchBmPlusDetails';
import { useBlackFridayEnabled } from '../../../services/membership/useBlackFridayEnabled';
import { useBlackFridayTexts } from '../../../services/membership/useBlackFridayTexts';
import { useFreeBmPlusEnabled } from '../../../services/membership/useFreeBmPlusEnabled';
import {
  bmPlusDescriptionsSubscriptionSelector,
  isAddBmPlusVisible,
} from '../../../state/bmPlusSelectors';
import { isBmPlusWelcomeModalDisabledSelector } from '../../../state/globalSelectors';
import { showBMPlusBlackFridayModalSelector } from '../../../state/globalTemporary';
import { useDispatch, useSelector } from '../../../state/hooks';
import { BMPlusBlackFridayModal } from './BMPlusBlackFridayModal';
import { BMPlusLegacyAnnouncementModal } from './BMPlusLegacyAnnouncementModal';

/** Whether the customer's country welcomes people with the membership; false until it is known. */
const useBmPlusWelcomeEnabled = () =>
  useAnswer(getCountry(), () => isCountryEnabledInRealtimeConfig('is_bm_plus_welcome_enabled'))
    .result ?? false;

/** Shows the membership's welcome to those who can join, until they have answered it. */
function BMPlusWelcomeLauncher({
  isPushNotificationHidden = false,
}: {
  /**
   * `MembershipSheets` passes `!isSaleOver` here, so true makes the welcome wait for the sale.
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
  // Undefined is not false, so an `isFree` that is not known yet keeps the welcome waiting.
  const isDue =
    canJoin && !isAnswered && isWelcomeEnabled && isFree === false && !isPushNotificationHidden;
  // Losing focus gives up the request for a turn but leaves `isDue`, and so `isShown`, alone.
  const hasTurn = useTurn(isDue && isFocused);
  const isShown = useRef(false);

  useEffect(() => {
    // Runs on mount even while a sale holds the welcome back, since the launcher is mounted in
    // either case.
    dispatch(fetchBmPlusDetails());
  }, [dispatch]);

  useEffect(() => {
    // A new sale or an answer ends `isDue` and clears this, so the welcome may show once more if
    // it falls due again.
    if (!isDue) isShown.current = false;
    // Whoever comes back from it without an answer is not sent there again at once.
    if (!hasTurn || isShown.current) return;
    // Must come before the navigation, which takes the focus away and so leads to another run of
    // this effect.
    isShown.current = true;
    trackAnalyticsEvent(AnalyticsEvent.PLUS_EDUCATIONAL_POPUP);
    navigation.navigate('BMPlusWelcomeScreen');
  }, [isDue, hasTurn, navigation]);

  return null;
}

/** What the membership shows above home: one thing at a time, the sale first. */
export function MembershipSheets() {
  // Keeps both modals from opening while another screen is in front; the launcher asks for the
  // focus itself.
  const isFocused = useIsFocused();
  const isSale = useBlackFridayEnabled();
  const isSaleWanted = useSelector(showBMPlusBlackFridayModalSelector);
  const isKnown = useSelector((state) => Boolean(bmPlusDescriptionsSubscriptionSelector(state)));
  const texts = useBlackFridayTexts(isSale);
  // A sale that nobody can describe is none.
  const isSaleOver =
    isSale === false || (isSale === true && (!isSaleWanted || (texts.loaded && !texts.isKnown)));
  // While `isSale` is neither true nor false, `isSaleOver` is false and nothing shows. A wanted
  // sale keeps it false while its texts load and after they are found. It turns true when the
  // texts have loaded but are not known, or when the sale is no longer wanted.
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
