import { createSelector } from '@reduxjs/toolkit';
import { isPhotoFrameEmpty } from '../../design/structure/issues/frameIssues';
import { getImageFrames } from '../../design/structure/record/frames';
import { pagesSelector } from '../../state/designStructureSelectors';

/** Whether some page has a frame without a photo of the customer's. */
export const designContainsEmptyFramesSelector = createSelector([pagesSelector], (pages) =>
  pages.some((page) =>
    getImageFrames(page).some((_frame, index) => isPhotoFrameEmpty(page, index)),
  ),
);
