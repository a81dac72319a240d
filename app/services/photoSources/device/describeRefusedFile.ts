/*
 * Turns a refused file into a translated sentence, choosing the text by the reason and filling in
 * the file's name and, where size matters, the limit.
 */
import { tr } from '../../../localisation/tr';
import type { RefusalReason, RefusedFile } from '../../../platform/photoLibrary';
import { MOST_MEGABYTES, MOST_MEGAPIXELS } from '../../../platform/photoLibrary/limits';
import type { TextKey } from '../../../translations/en-XX';

/**
 * A full record: a new reason without a text here doesn't compile.
 */
const TEXTS: Record<RefusalReason, TextKey> = {
  empty: 'device_photos.refused.empty',
  video: 'device_photos.refused.video',
  noPhoto: 'device_photos.refused.no_photo',
  broken: 'device_photos.refused.broken',
  tooLarge: 'device_photos.refused.too_large',
  tooHeavy: 'device_photos.refused.too_heavy',
  unreadable: 'device_photos.refused.unreadable',
  noRoom: 'device_photos.refused.no_room',
  notKept: 'device_photos.refused.not_kept',
};

/**
 * The other reasons have no entry, so their `limit` is undefined.
 */
const LIMITS: Partial<Record<RefusalReason, number>> = {
  tooLarge: MOST_MEGAPIXELS,
  tooHeavy: MOST_MEGABYTES,
};

export const describeRefusedFile = ({ name, reason }: RefusedFile) =>
  tr(TEXTS[reason], { name, limit: LIMITS[reason] });
