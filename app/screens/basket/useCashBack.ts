/*
 * Decides whether the basket promotes cash back, and puts a question before the order for
 * customers who have opted out of email or SMS. The answer is fetched on each focus and kept in
 * `isPromoted`, which `askBeforeOrder` reads later. Until a first answer arrives it is false, so
 * ordering is never held up by the fetch.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { latestOnly } from '../../helpers/latestOnly';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { isCountryEnabledInRealtimeConfig } from '../../services/configuration/isCountryEnabledInRealtimeConfig';
import { fetchCustomerRewardsStatus } from '../../services/customerProfile/customerProfileRequests';
import { updateCommunicationPreferences } from '../../services/customerProfile/updateCommunicationPreferences';
import { currentUser } from '../../services/login/currentUser';
import { isEmailOptOutSelector, isSmsOptOutSelector } from '../../state/customerProfile';
import { useDispatch, useStore } from '../../state/hooks';

async function takesPart() {
  // The checks run one after another, so a visitor without a customer id causes no request, and
  // the rewards status is fetched only where the country has the feature.
  if (!currentUser().customerId) return false;
  if (!(await isCountryEnabledInRealtimeConfig('is_cash_back_enabled', false))) return false;
  return Boolean((await fetchCustomerRewardsStatus())?.isEnabled);
}

/**
 * Kept outside the hook, so it outlives renders and is shared by every use of the hook.
 */
const begin = latestOnly();

/** Whether the customer's orders bring something back; asked whenever the screen is shown. */
export function useCashBack() {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const [isPromoted, setIsPromoted] = useState(false);
  useFocusEffect(
    useCallback(() => {
      // Taken before the request starts: an answer that arrives after a newer focus has begun is
      // dropped. A failed request leaves the former value standing.
      const isLatest = begin();
      takesPart().then(
        (answer) => isLatest() && setIsPromoted(answer),
        () => {},
      );
    }, []),
  );

  /** Only those who can be written to take part: asks them before they go on. */
  function askBeforeOrder(goOn: () => void) {
    const state = getState();
    const isOptedOut = isEmailOptOutSelector(state) || isSmsOptOutSelector(state);
    // One opt-out of the two is enough to be asked. Everyone else goes on at once, as does a
    // customer who has signed out since the promotion was fetched.
    if (!isPromoted || !currentUser().customerId || !isOptedOut) return goOn();
    BMAlert(tr('cash_back_opt_in_alert_title'), tr('cash_back_opt_in_alert_message'), [
      {
        text: tr('common.cancel'),
        style: 'cancel',
        // Cancelling declines the messages, not the order, which goes on all the same.
        onPress: () => {
          trackAnalyticsEvent(AnalyticsEvent.OPT_OUT_CASH_BACK);
          goOn();
        },
      },
      {
        text: tr('cash_back_opt_in_alert_confirm'),
        onPress: () => {
          trackAnalyticsEvent(AnalyticsEvent.OPT_IN_CASH_BACK);
          // Not awaited, so the order doesn't wait for the preferences to be stored.
          dispatch(updateCommunicationPreferences(true, true));
          goOn();
        },
      },
    ]);
  }
  return { isPromoted, askBeforeOrder };
}
