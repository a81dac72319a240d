import { createAction, createReducer } from '@reduxjs/toolkit';
import { restoreState } from './persistence/restoreState';

export interface NetInfo {
  isConnectionExpensive: boolean | null;
  reach: string;
}

/** A ping reports the plain flag, the phone's connectivity detector a record. */
export type NetworkStatus = boolean | { online: boolean; netInfo?: NetInfo };

/** `online` follows the reachability of the shop; the other fields keep the stored form. */
export const defaultState = {
  busy: false,
  lastTransaction: 0,
  online: false,
  outbox: [] as unknown[],
  retryCount: 0,
  retryScheduled: false,
  netInfo: { isConnectionExpensive: null, reach: 'NONE' } as NetInfo,
};

export const networkStatusChanged = createAction<NetworkStatus>('offline/STATUS_CHANGED');

export const offlineReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(networkStatusChanged, (state, { payload }) => {
      if (typeof payload === 'boolean') {
        state.online = payload;
      } else {
        state.online = payload.online;
        Object.assign(state.netInfo, payload.netInfo);
      }
    })
    // The network is as it is now, not as it was when the app was closed.
    .addCase(restoreState, ({ online, netInfo }, { payload }) => {
      const { outbox, lastTransaction } = { ...defaultState, ...(payload.offline as object) };
      return { ...defaultState, outbox, lastTransaction, online, netInfo };
    }),
);
