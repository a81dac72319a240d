import { useEffect, useRef, useState } from 'react';
import { SECOND } from '../../helpers/timeUnits';
import { tryAgainOnline } from '../connectivity/tryAgainOnline';

/** On a bad line the same picture may come a little later; one that is gone is left alone after these. */
const PAUSES = [3 * SECOND, 10 * SECOND];

/**
 * For a picture that may not come. `attempt` is the key of its element, and `fail` is told of each
 * failure: it is asked for again a few times, and without a connection with the next one.
 */
export function useAttempts() {
  const [attempt, setAttempt] = useState(0);
  const repeats = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function fail() {
    const tryAgain = () => setAttempt((before) => before + 1);
    if (tryAgainOnline(tryAgain)) return;
    const pause = PAUSES[repeats.current++];
    if (pause) timer.current = setTimeout(tryAgain, pause);
  }
  return { attempt, fail };
}
