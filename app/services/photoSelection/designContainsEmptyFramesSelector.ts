import { createSelector } from '@reduxjs/toolkit';
import { isPhotoFrameEmpty } from '../../design/structure/issues/frameIssues';
import { getImageFrames } from '../../design/structure/record/frames';
import { pagesSelector } from '../../state/designStructureSelectors';
import type { RootState } from '../../state/types';

/** How many frames have no photo of the customer's. */
export const emptyFramesCountSelector = createSelector(
  [pagesSelector],
  (pages) =>
    pages.flatMap((page) =>
      getImageFrames(page).filter((_frame, index) => isPhotoFrameEmpty(page, index)),
    ).length,
);

export const designContainsEmptyFramesSelector = (state: RootState) =>
  emptyFramesCountSelector(state) > 0;
