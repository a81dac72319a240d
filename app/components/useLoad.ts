import { useCallback, useState } from 'react';
import { useAnswer } from '../common/useAnswer';
import { useIsLate } from '../common/useIsLate';

/**
 * Asks once for what a screen shows, and again on demand; neither an answer nor a failure: it waits.
 * What takes too long counts as failed until it comes after all.
 */
export function useLoad<Answer>(load: () => Promise<Answer>) {
  const [round, setRound] = useState(0);
  const { loading, result, error } = useAnswer(String(round), load);
  const isLate = useIsLate(loading ? String(round) : null);
  const retry = useCallback(() => setRound((before) => before + 1), []);
  return { answer: result, hasFailed: error !== undefined || isLate, retry };
}
