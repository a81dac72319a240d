import { MINUTE } from '../../../helpers/timeUnits';
import { inTurn } from '../../../platform/otherTabs';
import { hearOtherTabs } from '../../../state/persistence/persistState';

/** A large book on a slow line needs that long. */
export const LONGEST_SAVE = 2 * MINUTE;

/** The last save of each draft that is under way. */
const lines = new Map<string, Promise<unknown>>();
/** What ends each save that is under way, and its draft. */
const endings = new Map<() => void, string>();

async function runInTime<T>(
  draftId: string,
  work: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  const controller = new AbortController();
  let end = () => {};
  const ended = new Promise<never>((_resolve, reject) => {
    end = () => {
      const failure = new TypeError('Network request failed');
      reject(failure);
      controller.abort(failure);
    };
  });
  endings.set(end, draftId);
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
  const run = () =>
    inTurn(`save ${draftId}`, async (isShared) => {
      // Another tab may have heard from the shop a moment ago.
      if (isShared) await hearOtherTabs(draftId);
      return runInTime(draftId, work);
    });
  const turn = (lines.get(draftId) ?? Promise.resolve()).then(run, run);
  lines.set(draftId, turn);
  const leave = () => {
    if (lines.get(draftId) === turn) lines.delete(draftId);
  };
  turn.then(leave, leave);
  return turn;
}

/** Ends the saves under way, or those of some drafts: their requests would be tried again. */
export function endSaves(isMeant = (_draftId: string) => true) {
  for (const [end, draftId] of endings) if (isMeant(draftId)) end();
}
