import {
  FIXED_PAGES,
  insertInnerPage,
  insertNewPage,
  isLastPicture,
  maxInnerPagesCountLimitReached,
  normalizeInnerPagesCount,
  removePhotoFrame,
} from '../../design/structure/pages/innerPages';
import { getMaxImageFramesCount } from '../../design/structure/pages/layoutLookups';
import {
  replacePhotoInFrameHelper,
  setPhotoInFrame,
} from '../../design/structure/pages/pageUpdates';
import { addPhotoFrameToExistingPageHelper } from '../../design/structure/pages/photoUpdates';
import type {
  DesignImage,
  DesignStructure,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import { photoToDesignImage } from '../../design/structure/record/images';
import {
  findSourcePhotoForImage,
  getFilledInnerPages,
  sortPhotosByPageOrder,
} from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { MAX_PAGES_AMOUNT } from '../../helpers/constants';
import { uuid } from '../../helpers/uuid';
import { isLayflatTypeId } from '../../products/productTypePredicates';
import { changePhotobookPageCount } from './changePhotobookPageCount';
import { fetchTemplatePage, fetchTemplatePageFromDesignStructure } from './fetchTemplatePage';

/*
 * Ordinary photo books are changed at once. Layflat books ask the shop for their new pages, so all
 * of these answer with a promise: of the new design, or of the very one they were given.
 */

const LAYFLAT_FIXED_PAGES = 1;

const isLayflat = (design: DesignStructure) => isLayflatTypeId(design.productTypeId);

const withSortedPhotos = (design: DesignStructure): DesignStructure => ({
  ...design,
  photos: sortPhotosByPageOrder(design.photos, design.pages),
});

/** The layflat book with these spreads, between its covers. */
const withSpreads = (design: DesignStructure, spreads: PageRecord[], template: PageRecord) => {
  const { max, increment } = design.pageCountLimit ?? {};
  return changePhotobookPageCount({
    ...design,
    pages: [
      ...design.pages.slice(0, LAYFLAT_FIXED_PAGES),
      ...normalizeInnerPagesCount(spreads, template, max, increment),
      ...design.pages.slice(-LAYFLAT_FIXED_PAGES),
    ],
  });
};

/**
 * The template may fill up the book besides. Pictures are known by the ids of their frames, so two
 * pages must not share them.
 */
const withOwnIds = (page: PageRecord): PageRecord => ({
  ...page,
  uuid: uuid(),
  layout: page.layout && {
    ...page.layout,
    frames: page.layout.frames.map((frame) => ({ ...frame, uuid: uuid() })),
  },
});

/** Answers nothing when the shop gives no page to insert. */
export async function insertLayflatPageWithPhoto(
  design: DesignStructure,
  image: DesignImage,
  index: number,
): Promise<DesignStructure | undefined> {
  const isInside =
    index >= LAYFLAT_FIXED_PAGES && index <= design.pages.length - LAYFLAT_FIXED_PAGES;
  const max = (design.pageCountLimit?.max ?? MAX_PAGES_AMOUNT) / 2 + 1;
  if (!isInside || maxInnerPagesCountLimitReached(design, max)) return design;
  try {
    const template = await fetchTemplatePage(
      design.encPublicDesignId ?? design.publicDesignId,
      (design.pageCount ?? 0) + 2,
      design.pages.length,
    );
    const page = withOwnIds(setPhotoInFrame(template, 0, undefined, 0, image));
    // Places count as in an ordinary book, whose cover takes one page more.
    const spreads = insertInnerPage(design.pages, index - 1, page);
    return await withSpreads(design, spreads, template);
  } catch {
    return undefined;
  }
}

export async function removeLayflatPageHelper(
  design: DesignStructure,
  pageIndex: number,
): Promise<DesignStructure> {
  const template = await fetchTemplatePageFromDesignStructure(design);
  if (!template) return design;
  const rest = design.pages.filter((_page, index) => index !== pageIndex);
  return withSpreads({ ...design, pages: rest }, getFilledInnerPages(rest), template);
}

/** Never enters the design's photos: it only empties a frame. */
const PLACEHOLDER: SourcePhoto = {
  isSample: true,
  isUploaded: false,
  sourceUri: 'dummy',
  image: { uri: 'dummy', width: 0, height: 0 },
};

/** With its last photo, or with `frameIndex` -1, the page goes. */
export async function removePhotoFrameFromPageHelper(
  design: DesignStructure,
  pageIndex: number,
  frameIndex: number,
): Promise<DesignStructure> {
  const page = design?.pages?.[pageIndex];
  if (!page) return design;
  if (!isLayflat(design)) return removePhotoFrame(design, pageIndex, frameIndex);
  if (frameIndex !== -1 && !isLastPicture(page, frameIndex)) {
    return replacePhotoInFrameHelper(design, pageIndex, frameIndex, PLACEHOLDER);
  }
  const removed = await removeLayflatPageHelper(design, pageIndex);
  return removed === design ? design : withSortedPhotos(removed);
}

/** The photo that the frame of an inner page shows. */
function findPhoto(design: DesignStructure, pageIndex: number, frameIndex: number) {
  const page = design.pages[pageIndex];
  const image = page?.images[page.frameImageMap[frameIndex]?.imageIdx ?? -1];
  return page?.type === 'inner' && image && !image.isSample
    ? findSourcePhotoForImage(design.photos, image)
    : null;
}

export async function movePhotoFrameToNewPageHelper(
  design: DesignStructure,
  fromPageIndex: number,
  newPageIndex: number,
  frameIndex: number,
): Promise<DesignStructure> {
  if (!design?.pages?.length || maxInnerPagesCountLimitReached(design)) return design;
  const fixed = isLayflat(design) ? LAYFLAT_FIXED_PAGES : FIXED_PAGES;
  const last = design.pages.length - fixed;
  if (Math.min(fromPageIndex, newPageIndex) < fixed) return design;
  if (Math.max(fromPageIndex, newPageIndex) > last) return design;
  const photo = findPhoto(design, fromPageIndex, frameIndex);
  if (!photo) return design;

  const rest = await removePhotoFrameFromPageHelper(design, fromPageIndex, frameIndex);
  if (rest === design) return design;
  // Blank pages may have gone too, so the place is right before the page that stood there.
  const next = rest.pages.indexOf(design.pages[newPageIndex] as PageRecord);
  const isShifted =
    fromPageIndex < newPageIndex && isLastPicture(design.pages[fromPageIndex]!, frameIndex);
  const index = Math.min(
    next < 0 ? newPageIndex - (isShifted ? 1 : 0) : next,
    rest.pages.length - fixed,
  );
  const image = photoToDesignImage(photo);
  const moved = isLayflat(design)
    ? await insertLayflatPageWithPhoto(rest, image, index)
    : insertNewPage(rest, image, index);
  return moved && moved !== rest ? withSortedPhotos(moved) : design;
}

export async function movePhotoFrameToExistingPageHelper(
  design: DesignStructure,
  fromPageIndex: number,
  toPageIndex: number,
  frameIndex: number,
): Promise<DesignStructure> {
  const target = design?.pages?.[toPageIndex];
  if (!design?.format || target?.type !== 'inner' || fromPageIndex === toPageIndex) return design;
  const photo = findPhoto(design, fromPageIndex, frameIndex);
  if (!photo) return design;

  const freeFrame = target.frameImageMap.findIndex(({ imageIdx }) => {
    const image = target.images[imageIdx ?? -1];
    return !image || image.isSample;
  });
  const { formatObject } = design.format;
  const most = getMaxImageFramesCount(formatObject, target.type, isLayflat(design), target);
  if (freeFrame < 0 && target.images.length + 1 > most) return design;
  const added =
    freeFrame < 0
      ? addPhotoFrameToExistingPageHelper(design, toPageIndex, photo)
      : replacePhotoInFrameHelper(design, toPageIndex, freeFrame, photo);
  if (added === design) return design;

  const moved = await removePhotoFrameFromPageHelper(added, fromPageIndex, frameIndex);
  return moved === added ? design : moved;
}
