/*
 * Keeps the paged list of the gallery photos that belong to a design, and turns them into the
 * photo records that designs work with. Paging, reducer and basic selectors come from the
 * `paginatable` helpers; only the conversion is particular to this slice.
 */
import { createAction, createSelector } from '@reduxjs/toolkit';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from '../design/structure/record/storageTypes';
import {
  getPaginatedSelectors,
  type PageAnswer,
  paginatableActionTypes,
  paginatableReducer,
} from './paginatable';

/** A design's photo in the shop's gallery, as the shop lists it. */
export interface DesignPhoto {
  id: number;
  /** Name. */
  n?: string;
  /** Pixels of the full picture. */
  ow: number;
  /**
   * With `ow`, this is passed on as the size of both the picture and its thumbnail.
   */
  oh: number;
  url: string;
  previewUrl: string;
  photoSourceId?: number | string | null;
  sourcePictureId?: number | string | null;
}

/**
 * Action creators and reducer must share these strings, or the reducer would not react.
 */
export const actionTypes = paginatableActionTypes('designPhotos');

export const actions = {
  reset: createAction(actionTypes.reset),
  setData: createAction<PageAnswer<DesignPhoto>>(actionTypes.setData),
  setItemsCurrentPage: createAction<number>(actionTypes.setCurrentPage),
  setIsFetching: createAction<boolean>(actionTypes.setIsFetching),
};

export const designPhotosReducer = paginatableReducer<DesignPhoto>(actionTypes);

export const designPhotosSelectors = getPaginatedSelectors<DesignPhoto, 'designPhotos'>(
  'designPhotos',
);

export function toSourcePhoto(photo: DesignPhoto): SourcePhoto {
  const { id, n, ow: width, oh: height, url, previewUrl, photoSourceId, sourcePictureId } = photo;
  // A source given as non-empty text is itself the photo's id. Otherwise the picture id is used:
  // source 4 with picture 77 gives "77", and with neither the id is an empty text.
  const isNamedSource = typeof photoSourceId === 'string' && photoSourceId !== '';
  return {
    storageType: STORAGE_TYPE_BRIGHTMOOR_GALLERY,
    pictureId: id,
    pid: id,
    name: n,
    image: { width, height, uri: url, originalUri: url },
    thumbnail: { width, height, uri: previewUrl, originalUri: url },
    previewUrl,
    sourcePhotoId: isNamedSource ? photoSourceId : String(sourcePictureId ?? ''),
    sourceUri: url,
    customerPhotoPhotoSource: photoSourceId as number | null | undefined,
    isUploaded: true,
  };
}

/**
 * Gives the same array until the list changes, so components don't redraw for nothing.
 */
export const getRemotePhotosForCurrentDesign = createSelector(
  [designPhotosSelectors.getItems],
  (photos) => photos.map(toSourcePhoto),
);
