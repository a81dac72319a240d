import { isNetworkFailure } from '../../../platform/http/isNetworkFailure';
import { logWatcherError } from '../../../state/logWatcherError';

/**
 * For a save that nobody waits for. A refused or failed request needs no report: the design still
 * counts as changed, so that the next change tries again.
 */
export function reportFailedSave(failure: unknown) {
  const isRefused = !(failure instanceof Error);
  if (!isRefused && !isNetworkFailure(failure)) logWatcherError(failure);
}
