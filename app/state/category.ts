/*
 * Collects the designs of a category as pages arrive. `setData` converts each page and, depending
 * on its offset, appends it or starts the list again. The loading flag and the category id are set
 * by actions of their own.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import type { CatalogueDesign, DesignFamily } from '../products/CatalogueDesign';
import { toCatalogueDesign } from '../products/toCatalogueDesign';
import type { RootState } from './types';

type CategoryId = number | string;

/** The designs of one category, loaded page by page. */
export interface CategoryState {
  items: DesignFamily[];
  isFetching: boolean;
  /** Of the page stored last. */
  offset: number;
  categoryId?: CategoryId;
}

export interface CategoryPage {
  designFamilies?: { designs: CatalogueDesign[] }[];
  offset: number;
}

export const defaultState: CategoryState = { items: [], isFetching: false, offset: 0 };

export const setData = createAction<CategoryPage>('category/SET_DATA');
export const reset = createAction('category/RESET');
export const setIsFetching = createAction('category/SET_IS_FETCHING');
export const setIsNotFetching = createAction('category/SET_IS_NOT_FETCHING');
export const setCategoryId = createAction<{ categoryId: CategoryId }>('category/SET_CATEGORY_ID');

export const categoryReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setData, (state, { payload: { designFamilies = [], offset } }) => {
      // Converted before the comparison below, because the stored items have the converted form,
      // too. A missing `designFamilies` counts as an empty page.
      const families = designFamilies.map(({ designs }) => designs.map(toCatalogueDesign));
      // Later pages are appended without a look for duplicates, so each has to be stored once and
      // in order. At offset 0 the page replaces the list, unless both are equal: then the old
      // array stays, and selectors return the same reference.
      if (offset > 0) state.items.push(...families);
      else if (!isEqual(families, state.items)) state.items = families;
      state.offset = offset;
    })
    .addCase(reset, () => defaultState)
    .addCase(setIsFetching, (state) => {
      state.isFetching = true;
    })
    .addCase(setIsNotFetching, (state) => {
      state.isFetching = false;
    })
    .addCase(setCategoryId, (state, { payload }) => {
      // The items stay as they are until a `reset` or a page at offset 0. As `reset` clears this
      // id, too, it has to be set afterwards.
      state.categoryId = payload.categoryId;
    }),
);

export const categoryListSelector = (state: RootState) => state.category.items;
