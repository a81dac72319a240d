import { Platform } from 'react-native';
import { type AttributionResult, attribution } from '../../platform/attribution';
import { links } from '../../platform/links';
import { messaging } from '../../platform/messaging';
import { settings } from '../../settings';
import { followLink } from './followLink';
import { queryOf, withoutQuery } from './linkParts';

const TRACKING_ANSWER_SECONDS = 30;

/** A campaign's link, after an install only when the app runs for the first time. */
function openCampaignLink({ type, data }: AttributionResult) {
  const isFirstLaunch = String(data?.is_first_launch) === 'true';
  if (
    type === 'onAppOpenAttribution' ||
    (type === 'onInstallConversionDataLoaded' && isFirstLaunch)
  ) {
    const params = { ...data, ...queryOf(data?.link ?? '') };
    followLink(data?.af_dp ?? params.af_dp, params);
  }
}

/** The service counts an app that no longer takes notifications as uninstalled. */
export async function trackUninstalls() {
  if (Platform.OS !== 'android') return;
  const token = await messaging.getToken();
  if (token) attribution.updateServerUninstallToken(token);
}

/** Listens, for the rest of the run, to the links that arrive and to those of campaigns. */
export function appsFlyerInitSdk() {
  links.onLink((url) => {
    const query = queryOf(url);
    followLink(query.af_dp ?? withoutQuery(url), query);
  });
  const onAppOpenAttributionCanceller = attribution.onAppOpenAttribution(openCampaignLink);
  const onInstallConversionDataCanceller = attribution.onInstallConversionData(openCampaignLink);
  attribution
    .initSdk({
      devKey: settings.attributionDevKey,
      isDebug: false,
      ...(Platform.OS === 'ios' && {
        appId: settings.iosAppId,
        timeToWaitForATTUserAuthorization: TRACKING_ANSWER_SECONDS,
      }),
    })
    .catch(() => {});
  trackUninstalls().catch(() => {});
  return { onInstallConversionDataCanceller, onAppOpenAttributionCanceller };
}
