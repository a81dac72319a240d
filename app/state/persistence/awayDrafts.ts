import { keyStore } from '../../platform/keyStore';
import { inTurn } from '../../platform/otherTabs';
import type { DraftState } from '../draft';
import { mergeDrafts } from './mergeDrafts';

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
  put: (customerId: number, drafts: DraftState) =>
    // Each tab puts away what it has: the later change counts here, too.
    inTurn('away', async () => {
      const keys = Object.keys(drafts).map((draftId) => prefixOf(customerId) + draftId);
      const known = (await keyStore.getMany(keys)).map(parse);
      const writes = Object.values(drafts).map((draft, at) => {
        const latest = draft && known[at] ? mergeDrafts(draft, known[at]) : draft;
        return keyStore.set(keys[at]!, JSON.stringify(latest));
      });
      await Promise.all(writes);
    }),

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
