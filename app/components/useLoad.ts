import { useCallback, useEffect, useRef, useState } from 'react';
import { useIsLate } from '../common/useIsLate';
import { latestOnly } from '../helpers/latestOnly';

interface Loaded<Answer> {
  answer?: Answer;
  hasFailed: boolean;
  isWaiting?: boolean;
}

/**
 * Asks once for what a screen shows, and again on demand; neither an answer nor a failure: it waits.
 * What takes too long counts as failed until it comes after all.
 */
export function useLoad<Answer>(load: () => Promise<Answer>) {
  const [loaded, setLoaded] = useState<Loaded<Answer>>({ hasFailed: false, isWaiting: true });
  const [begin] = useState(latestOnly);
  const [round, setRound] = useState(0);
  const isLate = useIsLate(loaded.isWaiting ? String(round) : null);
  const first = useRef(load).current;

  const retry = useCallback(() => {
    const isLatest = begin();
    setRound((before) => before + 1);
    setLoaded({ hasFailed: false, isWaiting: true });
    first().then(
      (answer) => isLatest() && setLoaded({ answer, hasFailed: false }),
      () => isLatest() && setLoaded({ hasFailed: true }),
    );
  }, [begin, first]);

  useEffect(() => {
    retry();
    return () => void begin();
  }, [begin, retry]);

  return { answer: loaded.answer, hasFailed: loaded.hasFailed || isLate, retry };
}
