import { keyStore } from '../../platform/keyStore';
import type { DraftState } from '../draft';

const prefixOf = (customerId: number) => `away-${customerId}-`;

const findKeys = async (customerId: number) =>
  (await keyStore.keys()).filter((key) => key.startsWith(prefixOf(customerId)));

function parse(text: string | null) {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return null;
  }
}

/**
 * What the shop lacks of the work of customers who are logged out, one entry a draft. No state holds
 * it, so that nobody else sees it.
 */
export const awayDrafts = {
  async put(customerId: number, drafts: DraftState) {
    const writes = Object.entries(drafts).map(([draftId, draft]) =>
      keyStore.set(prefixOf(customerId) + draftId, JSON.stringify(draft)),
    );
    await Promise.all(writes);
  },

  async read(customerId: number): Promise<DraftState> {
    const keys = await findKeys(customerId);
    const drafts = (await keyStore.getMany(keys)).map(parse);
    const { length } = prefixOf(customerId);
    return Object.fromEntries(keys.map((key, at) => [key.slice(length), drafts[at]]));
  },

  /** Those that are named, or all of the customer. */
  async remove(customerId: number, draftIds?: readonly string[]) {
    const named = draftIds?.map((draftId) => prefixOf(customerId) + draftId);
    await keyStore.removeMany(named ?? (await findKeys(customerId)));
  },
};
