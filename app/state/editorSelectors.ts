/*
 * Reads the editor's slice of the store together with the design it works on, and derives what the
 * editor screens need. Small selectors return single fields. The current page combines the
 * editor's index with the visible pages of the product type, and the page and its layout follow
 * from that. The tray's photos are counted and sorted once from photos and pages, then filtered
 * twice, with one hide-used flag for the ordinary editor and another for the photobook's. Label
 * pages and birth poster data sit in one specialized state, so its type is checked before its
 * fields are read.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { PageRecord } from '../design/structure/record/DesignStructure';
import { indexByPhoto } from '../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import {
  BOOK_SOFTBACK_PRODUCT_TYPE_ID,
  BOOK_SPIRAL_PRODUCT_TYPE_ID,
  NOTEBOOK_SOFTBACK_PRODUCT_TYPE_ID,
} from '../products/productTypeIds';
import { pagesCountSelector, pagesSelector, photosSelector } from './designStructureSelectors';
import { type BirthPosterState, EditorMode } from './editor';
import { photobookEditorStateSelector } from './photobookEditor';
import type { RootState } from './types';

/** Of these products the editor shows some pages only; the others are printed as they are. */
export const NOTEBOOK_SOFTBOOK_EDITOR_VISIBLE_PAGES: readonly number[] = [0, 3];
export const BOOK_EDITOR_VISIBLE_PAGES: readonly number[] = [0, 1];

/**
 * A product type without an entry gives undefined, which means that no page is held back.
 */
const VISIBLE_PAGES: Record<number, readonly number[] | undefined> = {
  [NOTEBOOK_SOFTBACK_PRODUCT_TYPE_ID]: NOTEBOOK_SOFTBOOK_EDITOR_VISIBLE_PAGES,
  [BOOK_SOFTBACK_PRODUCT_TYPE_ID]: BOOK_EDITOR_VISIBLE_PAGES,
  [BOOK_SPIRAL_PRODUCT_TYPE_ID]: BOOK_EDITOR_VISIBLE_PAGES,
};

/** A photo in the editor's tray, and how many page images show it. */
export interface TrayPhoto extends SourcePhoto {
  /**
   * 0 marks a photo that no page uses; the filter for used photos relies on exactly that.
   */
  count: number;
}

export const imageFrameIndexSelector = (state: RootState) => state.editor.imageFrameIndex;
export const textFrameIndexSelector = (state: RootState) => state.editor.textFrameIndex;
export const currentDragBadgeSelector = (state: RootState) => state.editor.currentDragBadge;
export const highlightedPhotoFrameIndex = (state: RootState) =>
  state.editor.highlightedPhotoFrameIndex;
export const layoutsSelector = (state: RootState) => state.editor.layouts;
export const layoutIconsSelector = (state: RootState) => state.editor.layoutIcons;
export const hideUsedPhotosSelector = (state: RootState) => state.editor.hideUsedPhotos;
export const showPostponedIssuesSelector = (state: RootState) => state.editor.showPostponedIssues;
export const bottomTrayItemSelector = (state: RootState) => state.editor.bottomTrayItem;
export const editedProductTypeSelector = (state: RootState) => state.editor.productType;

/**
 * The editor has one mode at a time, so at most one of the four selectors below is true.
 */
const isInMode = (mode: EditorMode) => (state: RootState) => state.editor.mode === mode;
export const isEditingImageSelector = isInMode(EditorMode.CROP);
export const isEditingTextSelector = isInMode(EditorMode.TEXT_TYPING);
export const isStylingTextSelector = isInMode(EditorMode.TEXT_STYLING);
export const isDeletingPagesSelector = isInMode(EditorMode.DELETE);

/**
 * A single page has nothing to scroll to, and while text is typed the pages stay where they are.
 */
export const isScrollableSelector = (state: RootState) =>
  pagesCountSelector(state) > 1 && !isEditingTextSelector(state);

export const editorVisiblePages = (state: RootState) =>
  VISIBLE_PAGES[state.designStructure.productTypeId ?? 0];

/** What can't be edited isn't shown before it is bought, either. */
export const previewVisiblePagesSelector = editorVisiblePages;

/** The editor may hold a place among the visible pages; this is the page in the design. */
export function currentPageIndexSelector(state: RootState) {
  // An unset index counts as the first page.
  const index = state.editor.currentPageIndex ?? 0;
  const visible = editorVisiblePages(state);
  // Only an index below the last visible page and not itself listed is taken for a place, so the
  // lists must be in ascending order.
  const isPlace = visible && !visible.includes(index) && index < visible.at(-1)!;
  // With pages [0, 3], index 1 is a place and becomes 1 + 2 = 3, while 0 and 3 are returned as
  // they are. With [0, 1] nothing is ever shifted.
  return isPlace ? index + visible.length : index;
}
/**
 * Undefined when the design has no page at that index, so callers must allow for it.
 */
export const currentPageSelector = (state: RootState): PageRecord | undefined =>
  pagesSelector(state)[currentPageIndexSelector(state)];
/**
 * A null layout is turned into undefined, which leaves callers one empty case to test.
 */
export const currentPageLayoutSelector = (state: RootState) =>
  currentPageSelector(state)?.layout ?? undefined;

/** A photo whose use did not change stays the same record, and so does its cell in the tray. */
const trayPhotos = new WeakMap<SourcePhoto, TrayPhoto>();

/**
 * Keeps the last tray record for each photo record. The weak map lets an entry go once its photo
 * is no longer referenced elsewhere.
 */
function toTrayPhoto(photo: SourcePhoto, count: number) {
  let trayPhoto = trayPhotos.get(photo);
  // Also true on the first call, when there is no record and undefined is compared with a number.
  if (trayPhoto?.count !== count) {
    trayPhoto = { ...photo, count };
    trayPhotos.set(photo, trayPhoto);
  }
  return trayPhoto;
}

/**
 * Runs again only when the photos or the pages change, and both trays share its result.
 */
const allTrayPhotosSelector = createSelector([photosSelector, pagesSelector], (photos, pages) => {
  // Pages and image entries can be empty, so both are skipped before counting.
  const images = pages.flatMap((page) => page?.images ?? []).filter(Boolean);
  // Each image is paired with its position in the flat list; the number of positions found for a
  // photo is its count.
  const findPlaces = indexByPhoto(images.map((image, place) => [image, place]));
  // The map makes a new array, so the sort never reorders the one in the store. Equal selection
  // times give 0 and fall through to the photo's timestamp; a missing time counts as 0 and goes
  // last.
  return photos
    .map((photo) => toTrayPhoto(photo, findPlaces(photo).length))
    .sort(
      (a, b) =>
        (b.addedToSelectionAt ?? 0) - (a.addedToSelectionAt ?? 0) ||
        (b.timestamp ?? 0) - (a.timestamp ?? 0),
    );
});

/**
 * Returns the very same array when nothing is hidden, so the memoized result keeps its identity.
 */
const onlyUnused = (photos: TrayPhoto[], hideUsedPhotos: boolean) =>
  hideUsedPhotos ? photos.filter(({ count }) => count === 0) : photos;

/** The tray's photos, the one chosen last first. */
export const sortedPhotosSelector = createSelector(
  [allTrayPhotosSelector, hideUsedPhotosSelector],
  onlyUnused,
);

export const hideUsedPhotosSelectorPhotobook = (state: RootState) =>
  photobookEditorStateSelector(state).hideUsedPhotos;
export const sortedPhotosSelectorPhotobook = createSelector(
  [allTrayPhotosSelector, hideUsedPhotosSelectorPhotobook],
  onlyUnused,
);

/**
 * One shared array, because a new [] on each call would look like a change to every subscriber. It
 * must not be modified.
 */
const NO_PAGES: number[] = [];

export function selectedPagesSelector({ editor: { specializedState } }: RootState) {
  return specializedState.type === 'labelState' ? specializedState.selectedPages : NO_PAGES;
}

/**
 * The birth poster selectors below go through this and fall back to a default when another kind of
 * state is active.
 */
export const birthPosterOf = ({ editor }: RootState): BirthPosterState | undefined =>
  editor.specializedState.type === 'birthPosterState' ? editor.specializedState : undefined;

export const numberOfBabiesSelector = (state: RootState) =>
  birthPosterOf(state)?.numberOfBabies ?? 0;
export const selectedBabySelector = (state: RootState) => birthPosterOf(state)?.selectedBaby ?? 0;
/**
 * Undefined until data has been stored for the selected baby.
 */
export const babyDataSelector = (state: RootState) =>
  birthPosterOf(state)?.babyData?.[selectedBabySelector(state)];
export const babyOrientationSelector = (state: RootState) =>
  birthPosterOf(state)?.orientations?.[selectedBabySelector(state)] ?? 'left';
export const is24hFormatForBirthPostersSelector = (state: RootState) =>
  birthPosterOf(state)?.is24hFormat ?? true;
