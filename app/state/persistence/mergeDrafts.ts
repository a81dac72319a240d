import type { DraftRecord } from '../draft';

const stampsOf = ({ ts, designStructure }: DraftRecord) => [
  Number(designStructure.lastModified ?? ts),
  Number(designStructure.lastSavedToBackendAt ?? 0),
];

function isLater(one: DraftRecord, other: DraftRecord) {
  const [[changed = 0, saved = 0], [before = 0, savedBefore = 0]] = [
    stampsOf(one),
    stampsOf(other),
  ];
  return changed === before ? saved > savedBefore : changed > before;
}

/**
 * One draft, as two browser tabs have it: the later change counts. Only one of them may have heard
 * the shop's answer: without the id in it the design would be added once more, and without its time
 * the own save would look like another phone's. Or only one may wait for an answer. Answers the very
 * `own` where that is what the storage has, too.
 */
export function mergeDrafts(own: DraftRecord | null | undefined, stored: DraftRecord): DraftRecord {
  if (!own) return stored;
  const [later, earlier] = isLater(stored, own) ? [stored, own] : [own, stored];
  const { customerDesignId, encryptedDesignId, lastSavedToBackendAt } = earlier.designStructure;
  const known = later.designStructure;
  const isHeard =
    customerDesignId &&
    (!known.customerDesignId ||
      (known.customerDesignId === customerDesignId &&
        Number(lastSavedToBackendAt ?? 0) > Number(known.lastSavedToBackendAt ?? 0)));
  const isAwaited = earlier.unansweredSave && !later.unansweredSave;
  if (isHeard || isAwaited) {
    const answer = { customerDesignId, encryptedDesignId, lastSavedToBackendAt };
    return {
      ...later,
      ...(isAwaited && { unansweredSave: earlier.unansweredSave }),
      ...(isHeard && { designStructure: { ...known, ...answer } }),
    };
  }
  return later === own && isLater(own, stored) ? { ...own } : later;
}
