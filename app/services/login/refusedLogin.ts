import { MINUTE } from '../../helpers/timeUnits';

/** So often in a row the shop may refuse a login that it has just given. */
const PATIENCE = 3;
const LONGEST_PAUSE = 15 * MINUTE;

let times = 0;
let refusal: { until: number; failure: unknown } | undefined;

/**
 * A shop that takes none of its own logins must not be asked without end: what belongs to somebody then
 * fails here, and is asked again after a minute, later ever more rarely.
 */
export const refusedLogin = {
  note(failure: unknown, isForGood = false) {
    times = Math.max(times + 1, isForGood ? PATIENCE : 0);
    if (times < PATIENCE) return;
    const pause = Math.min(LONGEST_PAUSE, 2 ** (times - PATIENCE) * MINUTE);
    refusal = { until: Date.now() + pause, failure };
  },
  /** The shop takes the login, or has given a new one. */
  forget() {
    times = 0;
    refusal = undefined;
  },
  isNow: () => refusal !== undefined && Date.now() < refusal.until,
  /** Fails as long as asking would be in vain. */
  check() {
    if (refusedLogin.isNow()) throw refusal?.failure;
  },
};
