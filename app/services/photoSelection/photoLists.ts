/*
 * Works out the photo lists that result when a selection meets the photos already there. Photos
 * are compared by identity rules kept elsewhere, and the lists passed in are left unchanged. New
 * photos get the time at which they were chosen.
 */
import { getCurrentTimestamp } from '../../design/structure/record/getCurrentTimestamp';
import { isPhotoInList, withoutPhotos } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { AddMode } from '../photobook/AddMode';
import { sortPhotosChronologically } from './sortPhotos';

type Photos = readonly SourcePhoto[];

/** Those that were there before, as the selection has them. */
export const getKeptPhotos = (selection: Photos, existing: Photos) =>
  selection.filter((photo) => isPhotoInList(photo, existing));

export function getAddedPhotos(
  selection: Photos,
  existing: Photos,
  addMode = AddMode.CHRONOLOGICALLY,
): SourcePhoto[] {
  // Taken once, so photos added together share the same time.
  const addedToSelectionAt = getCurrentTimestamp();
  const added = withoutPhotos(selection, existing).map((photo) => ({
    ...photo,
    addedToSelectionAt,
  }));
  return addMode === AddMode.CHRONOLOGICALLY ? sortPhotosChronologically(added) : added;
}

/** A design's photos and, after them, those that are chosen for one of its frames. */
export function appendSelectionToPhotos(
  selection: Photos,
  photos: Photos,
  addMode = AddMode.CHRONOLOGICALLY,
): SourcePhoto[] {
  const marks = { addedFromCoverPageEditor: true, addedToSelectionAt: getCurrentTimestamp() };
  // Marks chosen photos the design had before as well as new ones; the rest pass through as the
  // same objects.
  return [...photos, ...getAddedPhotos(selection, photos, addMode)].map((photo) =>
    isPhotoInList(photo, selection) ? { ...photo, ...marks } : photo,
  );
}

export const withTimeOfSelection = (photos: Photos): SourcePhoto[] => {
  // A time set earlier stays; photos without one share this moment.
  const now = getCurrentTimestamp();
  return photos.map((photo) => ({ ...photo, addedToSelectionAt: photo.addedToSelectionAt || now }));
};
