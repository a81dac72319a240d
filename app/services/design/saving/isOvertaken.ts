import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import type { DraftRecord } from '../../../state/draft';
import { toShopTime } from '../../api/shopClock';

type Unanswered = DraftRecord['unansweredSave'];

const startedAt = Date.now();

/** Whether the shop's copy may well be from a save of this phone's whose answer got lost. */
export function isOwnSave(unanswered: Unanswered, savedAt: number) {
  if (!unanswered) return false;
  const { from, to } = unanswered;
  // A save that was cut off by the end of an earlier run arrived before this one, or never will.
  const start = toShopTime(startedAt);
  const isCutOff = from < start && to > toShopTime(Date.now());
  const end = isCutOff ? Math.min(to, start) : to;
  // The shop counts whole seconds, and its clock is read in such.
  return savedAt * 1000 > from - 2000 && savedAt * 1000 < end + 2000;
}

/**
 * Whether the shop has work of another phone in the design that this one's copy knows nothing of.
 * `savedAt` is when the shop saved it last, in its seconds.
 */
export const isOvertaken = (
  { lastSavedToBackendAt }: Partial<DesignStructure>,
  savedAt: number,
  unanswered?: Unanswered,
) => savedAt > Number(lastSavedToBackendAt ?? 0) && !isOwnSave(unanswered, savedAt);

/** Whether this phone's copy is merely an older one. Where it has changes of its own, both count. */
export const isOutdated = (
  design: Partial<DesignStructure>,
  savedAt: number,
  unanswered?: Unanswered,
) => isSavedInShop(design) && isOvertaken(design, savedAt, unanswered);
