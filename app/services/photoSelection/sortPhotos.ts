import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';

type Compare = (a: SourcePhoto, b: SourcePhoto) => number;

/** Photos that know nothing of their time keep their places; one of `null` is the oldest. */
function sortTimed(photos: readonly SourcePhoto[], compare: Compare): SourcePhoto[] {
  const timed = photos.filter(({ timestamp }) => timestamp !== undefined).sort(compare);
  let next = 0;
  return photos.map((photo) => (photo.timestamp === undefined ? photo : timed[next++]!));
}

const compareTimes: Compare = (a, b) => (a.timestamp ?? 0) - (b.timestamp ?? 0);

/** Ids that are no numbers don't count. */
const comparePictureIds: Compare = (a, b) =>
  a.pictureId && b.pictureId ? Number(a.pictureId) - Number(b.pictureId) || 0 : 0;

/** As they were taken, and photos of one second in the order of their source. */
export const sortPhotosChronologically = (photos: readonly SourcePhoto[]) =>
  sortTimed(photos, (a, b) => compareTimes(a, b) || comparePictureIds(a, b));

export const sortPhotosByTimestamp = (photos: readonly SourcePhoto[], isOldestFirst = false) =>
  sortTimed(photos, (a, b) => (isOldestFirst ? compareTimes(a, b) : compareTimes(b, a)));
