/*
 * Removes photos from the pages of a photo book and moves them to other pages, or to new ones.
 * Both moves find the photo with `findPhoto`, take its caption off the old page and empty the old
 * frame through `removePhotoFrameFromPageHelper`. A photo that is alone on its page takes the page
 * along when it moves to a new place. Layflat books are put together again by `withSpreads` around
 * a fetched template, ordinary ones by the helpers for inner pages. Steps tell a refusal by
 * comparing design objects, so a step that changes nothing must not return a copy.
 */
import {
  arrangeInnerPages,
  FIXED_PAGES,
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
import {
  giveAllWords,
  takeCaption,
  tellCaptions,
  writeCaptions,
} from '../../design/structure/pages/photoCaptions';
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
import { replaceAt, withFields } from '../../design/structure/record/records';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { uuid } from '../../helpers/uuid';
import { MAX_PAGES_AMOUNT } from '../../products/pageCounts';
import { isLayflatTypeId } from '../../products/productTypePredicates';
import { changePhotobookPageCount } from './changePhotobookPageCount';
import { fetchTemplatePage, fetchTemplatePageFromDesignStructure } from './fetchTemplatePage';

/*
 * Ordinary photo books are changed at once. Layflat books ask the shop for their new pages, so all
 * of these answer with a promise: of the new design, or of the very one they were given.
 */

const LAYFLAT_FIXED_PAGES = 1;

const isLayflat = (design: DesignStructure) => isLayflatTypeId(design.productTypeId);

/**
 * Makes a new object even if the order stays the same, so callers must find out first whether
 * anything has changed.
 */
export const withSortedPhotos = (design: DesignStructure): DesignStructure => ({
  ...design,
  photos: sortPhotosByPageOrder(design.photos, design.pages),
});

/** The layflat book with these spreads, between its covers. */
export const withSpreads = (
  design: DesignStructure,
  spreads: PageRecord[],
  template: PageRecord,
  min?: number,
) => {
  const { max, increment } = design.pageCountLimit ?? {};
  // Of the given design only the first and the last page are kept; the rest is what `spreads`
  // holds, so a caller has to pass the spreads that should stay.
  return changePhotobookPageCount({
    ...design,
    pages: [
      ...design.pages.slice(0, LAYFLAT_FIXED_PAGES),
      ...normalizeInnerPagesCount(spreads, template, max, increment, min),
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

/** Answers nothing when the shop gives no page to insert. Without a photo its frames wait for some. */
export async function insertLayflatPageWithPhoto(
  design: DesignStructure,
  image: DesignImage | undefined,
  index: number,
): Promise<DesignStructure | undefined> {
  // With five pages, places 1 to 4 are inside.
  const isInside =
    index >= LAYFLAT_FIXED_PAGES && index <= design.pages.length - LAYFLAT_FIXED_PAGES;
  // Limits count pages, two to a spread: a maximum of 100 gives 100 / 2 + 1 = 51.
  const max = (design.pageCountLimit?.max ?? MAX_PAGES_AMOUNT) / 2 + 1;
  // The design itself means that there was nothing to do, undefined that no page came. A caller
  // has to tell both from success.
  if (!isInside || maxInnerPagesCountLimitReached(design, max)) return design;
  try {
    // One spread adds two pages, so a book of 30 asks for the template of one with 32.
    const template = await fetchTemplatePage(
      design.encPublicDesignId ?? design.publicDesignId,
      (design.pageCount ?? 0) + 2,
      design.pages.length,
    );
    // The photo goes in first, then the copy gets ids of its own, and the captions are written
    // last, on the frames as they will stay. `template` keeps its ids, since it is still needed
    // below for filling up.
    const page = writeCaptions(withOwnIds(setPhotoInFrame(template, 0, undefined, 0, image)));
    // Places count as in an ordinary book, whose cover takes one page more.
    const spreads = [
      ...getFilledInnerPages(design.pages.slice(0, index - 1)),
      page,
      ...getFilledInnerPages(design.pages.slice(index - 1)),
    ];
    // Without `await` here, a failure while the book is put together would get past the `catch`.
    return await withSpreads(design, spreads, template);
  } catch {
    return undefined;
  }
}

export async function removeLayflatPageHelper(
  design: DesignStructure,
  pageIndex: number,
): Promise<DesignStructure> {
  // Fetched before anything is taken out: a book that loses a spread may need the template to fill
  // up again, so without one the spread stays.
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
  // Ordinary books leave all cases to `removePhotoFrame`, the index -1 too.
  if (!isLayflat(design)) return removePhotoFrame(design, pageIndex, frameIndex);
  if (frameIndex !== -1) {
    // A frame without an image looks up index -1, which finds nothing, so the design comes back as
    // it was.
    const image = page.images[page.frameImageMap[frameIndex]?.imageIdx ?? -1];
    if (!image || image.isSample) return design;
    // While other photos remain, the spread stays and just this frame is emptied, which takes no
    // template.
    if (!isLastPicture(page, frameIndex)) {
      return replacePhotoInFrameHelper(design, pageIndex, frameIndex, PLACEHOLDER);
    }
  }
  const removed = await removeLayflatPageHelper(design, pageIndex);
  // Sorting would make a copy even of an unchanged design, and callers would take that for a
  // removal.
  return removed === design ? design : withSortedPhotos(removed);
}

/** The photo that the frame of an inner page shows, and how it is turned there. */
function findPhoto(design: DesignStructure, pageIndex: number, frameIndex: number) {
  const page = design.pages[pageIndex];
  const placement = page?.frameImageMap[frameIndex];
  // The caption has to be read before the photo leaves. For the last picture of a page it is taken
  // from what `giveAllWords` makes of the page.
  const known = page && tellCaptions(design, page);
  const told = known && isLastPicture(page, frameIndex) ? giveAllWords(known) : known;
  const image = told?.images[placement?.imageIdx ?? -1];
  // Covers and other fixed pages give nothing, nor do empty frames and samples.
  if (page?.type !== 'inner' || !image || image.isSample) return undefined;
  // A photo that is missing from the design's list can't be moved; both moves then return the
  // design.
  const source = findSourcePhotoForImage(design.photos, image);
  const photo = source && withFields(source, { caption: image.caption ?? undefined });
  // In spreads, nobody turns a photo.
  const rotationAngle = page.groups ? 0 : (placement?.position?.rotationAngle ?? 0);
  // `page` is the design's own record, not the one prepared for reading captions, so callers can
  // go on from it.
  return photo && { page, photo, rotationAngle };
}

/** The page itself moves, with its text and colour, before the page that stands at `newPageIndex`. */
function movePage(design: DesignStructure, fromPageIndex: number, newPageIndex: number) {
  const { pages } = design;
  // Compares records, not indexes, so the page drops out of either half, whichever way it moves.
  // In A B C D E, moving index 1 to 3 joins A C, B and D E.
  const others = (page: PageRecord) => page !== pages[fromPageIndex];
  const moved = [
    ...pages.slice(0, newPageIndex).filter(others),
    pages[fromPageIndex]!,
    ...pages.slice(newPageIndex).filter(others),
  ];
  if (!isLayflat(design)) return arrangeInnerPages(design, moved);
  // Moving a spread from 2 to 3 puts it before its own neighbour, which changes nothing; the given
  // design then tells the caller so.
  const isSame = moved.every((page, index) => page === pages[index]);
  return isSame ? design : withSortedPhotos({ ...design, pages: moved });
}

export async function movePhotoFrameToNewPageHelper(
  design: DesignStructure,
  fromPageIndex: number,
  newPageIndex: number,
  frameIndex: number,
): Promise<DesignStructure> {
  if (!design?.pages?.length || maxInnerPagesCountLimitReached(design)) return design;
  const fixed = isLayflat(design) ? LAYFLAT_FIXED_PAGES : FIXED_PAGES;
  // Also the last place allowed, right before the closing pages: 12 pages with 2 fixed at each end
  // allow 2 to 10.
  const last = design.pages.length - fixed;
  if (Math.min(fromPageIndex, newPageIndex) < fixed) return design;
  if (Math.max(fromPageIndex, newPageIndex) > last) return design;
  const found = findPhoto(design, fromPageIndex, frameIndex);
  if (!found) return design;
  // The page would be left without photos, so it moves as a whole, and no new one has to be made
  // or fetched.
  if (isLastPicture(found.page, frameIndex)) return movePage(design, fromPageIndex, newPageIndex);

  // The photo carries its caption along from here, so the old page must not keep it.
  const left = takeCaption(design, found.page, frameIndex);
  const silent = { ...design, pages: replaceAt(design.pages, fromPageIndex, left) };
  const rest = await removePhotoFrameFromPageHelper(silent, fromPageIndex, frameIndex);
  // Compared with `silent`, which is already a copy. If the removal was refused, the original goes
  // back, caption included.
  if (rest === silent) return design;
  // Blank pages may have gone too, so the place is right before the page that stood there.
  const next = rest.pages.indexOf(design.pages[newPageIndex] as PageRecord);
  // The page is not found if it was blank and went, or if it is the one just changed. The old
  // number then serves, within bounds: place 9 in a book that shrank to 10 pages, 2 of them fixed
  // at the end, becomes 8.
  const index = Math.min(next < 0 ? newPageIndex : next, rest.pages.length - fixed);
  const { rotationAngle } = found;
  // An angle of 0 is left out, so an upright photo gets no rotation field.
  const image = withFields(photoToDesignImage(found.photo), rotationAngle ? { rotationAngle } : {});
  const moved = isLayflat(design)
    ? await insertLayflatPageWithPhoto(rest, image, index)
    : insertNewPage(rest, image, index);
  // By now the photo has left its old frame. If no page came, or none was inserted, only the
  // original design still shows it.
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
  const found = findPhoto(design, fromPageIndex, frameIndex);
  if (!found) return design;
  const { page, photo, rotationAngle } = found;

  // The first frame that is empty or shows a sample takes the photo; -1 means that the page needs
  // one more frame.
  const freeFrame = target.frameImageMap.findIndex(({ imageIdx }) => {
    const image = target.images[imageIdx ?? -1];
    return !image || image.isSample;
  });
  const { formatObject } = design.format;
  const most = getMaxImageFramesCount(formatObject, target.type, isLayflat(design), target);
  // With four images and a most of four, 4 + 1 is too many and the photo stays where it was.
  if (freeFrame < 0 && target.images.length + 1 > most) return design;
  // The photo enters the target before it leaves its old page. Pages keep their indexes here, so
  // `fromPageIndex` still holds afterwards.
  const added =
    freeFrame < 0
      ? addPhotoFrameToExistingPageHelper(design, toPageIndex, photo, rotationAngle)
      : replacePhotoInFrameHelper(design, toPageIndex, freeFrame, photo, rotationAngle);
  if (added === design) return design;

  const left = takeCaption(design, page, frameIndex);
  const captioned = { ...added, pages: replaceAt(added.pages, fromPageIndex, left) };
  const moved = await removePhotoFrameFromPageHelper(captioned, fromPageIndex, frameIndex);
  // If the old frame can't be emptied, the photo would stand on both pages, so the addition is
  // dropped too.
  return moved === captioned ? design : moved;
}
