import type { LibraryPhoto } from '../photoLibrary';
import type { FilteredPhoto } from './types';

/** Seconds between two photos of one moment. */
const PAUSE = 2;

const isSameMoment = (a: LibraryPhoto, b: LibraryPhoto) =>
  Math.abs(a.timestamp - b.timestamp) <= PAUSE && a.width === b.width && a.height === b.height;

/** Takes the photos in the order of their time. The first of a series stands for the others. */
export function groupSimilar(photos: readonly LibraryPhoto[]): FilteredPhoto[] {
  const groups: Required<Pick<FilteredPhoto, 'similarPhotos'>>[] = [];
  let previous: LibraryPhoto | undefined;
  for (const photo of photos) {
    const record = { ...photo, id: photo.uri };
    if (previous && isSameMoment(previous, photo)) groups.at(-1)?.similarPhotos.push(record);
    else groups.push({ ...record, similarPhotos: [] });
    previous = photo;
  }
  return groups as FilteredPhoto[];
}
