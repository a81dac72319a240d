import { MIN_PAGES_AMOUNT } from '../../products/pageCounts';
import { isNotEditableTypeId, isPhotobookTypeId } from '../../products/productTypePredicates';
import { type DraftItem, DraftItemType } from '../../state/draftItems';

/** The same also when a design of this phone gets its place in the shop's list. */
export const keyOf = ({ customerDesignId, localDraftId }: DraftItem) =>
  customerDesignId ? `draft-${customerDesignId}` : localDraftId!;

const isReadyMade = ({ type, data }: DraftItem) =>
  type === DraftItemType.REMOTE && !!data.extraParams?.isPublicNonPersonalized;

const countPages = ({ type, data }: DraftItem) =>
  type === DraftItemType.REMOTE
    ? (data.populatedPagesCount ?? 0)
    : (data.designStructure.pages?.length ?? 0);

export const hasEditAction = (item: DraftItem) =>
  !isReadyMade(item) && !isNotEditableTypeId(item.productTypeId);

/** Whether the shop has the design, and would print it. */
export const hasOrderAction = (item: DraftItem) =>
  !isReadyMade(item) &&
  !!item.customerDesignId &&
  !(isPhotobookTypeId(item.productTypeId) && countPages(item) < MIN_PAGES_AMOUNT);

export const hasDeleteAction = ({ type, data, localDraftId }: DraftItem) =>
  !!localDraftId || type === DraftItemType.LOCAL || !data.customerOrderId;

export const hasTrackAction = ({ type, data }: DraftItem) =>
  type === DraftItemType.REMOTE && !!data.orderItemId && !!data.customerOrderId;
