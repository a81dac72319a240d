import { ShopRefusal } from './askGallery';
import type { PreparePhoto, UploaderConfig, UploadItem, UploadResult, UploadTask } from './types';

/** A photo that the shop is to have, and how far it has come. */
export interface Entry {
  item: UploadItem;
  state: UploadTask['state'];
  result?: UploadResult;
  /** By each design that needs it: whether the shop has put it into that one's gallery. */
  galleries: Record<string, boolean>;
  error?: { code: string; message: string };
  /** Failed for good: the shop will never take it. */
  isHopeless?: boolean;
  /** Answers of the shop that were no picture. */
  refusals: number;
  attempts: number;
  /** Not before this time. */
  readyAt: number;
  abort?: AbortController;
  prepared?: ReturnType<PreparePhoto>;
}

export type Entries = Map<string, Entry>;

const MOST_REFUSALS = 6;

export const newEntry = (
  item: UploadItem,
  galleries: Entry['galleries'] = item.customerDesignId ? { [item.customerDesignId]: false } : {},
): Entry => ({
  item,
  galleries,
  state: 'queued',
  refusals: 0,
  attempts: 0,
  readyAt: 0,
});

/** A design that still lacks the photo: each upload puts it into one gallery. */
export const findLacking = ({ galleries }: Entry) =>
  Object.keys(galleries).find((customerDesignId) => !galleries[customerDesignId]);

export const isWaiting = ({ state }: Entry) => state === 'queued' || state === 'retry';

/** What an earlier version of the app began has no customer. */
export const isForeign = ({ item }: Entry, { customerId }: Partial<UploaderConfig>) =>
  item.customerId !== undefined && item.customerId !== customerId;

/** What a failed attempt means for the photo. */
export function noteFailure(entry: Entry, failure: unknown) {
  const message = String((failure as Error)?.message ?? failure);
  entry.state = 'retry';
  if (!(failure instanceof ShopRefusal)) {
    entry.error = { code: 'NO_ANSWER', message };
    return;
  }
  entry.error = { code: failure.code, message };
  // Who is not logged in will be, and then there is another cookie.
  if (!failure.isAboutLogin) entry.refusals++;
  entry.isHopeless = failure.isFinal;
  if (failure.isFinal || entry.refusals >= MOST_REFUSALS) entry.state = 'failed';
}
