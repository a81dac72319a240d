import { useEffect, useState } from 'react';
import { SECOND } from '../helpers/timeUnits';

const PATIENCE = 10 * SECOND;

/**
 * Whether people have waited too long for an answer, and want a way to ask again. `key` names the
 * question, and is null while nobody waits.
 */
export function useIsLate(key: string | null, patience = PATIENCE) {
  const [lateKey, setLateKey] = useState<string | null>(null);
  useEffect(() => {
    if (key === null) return;
    const timer = setTimeout(() => setLateKey(key), patience);
    return () => clearTimeout(timer);
  }, [key, patience]);
  return key !== null && lateKey === key;
}
