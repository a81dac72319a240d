import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

/** A row of a menu that the shop writes. A press follows the first of its link, page and entries. */
export interface SupportMenuEntry {
  title: string;
  subTitle?: string;
  /** One of the app's own links, or any other that the phone can open. */
  deepLink?: string;
  url?: string;
  items?: SupportMenuEntry[];
}

interface MenuRecord {
  items?: SupportMenuEntry[];
  name?: string;
  /** Until the first answer, whatever it was. */
  isLoading: boolean;
}

export type MenuState = Record<string, MenuRecord>;

export const MenuSupportItem = 'Support';

export const defaultState: MenuState = { [MenuSupportItem]: { isLoading: true } };

export const setMenu = createAction<{ name: string; items: SupportMenuEntry[] }>('menu/SET_MENU');
/** The shop didn't say this menu; what it said before stays. */
export const setMenuFailed = createAction<string>('menu/SET_FAILED');

export const menuReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setMenu, (state, { payload: { name, items } }) => {
      state[name] = { items, name, isLoading: false };
    })
    .addCase(setMenuFailed, (state, { payload }) => {
      state[payload] = { ...state[payload], isLoading: false };
    }),
);

export const supportPageItemsSelector = ({ menu }: RootState) => menu[MenuSupportItem]?.items;
export const isSupportMenuLoadingSelector = ({ menu }: RootState) =>
  menu[MenuSupportItem]?.isLoading ?? true;
