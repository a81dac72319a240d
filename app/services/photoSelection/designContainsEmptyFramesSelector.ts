import { createSelector } from '@reduxjs/toolkit';
import { countShownPages } from '../../design/formats/shortKey/calendarPages';
import { isPhotoFrameEmpty } from '../../design/structure/issues/frameIssues';
import { getImageFrames } from '../../design/structure/record/frames';
import { pagesSelector, productTypeIdSelector } from '../../state/designStructureSelectors';
import type { RootState } from '../../state/types';

/** Counts the frames without a photo of the customer's. A calendar's back always keeps its own. */
export const emptyFramesCountSelector = createSelector(
  [pagesSelector, productTypeIdSelector],
  (pages, productTypeId) =>
    pages
      .slice(0, countShownPages(pages.length, productTypeId))
      .flatMap((page) =>
        getImageFrames(page).filter((_frame, index) => isPhotoFrameEmpty(page, index)),
      ).length,
);

export const designContainsEmptyFramesSelector = (state: RootState) =>
  emptyFramesCountSelector(state) > 0;
