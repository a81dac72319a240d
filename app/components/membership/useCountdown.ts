import { useEffect, useState } from 'react';
import { SECOND } from '../../helpers/timeUnits';
import { useLatest } from '../../helpers/useLatest';

const secondsUntil = (time: number) => Math.max(0, Math.trunc((time - Date.now()) / SECOND));

/**
 * The seconds that are left until `deadline`. Counts by the clock, so that a phone may sleep in
 * between. Calls `onOver` when there was nothing left to begin with.
 */
export function useCountdown(deadline: number, onOver: () => void) {
  const [count, setCount] = useState(() => secondsUntil(deadline));
  const latestOnOver = useLatest(onOver);

  useEffect(() => {
    let left = secondsUntil(deadline);
    setCount(left);
    const timer = setInterval(() => {
      if (left === 0) latestOnOver.current();
      else {
        left = secondsUntil(deadline);
        setCount(left);
      }
      if (left === 0) clearInterval(timer);
    }, SECOND);
    return () => clearInterval(timer);
  }, [deadline]);

  return count;
}

/** "1d 1h 1m 1s". */
export function formatCountdown(seconds: number) {
  const [days, hours, minutes] = [86_400, 3600, 60].map((unit) => Math.floor(seconds / unit));
  return `${days}d ${hours! % 24}h ${minutes! % 60}m ${seconds % 60}s`;
}
