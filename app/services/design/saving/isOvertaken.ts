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
  // The shop counts whole seconds.
  return savedAt * 1000 > from - 1000 && savedAt * 1000 < end + 1000;
}

/**
 * Whether another phone saved the design after it was last changed on this one: then the newer work
 * is the shop's. `savedAt` is when the shop saved it last, in its seconds.
 */
export function isOvertaken(
  design: Partial<DesignStructure>,
  savedAt: number,
  unanswered?: Unanswered,
) {
  if (savedAt <= Number(design.lastSavedToBackendAt ?? 0)) return false;
  if (isOwnSave(unanswered, savedAt)) return false;
  return isSavedInShop(design) || savedAt * 1000 > toShopTime(design.lastModified ?? 0);
}
