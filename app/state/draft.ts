import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import type { DesignStructure } from '../design/structure/record/DesignStructure';
import { isNotEditableTypeId } from '../products/productTypePredicates';

/** A design as the customer left it. */
export interface DraftRecord {
  /** Time of the last change, in epoch milliseconds. */
  ts: number;
  loadedTs?: number;
  calendarStartDate?: unknown;
  /**
   * From when until when, by the shop's clock, saves of this phone were under way whose answer never
   * came. What the shop saved then may be this phone's own work, as it was at `lastModified`, and
   * `isWhole` if it had all of its photos.
   */
  unansweredSave?: {
    from: number;
    to: number;
    lastModified?: number;
    isWhole?: boolean;
  };
  /**
   * When the shop got this phone's last save, in its seconds, until it is known that no other phone's has
   * replaced it unseen.
   */
  ownSave?: number;
  /** When this phone has last learned, or begun, something about its saves. */
  notedAt?: number;
  /** The shop's design that this one was until another phone made something else of it. */
  leftDesignId?: number | null;
  /**
   * Of a guest who has logged in since. The shop hands the designs over to the customer, but not one
   * that it got a moment too late for that.
   */
  isFromGuest?: boolean;
  /** What an earlier version stored may lack what designs have now. */
  designStructure: Partial<DesignStructure>;
}

/**
 * The designs on this phone: "draft-<epoch ms>" -> draft, "default" for one without an id.
 * A draft whose stored entry was lost comes back as null.
 */
export type DraftState = Record<string, DraftRecord | null>;

export const defaultState: DraftState = {};

export const save = createAction<{ draft: Partial<DraftRecord> }>('draft/SAVE');
export const remove = createAction<string>('draft/REMOVE');
export const removeByCustomerDesignIds = createAction<readonly (number | string)[]>(
  'draft/REMOVE_BY_CUSTOMER_DESIGN_IDS',
);
export const clear = createAction('draft/CLEAR');
/** What another browser tab has made of some drafts: null for one that it removed. */
export const follow = createAction<DraftState>('draft/FOLLOW');

const keep = (state: DraftState, test: (key: string, draft: DraftRecord | null) => boolean) => {
  const kept = Object.entries(state).filter(([key, draft]) => test(key, draft));
  return kept.length === Object.keys(state).length ? state : Object.fromEntries(kept);
};

// Designs are large: a plain reducer spares them the change tracking of `createReducer`.
export function draftReducer(state = defaultState, action: UnknownAction): DraftState {
  if (save.match(action)) {
    const { draft } = action.payload;
    const productTypeId = draft.designStructure?.productTypeId;
    if (productTypeId != null && isNotEditableTypeId(productTypeId)) return state;
    const key = draft.designStructure?.draftId || 'default';
    return { ...state, [key]: { ...state[key], ...draft } as DraftRecord };
  }
  if (remove.match(action)) return keep(state, (key) => key !== action.payload);
  if (removeByCustomerDesignIds.match(action)) {
    const bought = new Set<unknown>(action.payload ?? []);
    return keep(state, (_key, draft) => {
      const id = draft?.designStructure?.customerDesignId;
      return !id || !bought.has(id);
    });
  }
  if (clear.match(action)) return keep(state, () => false);
  if (follow.match(action)) {
    return keep({ ...state, ...action.payload }, (key) => action.payload[key] !== null);
  }
  return state;
}

export const draftStateSelector = (state: { draft: DraftState }) => state.draft;
