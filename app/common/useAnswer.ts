import { useEffect, useState } from 'react';
import { useLatest } from '../helpers/useLatest';

interface Answer<Result> {
  key: string | null;
  result?: Result;
  error?: unknown;
}

/**
 * What a component asks for while it is shown. `key` names all that the answer depends on: with
 * another one it asks again, and forgets what it knew; with null it asks for nothing. With another
 * `version`, the result stays until a new one arrives.
 */
export function useAnswer<Result>(key: string | null, ask: () => Promise<Result>, version = 0) {
  const [answer, setAnswer] = useState<Answer<Result>>({ key: null });
  const latestAsk = useLatest(ask);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another version is requested again
  useEffect(() => {
    if (key === null) return;
    let isWanted = true;
    latestAsk.current().then(
      (result) => isWanted && setAnswer({ key, result }),
      (error) =>
        isWanted &&
        setAnswer((before) =>
          before.key === key && before.result !== undefined ? before : { key, error },
        ),
    );
    return () => {
      isWanted = false;
    };
  }, [key, version]);

  const isKnown = answer.key === key;
  return {
    loading: key !== null && !isKnown,
    result: isKnown ? answer.result : undefined,
    error: isKnown ? answer.error : undefined,
  };
}
