import type { Social } from './types';

export type * from './types';

const MOST_KEPT = 200;

let userId = '-1';

/** What the network's SDK would have been told; the latest events, oldest first. */
export const socialRecord: {
  name: string;
  valueToSum: number;
  params: Record<string, unknown>;
  userId: string;
}[] = [];

/** The app has no account with the network yet: nobody is logged in there, and events stay here. */
export const social = {
  logOut() {},
  setUserId(id) {
    userId = id;
  },
  logEvent(name, valueToSum, params) {
    socialRecord.push({ name, valueToSum, params, userId });
    if (socialRecord.length > MOST_KEPT) socialRecord.shift();
  },
} satisfies Social;
