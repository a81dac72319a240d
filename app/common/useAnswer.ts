import { useEffect, useState } from 'react';
import { useLatest } from '../helpers/useLatest';

interface Answer<Result> {
  key: string | null;
  result?: Result;
  error?: unknown;
}

/**
 * What a component asks for while it is shown. `key` names all that the answer depends on: with
 * another one it asks again, and forgets what it knew; with null it asks for nothing.
 */
export function useAnswer<Result>(key: string | null, ask: () => Promise<Result>) {
  const [answer, setAnswer] = useState<Answer<Result>>({ key: null });
  const latestAsk = useLatest(ask);

  useEffect(() => {
    if (key === null) return;
    let isWanted = true;
    const show = (next: Answer<Result>) => {
      if (isWanted) setAnswer(next);
    };
    latestAsk.current().then(
      (result) => show({ key, result }),
      (error) => show({ key, error }),
    );
    return () => {
      isWanted = false;
    };
  }, [key]);

  const isKnown = answer.key === key;
  return {
    loading: key !== null && !isKnown,
    result: isKnown ? answer.result : undefined,
    error: isKnown ? answer.error : undefined,
  };
}
