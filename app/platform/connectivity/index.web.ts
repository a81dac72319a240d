import type { Connectivity } from './types';

export type * from './types';

export const connectivity = {
  start(callback) {
    const report = () => {
      const online = navigator.onLine;
      const reach = online ? 'UNKNOWN' : 'NONE';
      callback({ online, netInfo: { isConnectionExpensive: null, reach } });
    };
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    report();
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
} satisfies Connectivity;
