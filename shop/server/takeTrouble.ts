import type { World } from './worlds.ts';

/** Makes answers late, failed or refused until it is used up. */
export interface Trouble {
  /** "/api/customer/cart/v1/get", or a beginning followed by "*". */
  path: string;
  /** Milliseconds before the request is looked at, or "calm": not before all is well again. */
  late?: number | 'calm';
  /** An HTTP status, "cut" (no answer) or "lost" (done, but the answer never arrives). */
  fail?: number | 'cut' | 'lost';
  refuse?: { code: string; message: string; details: { reference: string; message: string }[] };
  /** Requests left that it applies to. */
  times: number;
  /** 10: only each tenth request. */
  every: number;
  seen: number;
}

export function takeTrouble({ troubles }: World, path: string): Trouble | undefined {
  const found = troubles.find((one) => {
    const isMeant = one.path.endsWith('*')
      ? path.startsWith(one.path.slice(0, -1))
      : path === one.path;
    if (one.times <= 0 || !isMeant) return false;
    one.seen += 1;
    return one.seen % one.every === 0;
  });
  if (found) found.times -= 1;
  return found;
}
