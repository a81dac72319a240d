import { useCallback, useEffect, useRef, useState } from 'react';
import { latestOnly } from '../helpers/latestOnly';

interface Loaded<Answer> {
  answer?: Answer;
  hasFailed: boolean;
}

/** Asks once for what a screen shows, and again on demand; neither an answer nor a failure: it waits. */
export function useLoad<Answer>(load: () => Promise<Answer>) {
  const [loaded, setLoaded] = useState<Loaded<Answer>>({ hasFailed: false });
  const [begin] = useState(latestOnly);
  const first = useRef(load).current;

  const retry = useCallback(() => {
    const isLatest = begin();
    setLoaded({ hasFailed: false });
    first().then(
      (answer) => isLatest() && setLoaded({ answer, hasFailed: false }),
      () => isLatest() && setLoaded({ hasFailed: true }),
    );
  }, [begin, first]);

  useEffect(() => {
    retry();
    return () => void begin();
  }, [begin, retry]);

  return { ...loaded, retry };
}
