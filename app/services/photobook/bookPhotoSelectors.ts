/*
 * Derives lists of a book's photos in which each tells whether its resolution is bad for print. A
 * photo found on a page is rated by that page, another as if it had an inner page to itself. The
 * selectors run again when the photos, the format or, for included photos, the pages change; two
 * weak maps carry layouts and records over from one run to the next. Both are keyed by object, so
 * a photo or its image must be replaced, not changed in place.
 */
import { createSelector } from '@reduxjs/toolkit';
import { PhotoResolutionType } from '../../design/structure/issues/DesignIssueType';
import { getPhotoResolutionType } from '../../design/structure/issues/frameIssues';
import { createInnerPageWithPhoto } from '../../design/structure/pages/pageUpdates';
import type { DesignFormat, PageRecord } from '../../design/structure/record/DesignStructure';
import {
  getExcludedPhotos,
  getIncludedPhotos,
} from '../../design/structure/record/getIncludedPhotos';
import { photoToDesignImage } from '../../design/structure/record/images';
import { findPhotoPageIndexes } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import type { BookPhoto } from '../../state/bookPhotoSelection';
import {
  includedPhotosSelector as designIncludedPhotosSelector,
  pagesSelector,
} from '../../state/designStructureSelectors';
import type { RootState } from '../../state/types';

export const getPageFirstImageResolution = (page?: PageRecord | null) =>
  getPhotoResolutionType(page?.images[0], page?.frameImageMap[0]?.position);

type Resolution = ReturnType<typeof getPhotoResolutionType>;

/** Laying out a page takes time, and a tick asks for all photos anew. */
const resolutions = new WeakMap<object, { format: DesignFormat; resolution: Resolution }>();

/** As it would print on a page of its own. */
export function getPhotoResolutionOnFormat(photo: SourcePhoto, format: DesignFormat | null) {
  // Null is not BAD, so without a format or an image a photo does not count as low in resolution.
  if (!format || !photo.image) return null;
  const known = resolutions.get(photo.image);
  // Formats are compared by identity. Another format object, even an equal one, leads to a new
  // layout that overwrites the entry, so an image holds the result for one format at a time.
  if (known?.format === format) return known.resolution;
  const page = createInnerPageWithPhoto(format, photoToDesignImage(photo));
  const resolution = getPageFirstImageResolution(page);
  resolutions.set(photo.image, { format, resolution });
  return resolution;
}

type Rated<P> = P & { hasLowResolution: boolean };

/** A photo that prints as before stays the same record, and so does its cell in a list. */
const ratedPhotos = new WeakMap<SourcePhoto, Rated<SourcePhoto>>();

function rate<P extends SourcePhoto>(photo: P, resolution: unknown): Rated<P> {
  const hasLowResolution = resolution === PhotoResolutionType.BAD;
  let rated = ratedPhotos.get(photo);
  // Also true for a photo not seen before, as undefined differs from false as well. With the same
  // verdict as last time the old record is returned, otherwise a new one takes its place.
  if (rated?.hasLowResolution !== hasLowResolution) {
    rated = { ...photo, hasLowResolution };
    ratedPhotos.set(photo, rated);
  }
  // The map forgets the exact type of a photo, but the record was spread from this very key and
  // has all its fields.
  return rated as Rated<P>;
}

const formatOf = (state: RootState) => state.designStructure.format;

const rateOnPages = <P extends SourcePhoto>(
  photos: readonly P[],
  pages: PageRecord[],
  format: DesignFormat | null,
) =>
  photos.map((photo) => {
    // A photo on no page gives the index -1, for which there is no page, and so falls through to
    // the rating by format. One on several pages is rated by the first index found.
    const page = pages[findPhotoPageIndexes(pages, photo)[0] ?? -1];
    return rate(
      photo,
      page ? getPageFirstImageResolution(page) : getPhotoResolutionOnFormat(photo, format),
    );
  });

export const photosSelector = (state: RootState): BookPhoto[] => state.bookPhotoSelection.photos;

export const includedPhotosSelector = createSelector(
  [photosSelector, pagesSelector, formatOf],
  (photos, pages, format) => rateOnPages(getIncludedPhotos(photos), pages, format),
);
export const includedPhotosSelectorDesignStructure = createSelector(
  [designIncludedPhotosSelector, pagesSelector, formatOf],
  rateOnPages,
);
/**
 * The pages are no input here, so changing a page does not rate the excluded photos anew.
 */
export const excludedPhotosSelector = createSelector([photosSelector, formatOf], (photos, format) =>
  getExcludedPhotos(photos).map((photo) => rate(photo, getPhotoResolutionOnFormat(photo, format))),
);
/** Photos that came in through the cover alone are not offered for the pages. */
export const visibleExcludedPhotosSelector = createSelector([excludedPhotosSelector], (photos) =>
  photos.filter(({ addedFromCoverPageEditor }) => !addedFromCoverPageEditor),
);
/**
 * Needs no memoising: a number is compared by value, while a new array would look like a change
 * each time.
 */
export const includedPhotosCountSelector = (state: RootState) =>
  getIncludedPhotos(photosSelector(state)).length;
