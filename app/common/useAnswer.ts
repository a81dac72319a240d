import { useEffect, useState } from 'react';
import { useLatest } from '../helpers/useLatest';

interface Answer<Result> {
  key: string | null;
  version?: string;
  result?: Result;
  error?: unknown;
}

/**
 * What a component asks for while it is shown. `key` names all that the answer depends on: with
 * another one it asks again, and forgets what it knew; with null it asks for nothing. With another
 * `version`, it asks again, too, but what it knows stays until a new result arrives.
 */
export function useAnswer<Result>(
  key: string | null,
  ask: () => Promise<Result>,
  version?: string,
) {
  const [answer, setAnswer] = useState<Answer<Result>>({ key: null });
  const latestAsk = useLatest(ask);

  useEffect(() => {
    if (key === null) return;
    let isWanted = true;
    latestAsk.current().then(
      (result) => isWanted && setAnswer({ key, version, result }),
      (error) =>
        isWanted &&
        setAnswer((before) => ({ ...(before.key === key && before), key, version, error })),
    );
    return () => {
      isWanted = false;
    };
  }, [key, version]);

  const isKnown = answer.key === key;
  return {
    loading: key !== null && !isKnown,
    /** Whether a request is pending, also while the earlier result is still returned. */
    isAsking: key !== null && !(isKnown && answer.version === version),
    result: isKnown ? answer.result : undefined,
    error: isKnown ? answer.error : undefined,
  };
}
