/*
 * Sends the customer to the membership's welcome screen and draws nothing itself. The conditions
 * meet in `isDue`; together with focus they ask `useTurn` for a turn, and the second effect
 * navigates once it is granted.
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
import { useFreeBmPlusEnabled } from '../../../services/membership/useFreeBmPlusEnabled';
import { isAddBmPlusVisible } from '../../../state/bmPlusSelectors';
import { isBmPlusWelcomeModalDisabledSelector } from '../../../state/globalSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

/** Whether the customer's country welcomes people with the membership; false until it is known. */
const useBmPlusWelcomeEnabled = () =>
  useAnswer(getCountry(), () => isCountryEnabledInRealtimeConfig('is_bm_plus_welcome_enabled'))
    .result ?? false;

/** Shows the membership's welcome to those who can join, until they have answered it. */
export function BMPlusWelcomeLauncher({
  isPushNotificationHidden = false,
}: {
  /**
   * True holds the welcome back, whatever the reason; left out, it has no effect.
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
  // The strict comparison matters: an `isFree` that is still undefined holds the welcome back,
  // where `!isFree` would let it through.
  const isDue =
    canJoin && !isAnswered && isWelcomeEnabled && isFree === false && !isPushNotificationHidden;
  // Focus is left out of `isDue` on purpose of the reset below: leaving home withdraws the request
  // for a turn but does not forget that the welcome was shown.
  const hasTurn = useTurn(isDue && isFocused);
  const isShown = useRef(false);

  useEffect(() => {
    dispatch(fetchBmPlusDetails());
  }, [dispatch]);

  useEffect(() => {
    // Once it is no longer due, the memory is cleared, so a welcome that becomes due again can
    // show once more.
    if (!isDue) isShown.current = false;
    // Whoever comes back from it without an answer is not sent there again at once.
    if (!hasTurn || isShown.current) return;
    // Set before navigating, because the new screen takes the focus and this effect runs again
    // when the turn changes.
    isShown.current = true;
    trackAnalyticsEvent(AnalyticsEvent.PLUS_EDUCATIONAL_POPUP);
    navigation.navigate('BMPlusWelcomeScreen');
  }, [isDue, hasTurn, navigation]);

  return null;
}
