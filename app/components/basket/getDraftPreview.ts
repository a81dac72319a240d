import { cropPage } from '../../design/structure/pages/cropPage';
import { BackendSyncStatus } from '../../design/structure/record/BackendSyncStatus';
import { getDesignProductTypeId } from '../../design/structure/record/getDesignProductTypeId';
import { isWorkInShop } from '../../design/structure/record/saveStamps';
import {
  isBookTypeId,
  isCanvasTypeId,
  isFrameTypeId,
  isMugCaseApparelOrWallArtTypeId,
  isNotebookTypeId,
  isStudioSelectionTypeId,
  isWallCalendarTypeId,
} from '../../products/productTypePredicates';
import type { CartItem } from '../../state/cart';
import type { DraftRecord } from '../../state/draft';

/** Whether the draft's page shows what the shop's picture can't yet. */
export function isDraftShown(item: CartItem, draft: DraftRecord | undefined): boolean {
  if (!draft) return false;
  const design = draft.designStructure;
  const type = getDesignProductTypeId(design);
  // What is printed on a thing is only half of it.
  if (isMugCaseApparelOrWallArtTypeId(type)) return false;
  if (isStudioSelectionTypeId(item.productTypeId) || isFrameTypeId(item.productTypeId))
    return false;
  if (design.backendSyncStatus !== BackendSyncStatus.COMPLETE || !isWorkInShop(design)) return true;
  if (isBookTypeId(type) || isNotebookTypeId(type)) return false;
  return Number(design.lastSavedToBackendAt ?? 0) >= (item.designUpdatedAt ?? 0);
}

/** What one sees first of a design: for a wall calendar, the first month. */
export function getFrontPage({ designStructure: design }: DraftRecord) {
  const type = getDesignProductTypeId(design);
  const index = isWallCalendarTypeId(type) && design.pages?.[1] ? 1 : 0;
  const page = design.pages?.[index];
  return {
    page: page && isCanvasTypeId(type) ? cropPage(page) : page,
    staticElements: design.staticElements?.[index],
    spotFinishId: design.spotFinishId,
    trimId: design.trimId,
  };
}
