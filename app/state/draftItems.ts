import { createSelector } from '@reduxjs/toolkit';
import { getDesignProductTypeId } from '../design/structure/record/getDesignProductTypeId';
import { isSavedInShop } from '../design/structure/record/saveStamps';
import { DAY } from '../helpers/timeUnits';
import { DesignListType } from '../products/DesignListType';
import type { ProductType } from '../products/ProductType';
import { isNotEditableTypeId, productTypeFromTypeId } from '../products/productTypePredicates';
import { type CartState, cartStateSelector, flattenCartItems } from './cart';
import { type DraftRecord, type DraftState, draftStateSelector } from './draft';
import { shallowEqual } from './hooks';
import { type DesignSummary, libraryStateSelector } from './library';
import type { RootState } from './types';

export enum DraftItemType {
  LOCAL = 1,
  REMOTE = 2,
}

export enum DraftStatusFilter {
  All = 0,
  Draft = 1,
  Ordered = 2,
}

export interface DraftListDesign extends DesignSummary {
  productTypeId: number;
  /** In seconds. */
  updatedAt: number;
  title?: string;
  productTypeName?: string;
  categoryId?: number;
  /** Of a photo book. */
  populatedPagesCount?: number;
  calendarStartDate?: string | null;
  trimId?: number | string | null;
  customerOrderId?: number | null;
  orderItemId?: number | null;
  statusName?: string;
  extraParams?: { isPublicNonPersonalized?: boolean } | null;
}

interface ItemFields {
  /** Nothing: the shop doesn't have the design. */
  customerDesignId?: number | null;
  /** Nothing: this phone doesn't have it. */
  localDraftId?: string;
  productTypeId: number;
  /** In milliseconds. */
  updatedAt: number;
}

interface LocalItem extends ItemFields {
  type: DraftItemType.LOCAL;
  data: DraftRecord;
}

interface RemoteItem extends ItemFields {
  type: DraftItemType.REMOTE;
  data: DraftListDesign;
}

/** One design of the customer's, wherever it is kept. */
export type DraftItem = LocalItem | RemoteItem;

/** After that time, an unchanged draft that the shop's complete list lacks counts as removed on another device. */
export const TIME_TO_HIDE_UNSYNCED_LOCAL_DRAFTS = 30 * DAY;

// As long as a draft, or the shop's record, stays the same, so does its item: then its tile need not
// be drawn anew.
const itemOfRecord = new WeakMap<object, DraftItem>();

function itemOf<Item extends DraftItem>(record: Item['data'], make: () => Item) {
  const known = itemOfRecord.get(record) as Item | undefined;
  const item = known ?? make();
  itemOfRecord.set(record, item);
  return item;
}

const localDraftsToItems = (drafts: DraftState) =>
  Object.entries(drafts).flatMap(([localDraftId, draft]): LocalItem[] => {
    if (!draft?.designStructure) return [];
    const item = itemOf(draft, (): LocalItem => {
      const design = draft.designStructure;
      return {
        type: DraftItemType.LOCAL,
        customerDesignId: design.customerDesignId,
        localDraftId,
        productTypeId: getDesignProductTypeId(design) ?? 0,
        // Not when the draft was written: opening it does that, too, and would move it to the top.
        updatedAt:
          1000 * Number(design.lastSavedToBackendAt ?? 0) || design.lastModified || draft.ts,
        data: draft,
      };
    });
    return isNotEditableTypeId(item.productTypeId) ? [] : [item];
  });

const remoteDesignsToItems = (designs: readonly DraftListDesign[]) =>
  designs
    .filter(({ productTypeId }) => !isNotEditableTypeId(productTypeId))
    .map((design) =>
      itemOf(
        design,
        (): RemoteItem => ({
          type: DraftItemType.REMOTE,
          customerDesignId: design.customerDesignId,
          productTypeId: design.productTypeId,
          updatedAt: 1000 * design.updatedAt,
          data: design,
        }),
      ),
    );

const itemWithDraft = new WeakMap<DraftItem, DraftItem>();

function withDraft(item: DraftItem, localDraftId: string | undefined): DraftItem {
  if (item.localDraftId === localDraftId) return item;
  const known = itemWithDraft.get(item);
  if (known?.localDraftId === localDraftId) return known!;
  const joined = { ...item, localDraftId };
  itemWithDraft.set(item, joined);
  return joined;
}

const byTime = (a: DraftItem, b: DraftItem) => b.updatedAt - a.updatedAt;

const isRemovedElsewhere = ({ type, data, updatedAt }: DraftItem, until: number) =>
  type === DraftItemType.LOCAL && updatedAt <= until && isSavedInShop(data.designStructure);

/** One item for what is known of a design: the shop's record before the drafts, the newest first. */
function joinItems(items: DraftItem[], hiddenUntil: number): DraftItem[] {
  if (items.length === 1 && isRemovedElsewhere(items[0]!, hiddenUntil)) return [];
  const newestFirst = [...items].sort(byTime);
  const shown = newestFirst.find(({ type }) => type === DraftItemType.REMOTE) ?? newestFirst[0]!;
  return [withDraft(shown, newestFirst.find((item) => item.localDraftId)?.localDraftId)];
}

function mergeDraftItems(items: DraftItem[], cart: Pick<CartState, 'carts'>, hiddenUntil: number) {
  const inCart = new Set(flattenCartItems(cart).map(({ customerDesignId }) => customerDesignId));
  const merged: DraftItem[] = [];
  const designs = new Map<number, DraftItem[]>();
  for (const item of items) {
    const id = item.customerDesignId;
    if (!id) merged.push(item);
    else if (!inCart.has(id)) designs.set(id, [...(designs.get(id) ?? []), item]);
  }
  for (const known of designs.values()) merged.push(...joinItems(known, hiddenUntil));
  return merged;
}

/**
 * The designs on this device and those of the shop's list, each once, the newest first. `isComplete`: the shop
 * has no designs beside those of its list.
 */
export function buildDraftItems(
  designs: readonly DesignSummary[],
  drafts: DraftState,
  cart: Pick<CartState, 'carts'>,
  isComplete: boolean,
  now = Date.now(),
): DraftItem[] {
  // In the shop's order, also where two were saved in the same second and one is on this phone, too.
  const items = [
    ...remoteDesignsToItems(designs as readonly DraftListDesign[]),
    ...localDraftsToItems(drafts),
  ];
  const hiddenUntil = isComplete ? now - TIME_TO_HIDE_UNSYNCED_LOCAL_DRAFTS : 0;
  return mergeDraftItems(items, cart, hiddenUntil).sort(byTime);
}

const LIST_TYPES: Record<DraftStatusFilter, DesignListType> = {
  [DraftStatusFilter.All]: DesignListType.ALL,
  [DraftStatusFilter.Draft]: DesignListType.DRAFTS,
  [DraftStatusFilter.Ordered]: DesignListType.ORDERED,
};

export const draftStatusFilterToListType = (filter: DraftStatusFilter): DesignListType =>
  LIST_TYPES[filter] ?? DesignListType.ALL;

const makeItemsSelector = (kind: DesignListType) =>
  createSelector(
    [
      (state: RootState) => libraryStateSelector(state)[kind].items,
      draftStateSelector,
      (state: RootState) => cartStateSelector(state).carts,
      (state: RootState) => !libraryStateSelector(state)[kind].pagination.hasNext,
    ],
    (designs, drafts, carts, isComplete) => buildDraftItems(designs, drafts, { carts }, isComplete),
    { memoizeOptions: { resultEqualityCheck: shallowEqual } },
  );

const selectors = new Map<DesignListType, ReturnType<typeof makeItemsSelector>>();

/** One selector a list for the whole run: a new one would begin with nothing remembered. */
export function draftItemsSelector(kind: DesignListType) {
  const selector = selectors.get(kind) ?? makeItemsSelector(kind);
  selectors.set(kind, selector);
  return selector;
}

const hasStatus: Record<DraftStatusFilter, (item: DraftItem) => boolean> = {
  [DraftStatusFilter.All]: () => true,
  [DraftStatusFilter.Draft]: ({ type, data }) =>
    type === DraftItemType.LOCAL || !(data as DraftListDesign).customerOrderId,
  [DraftStatusFilter.Ordered]: ({ type, data }) =>
    type === DraftItemType.REMOTE &&
    !!(data as DraftListDesign).customerOrderId &&
    (data as DraftListDesign).statusName !== 'payment_interrupted',
};

/** Without product types, those of all. Make it once, outside of what draws. */
export const filteredDraftItemsSelector = (
  productTypes: readonly ProductType[] | null | undefined,
  status: DraftStatusFilter,
) =>
  createSelector([draftItemsSelector(draftStatusFilterToListType(status))], (items) =>
    items.filter(
      (item) =>
        (!productTypes?.length ||
          productTypes.includes(productTypeFromTypeId(item.productTypeId))) &&
        hasStatus[status](item),
    ),
  );
