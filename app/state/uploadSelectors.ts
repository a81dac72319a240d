import { BackendSyncStatus } from '../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../design/structure/record/DesignStructure';
import {
  getUploadItemsFromPages,
  type UploadItem,
} from '../design/structure/record/getUploadItemsFromPages';
import { isSavedInShop } from '../design/structure/record/saveStamps';
import { flattenCartItems } from './cart';
import type { DraftRecord } from './draft';
import type { RootState } from './types';
import { isUploadTaskFinished } from './uploadedImagesSelector';

type Items = Record<string, UploadItem>;

export const countNotUploadedImages = (
  items: Items,
  { backgroundUpload }: Pick<RootState, 'backgroundUpload'>,
) => Object.keys(items).filter((key) => !isUploadTaskFinished(backgroundUpload.tasks[key])).length;

/** Of drafts written in the same moment, the first in the list. */
export const getNewestDraftDesign = (drafts: readonly DraftRecord[]) =>
  (drafts.toSorted((a, b) => b.ts - a.ts)[0]?.designStructure ?? null) as DesignStructure | null;

/** The design on this phone that the shop keeps under that id. */
export const getNewestDraftDesignForCustomerDesign = (
  customerDesignId: number | string | null | undefined,
  { draft }: Pick<RootState, 'draft'>,
) =>
  getNewestDraftDesign(
    Object.values(draft).filter(
      (record): record is DraftRecord =>
        !!customerDesignId && record?.designStructure?.customerDesignId === customerDesignId,
    ),
  );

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
    const isMissingPhotos =
      countNotUploadedImages(getUploadItemsFromPages(design.pages), state) > 0;
    const isComplete =
      design.backendSyncStatus === BackendSyncStatus.COMPLETE && isSavedInShop(design);
    return (onlyFullyUploaded ? isMissingPhotos || isComplete : isComplete && !isMissingPhotos)
      ? []
      : [design];
  });
}
