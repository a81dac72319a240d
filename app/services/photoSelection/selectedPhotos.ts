import { createSelector } from '@reduxjs/toolkit';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { selectedPhotosSelector } from '../../state/storagePhotoSelection';
import { getUris } from './photoLists';

const selectedUrisSelector = createSelector([selectedPhotosSelector], getUris);

/** A photo that came back from a design remembers the one on the phone as its source. */
const selectedSourcesSelector = createSelector(
  [selectedPhotosSelector],
  (photos) => new Set(photos.flatMap(({ sourcePhotoId }) => sourcePhotoId || [])),
);

type State = Parameters<typeof selectedPhotosSelector>[0];

/** Whether the phone's photo is chosen, itself or as the source of a design's photo. */
export function isDevicePhotoSelected(state: State, { image }: SourcePhoto) {
  const uri = image?.uri;
  return selectedUrisSelector(state).has(uri) || selectedSourcesSelector(state).has(uri ?? '');
}

/** The selection without these photos of the phone's. */
export function withoutDevicePhotos(selection: SourcePhoto[], photos: readonly SourcePhoto[]) {
  const uris = getUris(photos);
  return selection.filter(
    ({ image, sourcePhotoId }) =>
      !uris.has(image?.uri) && !(sourcePhotoId && uris.has(String(sourcePhotoId))),
  );
}
