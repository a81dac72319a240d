import { SECOND } from '../../helpers/timeUnits';
import { checkState } from './networkDetector';

/** Phones and browsers give an answer minutes; people look at an empty page for seconds. */
const PATIENCE = 5 * SECOND;

/**
 * Looks after a request that waits: once the shop gives no sign of life any more, `signal` ends it.
 * An answer that only takes long is waited for.
 */
export function watchShop(given?: AbortSignal) {
  const controller = new AbortController();
  let isSilent = false;
  let timer: ReturnType<typeof setTimeout>;
  const abort = () => controller.abort(given?.reason);
  if (given?.aborted) abort();
  given?.addEventListener('abort', abort);

  const lookLater = () => {
    timer = setTimeout(() => checkState(hear), PATIENCE);
  };
  function hear(isOnline: boolean) {
    if (isStopped) return;
    if (isOnline) return lookLater();
    isSilent = true;
    controller.abort();
  }
  let isStopped = false;
  lookLater();

  return {
    signal: controller.signal,
    isSilent: () => isSilent,
    stop() {
      isStopped = true;
      clearTimeout(timer);
      given?.removeEventListener('abort', abort);
    },
  };
}
