import { MINUTE } from '../../../helpers/timeUnits';
import { inTurn } from '../../../platform/otherTabs';
import { flushState, hearOtherTabs } from '../../../state/persistence/persistState';

/** A large book on a slow line needs that long. */
export const LONGEST_SAVE = 2 * MINUTE;

/** Another tab may be saving the draft. With less, both could add it to the shop. */
const LONGEST_WAIT = LONGEST_SAVE + MINUTE;

/** The last save of each draft that is under way. */
const lines = new Map<string, Promise<unknown>>();
/** What ends each save that is under way. */
const endings = new Set<() => void>();

async function runInTime<T>(work: (signal: AbortSignal) => Promise<T>): Promise<T> {
  const controller = new AbortController();
  let end = () => {};
  const ended = new Promise<never>((_resolve, reject) => {
    end = () => {
      const failure = new TypeError('Network request failed');
      reject(failure);
      controller.abort(failure);
    };
  });
  endings.add(end);
  const timer = setTimeout(end, LONGEST_SAVE);
  try {
    return await Promise.race([work(controller.signal), ended]);
  } finally {
    clearTimeout(timer);
    endings.delete(end);
  }
}

/**
 * One save of a draft at a time, in whichever browser tab: the next one finds the id that the shop
 * gave the design, and does not add it once more. One that gets no answer has failed after a while,
 * and lets the next one in.
 */
export function saveInTurn<T>(
  draftId: string,
  work: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  const save = async (isShared: boolean) => {
    // Another tab may have heard from the shop a moment ago.
    if (isShared) await hearOtherTabs(draftId);
    // Another tab, or the next start if the app is closed, must find the whole result.
    return runInTime(work).finally(() => flushState().catch(() => {}));
  };
  const run = () => inTurn(`save ${draftId}`, save, LONGEST_WAIT);
  const turn = (lines.get(draftId) ?? Promise.resolve()).then(run, run);
  lines.set(draftId, turn);
  const leave = () => {
    if (lines.get(draftId) === turn) lines.delete(draftId);
  };
  turn.then(leave, leave);
  return turn;
}

/** Ends the saves under way: their requests would be tried again. */
export function endSaves() {
  for (const end of endings) end();
}
