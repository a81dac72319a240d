import type { UnknownAction } from '@reduxjs/toolkit';
import type { AppThunk } from '../../state/types';
import type { LoginResult } from './LoginResult';

export interface Login {
  result: LoginResult;
  /** Whether the screen that logged in goes on to show the customer's designs. */
  withDesignLists: boolean;
}

/**
 * What else a login sets off, in order. A promise that a hook returns is waited for; a hook that
 * only starts something returns nothing and keeps its failures to itself. Filled by `app/start/`.
 */
export const afterLogin: ((login: Login) => unknown)[] = [];

/** What sends the customer's work to the shop when they log out. Filled by `app/start/`. */
export const beforeLogout: (() => AppThunk<Promise<unknown>>)[] = [];

/**
 * What takes the customer's work out of the state when a login ends, and keeps it unless the account
 * is gone. It begins while everything is still there, and is waited for. Filled by `app/start/`.
 */
export const atLoginEnd: ((isAccountGone: boolean) => AppThunk<Promise<unknown>>)[] = [];

/** What makes the state forget a customer, in order. Filled by `app/start/`. */
export const resetOnLogout: (() => UnknownAction | AppThunk<unknown>)[] = [];
