import { createSelector } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import { getInnerPages } from '../../design/structure/issues/getDesignIssues';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { isLayflatDesignStructure, pagesSelector } from '../../state/designStructureSelectors';
import { PhotobookEditorPageMode } from '../../state/photobookEditor';
import type { RootState } from '../../state/types';

export const isCoverSelector = (state: RootState) =>
  state.photobookEditor.pageMode === PhotobookEditorPageMode.COVER;

const getShownPages = (pages: PageRecord[], isCover: boolean, isLayflat: boolean) => {
  if (isCover) return pages.slice(0, 1);
  return isLayflat ? pages.filter(({ type }) => type === 'inner') : getInnerPages(pages);
};

/** The pages that can be leafed through, each with its place in the design. */
export const visiblePagesSelector = createSelector(
  [pagesSelector, isCoverSelector, isLayflatDesignStructure],
  (pages, isCover, isLayflat) => {
    const shown = new Set(getShownPages(pages, isCover, isLayflat));
    return pages.flatMap((page, pageIndex) =>
      shown.has(page) ? [{ pageIndex, uuid: page.uuid }] : [],
    );
  },
  { memoizeOptions: { resultEqualityCheck: isEqual } },
);

/** Of the current page among those. */
export const placeSelector = (state: RootState) =>
  Math.max(
    0,
    visiblePagesSelector(state).findIndex(
      ({ pageIndex }) => pageIndex === state.photobookEditor.pageIndex,
    ),
  );

/** The current page as it is stored. */
export const stalePageDataSelector = (state: RootState): PageRecord | undefined =>
  pagesSelector(state)[state.photobookEditor.pageIndex];

/** The current page with what is being typed. */
export const pageDataSelector = (state: RootState) =>
  state.photobookEditor.textTypingPageData ?? stalePageDataSelector(state);
