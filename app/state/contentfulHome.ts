import { createAction, createReducer } from '@reduxjs/toolkit';
import type { AppLanding, CategoryReference, ProductItem } from '../products/AppLanding';
import { mergeKnownFields } from './mergeKnownFields';

/** A product group of the home menu. */
export interface HomeMenuItem {
  /** One of the content product names. */
  name: string;
  backgroundColor?: string;
  referenceLanding?: AppLanding | null;
  [field: string]: unknown;
}

export interface ContentfulHomeState {
  promotions: Record<string, unknown>[] | null;
  menuItems: HomeMenuItem[] | null;
  screens?: Record<string, unknown>;
  updatedAt: number;
}

export const defaultState: ContentfulHomeState = {
  promotions: null,
  menuItems: null,
  screens: undefined,
  updatedAt: 0,
};

export const setData = createAction<Partial<ContentfulHomeState>>('contentfulHomeState/SET_DATA');

export const contentfulHomeReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setData, mergeKnownFields),
);

/** The categories that a list of entries and their own entries lead to, in list order. */
export const getCategoryIds = (entries: readonly ProductItem[] | null | undefined): number[] =>
  (entries ?? [])
    .flatMap((entry) => [entry, ...(entry.productItems ?? [])])
    .flatMap(({ reference }) => reference?.categoryId ?? []);

/** Title, filters and order of a category within a landing; the last entry that names it counts. */
export function getCategoryDetailsFromLanding(
  categoryId: number,
  landing: AppLanding | null | undefined,
) {
  let details: CategoryReference | null = null;
  for (const { reference, productItems } of landing?.productItems ?? []) {
    if (reference?.categoryId === categoryId) details = reference;
    for (const item of productItems ?? []) {
      if (item.reference?.categoryId !== categoryId) continue;
      details = item.reference.title ? item.reference : { ...item.reference, title: item.title };
    }
  }
  return details;
}

export const getCategoryDetails = (
  categoryId: number,
  menuItems: readonly HomeMenuItem[] | null | undefined,
) =>
  (menuItems ?? []).reduce<CategoryReference | null>(
    (found, { referenceLanding }) =>
      getCategoryDetailsFromLanding(categoryId, referenceLanding) ?? found,
    null,
  );
