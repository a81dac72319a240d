import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { connectivity } from '../../platform/connectivity';
import type { TextKey } from '../../translations/en-XX';

const isConnected = () =>
  new Promise<boolean>((resolve) => {
    const stop = connectivity.start(({ online }) => {
      resolve(online);
      // The first report may come before there is anything to stop.
      queueMicrotask(() => stop());
    });
  });

/** Whether there is a connection; without one, the customer is told so. */
export async function checkInternetConnection(messageKey: TextKey): Promise<boolean> {
  const isOnline = await isConnected();
  if (!isOnline) {
    BMAlert('', tr(messageKey), [{ text: tr('common.ok') }], { cancelable: false });
  }
  return isOnline;
}
