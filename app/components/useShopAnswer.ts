import { useCallback, useEffect, useRef, useState } from 'react';
import { useAnswer } from '../common/useAnswer';
import { useIsLate } from '../common/useIsLate';
import { SECOND } from '../helpers/timeUnits';
import { useLatest } from '../helpers/useLatest';
import { onlineStateSelector } from '../state/globalSelectors';
import { useSelector } from '../state/hooks';

/** After the last of them the shop is left alone. */
const PAUSES = [10 * SECOND, 20 * SECOND, 40 * SECOND, 80 * SECOND];
/** Without a message, which customers might read. */
const SILENCE = new Error('');

/**
 * `useAnswer` for the shop: what it could not say is asked again once the connection is back, and a
 * few times after a failure, which stays in sight until an answer takes its place. What takes too long
 * counts as one, too. `retry` starts over: the failure gives way to `loading`. With another `version`, the
 * earlier result stays until a new one arrives, also after failures.
 */
export function useShopAnswer<Result>(
  question: string | null,
  ask: () => Promise<Result>,
  version?: string,
) {
  const [attempt, setAttempt] = useState(0);
  const retry = useCallback(() => setAttempt((before) => before + 1), []);
  const key = question === null ? null : `${attempt} ${question}`;
  const isOnline = useSelector(onlineStateSelector);
  const [round, setRound] = useState(0);
  const { loading, isAsking, result, error } = useAnswer(key, ask, `${round} ${version}`);
  const isLate = useIsLate(loading ? `${round} ${key}` : null);
  const isMissing = useLatest(key !== null && (result === undefined || error !== undefined));

  // A question from before may stay without an answer for ever.
  const wasOffline = useRef(false);
  useEffect(() => {
    if (isOnline && wasOffline.current && isMissing.current) setRound((before) => before + 1);
    wasOffline.current = !isOnline;
  }, [isOnline]);

  const failures = useRef({ key, times: 0 });
  useEffect(() => {
    if (isAsking || error === undefined) return;
    if (failures.current.key !== key) failures.current = { key, times: 0 };
    const pause = PAUSES[failures.current.times++];
    if (!pause) return;
    const timer = setTimeout(() => setRound((before) => before + 1), pause);
    return () => clearTimeout(timer);
  }, [isAsking, error, key]);

  const failure = isLate ? SILENCE : error;
  return {
    loading: loading && !isLate,
    result,
    error: result === undefined ? failure : undefined,
    retry,
  };
}
