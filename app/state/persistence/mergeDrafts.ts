import type { DraftRecord } from '../draft';

const changedAt = ({ ts, designStructure }: DraftRecord) =>
  Number(designStructure.lastModified ?? ts);
const savedAt = ({ designStructure }: DraftRecord) =>
  Number(designStructure.lastSavedToBackendAt ?? 0);

const hasLeft = ({ leftDesignId }: DraftRecord, { designStructure }: DraftRecord) =>
  !!leftDesignId && leftDesignId === designStructure.customerDesignId;

/** Whether only this one has heard the shop's last answer, or of the last save. */
function knowsMore(one: DraftRecord, other: DraftRecord) {
  if (hasLeft(one, other) || hasLeft(other, one)) return hasLeft(one, other);
  const since = savedAt(one) - savedAt(other);
  const [isKnown, isOtherKnown] = [one, other].map(
    (each) => !!each.designStructure.customerDesignId,
  );
  if (since !== 0 || isKnown !== isOtherKnown) return since > 0 || (since === 0 && !!isKnown);
  return (one.notedAt ?? 0) > (other.notedAt ?? 0);
}

function isLater(one: DraftRecord, other: DraftRecord) {
  const since = changedAt(one) - changedAt(other);
  return since > 0 || (since === 0 && knowsMore(one, other));
}

/**
 * One draft, as two browser tabs have it: the later change counts. Its place in the shop is as the one
 * has it that knows more: without the id in the shop's answer the design would be added once more, and
 * without its time the own save would look like another phone's. Answers the very `own` where that is
 * what the storage has, too.
 */
export function mergeDrafts(own: DraftRecord | null | undefined, stored: DraftRecord): DraftRecord {
  if (!own) return stored;
  const [later, earlier] = isLater(stored, own) ? [stored, own] : [own, stored];
  if (!knowsMore(earlier, later)) return later === own && isLater(own, stored) ? { ...own } : later;
  const { customerDesignId, encryptedDesignId, lastSavedToBackendAt } = earlier.designStructure;
  const known = later.designStructure;
  const isMoved = known.customerDesignId && known.customerDesignId !== customerDesignId;
  return {
    ...later,
    unansweredSave: earlier.unansweredSave,
    leftDesignId: earlier.leftDesignId,
    ownSave: earlier.ownSave,
    notedAt: earlier.notedAt,
    designStructure: {
      ...known,
      ...{ customerDesignId, encryptedDesignId, lastSavedToBackendAt },
      ...(isMoved && { lastSavedToBackendAtLocal: null }),
    },
  };
}
