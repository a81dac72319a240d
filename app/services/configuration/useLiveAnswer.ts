import { useSyncExternalStore } from 'react';
import { useAnswer } from '../../common/useAnswer';
import { lateSwitches } from './getRealtimeConfigValue';

/**
 * `useAnswer` for what depends on live switches. Those that the shop could not tell in time have their
 * defaults; once it can, the question is asked anew.
 */
export function useLiveAnswer<Result>(key: string | null, ask: () => Promise<Result>) {
  const count = useSyncExternalStore(
    lateSwitches.subscribe,
    lateSwitches.count,
    lateSwitches.count,
  );
  return useAnswer(key === null ? null : `${count} ${key}`, ask);
}
