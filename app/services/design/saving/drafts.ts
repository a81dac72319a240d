import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { getDesignProductTypeId } from '../../../design/structure/record/getDesignProductTypeId';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { isNotEditableTypeId } from '../../../products/productTypePredicates';
import * as designStructure from '../../../state/designStructure';
import { type DraftRecord, type DraftState, save } from '../../../state/draft';
import type { AppThunk, RootState } from '../../../state/types';
import { favouriteAnalyticsProductId } from '../../favourites/triggerFavourite';
import { trackEvent } from '../../marketing/marketing';
import { setLastLoadUUID } from '../loading/latestLoad';
import { openStoredDesign } from './openStoredDesign';
import { trackDraftCreated } from './trackDraftCreated';

/** Opening a draft writes it anew a moment later, which is no change of the customer's. */
const LOADING_TIME = 1000;

export const designOfDraft = (draft?: Partial<DraftRecord> | null) =>
  draft?.designStructure as DesignStructure | undefined;

export const getDraft = (
  draftId: string | null | undefined,
  { draft }: Pick<RootState, 'draft'>,
): DraftRecord | undefined => draft[draftId || 'default'] ?? undefined;

export function stateToDraft(
  draftId: string,
  { designStructure }: Pick<RootState, 'designStructure'>,
): DraftRecord {
  return {
    ts: Date.now(),
    calendarStartDate: designStructure.calendarStartDate,
    designStructure: designStructure.draftId ? designStructure : { ...designStructure, draftId },
  };
}

export const draftToState =
  (draft: DraftRecord): AppThunk =>
  (dispatch) => {
    setLastLoadUUID(); // or a template that is still on its way would take its place
    dispatch(openStoredDesign(designOfDraft(draft) ?? {}));
  };

/** Two designs that are begun in the same millisecond must not share a draft. */
export function makeDraftId(drafts: DraftState) {
  let time = Date.now();
  while (`draft-${time}` in drafts) time += 1;
  return `draft-${time}`;
}

export const saveCurrentDraft = (): AppThunk => (dispatch, getState) => {
  const { designStructure: design, draft: drafts } = getState();
  // Its pages may be on their way: without them, the draft would lose its own.
  if (!design.pages?.length) return;
  // Another tab has deleted it, and nothing was changed here since.
  if (design.draftId && !drafts[design.draftId] && isSavedInShop(design)) return;
  const draftId = design.draftId || makeDraftId(drafts);
  const productTypeId = getDesignProductTypeId(design);
  const isKept = !!productTypeId && !isNotEditableTypeId(productTypeId);
  if (isKept) dispatch(save({ draft: stateToDraft(draftId, getState()) }));
  if (design.draftId) return;

  const { categoryId, format, encPublicDesignId } = design;
  if (isKept) {
    const productId = format?.formatObject?.product_id;
    dispatch(trackDraftCreated(categoryId, productId, productTypeId, encPublicDesignId));
  }
  dispatch(designStructure.setData({ draftId }));
  const product = favouriteAnalyticsProductId(String(encPublicDesignId ?? ''));
  trackEvent('save-to-drafts', { product_id: product }, false);
};

/** Whether the customer has changed the design since it was opened from the drafts. */
export function isCurrentDraftUpdated(state: RootState) {
  const { draftId } = state.designStructure;
  const { ts, loadedTs } = (draftId && getDraft(draftId, state)) || {};
  return !!ts && !!loadedTs && Math.abs(ts - loadedTs) > LOADING_TIME;
}

export const loadDraftToState =
  (draftId = 'default'): AppThunk =>
  (dispatch, getState) => {
    const draft = getDraft(draftId, getState());
    if (!draft) return;
    const now = Date.now();
    // With its id from the start: a design without one would be kept as a second draft.
    const designStructure = { ...draft.designStructure };
    designStructure.draftId ||= draftId;
    const loaded = { ...draft, ts: now, loadedTs: now, designStructure };
    dispatch(save({ draft: loaded }));
    dispatch(draftToState(loaded));
  };

/** Runs after every action on the design. */
export const autoSaveDraftSaga =
  (action?: { type: string }): AppThunk =>
  (dispatch, getState) => {
    const { designStructure: design, draft: drafts } = getState();
    if (!design.pages?.length) return;
    const draft = drafts[design.draftId ?? ''];
    if (designOfDraft(draft) === design) return;
    if (action?.type !== designStructure.actionTypes.setSagaData) {
      dispatch(saveCurrentDraft());
    } else if (draft) {
      // The shop's answer is no change of the customer's, and brings no deleted draft back.
      dispatch(save({ draft: { designStructure: stateToDraft('', getState()).designStructure } }));
    }
  };
