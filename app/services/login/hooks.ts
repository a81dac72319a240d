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

/** What makes the state forget a customer, in order. Filled by `app/start/`. */
export const resetOnLogout: (() => UnknownAction | AppThunk<unknown>)[] = [];
