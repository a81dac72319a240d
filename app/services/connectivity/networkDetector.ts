import { SECOND } from '../../helpers/timeUnits';
import { http } from '../../platform/http';
import type { NetworkStatus } from '../../state/offline';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { getNamedLock } from '../locks/getNamedLock';

type Report = (status: NetworkStatus) => void;

const PING_TIMEOUT = 10 * SECOND;
const PAUSE = 10 * SECOND;

const pendingPing = getNamedLock('network-detector');
let report: Report | undefined;

/** Any answer will do; rejects when there is none in time. */
export const pingShop = (timeout = PING_TIMEOUT) =>
  http.request(getFullUrl(endpoints.ping), { method: 'HEAD', credentials: 'include', timeout });

export const checkStateAsync = () =>
  pingShop().then(
    () => true,
    () => false,
  );

/** Asks the shop for a sign of life and reports the result to the state, too. */
export async function checkState(callback?: (isOnline: boolean) => void) {
  const isOnline = await checkStateAsync();
  callback?.(isOnline);
  report?.(isOnline);
}

/** After a failed ping the shop is asked again and again until it answers. */
function pingAgainLater(status: NetworkStatus) {
  if (status !== false || !pendingPing.lock()) return;
  setTimeout(() => {
    pendingPing.unlock();
    checkState();
  }, PAUSE);
}

/** For whoever has just got an answer from the shop. */
export const confirmConnection = () => pingAgainLater(true);

/** Joins the phone's own detector and the pings: whatever either finds out is reported. */
export const extendReduxOfflineNetworkDetector =
  (platformDetector: (report: Report) => unknown) => (callback: Report) => {
    report = (status) => {
      pingAgainLater(status);
      callback(status);
    };
    platformDetector(report);
  };
