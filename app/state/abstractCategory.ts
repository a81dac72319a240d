import { createAction, createReducer, original } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import type {
  AbstractDesign,
  AbstractFilterGroup,
  AbstractFilters,
} from '../products/AbstractDesign';
import { CategorySortBy } from '../products/CategorySortBy';
import type { RootState } from './types';

/** A list with the shop's own filters: clothing, phone cases, the studio. */
export interface AbstractList {
  items: AbstractDesign[][];
  isFetching: boolean;
  /** The number of the load under way: no other answer counts. */
  load?: number;
  /** Of the load before. */
  hasFailed?: boolean;
  /** Of the page stored last. */
  offset: number;
  filters?: AbstractFilters;
  sortBy: CategorySortBy;
  /** In the whole list, loaded or not; unknown until the first page is there. */
  totalFamiliesCount?: number;
  categoryId?: number;
  categoryBannerUrl?: string;
}

/** The list of the grid in front, and those of the grids below it and in other tabs. */
export interface AbstractCategoryState extends AbstractList {
  /** Names the grid that the list belongs to. */
  listId?: string;
  /** The others as they were left, by the same names. */
  parked: Record<string, AbstractList>;
}

export interface AbstractCategoryPage {
  families: { designs: AbstractDesign[] }[];
  filters?: AbstractFilters;
  totalFamiliesCount?: number;
  categoryBannerUrl?: string;
  offset: number;
  /** Of which load it is the answer. */
  load?: number;
}

const emptyList: AbstractList = {
  items: [],
  isFetching: false,
  offset: 0,
  sortBy: CategorySortBy.POPULARITY,
};

export const defaultState: AbstractCategoryState = { ...emptyList, parked: {} };

export const setData = createAction<AbstractCategoryPage>('abstractCategory/SET_DATA');
export const reset = createAction('abstractCategory/RESET');
export const setIsFetching = createAction<number>('abstractCategory/SET_IS_FETCHING');
export const setIsNotFetching = createAction<number | undefined>(
  'abstractCategory/SET_IS_NOT_FETCHING',
);
export const setHasFailed = createAction<number>('abstractCategory/SET_HAS_FAILED');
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

/** A grid comes to the front: its list is taken up again where it was left, or begins. */
export const openList = createAction<
  { listId: string } & Partial<Pick<AbstractList, 'categoryId' | 'sortBy'>>
>('abstractCategory/OPEN_LIST');
/** The grid is gone. */
export const closeList = createAction<string>('abstractCategory/CLOSE_LIST');

/** The list that waits for this load, in front or not. None does once it began anew or was closed. */
export const listOfLoad = (
  state: AbstractCategoryState,
  load?: number,
): AbstractList | undefined =>
  load === undefined
    ? state
    : [state, ...Object.values(state.parked)].find((list) => list.load === load);

function endLoad(list: AbstractList) {
  list.isFetching = false;
  delete list.load;
}

/**
 * What is listed no longer fits, and neither does a page under way; the next one asked for is the
 * first again.
 */
function startOver(state: AbstractList) {
  state.items = [];
  state.offset = 0;
  delete state.totalFamiliesCount;
  delete state.hasFailed;
  endLoad(state);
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
      const list = listOfLoad(state, payload.load);
      if (!list) return;
      const families = payload.families.map(({ designs }) => designs);
      if (payload.offset > 0) list.items.push(...families);
      else list.items = kept(list.items, families);
      list.offset = payload.offset;
      list.filters = kept(list.filters, payload.filters);
      list.totalFamiliesCount = payload.totalFamiliesCount;
      list.categoryBannerUrl = payload.categoryBannerUrl;
    })
    .addCase(reset, () => defaultState)
    .addCase(openList, (state, { payload: { listId, categoryId, sortBy } }) => {
      if (state.listId === listId) return state;
      const { listId: lastId, parked, ...last } = original(state)!;
      const { [listId]: own, ...others } = parked;
      return {
        ...(own ?? { ...emptyList, categoryId, sortBy: sortBy ?? emptyList.sortBy }),
        listId,
        parked: lastId ? { ...others, [lastId]: last } : others,
      };
    })
    .addCase(closeList, (state, { payload }) => {
      if (state.listId === payload) return { ...defaultState, parked: original(state)!.parked };
      delete state.parked[payload];
      return undefined;
    })
    .addCase(setIsFetching, (state, { payload }) => {
      state.isFetching = true;
      state.load = payload;
      delete state.hasFailed;
    })
    .addCase(setIsNotFetching, (state, { payload }) => {
      const list = listOfLoad(state, payload);
      if (list) endLoad(list);
    })
    .addCase(setHasFailed, (state, { payload }) => {
      const list = listOfLoad(state, payload);
      if (!list) return;
      list.hasFailed = true;
      endLoad(list);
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

/** The list of a grid, whether it is in front or not. */
export const abstractListSelector =
  (listId: string) =>
  ({ abstractCategory }: RootState): AbstractList =>
    abstractCategory.listId === listId
      ? abstractCategory
      : (abstractCategory.parked[listId] ?? emptyList);

export const abstractCategoryListFilters = (state: RootState) => state.abstractCategory.filters;
export const abstractCategoryListFiltersSortBySelector = (state: RootState) =>
  state.abstractCategory.sortBy;
export const isAnyFilterSelected = (filters?: AbstractFilters) =>
  [...(filters?.attributeFilters ?? []), ...(filters?.tagFilters ?? [])].some(({ options }) =>
    options.some(({ isSelected }) => isSelected),
  );
