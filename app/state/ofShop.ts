import type { Action, Middleware, Reducer } from '@reduxjs/toolkit';
import { setLanguage } from './global';
import type { RootState } from './types';

/** Dispatched by a thunk that began in another country or language. */
type Late = { isLate?: boolean };

/**
 * For a slice that holds what the shop says, which is another shop in each country and language.
 * Choosing one begins the slice anew, with `begin` or its defaults, and what comes late from the one
 * before no longer counts.
 */
export const ofShop =
  <State>(reducer: Reducer<State>, begin?: State): Reducer<State> =>
  (state, action) => {
    if (state !== undefined && (action as Late).isLate) return state;
    return reducer(setLanguage.match(action) ? begin : state, action);
  };

/** Runs thunks, and marks for `ofShop` what they dispatch once the customer has gone elsewhere. */
export const thunksOfShop: Middleware<object, RootState> =
  ({ dispatch, getState }) =>
  (next) =>
  (action) => {
    if (typeof action !== 'function') return next(action);
    const { language } = getState().global;
    const dispatchFromThere = (inner: Action) => {
      // A thunk that begins now asks the shop of now. At the first start there was none before.
      const isLate =
        typeof inner !== 'function' && language && language !== getState().global.language;
      return dispatch(isLate ? { ...inner, isLate } : inner);
    };
    return action(dispatchFromThere, getState, undefined);
  };
