/*
 * Finds the frames of a design that still lack a photo, listed by page, as a total, and as a yes
 * or no. The list has an entry for each page, an empty one for those past the shown pages, so its
 * indexes match those of `pages`.
 */
import { createSelector } from '@reduxjs/toolkit';
import { countShownPages } from '../../design/formats/shortKey/calendarPages';
import { isPhotoFrameEmpty } from '../../design/structure/issues/frameIssues';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames } from '../../design/structure/record/frames';
import { pagesSelector, productTypeIdSelector } from '../../state/designStructureSelectors';
import type { RootState } from '../../state/types';

/** Lists each page's frames without a photo of the customer's. A calendar's back always keeps its own. */
export const listEmptyFrames = (pages: PageRecord[], productTypeId: number | null) =>
  pages.map((page, pageIndex) =>
    pageIndex < countShownPages(pages.length, productTypeId)
      ? getImageFrames(page).filter((_frame, index) => isPhotoFrameEmpty(page, index))
      : [],
  );

/**
 * Memoised: counted again only when the pages or the product type change.
 */
export const emptyFramesCountSelector = createSelector(
  [pagesSelector, productTypeIdSelector],
  (pages, productTypeId) => listEmptyFrames(pages, productTypeId).flat().length,
);

export const designContainsEmptyFramesSelector = (state: RootState) =>
  emptyFramesCountSelector(state) > 0;
