import { useEffect, useRef, useState } from 'react';
import { useAnswer } from '../common/useAnswer';
import { onlineStateSelector } from '../state/globalSelectors';
import { useSelector } from '../state/hooks';

/** `useAnswer` for the shop: what it could not say is asked again once the connection is back. */
export function useShopAnswer<Result>(key: string | null, ask: () => Promise<Result>) {
  const isOnline = useSelector(onlineStateSelector);
  const [round, setRound] = useState(0);
  const answer = useAnswer(key === null ? null : `${round} ${key}`, ask);
  const isMissing = useRef(false);
  isMissing.current = key !== null && !answer.loading && answer.result === undefined;

  useEffect(() => {
    if (isOnline && isMissing.current) setRound((before) => before + 1);
  }, [isOnline]);
  return answer;
}
