/*
 * Exchanges photos between frames, gives a page one more frame for a new photo, and sets fields of
 * a photo book's first page. Exchange and addition take the same path: captions are first read
 * from the texts into the photos, then the photos move, then `followPhotos` writes the captions
 * below them again. Remembered layouts and the design's list are updated after that, from the
 * finished pages. A request that can't be met returns the same design object.
 */
import { isLayflatTypeId, isPhotobookTypeId } from '../../../products/productTypePredicates';
import type { DesignStructure, PageRecord } from '../record/DesignStructure';
import { getDesignProductTypeId } from '../record/getDesignProductTypeId';
import {
  excludeImagesByUri,
  photosToDesignImages,
  photoToDesignImage,
  sortImagesBySelection,
} from '../record/images';
import { sortPhotosByPageOrder } from '../record/photoIdentity';
import { replaceAt, withFields } from '../record/records';
import type { SourcePhoto } from '../record/SourcePhoto';
import { countTypedTexts } from '../record/texts';
import { applyLayoutToPageRecord } from './applyLayout';
import { chooseLayout, getLayoutsByImageCount, getMaxImageFramesCount } from './layoutLookups';
import { followPhotos, hasPhotoCaptions, tellCaptions } from './photoCaptions';
import { turnAsShown } from './photoTurns';
import { pruneSavedLayouts, replaceInSavedLayouts } from './savedLayouts';
import { updatePageWithImage } from './updatePageWithImage';

/**
 * Exchanges the photos of two frames. Each keeps its rotation and is fitted to its new frame, and
 * two pages exchange them in the layouts that they remember, too. In books they take their captions along.
 */
export function swapPhotosHelper(
  design: DesignStructure,
  pageA: number,
  frameA: number,
  pageB: number,
  frameB: number,
): DesignStructure {
  // Takes page, image and turn together before anything changes, so each side of the exchange
  // still has its original photo when the other has been overwritten.
  const find = (pageIndex: number, frameIndex: number) => {
    const shown = design?.pages?.[pageIndex];
    const page = shown && tellCaptions(design, shown);
    const placement = page?.frameImageMap[frameIndex];
    const image = page?.images[placement?.imageIdx ?? -1];
    return page && image && { page, image, rotation: placement?.position?.rotationAngle ?? 0 };
  };
  const a = find(pageA, frameA);
  const b = find(pageB, frameB);
  if (!a || !b || (pageA === pageB && frameA === frameB)) return design;

  const newB = updatePageWithImage(b.page, frameB, a.image, a.rotation);
  // Within one page the second step must build on the first, or the photo just put into `frameB`
  // would be lost. Between two pages each starts from its own.
  const newA = updatePageWithImage(pageA === pageB ? newB : a.page, frameA, b.image, b.rotation);
  if (pageA === pageB) {
    // Both photos are still on the page, so its remembered layouts need no replacement.
    return { ...design, pages: replaceAt(design.pages, pageA, followPhotos(design, a.page, newA)) };
  }
  // A cover's title is nobody's caption.
  const areOwn = [a, b].every(({ page }) => hasPhotoCaptions(design, page));
  // Both pages must have captions of photos. If just one has, the words stay on both sides.
  const follow = (before: PageRecord, after: PageRecord) =>
    areOwn ? followPhotos(design, before, after) : after;
  // What leaves a page is replaced by what arrives, so the two images stand in opposite order in
  // the two calls.
  const nextA = replaceInSavedLayouts(follow(a.page, newA), a.image, b.image);
  const nextB = replaceInSavedLayouts(follow(b.page, newB), b.image, a.image);
  return { ...design, pages: replaceAt(replaceAt(design.pages, pageB, nextB), pageA, nextA) };
}

/** Lays the page out with one more frame, which takes the photo. A full page stays as it is. */
export function addPhotoFrameToExistingPageHelper(
  design: DesignStructure,
  pageIndex: number,
  photo: SourcePhoto | null | undefined,
  rotationAngle?: number,
): DesignStructure {
  const shown = design?.pages?.[pageIndex];
  if (!photo || !design.format || !shown?.frameImageMap?.length) return design;
  const page = tellCaptions(design, shown);
  const { formatObject } = design.format;
  const isLayflat = isLayflatTypeId(design.productTypeId);
  // Counts images and not photos, so a sample on the page takes up room as well. A page with three
  // images asks for a layout for four.
  const count = page.images.length + 1;
  const max = getMaxImageFramesCount(formatObject, page.type, isLayflat, page);
  if (count > max) return design;

  // An angle of 0 is left out like a missing one, and the image keeps what it already says about
  // its turn.
  const image = withFields(photoToDesignImage(photo), rotationAngle ? { rotationAngle } : {});
  const isCover = page.type === 'cover';
  // Inner layflat pages are laid out by their own format, whose fields go over those of the
  // product.
  const candidates = getLayoutsByImageCount(
    isLayflat && !isCover ? { ...formatObject, ...page.format } : formatObject,
    page.type,
    count,
    max,
    { useSchema: isLayflat, page },
  );
  // The photos are turned as the page shows them, since a turn may change which layout suits them.
  // This list serves the choice alone; the layout is filled from the page and the list below.
  const images = [...turnAsShown(page.images, page), image];
  // A cover takes the first layout that has the right count, while other pages weigh the shapes of
  // the photos and the number of typed texts.
  const layout = isCover ? candidates[0] : chooseLayout(candidates, images, countTypedTexts(page));
  if (!layout) return design;

  // A cover may also draw on the rest of the design's photos. The new one is taken out of them, as
  // it is already passed in front.
  const others = isCover
    ? sortImagesBySelection(excludeImagesByUri([image], photosToDesignImages(design.photos)))
    : [];
  const filled = applyLayoutToPageRecord(design.format, layout, page, [image, ...others], image);
  const captioned = followPhotos(design, page, filled);
  // The filled page may have another format than the page had, so a layflat one gets its own back
  // before the remembered layouts are pruned.
  const next = pruneSavedLayouts(isLayflat ? { ...captioned, format: page.format } : captioned);
  const pages = replaceAt(design.pages, pageIndex, next);
  // Sorted by the new pages, on which the added photo already stands; otherwise it would count as
  // one without a place.
  return { ...design, pages, photos: sortPhotosByPageOrder([...design.photos, photo], pages) };
}

/** Sets what photo books keep on their first page. */
export function setFirstPageField<F extends keyof PageRecord>(
  design: DesignStructure,
  field: F,
  value: PageRecord[F],
): DesignStructure {
  const first = design?.pages?.[0];
  // Other products, and a design without pages, come back as the same object.
  if (!first || !isPhotobookTypeId(getDesignProductTypeId(design))) return design;
  const fields: Partial<PageRecord> = { [field]: value };
  return withFields(design, { pages: replaceAt(design.pages, 0, withFields(first, fields)) });
}

export const toggleTitleOnSpineHelper = (design: DesignStructure, value: boolean) =>
  setFirstPageField(design, 'isTitleShownOnSpine', value);
