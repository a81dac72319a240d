/*
 * Holds the interface's short-lived state: chat visibility, the current toast and popup, the
 * promotional flags and the search history. A dispatched action reaches `globalTemporaryReducer`,
 * which in most cases writes the payload into one field through `put`; the selectors at the end
 * read the fields back. The fields are independent of each other, so the actions need no
 * particular order. Toasts and popups carry functions and React nodes, which cannot be serialized,
 * so this slice is not fit for storage.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { ReactNode } from 'react';
import type { RootState } from './types';

export interface ToastParams {
  text: string;
  /**
   * `string & {}` lets any string through while editors still suggest the listed names; a plain
   * `string` would swallow the literals.
   */
  type?: 'info' | 'warning' | 'error' | 'success' | 'discount' | 'plus-added' | (string & {});
  /** 'top', anything else is the bottom of the screen. */
  position?: string;
  /** Milliseconds. */
  duration?: number;
  dismissable?: boolean;
  actionText?: string;
  /**
   * A function inside the state: it lives only as long as the app's process and does not survive
   * being written out as JSON.
   */
  onPress?: () => void;
  onHide?: () => void;
}

export interface PopUpParams {
  title: string;
  view: ReactNode;
}

/** Flags that start fresh on every run. */
export interface GlobalTemporaryState {
  isPersistentLoaded: boolean;
  isChatOpened: boolean;
  isFullScreenChatVisible: boolean;
  showBMPlusBasketModel: boolean;
  showBMPlusBlackFridayModal: boolean;
  showPlusDiscountsBanner: boolean;
  /**
   * Null and undefined both mean that there is no toast. The default state leaves the field out,
   * and `setToastParams(null)` stores null.
   */
  toastParams?: ToastParams | null;
  popUpParams?: PopUpParams | null;
  /** What was searched for in this run, the newest first. */
  searchHistory?: string[];
}

/**
 * The three `show` flags begin as true, so their selectors say true until an action stores false.
 */
export const defaultState: GlobalTemporaryState = {
  isPersistentLoaded: false,
  isChatOpened: false,
  isFullScreenChatVisible: false,
  showBMPlusBasketModel: true,
  showBMPlusBlackFridayModal: true,
  showPlusDiscountsBanner: true,
};

export const setIsPersistentLoaded = createAction<boolean | undefined>(
  'offline/SET_IS_PERSISTENT_LOADED',
);
export const setIsChatOpened = createAction<boolean>('globalTemporary/setIsChatOpened');
export const setIsFullScreenChatVisible = createAction<boolean>(
  'globalTemporary/setIsFullScreenChatVisible',
);
export const setToastParams = createAction<ToastParams | null>('globalTemporary/setToastParams');
export const setPopUpParams = createAction<PopUpParams | null>('globalTemporary/setPopUpParams');
/**
 * Replaces the whole list. The reducer doesn't prepend, remove duplicates or limit the length, so
 * the sender prepares the final list with the newest entry first.
 */
export const setSearchHistory = createAction<string[]>('globalTemporary/setSearchHistory');
export const clearSearchHistory = createAction('globalTemporary/clearSearchHistory');
/**
 * The type string says MODAL while the creator and the field say Model. Nothing depends on the two
 * agreeing, because the reducer matches by the creator.
 */
export const setShowBMPlusBasketModel = createAction<boolean>(
  'globalTemporary/SET_SHOW_BMPLUS_BASKET_MODAL',
);
export const setShowBMPlusBlackFridayModal = createAction<boolean>(
  'globalTemporary/SET_SHOW_BMPLUS_BLACK_FRIDAY_MODAL',
);
export const setShowPlusDiscountsBanner = createAction<boolean>(
  'globalTemporary/SET_SHOW_PLUS_DISCOUNTS_BANNER',
);

/** A reducer case that stores the payload in one field. */
const put =
  <K extends keyof GlobalTemporaryState>(field: K) =>
  (state: GlobalTemporaryState, { payload }: { payload: GlobalTemporaryState[K] }) => {
    // `state` is an Immer draft, so this assignment doesn't touch the previous state. `K` ties the
    // payload's type to the field: `put('isChatOpened')` takes a boolean and doesn't fit an action
    // that carries toast parameters.
    state[field] = payload;
  };

export const globalTemporaryReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setIsPersistentLoaded, (state) => {
      // The payload isn't read. The flag goes from false to true, and no case here turns it back.
      state.isPersistentLoaded = true;
    })
    .addCase(setIsChatOpened, put('isChatOpened'))
    .addCase(setIsFullScreenChatVisible, put('isFullScreenChatVisible'))
    .addCase(setToastParams, put('toastParams'))
    .addCase(setPopUpParams, put('popUpParams'))
    .addCase(setSearchHistory, put('searchHistory'))
    .addCase(clearSearchHistory, (state) => {
      // Leaves an empty list, whereas the field is undefined before the first search is stored.
      // Readers have to cope with both.
      state.searchHistory = [];
    })
    .addCase(setShowBMPlusBasketModel, put('showBMPlusBasketModel'))
    .addCase(setShowBMPlusBlackFridayModal, put('showBMPlusBlackFridayModal'))
    .addCase(setShowPlusDiscountsBanner, put('showPlusDiscountsBanner')),
);

export const searchHistorySelector = (state: RootState) => state.globalTemporary.searchHistory;
export const isChatOpenedSelector = (state: RootState) => state.globalTemporary.isChatOpened;
export const isFullScreenChatVisibleSelector = (state: RootState) =>
  state.globalTemporary.isFullScreenChatVisible;
export const showBMPlusBasketModelSelector = (state: RootState) =>
  state.globalTemporary.showBMPlusBasketModel;
export const showBMPlusBlackFridayModalSelector = (state: RootState) =>
  state.globalTemporary.showBMPlusBlackFridayModal;
/**
 * A selector in spite of its name, which is also that of the field. It has to be called with the
 * state; the bare function is truthy in any condition.
 */
export const showPlusDiscountsBanner = (state: RootState) =>
  state.globalTemporary.showPlusDiscountsBanner;
