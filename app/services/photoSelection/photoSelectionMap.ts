import { namesOfPhoto } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';

/** The photos in the order in which they were added, each under all of its names. */
export type PhotoSelectionMap = ReadonlyMap<string, SourcePhoto>;

export const toPhotoSelectionMap = (photos: readonly SourcePhoto[]): PhotoSelectionMap =>
  new Map(photos.flatMap((photo) => namesOfPhoto(photo).map((name) => [name, photo] as const)));

/** False for anything but a map, such as the empty list of a preview where nothing is chosen. */
export const isPhotoSelected = (photo: SourcePhoto, selection?: unknown) =>
  selection instanceof Map && namesOfPhoto(photo).some((name) => selection.has(name));

export const selectionMapToList = (selection: PhotoSelectionMap) => [
  ...new Set(selection.values()),
];
