import type { AppThunk } from '../../state/types';
import type { LoginResult } from './LoginResult';

export interface Login {
  result: LoginResult;
  /** Whether the screen that logged in goes on to show the customer's designs. */
  withDesignLists: boolean;
  /** Another browser tab has logged in, and this one follows. */
  isOtherTab?: boolean;
}

/**
 * What else a login sets off, in order. A promise that a hook returns is waited for; a hook that
 * only starts something returns nothing and keeps its failures to itself. Filled by `app/start/`.
 */
export const afterLogin: ((login: Login) => unknown)[] = [];

/** What sends the customer's work to the shop when they log out. Filled by `app/start/`. */
export const beforeLogout: (() => AppThunk<Promise<unknown>>)[] = [];

export interface LoginEnd {
  /** The account was deleted: nothing of its work is kept. */
  isAccountGone?: boolean;
  /** Another browser tab has logged out, and has seen to the work that was stored by then. */
  isOtherTab?: boolean;
}

/**
 * What must happen when a login ends, before the state forgets whose it was (`state/whoseState.ts`).
 * It begins while everything is still there, and is waited for. Filled by `app/start/`.
 */
export const atLoginEnd: ((end: LoginEnd) => AppThunk<Promise<unknown>>)[] = [];
