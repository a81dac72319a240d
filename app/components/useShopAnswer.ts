import { useCallback, useEffect, useRef, useState } from 'react';
import { useAnswer } from '../common/useAnswer';
import { useIsLate } from '../common/useIsLate';
import { SECOND } from '../helpers/timeUnits';
import { useKept } from '../helpers/useKept';
import { useLatest } from '../helpers/useLatest';
import { onlineStateSelector } from '../state/globalSelectors';
import { useSelector } from '../state/hooks';

/** After the last of them the shop is left alone. */
const PAUSES = [10 * SECOND, 20 * SECOND, 40 * SECOND, 80 * SECOND];
/** Without a message, which customers might read. */
const SILENCE = new Error('');
const LATE = { loading: false, result: undefined, error: SILENCE };

/**
 * `useAnswer` for the shop: what it could not say is asked again once the connection is back, and a
 * few times after a failure, which stays in sight until an answer takes its place. What takes too long
 * counts as one, too. `retry` starts over: the failure gives way to `loading`.
 */
export function useShopAnswer<Result>(
  question: string | null,
  ask: () => Promise<Result>,
  version?: number,
) {
  const [attempt, setAttempt] = useState(0);
  const retry = useCallback(() => setAttempt((before) => before + 1), []);
  const key = question === null ? null : `${attempt} ${question}`;
  const isOnline = useSelector(onlineStateSelector);
  const [round, setRound] = useState(0);
  const answer = useAnswer(key === null ? null : `${round} ${key}`, ask, version);
  const isLate = useIsLate(answer.loading ? `${round} ${key}` : null);
  const isMissing = useLatest(key !== null && answer.result === undefined);

  // A question from before may stay without an answer for ever.
  const wasOffline = useRef(false);
  useEffect(() => {
    if (isOnline && wasOffline.current && isMissing.current) setRound((before) => before + 1);
    wasOffline.current = !isOnline;
  }, [isOnline]);

  const failures = useRef({ key, times: 0 });
  const { error } = answer;
  useEffect(() => {
    if (error === undefined) return;
    if (failures.current.key !== key) failures.current = { key, times: 0 };
    const pause = PAUSES[failures.current.times++];
    if (!pause) return;
    const timer = setTimeout(() => setRound((before) => before + 1), pause);
    return () => clearTimeout(timer);
  }, [error, key]);

  const failed = useKept({ key, answer }, () => error !== undefined);
  const isAskedAgain = failed.key === key && failed.answer.error !== undefined;
  const shown = answer.loading && isAskedAgain ? failed.answer : isLate ? LATE : answer;
  return { ...shown, retry };
}
