import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

/** How the customer's country can be helped, as the shop's live switches said last. */
export interface LiveChatState {
  /** The chat floats above the app. */
  enabled: boolean;
  /** The chat is a screen. */
  webLiveChatEnabled: boolean;
  /** The shop writes the menu of the help; else the app has one of its own. */
  isContentfulSupportEnabled: boolean;
}

export const defaultState: LiveChatState = {
  enabled: false,
  webLiveChatEnabled: false,
  isContentfulSupportEnabled: true,
};

export const actionSetLiveChatEnabled = createAction<boolean>('liveChat/SET_ENABLED');
export const actionSetWebLiveChatEnabled = createAction<boolean>('liveChat/SET_WEB_ENABLED');
export const actionSetIsContentfulSupportEnabled = createAction<boolean>(
  'liveChat/SET_IS_CONTENTFUL_SUPPORT_ENABLED',
);

export const liveChatReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(actionSetLiveChatEnabled, (state, { payload }) => {
      state.enabled = payload;
    })
    .addCase(actionSetWebLiveChatEnabled, (state, { payload }) => {
      state.webLiveChatEnabled = payload;
    })
    .addCase(actionSetIsContentfulSupportEnabled, (state, { payload }) => {
      state.isContentfulSupportEnabled = payload;
    }),
);

export const liveChatSelector = ({ liveChat }: RootState) => liveChat;
export const isChatOfferedSelector = ({ liveChat }: RootState) =>
  liveChat.enabled || liveChat.webLiveChatEnabled;
