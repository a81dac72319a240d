/*
 * Holds texts by key together with a loading flag. The two are set by separate actions, so storing
 * texts doesn't end the loading state.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

/** Texts that the shop can change without a new version of the app. */
export interface TranslationsState {
  translations: Record<string, string>;
  isLoading: boolean;
}

export const defaultState: TranslationsState = { translations: {}, isLoading: false };

export const setTranslations = createAction<Record<string, string>>(
  'translations/SET_TRANSLATIONS',
);
export const setIsLoading = createAction<boolean>('translations/SET_IS_LOADING');
export const reset = createAction('translations/RESET');

export const translationsReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setTranslations, (state, { payload }) => {
      // Replaces the whole map: keys that are absent from the payload are gone afterwards.
      state.translations = payload;
    })
    .addCase(setIsLoading, (state, { payload }) => {
      state.isLoading = payload;
    })
    .addCase(reset, () => defaultState),
);

export const isTranslationsLoading = (state: RootState) => state.translations.isLoading;

/**
 * Takes the key first and returns the selector, a new function at each call. An unknown key gives
 * undefined, so the caller needs a fallback.
 */
export const translationSelector =
  (key: string) =>
  (state: RootState): string | undefined =>
    state.translations.translations[key];
