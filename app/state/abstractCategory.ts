import { createAction, createReducer } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import type {
  AbstractDesign,
  AbstractFilterGroup,
  AbstractFilters,
} from '../products/AbstractDesign';
import { CategorySortBy } from '../products/CategorySortBy';
import type { RootState } from './types';

/** The list with the shop's own filters that is open now: clothing, phone cases, the studio. */
export interface AbstractCategoryState {
  items: AbstractDesign[][];
  isFetching: boolean;
  /** Of the page stored last. */
  offset: number;
  filters?: AbstractFilters;
  sortBy: CategorySortBy;
  /** In the whole list, loaded or not. */
  totalFamiliesCount?: number;
  categoryId?: number;
  categoryBannerUrl?: string;
}

export interface AbstractCategoryPage {
  families?: { designs: AbstractDesign[] }[];
  filters?: AbstractFilters;
  totalFamiliesCount?: number;
  categoryBannerUrl?: string;
  offset: number;
}

export const defaultState: AbstractCategoryState = {
  items: [],
  isFetching: false,
  offset: 0,
  sortBy: CategorySortBy.POPULARITY,
};

export const setData = createAction<AbstractCategoryPage>('abstractCategory/SET_DATA');
export const reset = createAction('abstractCategory/RESET');
export const setIsFetching = createAction('abstractCategory/SET_IS_FETCHING');
export const setIsNotFetching = createAction('abstractCategory/SET_IS_NOT_FETCHING');
export const setCategoryId = createAction<{ categoryId: number }>(
  'abstractCategory/SET_CATEGORY_ID',
);
export const setAttributedFilter = createAction<AbstractFilterGroup>(
  'abstractCategory/SET_ATTRIBUTED_FILTER',
);
export const setTagFilter = createAction<AbstractFilterGroup>('abstractCategory/SET_TAG_FILTER');
export const abstractProductSetSortBy = createAction<CategorySortBy>(
  'abstractCategory/SET_SORT_BY',
);

/** What is listed no longer fits; the next page asked for is the first again. */
function startOver(state: AbstractCategoryState) {
  state.items = [];
  state.offset = 0;
  delete state.totalFamiliesCount;
}

function replaceGroup(
  state: AbstractCategoryState,
  kind: keyof AbstractFilters,
  group: AbstractFilterGroup,
) {
  const groups = state.filters?.[kind] ?? [];
  const index = groups.findIndex(({ typeName }) => typeName === group.typeName);
  if (index < 0 || isEqual(groups[index], group)) return;
  groups[index] = group;
  startOver(state);
}

/** Equal records stay the same object, so that nobody draws them again. */
const kept = <T>(old: T, next: T) => (isEqual(old, next) ? old : next);

export const abstractCategoryReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setData, (state, { payload }) => {
      const families = (payload.families ?? []).map(({ designs }) => designs);
      if (payload.offset > 0) state.items.push(...families);
      else state.items = kept(state.items, families);
      state.offset = payload.offset;
      state.filters = kept(state.filters, payload.filters);
      state.totalFamiliesCount = payload.totalFamiliesCount;
      state.categoryBannerUrl = payload.categoryBannerUrl;
    })
    .addCase(reset, () => defaultState)
    .addCase(setIsFetching, (state) => {
      state.isFetching = true;
    })
    .addCase(setIsNotFetching, (state) => {
      state.isFetching = false;
    })
    .addCase(setCategoryId, (state, { payload }) => {
      state.categoryId = payload.categoryId;
    })
    .addCase(setAttributedFilter, (state, { payload }) =>
      replaceGroup(state, 'attributeFilters', payload),
    )
    .addCase(setTagFilter, (state, { payload }) => replaceGroup(state, 'tagFilters', payload))
    .addCase(abstractProductSetSortBy, (state, { payload }) => {
      if (payload === state.sortBy) return;
      state.sortBy = payload;
      startOver(state);
    }),
);

export const abstractCategoryListSelector = (state: RootState) => state.abstractCategory.items;
export const abstractCategoryBannerUrlSelector = (state: RootState) =>
  state.abstractCategory.categoryBannerUrl;
export const abstractCategoryListFilters = (state: RootState) => state.abstractCategory.filters;
export const abstractCategoryIsFetchingSelector = (state: RootState) =>
  state.abstractCategory.isFetching;
export const abstractCategoryId = (state: RootState) => state.abstractCategory.categoryId;
export const abstractCategoryListFiltersSortBySelector = (state: RootState) =>
  state.abstractCategory.sortBy;
export const abstractSelectorIsFilterEnabled = ({ abstractCategory: { filters } }: RootState) =>
  [...(filters?.attributeFilters ?? []), ...(filters?.tagFilters ?? [])].some(({ options }) =>
    options.some(({ isSelected }) => isSelected),
  );
