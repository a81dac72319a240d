import { MINUTE } from '../../../cache/timeUnits';

/** A large book on a slow line needs that long. */
export const LONGEST_SAVE = 2 * MINUTE;

/** The last save of each draft that is under way. */
const lines = new Map<string, Promise<unknown>>();
/** End the saves under way. */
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
 * One save of a draft at a time: the next one finds the id that the shop gave the design, and does
 * not add it once more. One that gets no answer has failed after a while, and lets the next one in.
 */
export function saveInTurn<T>(
  draftId: string,
  work: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  const run = () => runInTime(work);
  const turn = (lines.get(draftId) ?? Promise.resolve()).then(run, run);
  lines.set(draftId, turn);
  const leave = () => {
    if (lines.get(draftId) === turn) lines.delete(draftId);
  };
  turn.then(leave, leave);
  return turn;
}

/** For a change of login: what is sent from then on would go into the next account. */
export function endSaves() {
  for (const end of endings) end();
}
