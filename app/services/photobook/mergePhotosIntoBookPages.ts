/*
 * Brings a book's pages in line with a changed choice of photos. The choice is compared with what
 * the pages show, giving a list of photos to take off and a list to add; the product type then
 * picks the flipbook or the layflat way for both. Photos come off one by one, each step working on
 * the design the last one returned, and new pages are added after that. The functions that count
 * room use the same two lists, so a caller can learn beforehand whether the choice fits.
 */
import { filterInnerPages } from '../../design/formats/shortKey/photoDates';
import { createPhotobookCoverPage } from '../../design/layouts/buildPhotobookPages';
import { createEmptyPage } from '../../design/structure/pages/createEmptyPage';
import { withInnerPages } from '../../design/structure/pages/innerPages';
import { createInnerPageWithPhoto } from '../../design/structure/pages/pageUpdates';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFramesCount } from '../../design/structure/record/frames';
import {
  getExcludedPhotos,
  getIncludedPhotos,
} from '../../design/structure/record/getIncludedPhotos';
import { photosToDesignImages, photoToDesignImage } from '../../design/structure/record/images';
import {
  findPhotoPageIndex,
  findPhotoPageIndexes,
  getFilledInnerPages,
  isPhotoInList,
  isSamePhoto,
} from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { uuid } from '../../helpers/uuid';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { BMAlert } from '../../platform/alert';
import {
  LAYFLAT_PRINTABLE_COVER_PAGES,
  MAX_PAGES_AMOUNT,
  MAX_PAGES_AMOUNT_SPREAD,
} from '../../products/pageCounts';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { fetchTemplatePageOf } from '../design/fetchTemplatePage';
import {
  removePhotoFrameFromPageHelper,
  withSortedPhotos,
  withSpreads,
} from '../design/movePhotoFrames';
import { buildLayflatPagesFromTemplate } from './buildLayflatPagesFromTemplate';
import { distributePhotosOverLayout } from './distributePhotosOverLayout';

/** New pages after those that have photos; blank ones go. */
function includePhotosInFlipbook(design: DesignStructure, photos: SourcePhoto[]): DesignStructure {
  const { format, defaultLayout } = design;
  // The photos then get no page, which the merge notices when it counts those that did.
  if (!format) return design;
  const blankCover = createEmptyPage('cover', format);
  const newPages = defaultLayout
    ? distributePhotosOverLayout(photosToDesignImages(photos), defaultLayout, format)
    : photos.map((photo) => createInnerPageWithPhoto(format, photoToDesignImage(photo)));
  // These four stand in as the whole book, and withInnerPages gets the inner pages apart from
  // them. The copied blank cover needs an id of its own.
  const covers = [
    design.pages[0]!,
    blankCover,
    { ...blankCover, uuid: uuid() },
    createPhotobookCoverPage(format),
  ];
  return withInnerPages({ ...design, pages: covers }, [
    ...getFilledInnerPages(design.pages),
    ...newPages,
  ]);
}

/** Rejects when the shop gives no page for the photos. */
async function includePhotosInLayflat(design: DesignStructure, photos: SourcePhoto[]) {
  const template = await fetchTemplatePageOf(design);
  const newPages = buildLayflatPagesFromTemplate(photos, template);
  const spreads = [...getFilledInnerPages(design.pages), ...newPages];
  // The template is both the model for the new spreads and what the book is filled up with.
  return withSpreads(design, spreads, template, design.pageCountLimit?.min);
}

/** The photo frame that shows the photo; -1 for none. */
function getImageFrameIndexByUri(page: PageRecord | undefined, photo: SourcePhoto) {
  const image = page?.images.findIndex((each) => isSamePhoto(each, photo)) ?? -1;
  // Goes from photo to image to frame: when the photo is images[1], the frame whose imageIdx is 1
  // is wanted. A frame without an image counts as -1, which can't match, as the image index is 0
  // or more here.
  return image < 0 || !page
    ? -1
    : page.frameImageMap.findIndex(({ imageIdx }) => Number(imageIdx ?? -1) === image);
}

/** Takes one photo off these pages. */
async function excludeFromPage(
  design: DesignStructure,
  pageIndexes: readonly number[],
  photo: SourcePhoto,
): Promise<DesignStructure> {
  let result = design;
  // By their ids: with a removed page, blank ones before it may go too.
  for (const uuid of pageIndexes.map((index) => design.pages[index]?.uuid)) {
    // The given indexes belong to the design as it came in, so the page is looked up again in the
    // latest result. If it has gone meanwhile, no frame is found and the loop goes on.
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
    if (!photo?.image?.uri || photo.isSample) continue;
    // The pages are searched in the latest result, since taking off the photo before may have
    // moved them. This is why the photos can't be handled in parallel.
    result = await excludeFromPage(result, findPhotoPageIndexes(result.pages, photo), photo);
  }
  return result;
}

async function excludePhotosFromFlipbook(design: DesignStructure, photos: SourcePhoto[]) {
  const result = await excludeAll(design, photos);
  return withInnerPages(result, filterInnerPages(result.pages));
}

/** Rejects when the shop gives no page to fill the book up with. */
async function excludePhotosFromLayflat(design: DesignStructure, photos: SourcePhoto[]) {
  const result = await excludeAll(design, photos);
  // The template is that of the design as it came in. No minimum is passed, unlike when photos are
  // added.
  return withSpreads(result, filterInnerPages(result.pages), await fetchTemplatePageOf(design));
}

type Photos = readonly (SourcePhoto | null | undefined)[];

/** By its pages: a photo that made room for another one is in the design's list all the same. */
export const getNewlyIncludedPhotos = ({ pages }: DesignStructure, photos: Photos) =>
  getIncludedPhotos(photos).filter((photo) => findPhotoPageIndex(pages, photo) < 0);

/**
 * An excluded photo counts as new if the design doesn't list it as excluded yet, or if a page
 * still shows it. One that is listed and shown nowhere is left out, so merging the same choice
 * twice changes nothing the second time.
 */
export function getNewlyExcludedPhotos({ pages, photos: own }: DesignStructure, photos: Photos) {
  const known = getExcludedPhotos(own ?? []);
  return getExcludedPhotos(photos).filter(
    (photo) => !isPhotoInList(photo, known) || findPhotoPageIndex(pages, photo) >= 0,
  );
}

/** How many of the photos that are newly included will find a page. */
export function countRoomForPhotos(design: DesignStructure, photos: Photos) {
  const { pages, productTypeId, defaultLayout, pageCountLimit } = design;
  const shown = new Set(
    getIncludedPhotos(photos).flatMap((photo) => findPhotoPageIndexes(pages, photo)),
  );
  // A page is emptied when it shows a newly excluded photo and no included one. Two excluded
  // photos on one spread give its index twice, hence the set below.
  const emptied = getNewlyExcludedPhotos(design, photos)
    .flatMap((photo) => findPhotoPageIndexes(pages, photo))
    .filter((pageIndex) => !shown.has(pageIndex));
  const kept = getFilledInnerPages(pages).length - new Set(emptied).size;
  const isSpread = isSpreadDesignTypeId(productTypeId);
  // A spread is two pages, so the limit and the printable cover pages are halved to count spreads;
  // a flipbook counts its pages singly.
  const most = isSpread
    ? ((pageCountLimit?.max ?? MAX_PAGES_AMOUNT_SPREAD) + LAYFLAT_PRINTABLE_COVER_PAGES) / 2
    : MAX_PAGES_AMOUNT;
  const photosAPage = isSpread ? 2 : Math.max(1, getImageFramesCount(defaultLayout));
  // With a limit of 200, 194 pages kept and one photo a page, there is room for 6. A book already
  // over its limit has room for 0, not less.
  return Math.max(0, most - kept) * photosAPage;
}

export const isIncludedPhotosLimitExceeded = (design: DesignStructure, photos: Photos) =>
  getNewlyIncludedPhotos(design, photos).length > countRoomForPhotos(design, photos);

/**
 * The book without the photos that are newly excluded and with pages for those that are newly
 * included, as many as can be printed; the very design when there are none, or when it has no pages.
 */
export async function mergePhotosIntoBookPages(
  design: DesignStructure,
  photos: Photos,
): Promise<DesignStructure> {
  // Both lists are made from the design before anything changes, as its pages are what the choice
  // is compared with.
  const excluded = getNewlyExcludedPhotos(design, photos);
  const included = getNewlyIncludedPhotos(design, photos);
  const isLayflat = isSpreadDesignTypeId(design.productTypeId);
  const exclude = isLayflat ? excludePhotosFromLayflat : excludePhotosFromFlipbook;
  const include = isLayflat ? includePhotosInLayflat : includePhotosInFlipbook;

  // The include functions take the first page for granted, so a book without pages has to leave
  // here.
  const isChanged = excluded.length > 0 || included.length > 0;
  if (!isChanged || design.pages.length === 0) return design;
  // Excluding goes first, so that the pages it empties make room for the new photos.
  const rest = excluded.length > 0 ? await exclude(design, excluded) : design;
  const merged = included.length > 0 ? await include(rest, included) : rest;
  // Counted on the finished pages, as those beyond the limit may have been cut off.
  const count = included.filter((photo) => findPhotoPageIndex(merged.pages, photo) >= 0).length;
  if (count < included.length) {
    BMAlert(
      '',
      trCount('included_photos.included_count', count, { count }),
      [{ text: tr('common.ok') }],
      { cancelable: false },
    );
  }
  // A photo whose choice changed is in this list twice, the newer entry last. Photos that found no
  // page are listed too.
  return withSortedPhotos({ ...merged, photos: [...design.photos, ...excluded, ...included] });
}
