import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';

/** In the order in which the photos were added. */
export type PhotoSelectionMap = Map<string | number, SourcePhoto>;

export const getPhotoKey = ({ pictureId, image }: SourcePhoto) => pictureId || (image?.uri ?? '');

export const toPhotoSelectionMap = (photos: readonly SourcePhoto[]): PhotoSelectionMap =>
  new Map(photos.map((photo) => [getPhotoKey(photo), photo]));

/** False for anything but a map, such as the empty list of a preview where nothing is chosen. */
export const isPhotoSelected = (photo: SourcePhoto, selection?: unknown) =>
  selection instanceof Map && !!selection.get(getPhotoKey(photo));

export const selectionMapToList = (selection: PhotoSelectionMap) => [...selection.values()];
