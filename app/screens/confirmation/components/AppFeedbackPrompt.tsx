/*
 * Draws nothing itself: on mounting it opens an alert, and the buttons carry the flow on. A no
 * reports 0 and opens a letter filled in with details of the app, the phone and the customer. A
 * yes reports 1 and opens a second alert, whose yes reports 1 and goes on to the store, while its
 * no only reports 0. The owner learns of the answers through the two optional callbacks.
 */
import * as StoreReview from 'expo-store-review';
import { useEffect } from 'react';
import { Platform } from 'react-native';
import { useLatest } from '../../../helpers/useLatest';
import { getCountry, getLocale } from '../../../localisation/locale';
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import { device } from '../../../platform/device';
import { links } from '../../../platform/links';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { currentUser } from '../../../services/login/currentUser';
import { APP_LINKS } from '../APP_LINKS';

/** 1 is yes. */
export type Feedback = 0 | 1;

interface AppFeedbackPromptProps {
  onFirstDialogDismiss?: (value: Feedback) => void;
  onPositiveFeedbackDialogDismiss?: (value: Feedback) => void;
}

/**
 * An alert closed without a button would end the flow with no callback called.
 */
const MUST_ANSWER = { cancelable: false };

/**
 * On iOS the system's own rating dialog comes first, and the App Store page is opened only when
 * that is not available. Elsewhere Google Play is opened directly.
 */
async function openStore() {
  const { appStore, googlePlay } = APP_LINKS.urls;
  if (Platform.OS !== 'ios') await links.open(googlePlay);
  else if (await StoreReview.isAvailableAsync()) await StoreReview.requestReview();
  else await links.open(appStore);
}

/** Letters have line ends of two characters. */
const encode = (text: string) => encodeURIComponent(text).replaceAll('%0A', '%0D%0A');

function feedbackMail() {
  // A missing email or customer id becomes empty text, so the letter keeps the same lines either
  // way.
  const { email = '', customerId = '' } = currentUser();
  const key = 'app_experience_feedback.email';
  const lines = [
    tr(`${key}.line_introduction`),
    '',
    tr(`${key}.line_app_version`, { appVersion: device.readableVersion }),
    tr(`${key}.line_device_model`, { deviceModel: `${device.manufacturer} ${device.model}` }),
    tr(`${key}.line_os_version`, { osVersion: `${device.systemName} ${device.systemVersion}` }),
    tr(`${key}.line_language`, { language: getLocale() }),
    tr(`${key}.line_locale`, { locale: getCountry() }),
    tr(`${key}.line_customer_id`, { customerId }),
    tr(`${key}.line_email_address`, { email }),
  ];
  // Subject and body are encoded separately: a bare & in a translated text would otherwise end the
  // field in the middle of the mailto address.
  const subject = encode(tr(`${key}.subject`, { email }));
  return `mailto:${APP_LINKS.recipientEmail}?subject=${subject}&body=${encode(lines.join('\n'))}`;
}

/** Phones tell only of a mail program that they have, and not whether they have one. */
const writeMail = () =>
  links
    .open(feedbackMail())
    .catch(() => BMAlert('', tr('app_experience_feedback.email_client_not_installed_warning')));

/** Two questions: a happy customer is led to the store's ratings, an unhappy one to a letter. */
export function AppFeedbackPrompt(props: AppFeedbackPromptProps) {
  // The alerts come from an effect that runs once, so their buttons take the callbacks from here
  // at the press and not from the props of the first render.
  const latest = useLatest(props);

  useEffect(() => {
    function populateEmailWithFeedback() {
      // Reported before the mail program is tried, so the answer counts even when the letter
      // cannot be opened and the warning appears.
      latest.current.onFirstDialogDismiss?.(0);
      writeMail();
    }
    function showAppRatingFlow() {
      latest.current.onPositiveFeedbackDialogDismiss?.(1);
      // A failure to open the store is dropped without a message; the answer has been reported by
      // then.
      openStore().catch(() => {});
    }
    function showPositiveFeedbackConfirmation() {
      latest.current.onFirstDialogDismiss?.(1);
      BMAlert(
        '',
        tr('app_experience_feedback.positive.title'),
        [
          {
            text: tr('app_experience_feedback.positive.button_no'),
            onPress: () => latest.current.onPositiveFeedbackDialogDismiss?.(0),
          },
          {
            text: tr('app_experience_feedback.positive.button_yes'),
            onPress: showAppRatingFlow,
          },
        ],
        MUST_ANSWER,
      );
    }
    function showFirstFeedbackConfirmation() {
      BMAlert(
        '',
        tr('app_experience_feedback.title'),
        [
          {
            text: tr('common.no'),
            onPress() {
              trackAnalyticsEvent(AnalyticsEvent.GOOD_EXPERIENCE_NO);
              populateEmailWithFeedback();
            },
          },
          {
            text: tr('common.yes'),
            onPress() {
              trackAnalyticsEvent(AnalyticsEvent.GOOD_EXPERIENCE_YES);
              showPositiveFeedbackConfirmation();
            },
          },
        ],
        MUST_ANSWER,
      );
    }
    showFirstFeedbackConfirmation();
  }, []);
  return null;
}
