import { generatePhotobookLayouts } from '../../design/layouts/generatePhotobookLayouts';
import { applyLayoutToPageHelper } from '../../design/structure/pages/applyLayout';
import { createEmptyPage } from '../../design/structure/pages/createEmptyPage';
import { FIXED_PAGES, normalizeInnerPagesCount } from '../../design/structure/pages/innerPages';
import { keepCrops } from '../../design/structure/pages/keepCrops';
import { compareLayouts } from '../../design/structure/pages/layoutNames';
import { giveAllWords, tellCaptions } from '../../design/structure/pages/photoCaptions';
import { turnAsShown } from '../../design/structure/pages/photoTurns';
import { saveLayout } from '../../design/structure/pages/savedLayouts';
import type {
  DesignStructure,
  PageLayout,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import { getImageFramesCount } from '../../design/structure/record/frames';
import { isRealImage } from '../../design/structure/record/images';
import { getFilledInnerPages } from '../../design/structure/record/photoIdentity';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { MAX_PAGES_AMOUNT } from '../../products/pageCounts';
import * as designStructure from '../../state/designStructure';
import { setPages } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { distributePhotosOverLayout } from './distributePhotosOverLayout';

const countPhotos = ({ images }: Pick<PageRecord, 'images'>) => images.filter(isRealImage).length;

/** The photos of the inner pages, as they are shown there, and the pages that only say something. */
function takeApart(design: DesignStructure) {
  const photos: PageRecord['images'] = [];
  const texts: { page: PageRecord; photosBefore: number }[] = [];
  for (const page of getFilledInnerPages(design.pages)) {
    const told = giveAllWords(tellCaptions(design, page));
    const own = turnAsShown(told.images.filter(isRealImage), page);
    if (own.length === 0) texts.push({ page, photosBefore: photos.length });
    photos.push(...own);
  }
  return { photos, texts };
}

/** The book with all its photos in one layout. Pages without any stay as they are. */
export function buildPagesWithLayout(design: DesignStructure, layout: PageLayout): PageRecord[] {
  const { pages, format } = design;
  if (!format) return pages;
  const { photos, texts } = takeApart(design);
  const crops = getFilledInnerPages(pages).map(saveLayout);
  const innerPages = distributePhotosOverLayout(photos, layout, format).map((page) =>
    keepCrops(page, crops),
  );
  const frames = Math.max(1, getImageFramesCount(layout));
  texts.forEach(({ page, photosBefore }, textsBefore) => {
    innerPages.splice(Math.ceil(photosBefore / frames) + textsBefore, 0, page);
  });
  return [
    ...pages.slice(0, FIXED_PAGES),
    ...normalizeInnerPagesCount(innerPages, createEmptyPage('inner', format)),
    ...pages.slice(-FIXED_PAGES),
  ];
}

/** The page in the layout in which it held most photos: the one just chosen may have taken some off it. */
function bringPhotosBack(design: DesignStructure, pageIndex: number): PageRecord[] {
  const page = design.pages[pageIndex];
  if (page?.type !== 'inner' || !design.format) return design.pages;
  const worn = [...(page.savedLayouts ?? [])].sort((a, b) => countPhotos(b) - countPhotos(a));
  const richest = worn.find((saved) => countPhotos(saved) > countPhotos(page));
  const layouts = generatePhotobookLayouts(design.format.formatObject, 'inner');
  const layout = richest && layouts.find((each) => compareLayouts(each, richest));
  return layout ? applyLayoutToPageHelper(design, pageIndex, layout) : design.pages;
}

/**
 * Gives the layout of one page to all, new ones included. Answers whether it did: a book that would get
 * too long stays as it is, and the customer is told.
 */
export const applyLayoutToAllExistingPagesAction =
  (layout: PageLayout): AppThunk<boolean> =>
  (dispatch, getState) => {
    const { designStructure: design, photobookEditor } = getState();
    const pages = bringPhotosBack(design, photobookEditor.pageIndex);
    const whole = { ...design, pages };
    const { photos, texts } = takeApart(whole);
    const room = (MAX_PAGES_AMOUNT - texts.length) * Math.max(1, getImageFramesCount(layout));
    if (photos.length > room) {
      BMAlert(tr('layouts.room', { room, count: photos.length }));
      return false;
    }
    // An undo leads back to the page as it was before its layout was chosen.
    dispatch(setPages(pages));
    dispatch(
      designStructure.setData({
        pages: buildPagesWithLayout(whole, layout),
        defaultLayout: layout,
      }),
    );
    return true;
  };
