import { useEffect, useRef } from 'react';
import { useLatest } from '../helpers/useLatest';

/** Says words that have just appeared; of what stands there all the time, only that it has changed. */
export function useNews(
  words: string | undefined,
  isStanding: boolean,
  say: (words: string) => void,
) {
  const before = useRef<string>(undefined);
  const latest = useLatest(say);
  useEffect(() => {
    if (!words) return;
    const isNews = isStanding ? before.current && before.current !== words : true;
    before.current = words;
    if (isNews) latest.current(words);
  }, [words, isStanding]);
}
