import { useCallback, useEffect, useMemo, useState } from 'react';

/** From this many letters on, an answer may say that there is nothing. */
const MEANT_LENGTH = 4;

interface Input<Extra> {
  text: string;
  extra?: Extra;
}

interface Finished<Result, Extra> {
  /** What was searched for. */
  input: Input<Extra>;
  status: 'success' | 'error';
  result?: Result;
  error?: unknown;
}

interface SearchOptions<Result, Extra> {
  /** Read once, when the screen opens. */
  search: (text: string, extra?: Extra) => Promise<Result>;
  /** What was found, in an answer. */
  listOf: (result: Result) => readonly unknown[] | undefined;
  /** Milliseconds without another key, after which the shop is asked. Read once. */
  wait?: number;
}

/**
 * Searches while the customer types. Whatever order the answers come in, only the one for the text
 * that stands in the field counts.
 */
export function useDebouncedSearchState<Result, Extra = undefined>({
  search,
  listOf,
  wait = 300,
}: SearchOptions<Result, Extra>) {
  const [first] = useState(() => ({ search, wait }));
  const [inputText, setInputText] = useState('');
  const [extraParams, setExtraParams] = useState<Extra>();
  const [attempt, setAttempt] = useState(0);
  const [finished, setFinished] = useState<Finished<Result, Extra>>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt is a new input
  const input = useMemo(
    () => ({ text: inputText, extra: extraParams }),
    [inputText, extraParams, attempt],
  );

  useEffect(() => {
    if (!input.text) return setFinished(undefined);
    let isLatest = true;
    const finish = (end: Omit<Finished<Result, Extra>, 'input'>) => {
      if (isLatest) setFinished({ input, ...end });
    };
    const timer = setTimeout(() => {
      first.search(input.text, input.extra).then(
        (result) => finish({ status: 'success', result }),
        (error) => finish({ status: 'error', error }),
      );
    }, first.wait);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [first, input]);

  const loading = inputText !== '' && finished?.input !== input;
  const current = loading || !inputText ? undefined : finished;
  const isMeant = inputText.length >= MEANT_LENGTH;
  const isAny = (result?: Result) => Boolean(result && listOf(result)?.length);
  const isPreviousKept = loading && isMeant && isAny(finished?.result);

  return {
    inputText,
    setInputText,
    /** More than the text: an order, filters. A new record searches anew. */
    extraParams,
    setExtraParams,
    /** For the text as it stands; without a result while it is awaited. */
    searchResults: {
      loading,
      status: loading ? ('loading' as const) : (current?.status ?? 'success'),
      result: current?.result,
      error: current?.error,
    },
    /** Of the last text that was answered. */
    lastResult: finished?.result,
    /** What to show: the answer, or the one before while a longer text is still searched for. */
    shownResult: isPreviousKept ? finished?.result : current?.result,
    isSpinnerShown: loading && !isPreviousKept,
    /** Also after a failure; `searchResults.status` tells. */
    hasNoResults: isMeant && !loading && !isAny(current?.result),
    /** Searches for the same once more: the connection is back. */
    retry: useCallback(() => setAttempt((before) => before + 1), []),
  };
}
