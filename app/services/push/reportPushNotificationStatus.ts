import { Platform } from 'react-native';
import { localPush } from '../../platform/localPush';
import type { PushPermissions } from '../../platform/localPush/types';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

export enum PushNotificationStatus {
  DECISION_NON_TAKEN = 0,
  OPT_IN = 1,
  OPT_OUT = 2,
}

/** Android's answer does not tell a refusal from a question that was never asked. */
export function pushNotificationStatus({ alert }: PushPermissions) {
  if (alert) return PushNotificationStatus.OPT_IN;
  return Platform.OS === 'ios' && alert !== undefined
    ? PushNotificationStatus.OPT_OUT
    : PushNotificationStatus.DECISION_NON_TAKEN;
}

/** Tells the shop whether the customer allows notifications. */
export const reportPushNotificationStatus = (report: { status: PushNotificationStatus }) =>
  apiRequest(getFullUrl(endpoints.pushNotificationsStatusUpdate), JSON.stringify(report), {
    method: 'POST',
    resultKey: 'data',
  });

/** The same, under the name that the intro's question about notifications uses. */
export const pushNotificationsStatusUpdate = reportPushNotificationStatus;

/** Reports the permission as it stands; nobody waits for it or hears of a failure. */
export async function reportCurrentPushStatus() {
  try {
    const status = pushNotificationStatus(await localPush.checkPermissions());
    await reportPushNotificationStatus({ status });
  } catch {}
}
