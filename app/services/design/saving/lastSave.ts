import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { awaitsPhotos } from '../../../design/structure/record/images';
import { isWorkInShop } from '../../../design/structure/record/saveStamps';
import { SECOND } from '../../../helpers/timeUnits';
import type { DraftRecord } from '../../../state/draft';
import { toShopTime } from '../../api/shopClock';

type Design = Partial<DesignStructure>;
type Unanswered = DraftRecord['unansweredSave'];

const startedAt = Date.now();

/** What the app notes with each save, among the design's own parameters. */
interface SaveNote {
  /** The draft that was saved: another phone has another one. */
  clientDraftId?: string;
  /** By draft: the last save of each other phone on which this one is based. */
  clientSaves?: Record<string, number>;
  /** The last save with work of a customer's, where only the app has changed the design since. */
  clientWorkAt?: number;
}

/** What the shop tells of its last save of a design. */
export interface LastSave {
  /** Of the shop's clock, in seconds. */
  updatedAt?: number;
  extraParams?: (SaveNote & DesignStructure['extraParams']) | null;
}

export type SaveBasis = Omit<SaveNote, 'clientDraftId'>;

/** The design's parameters as they are saved, without the notes of an earlier save. */
export const withSaveNote = (
  { draftId, extraParams }: Pick<Design, 'draftId' | 'extraParams'>,
  { clientSaves, clientWorkAt }: SaveBasis = {},
) => ({ ...extraParams, clientDraftId: draftId, clientSaves, clientWorkAt });

/** What a save of the design that follows on this one tells of those before it. */
export function getBasis(design: Design, last: LastSave = {}): SaveBasis {
  const { updatedAt, extraParams } = last;
  const { clientDraftId, clientSaves, clientWorkAt } = extraParams ?? {};
  const isOnlyAdjusted = isWorkInShop(design);
  return {
    // Also after a save without notes, by an earlier version: of two that cross after it, both stay.
    clientSaves: {
      ...clientSaves,
      ...(updatedAt && clientDraftId && { [clientDraftId]: updatedAt }),
    },
    clientWorkAt: isOnlyAdjusted ? (clientWorkAt ?? updatedAt) : undefined,
  };
}

/** In seconds: the shop may date one save differently in its responses, or count a repeated request as two. */
export const SAME_SAVE = 2;

/** Whether this device made the shop's last save. */
export const isOwnSave = ({ draftId }: Design, { extraParams }: LastSave) =>
  !!draftId && extraParams?.clientDraftId === draftId;

/** Whether a save is later than the one on which this device's copy is based. */
const isLater = (design: Design, last: LastSave, savedAt = last.updatedAt) =>
  // Another device's save may follow within a second.
  Number(savedAt ?? 0) >
  Number(design.lastSavedToBackendAt ?? 0) + (isOwnSave(design, last) ? SAME_SAVE : 0);

/** When the shop got this device's save whose response was lost; nothing if it seems to lack it. */
export function findArrival(design: Design, last: LastSave, unanswered: Unanswered) {
  const { updatedAt, extraParams } = last;
  const { clientDraftId, clientSaves } = extraParams ?? {};
  const isOwn = isOwnSave(design, last);
  // Another phone may have gone on from there.
  const savedAt = clientDraftId && !isOwn ? clientSaves?.[design.draftId ?? ''] : updatedAt;
  if (!unanswered || !savedAt || !isLater(design, last, savedAt)) return undefined;
  if (isOwn) return savedAt;
  const { from, to } = unanswered;
  // A save that was cut off by the end of an earlier run arrived before this one, or never will.
  const start = toShopTime(startedAt);
  const isCutOff = from < start && to > toShopTime(Date.now());
  const end = isCutOff ? Math.min(to, start) : to;
  // The shop counts whole seconds, and its clock is read in such.
  return savedAt * 1000 > from - 2000 && savedAt * 1000 < end + 2000 ? savedAt : undefined;
}

/** Whether the shop has work of another phone in the design that this one's copy knows nothing of. */
export const isOvertaken = (design: Design, last: LastSave, unanswered?: Unanswered) =>
  isLater(design, last, last.extraParams?.clientWorkAt ?? last.updatedAt) &&
  findArrival(design, last, unanswered) !== last.updatedAt;

/** Another phone's save may need that long to reach the shop. */
const ON_ITS_WAY = 10 * SECOND;

export const mayBeCrossed = (ownSave: number) =>
  toShopTime(Date.now()) < (ownSave + 1) * SECOND + ON_ITS_WAY;

/** Whether another phone's save, on its way at the same time, has replaced this one's without knowing of it. */
export function isCrossed(
  { draftId, lastSavedToBackendAt }: Design,
  { updatedAt = 0, extraParams }: LastSave,
  ownSave: number | undefined,
) {
  const { clientDraftId, clientSaves } = extraParams ?? {};
  return (
    !!ownSave &&
    !!clientSaves &&
    Number(lastSavedToBackendAt) === ownSave &&
    clientDraftId !== draftId &&
    updatedAt > ownSave &&
    (clientSaves[draftId ?? ''] ?? 0) < ownSave
  );
}

/**
 * Whether photos of another phone may have arrived for which the copy has empty places: with a newer save,
 * or since the last one, when the shop puts them in by itself.
 */
const lacksPhotos = (design: Design, last: LastSave, isReadAnew: boolean) =>
  awaitsPhotos(design) && (isReadAnew || isLater(design, last));

/**
 * Whether this phone's copy is merely an older one. Where it has changes of its own, both count. One that lacks
 * photos `isReadAnew` each time it is opened.
 */
export const isOutdated = (
  design: Design,
  last: LastSave,
  { unansweredSave, ownSave }: Partial<DraftRecord> = {},
  isReadAnew = false,
) =>
  isWorkInShop(design) &&
  (isOvertaken(design, last, unansweredSave) || lacksPhotos(design, last, isReadAnew)) &&
  !isCrossed(design, last, ownSave);
