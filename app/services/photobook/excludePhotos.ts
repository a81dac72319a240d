/*
 * Takes photos off the pages of a book and then brings its inner pages back to a valid number.
 * Both exported variants run the same loop, photo by photo and page by page, with each step
 * working on the design that the last one returned. They differ in what fills the gaps: a blank
 * page for the flipbook, a page fetched from the shop for the layflat book. The excluded photos
 * remain in the design's photo list.
 */
import { filterInnerPages } from '../../design/formats/shortKey/photoDates';
import { createEmptyPage } from '../../design/structure/pages/createEmptyPage';
import { FIXED_PAGES, normalizeInnerPagesCount } from '../../design/structure/pages/innerPages';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import {
  findPhotoPageIndexes,
  isSamePhoto,
  sortPhotosByPageOrder,
} from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { changePhotobookPageCount } from '../design/changePhotobookPageCount';
import { fetchTemplatePage } from '../design/fetchTemplatePage';
import { removePhotoFrameFromPageHelper } from '../design/movePhotoFrames';

/** The photo frame that shows the photo; -1 for none. */
export function getImageFrameIndexByUri(page: PageRecord | undefined, photo: SourcePhoto) {
  const image = page?.images.findIndex((each) => isSamePhoto(each, photo)) ?? -1;
  // Frames point to images by index, perhaps as a string, hence the Number. A frame without an
  // index counts as -1 and can't match, as the image was found at 0 or above.
  return image < 0 || !page
    ? -1
    : page.frameImageMap.findIndex(({ imageIdx }) => Number(imageIdx ?? -1) === image);
}

/** Takes one photo off these pages. */
export async function excludeFromPage(
  design: DesignStructure,
  pageIndexes: readonly number[],
  photo: SourcePhoto,
): Promise<DesignStructure> {
  let result = design;
  // By their ids: with a removed page, blank ones before it may go too.
  for (const uuid of pageIndexes.map((index) => design.pages[index]?.uuid)) {
    // An index from before the loop may be out of date by now. A page that is gone gives -1, then
    // no frame, and is skipped.
    const pageIndex = result.pages.findIndex((page) => page.uuid === uuid);
    const frameIndex = getImageFrameIndexByUri(result.pages[pageIndex], photo);
    if (frameIndex < 0) continue;
    result = await removePhotoFrameFromPageHelper(result, pageIndex, frameIndex);
  }
  return result;
}

async function excludeAll(design: DesignStructure, photos: readonly SourcePhoto[]) {
  let result = design;
  for (const photo of photos) {
    // Samples and photos without an address are no photos of the customer's to look for.
    if (!photo?.image?.uri || photo.isSample) continue;
    // The pages are looked up in the current result, since earlier photos may have taken pages
    // with them.
    result = await excludeFromPage(result, findPhotoPageIndexes(result.pages, photo), photo);
  }
  return result;
}

type Exclude = (design: DesignStructure, photos: SourcePhoto[]) => Promise<DesignStructure>;

export const excludePhotosFromFlipbook: Exclude = async (design, photos) => {
  if (!design?.pages?.length || !design.format || photos.length === 0) return design;
  const result = await excludeAll(design, photos);
  const blankPage = createEmptyPage('inner', design.format);
  // The fixed pages at both ends are set aside, so that filling up and trimming touch the inner
  // pages alone.
  const pages = [
    ...result.pages.slice(0, FIXED_PAGES),
    ...normalizeInnerPagesCount(filterInnerPages(result.pages), blankPage),
    ...result.pages.slice(-FIXED_PAGES),
  ];
  return { ...result, pages, photos: sortPhotosByPageOrder([...design.photos, ...photos], pages) };
};

/** Rejects when the shop gives no page to fill the book up with. */
export const excludePhotosFromLayflat: Exclude = async (design, photos) => {
  if (!design?.pages?.length || photos.length === 0) return design;
  const result = await excludeAll(design, photos);
  // Asked for with the counts from before the removal, which are the ones the design was laid out
  // with.
  const templatePage = await fetchTemplatePage(
    design.encPublicDesignId ?? design.publicDesignId,
    design.pageCount,
    design.pages.length,
  );
  const { max, increment } = design.pageCountLimit ?? {};
  const pages = [
    design.pages[0]!,
    ...normalizeInnerPagesCount(filterInnerPages(result.pages), templatePage, max, increment),
    design.pages.at(-1)!,
  ];
  // Comes last because the page count has to follow from the finished list of pages.
  return changePhotobookPageCount({
    ...result,
    pages,
    photos: sortPhotosByPageOrder([...design.photos, ...photos], pages),
  });
};
