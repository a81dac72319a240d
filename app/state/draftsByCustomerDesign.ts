import type { DraftRecord, DraftState } from './draft';

const indexes = new WeakMap<DraftState, Map<number, DraftRecord>>();

function indexOf(drafts: DraftState) {
  let index = indexes.get(drafts);
  if (!index) {
    index = new Map();
    for (const draft of Object.values(drafts)) {
      const id = Number(draft?.designStructure.customerDesignId);
      if (draft && id && (index.get(id)?.ts ?? 0) <= draft.ts) index.set(id, draft);
    }
    indexes.set(drafts, index);
  }
  return index;
}

/** The draft on this phone of a design that the shop has, too. What is no design has none. */
export const draftOfCustomerDesign = (
  drafts: DraftState,
  customerDesignId: number | null | undefined,
): DraftRecord | undefined =>
  customerDesignId ? indexOf(drafts).get(customerDesignId) : undefined;
