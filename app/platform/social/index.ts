import { login } from './login';

export { graphErrorType } from './GraphError';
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

/** Events take an SDK with an account behind it, which the app doesn't have yet: they stay here. */
export const social = {
  ...login,
  setUserId(id: string) {
    userId = id;
  },
  logEvent(name: string, valueToSum: number, params: Record<string, unknown>) {
    socialRecord.push({ name, valueToSum, params, userId });
    if (socialRecord.length > MOST_KEPT) socialRecord.shift();
  },
};
