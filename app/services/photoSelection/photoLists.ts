import { getCurrentTimestamp } from '../../design/structure/record/getCurrentTimestamp';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { AddMode } from '../photobook/AddMode';
import { sortPhotosChronologically } from './sortPhotos';

type Photos = readonly SourcePhoto[];

/** Two records with the same address are the same photo, whatever else they say. */
export const getUris = (photos: Photos) => new Set(photos.map(({ image }) => image?.uri));

export const isPhotoInList = (photo: SourcePhoto, photos: Photos) =>
  photos.some(({ image }) => image?.uri === photo.image?.uri);

/** Those that were there before, as the selection has them. */
export function getKeptPhotos(selection: Photos, existing: Photos) {
  const known = getUris(existing);
  return selection.filter(({ image }) => known.has(image?.uri));
}

export function getAddedPhotos(
  selection: Photos,
  existing: Photos,
  addMode = AddMode.CHRONOLOGICALLY,
): SourcePhoto[] {
  const known = getUris(existing);
  const addedToSelectionAt = getCurrentTimestamp();
  const added = selection
    .filter(({ image }) => !known.has(image?.uri))
    .map((photo) => ({ ...photo, addedToSelectionAt }));
  return addMode === AddMode.CHRONOLOGICALLY ? sortPhotosChronologically(added) : added;
}

/** A design's photos and, after them, those that are chosen for one of its frames. */
export function appendSelectionToPhotos(
  selection: Photos,
  photos: Photos,
  addMode = AddMode.CHRONOLOGICALLY,
): SourcePhoto[] {
  const chosen = getUris(selection);
  const marks = { addedFromCoverPageEditor: true, addedToSelectionAt: getCurrentTimestamp() };
  return [...photos, ...getAddedPhotos(selection, photos, addMode)].map((photo) =>
    chosen.has(photo.image?.uri) ? { ...photo, ...marks } : photo,
  );
}

export const withTimeOfSelection = (photos: Photos): SourcePhoto[] => {
  const now = getCurrentTimestamp();
  return photos.map((photo) => ({ ...photo, addedToSelectionAt: photo.addedToSelectionAt || now }));
};
