import { createSelector } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import { BackendSyncStatus } from '../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../design/structure/record/DesignStructure';
import { findUploadKeys } from '../design/structure/record/findUploadTask';
import {
  getUploadItemsFromPages,
  type UploadItem,
} from '../design/structure/record/getUploadItemsFromPages';
import { isSavedInShop } from '../design/structure/record/saveStamps';
import { pick } from '../helpers/pick';
import { flattenCartItems } from './cart';
import type { DraftRecord } from './draft';
import { draftOfCustomerDesign } from './draftsByCustomerDesign';
import type { RootState } from './types';
import { isUploadTaskFinished } from './uploadedImagesSelector';

type Items = Record<string, UploadItem>;

type Uploads = Pick<RootState, 'backgroundUpload'>;

export const getNotUploadedKeys = (items: Items, { backgroundUpload }: Uploads) =>
  Object.keys(items).filter((key) => !isUploadTaskFinished(backgroundUpload.tasks[key]));

export const countNotUploadedImages = (items: Items, state: Uploads) =>
  getNotUploadedKeys(items, state).length;

/** Whether the shop has all photos of a design. */
export const hasItsPhotos = ({ pages }: Pick<DesignStructure, 'pages'>, state: Uploads) =>
  countNotUploadedImages(getUploadItemsFromPages(pages), state) === 0;

export const getNotUploadedItems = (items: Items, state: Uploads) =>
  pick(items, getNotUploadedKeys(items, state));

/** Of drafts written in the same moment, the first in the list. */
export const getNewestDraftDesign = (drafts: readonly DraftRecord[]) =>
  ([...drafts].sort((a, b) => b.ts - a.ts)[0]?.designStructure ?? null) as DesignStructure | null;

/** The design on this phone that the shop keeps under that id. */
export const getNewestDraftDesignForCustomerDesign = (
  customerDesignId: number | string | null | undefined,
  { draft }: Pick<RootState, 'draft'>,
) =>
  (draftOfCustomerDesign(draft, Number(customerDesignId))?.designStructure ??
    null) as DesignStructure | null;

/**
 * The designs in the basket that the shop doesn't have as they are here: changed since, or without
 * all of their photos. With `onlyFullyUploaded` those whose photos have all arrived.
 */
export function getUnsyncedBasketDesigns(
  state: Pick<RootState, 'cart' | 'draft' | 'backgroundUpload'>,
  onlyFullyUploaded = false,
): DesignStructure[] {
  return flattenCartItems(state.cart).flatMap(({ customerDesignId }) => {
    const design = getNewestDraftDesignForCustomerDesign(customerDesignId, state);
    if (!design?.pages?.length) return [];
    const isMissingPhotos = !hasItsPhotos(design, state);
    const isComplete =
      design.backendSyncStatus === BackendSyncStatus.COMPLETE && isSavedInShop(design);
    return (onlyFullyUploaded ? isMissingPhotos || isComplete : isComplete && !isMissingPhotos)
      ? []
      : [design];
  });
}

/** The photos on the pages that are being edited: the most urgent ones. */
export const getCurrentDesignUploadItems = createSelector(
  [
    ({ designStructure }: RootState) => designStructure.pages,
    ({ designStructure }: RootState) => designStructure.customerDesignId,
  ],
  (pages, customerDesignId) => getUploadItemsFromPages(pages, customerDesignId, true),
);

/** Those of one design of the basket: the next one follows when the shop has it whole. */
export const getBasketDesignsUploadItems = createSelector(
  [
    ({ cart }: RootState) => cart,
    ({ draft }: RootState) => draft,
    ({ backgroundUpload }: RootState) => backgroundUpload,
  ],
  (cart, draft, backgroundUpload) => {
    const [design] = getUnsyncedBasketDesigns({ cart, draft, backgroundUpload });
    return design && getUploadItemsFromPages(design.pages, design.customerDesignId);
  },
);

/** Those of designs that were left while photos were on their way; of unchanged ones, known. */
const itemsOfLeftDesigns = new WeakMap<Partial<DesignStructure>, Items>();

function getLeftDesignItems(design: Partial<DesignStructure>): Items {
  if (!design.pages?.length) return {};
  if (design.backendSyncStatus === BackendSyncStatus.COMPLETE && isSavedInShop(design)) return {};
  const items =
    itemsOfLeftDesigns.get(design) ??
    getUploadItemsFromPages(design.pages, design.customerDesignId);
  itemsOfLeftDesigns.set(design, items);
  return items;
}

/**
 * What is sent once nothing is missing that the customer waits for: no count of photos and no
 * payment knows of it.
 */
export const notUploadedImagesOfDraftsSelector = createSelector(
  [({ draft }: RootState) => draft, ({ backgroundUpload }: RootState) => backgroundUpload],
  (drafts, backgroundUpload) => {
    const items: Items = Object.assign(
      {},
      ...Object.values(drafts).map((draft) =>
        draft ? getLeftDesignItems(draft.designStructure) : {},
      ),
    );
    return getNotUploadedItems(items, { backgroundUpload });
  },
);

export const imagesToUploadSelector = createSelector(
  [getCurrentDesignUploadItems, getBasketDesignsUploadItems],
  (current, basket): Items => ({ ...current, ...basket }),
);

/** The upload keys of what the shop lacks, in the order in which it is wanted. */
export const urisOfNotUploadedImagesSelector = createSelector(
  [imagesToUploadSelector, ({ backgroundUpload }: RootState) => backgroundUpload],
  (items, backgroundUpload) => getNotUploadedKeys(items, { backgroundUpload }),
);

export const notUploadedImagesSelector = createSelector(
  [imagesToUploadSelector, urisOfNotUploadedImagesSelector],
  pick,
);

export const imagesToUploadCountSelector = (state: RootState) =>
  Object.keys(imagesToUploadSelector(state)).length;
export const notUploadedImagesCount = (state: RootState) =>
  urisOfNotUploadedImagesSelector(state).length;
export const uploadedImagesCountSelector = (state: RootState) =>
  imagesToUploadCountSelector(state) - notUploadedImagesCount(state);

export const imagesCountSelectorForCurrentDesign = (state: RootState) =>
  Object.keys(getCurrentDesignUploadItems(state)).length;
export const notUploadedImagesForCurrentDesign = (state: RootState) =>
  countNotUploadedImages(getCurrentDesignUploadItems(state), state);
export const uploadedImagesCountSelectorForCurrentDesign = (state: RootState) =>
  imagesCountSelectorForCurrentDesign(state) - notUploadedImagesForCurrentDesign(state);

/** What a design's issues need of the uploads: it stays the same while photos are on their way. */
export const failedUploadsSelector = createSelector(
  [({ backgroundUpload }: Uploads) => backgroundUpload.tasks],
  (tasks): Pick<RootState['backgroundUpload'], 'tasks'> => ({
    tasks: Object.fromEntries(Object.entries(tasks).filter(([, { state }]) => state === 'failed')),
  }),
  { memoizeOptions: { resultEqualityCheck: isEqual } },
);

const GIVEN_UP: readonly (string | undefined)[] = ['failed', 'cancelled'];

/**
 * Whether the shop has the photos of the open design's pages. What was uploaded before, or is no
 * photo of the customer's, has no task.
 */
export const pageUploadsSelector = createSelector(
  [
    ({ designStructure }: RootState) => designStructure.pages,
    ({ backgroundUpload }: RootState) => backgroundUpload.tasks,
  ],
  (pages, tasks): 'done' | 'running' | 'failed' => {
    const states = pages
      .flatMap(({ images }) => images ?? [])
      .flatMap((image) => findUploadKeys(tasks, image?.uri).map((key) => tasks[key]?.state))
      .filter((state) => state !== 'completed');
    if (states.length === 0) return 'done';
    return states.some((state) => !GIVEN_UP.includes(state)) ? 'running' : 'failed';
  },
);
