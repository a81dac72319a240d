import { createEmptyPage } from '../../design/structure/pages/createEmptyPage';
import { FIXED_PAGES, normalizeInnerPagesCount } from '../../design/structure/pages/innerPages';
import type {
  DesignStructure,
  PageLayout,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import * as designStructure from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { includedPhotosSelectorDesignStructure } from './bookPhotoSelectors';
import { distributePhotosOverLayout } from './distributePhotosOverLayout';

/** The book with these photos on its inner pages, all in one layout. */
export function buildPagesWithLayout(
  { pages, format }: DesignStructure,
  layout: PageLayout,
  photos: SourcePhoto[],
): PageRecord[] {
  if (!format) return pages;
  const innerPages = distributePhotosOverLayout(photos, layout, format, pages);
  return [
    ...pages.slice(0, FIXED_PAGES),
    ...normalizeInnerPagesCount(innerPages, createEmptyPage('inner', format)),
    ...pages.slice(-FIXED_PAGES),
  ];
}

/** New pages of the book will have this layout, too. */
export const applyLayoutToAllExistingPagesAction =
  (layout: PageLayout): AppThunk =>
  (dispatch, getState) => {
    const photos = includedPhotosSelectorDesignStructure(getState());
    const pages = buildPagesWithLayout(getState().designStructure, layout, photos);
    dispatch(designStructure.setData({ pages, defaultLayout: layout }));
  };
