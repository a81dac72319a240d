/*
 * Derives what the editor shows from the stored design: its pages and photos, issues, title and
 * dates on the spine, and whether it is in the cart or saved. Plain selectors read a field; those
 * made by createSelector recompute only when an input is another object. Two weak maps carry that
 * down to the single page and photo, so one upload or one edited page doesn't replace every record
 * in a list. This rests on pages and photos being replaced and never changed in place: a mutated
 * record would keep its old cached result.
 */
import { createSelector } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import { getFormattedDateRangeFromImagesArray } from '../design/formats/shortKey/photoDates';
import { getCoverTitleText, MIN_PAGES_FOR_TEXT_ON_SPINE } from '../design/formats/shortKey/spine';
import { DesignIssueType } from '../design/structure/issues/DesignIssueType';
import {
  getCount,
  getDesignIssues,
  getInnerPages,
} from '../design/structure/issues/getDesignIssues';
import type {
  DesignFormat,
  DesignImage,
  DesignStructure,
  PageRecord,
} from '../design/structure/record/DesignStructure';
import { getFamilyMemberNameFields, getTextFrames } from '../design/structure/record/frames';
import { getDesignProductTypeId } from '../design/structure/record/getDesignProductTypeId';
import { getExcludedPhotos, getIncludedPhotos } from '../design/structure/record/getIncludedPhotos';
import { unixSecondsToDate } from '../design/structure/record/images';
import { findPhotoPageIndex } from '../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import { isSavedInShop } from '../design/structure/record/saveStamps';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from '../design/structure/record/storageTypes';
import { getPageImageUploadKey } from '../design/structure/record/uploadSize';
import { isLayflatTypeId, isPhotobookTypeId } from '../products/productTypePredicates';
import { type CartState, cartStateSelector } from './cart';
import { lowDpiResolutionSelector } from './issuesTracker';
import type { RootState } from './types';
import { type UploadedImageData, uploadedImagesSelector } from './uploadedImagesSelector';

/** A design's photo, and the last inner page that shows it; -1 for none. */
export interface AnnotatedPhoto extends SourcePhoto {
  pageNumber: number;
  excluded: boolean;
}

/** A page with one image for each of its frames, as the shop's gallery has them. */
export type PageWithUploadData = Omit<PageRecord, 'images'> & { images: (DesignImage | null)[] };

/** Two at each end of a book. */
const COVER_PAGES = 4;

/**
 * One shared object for each fallback: a fresh array at each call would be another input to
 * createSelector and make it compute again.
 */
const NO_PAGES: PageRecord[] = [];
const NO_PHOTOS: SourcePhoto[] = [];
const NO_FORMAT: { formatObject: Partial<DesignFormat['formatObject']>; formatName: null } = {
  formatObject: {},
  formatName: null,
};

export const designStructureSelector = (state: RootState) => state.designStructure;
export const pagesSelector = (state: RootState) => state.designStructure.pages ?? NO_PAGES;
export const draftIdSelector = (state: RootState) => state.designStructure.draftId;
export const photosSelector = (state: RootState) => state.designStructure.photos ?? NO_PHOTOS;
export const formatSelector = (state: RootState) => state.designStructure.format ?? NO_FORMAT;
export const productTypeIdSelector = (state: RootState) =>
  getDesignProductTypeId(state.designStructure);
export const paperFormatIdSelector = (state: RootState) =>
  state.designStructure.format?.formatObject?.paper_format_id;

export const isLayflatDesignStructure = (state: RootState) =>
  isLayflatTypeId(state.designStructure.productTypeId);
export const isFlipbookSingleSelector = (state: RootState) =>
  isPhotobookTypeId(productTypeIdSelector(state));

export const pagesCountSelector = (state: RootState) => pagesSelector(state).length;
export const coverPageDataSelector = (state: RootState) => pagesSelector(state)[0] ?? null;
export const backCoverPageDataSelector = (state: RootState) => pagesSelector(state).at(-1);
/**
 * Counts the stored pages less the four of the cover, so 24 pages give 20; a layflat's spreads are
 * not doubled here, unlike in innerPagesCountSelector.
 */
export const showTextOnSpineSelector = (state: RootState) =>
  pagesCountSelector(state) - COVER_PAGES >= MIN_PAGES_FOR_TEXT_ON_SPINE;

export const innerPagesSelector = createSelector([pagesSelector], getInnerPages);
/** A layflat book's page is a spread of two. */
export const innerPagesCountSelector = (state: RootState) =>
  innerPagesSelector(state).length * (isLayflatDesignStructure(state) ? 2 : 1);

type UploadedImages = Record<string, UploadedImageData>;

interface UploadedPage {
  page: PageWithUploadData;
  /** By frame: the key under which an upload would be found, and the one that was. */
  keys: (string | undefined)[];
  found: (UploadedImageData | undefined)[];
}

/** An upload event tells of one photo: the pages that don't show it stay the same records. */
const uploadedPages = new WeakMap<PageRecord, UploadedPage>();

/**
 * Gives one entry for each frame, in frame order. An empty frame, an image without an address and
 * a gallery image have no key; for the first, index −1 finds nothing in the array.
 */
function getUploadKeys(page: PageRecord) {
  return page.frameImageMap.map((placement) => {
    const image = page.images[placement.imageIdx ?? -1];
    if (!image?.uri || image.storageType === STORAGE_TYPE_BRIGHTMOOR_GALLERY) return undefined;
    return getPageImageUploadKey(page, image, placement);
  });
}

/**
 * Returns the cached page while each of its frames finds the same upload record as last time. Keys
 * are computed once for a page record, since they are built from the page alone; the uploads are
 * looked up anew at each call.
 */
function withUploadData(page: PageRecord, uploaded: UploadedImages): PageWithUploadData {
  const known = uploadedPages.get(page);
  const keys = known?.keys ?? getUploadKeys(page);
  const found = keys.map((key) => (key === undefined ? undefined : uploaded[key]));
  if (known && found.every((data, index) => data === known.found[index])) return known.page;

  // Lists images by frame instead of by imageIdx: with indexes 1, −1, 1, the result is image 1,
  // null, image 1. Readers must therefore use the frame's index; the imageIdx values still refer
  // to the old list.
  const images = page.frameImageMap.map(({ imageIdx }, index): DesignImage | null => {
    const image = page.images[imageIdx ?? -1];
    if (!image) return null;
    // A pid of 0 is replaced by spi as well, not just a missing one.
    return image.storageType === STORAGE_TYPE_BRIGHTMOOR_GALLERY
      ? { ...image, pid: image.pid || image.spi }
      : { ...image, ...found[index] };
  });
  const result = { ...page, images };
  uploadedPages.set(page, { page: result, keys, found });
  return result;
}

export const pagesWithUploadedImageDataSelector = createSelector(
  [pagesSelector, uploadedImagesSelector],
  (pages, uploaded) => pages.map((page) => withUploadData(page, uploaded)),
);

const ISSUES_WITHOUT_CAPTIONS = [
  DesignIssueType.PLACEHOLDER_TEXT,
  DesignIssueType.BAD_PHOTO_RESOLUTION,
  DesignIssueType.EMPTY_PHOTO_FRAME,
  DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA,
  DesignIssueType.UPLOAD_FAILED,
  DesignIssueType.REVIEW_CROPPED_AREAS,
  DesignIssueType.LOW_DPI_IMAGE,
];

/**
 * For a photobook, the requirements are left out of the check, though a change to them still runs
 * it again, as they are an input either way.
 */
export const designIssuesSelector = createSelector(
  [
    pagesSelector,
    isFlipbookSingleSelector,
    (state: RootState) => state.backgroundUpload,
    productTypeIdSelector,
    lowDpiResolutionSelector,
  ],
  (pages, isPhotobook, uploadState, productTypeId, requirements) =>
    isPhotobook
      ? getDesignIssues(pages, ISSUES_WITHOUT_CAPTIONS, uploadState, productTypeId)
      : getDesignIssues(pages, ISSUES_WITHOUT_CAPTIONS, uploadState, productTypeId, requirements),
  // Uploads report many times a second, and most reports change no issue.
  { memoizeOptions: { resultEqualityCheck: isEqual } },
);
export const designIssuesCountSelector = (state: RootState) =>
  getCount(designIssuesSelector(state));

/** A photo that stays on its page stays the same record, and so does its row in a list. */
const annotatedPhotos = new WeakMap<SourcePhoto, AnnotatedPhoto>();

/**
 * Keeps one annotated record for a photo and makes a new one only when its page differs. A photo
 * moved from page 3 to 5 gets a new record; moved back, it gets another, not the first.
 */
function annotatePhoto(photo: SourcePhoto, pageNumber: number) {
  let annotated = annotatedPhotos.get(photo);
  if (annotated?.pageNumber !== pageNumber) {
    annotated = { ...photo, pageNumber, excluded: pageNumber === -1 };
    annotatedPhotos.set(photo, annotated);
  }
  return annotated;
}

const annotatedPhotosSelector = createSelector([photosSelector, pagesSelector], (photos, pages) =>
  photos.map((photo) => annotatePhoto(photo, findPhotoPageIndex(pages, photo))),
);

/** The photos that inner pages show, in the order of the pages. */
export const includedPhotosSelector = createSelector([annotatedPhotosSelector], (photos) =>
  getIncludedPhotos(photos).sort((a, b) => a.pageNumber - b.pageNumber),
);
export const includedPhotosCountSelector = (state: RootState) =>
  includedPhotosSelector(state).length;
export const excludedPhotosSelector = createSelector([annotatedPhotosSelector], (photos) =>
  getExcludedPhotos(photos),
);

export const titleSelector = (state: RootState) => getCoverTitleText(coverPageDataSelector(state));
/**
 * Only photos on inner pages count, so taking one off its page can change the range.
 */
export const formattedDateRangeSelector = createSelector([includedPhotosSelector], (photos) =>
  getFormattedDateRangeFromImagesArray(
    photos.map(({ timestamp }) => ({ theDate: unixSecondsToDate(timestamp) })),
  ),
);
export const titleOnSpineSelector = (state: RootState) =>
  coverPageDataSelector(state)?.isTitleShownOnSpine ? titleSelector(state) : '';
export const dateRangeOnSpineSelector = (state: RootState) =>
  coverPageDataSelector(state)?.isDateRangeShownOnSpine ? formattedDateRangeSelector(state) : '';

/**
 * Without an id, a design is never in the cart. The check has to come first: a cart item without
 * an id would otherwise match it, as undefined equals undefined.
 */
export const isDesignInCart = (
  customerDesignId: number | null | undefined,
  carts: CartState['carts'],
) =>
  !!customerDesignId &&
  carts.some(({ items }) => items.some((item) => item.customerDesignId === customerDesignId));
export const isPresentInCartSelector = (state: RootState) =>
  isDesignInCart(state.designStructure.customerDesignId, cartStateSelector(state).carts);

/**
 * A design without a format has the name null, from NO_FORMAT, and null is passed on; only a
 * format whose name is undefined gets an empty string.
 */
export const formatInfoSelector = createSelector(
  [(state: RootState) => state.designStructure.orientationId, formatSelector],
  (orientationId, { formatName, formatObject }) => ({
    orientationId,
    formatName: formatName === undefined ? '' : formatName,
    productTypeId: formatObject?.product_type_id,
    paperFormatId: formatObject?.paper_format_id,
  }),
);

/** The names on a family planner, as its second page has them. */
export function getFamilyMemberNames(pages: PageRecord[]): (string | null)[] {
  const page = pages[1];
  const frames = getTextFrames(page);
  const names: (string | null)[] = [];
  const fields = getFamilyMemberNameFields(frames);
  // The index is the frame's, shared with frameTextMap; the place is the name's position in
  // fields. With frames for Ann, a title and Bo, and Bo first in fields, Ann goes to names[1], the
  // title is skipped, and Bo goes to names[0].
  frames.forEach(({ name }, index) => {
    const place = fields.indexOf(name ?? '');
    if (place >= 0) names[place] = page?.frameTextMap[index]?.content ?? null;
  });
  return names;
}
export const familyMemberNamesSelector = createSelector([pagesSelector], getFamilyMemberNames);

/** Whether the shop has all that the customer asked to be saved. */
export function isDesignSyncedWithBackendSelector({
  designStructure,
}: {
  designStructure: DesignStructure;
}) {
  // Without a request, the design counts as synced. A missing save time counts as 0, so a request
  // at 5 with no save is open, unless isSavedInShop holds. A save at 5 or later settles it.
  const { requestedSaveToBackendAtLocal: requested, lastSavedToBackendAtLocal: saved } =
    designStructure;
  // What didn't change since its last save isn't sent again.
  return !requested || (saved ?? 0) >= requested || isSavedInShop(designStructure);
}
