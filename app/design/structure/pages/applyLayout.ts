/*
 * Rebuilds pages under another layout so that photos, crops, clip-arts and texts can survive the
 * change. The old page is first stored as an entry; then the images are chosen,
 * createPageFromLayout builds the new page, and crops, clip-arts, title frames and texts are
 * carried over, in that order. The entries in savedLayouts are what a later pass reads to put
 * things back where they were. The free layout takes a shorter way: it keeps the page and drops
 * the frames without a photo. Where nothing is to be done the same page object is returned, which
 * the helper for a whole design tells by identity.
 */
import { createResponsiveLayout } from '../../layouts/createResponsiveLayout';
import { createTextFrame } from '../../layouts/createTextFrame';
import { emptyLayoutName } from '../../layouts/LayoutSchema';
import type {
  DesignFormat,
  DesignImage,
  DesignStructure,
  LayoutFrame,
  PageLayout,
  PageRecord,
  SavedLayout,
} from '../record/DesignStructure';
import {
  getImageFrames,
  getImageFramesCount,
  getLayoutImageFrames,
  getLayoutTextFramesCount,
  getTextFrames,
  getTextFramesCount,
} from '../record/frames';
import { getImageRotation, getRotatedSize } from '../record/geometry';
import {
  excludeImagesByUri,
  isAwaited,
  isRealImage,
  padWithSampleImages,
  photosToDesignImages,
  sortImagesBySelection,
} from '../record/images';
import type { ResponsiveLayoutType } from '../record/LayoutType';
import { replaceAt, withFields } from '../record/records';
import { DEFAULT_COVER_MARGIN_FRAME, DEFAULT_COVER_MARGIN_FRAME2 } from '../record/textDefaults';
import { carryTexts, freeTexts, getCaption, putOwnTextsFirst } from './carryTexts';
import { fitTitles } from './coverTitles';
import { createPageFromLayout } from './createPageFromLayout';
import { fitCaption } from './fitCaption';
import { getNewTextFrameSettings } from './getNewTextFrameSettings';
import { keepCrops } from './keepCrops';
import { followPhotos, tellCaptions } from './photoCaptions';
import { turnAsShown } from './photoTurns';
import { getResponsiveLayoutType } from './responsiveLayouts';
import { getSavedLayout, saveLayout } from './savedLayouts';
import { setPageBackgroundColor } from './setPageBackgroundColor';

/** An inner page with one photo, whose frame takes the photo's shape. */
export function createResponsivePage(
  type: ResponsiveLayoutType,
  format: DesignFormat,
  image: DesignImage,
  rotationAngle?: number,
  caption: string | null = null,
): PageRecord {
  // The shape comes from the photo as it is turned. The same angle goes on the image and, further
  // down, on its placement, so the two agree.
  const size = getRotatedSize(image, rotationAngle);
  const layout = createResponsiveLayout(format.formatObject, type, size?.width, size?.height);
  const turned = withFields(image, { rotationAngle });
  const page = createPageFromLayout('inner', format, layout, [turned], caption);
  const placement = page.frameImageMap[0];
  if (!placement?.position) return page;
  const position = { ...placement.position, rotationAngle: rotationAngle ?? 0 };
  return { ...page, frameImageMap: [{ ...placement, position }] };
}

/**
 * The photos for an inner page: its own, then those that it held in the layout with most photos,
 * as far as there are frames for them.
 */
function collectPhotos(page: PageRecord, current: SavedLayout, count: number, saved?: SavedLayout) {
  const photos = (saved ?? page).images.filter(isRealImage);
  if (photos.length >= count) return photos;
  // Of the layouts held before, the one with the most photos counts, and the earlier in the list
  // wins a tie. If the page shows photo 2 and a former layout held 0, 1 and 2, the result is 2, 0,
  // 1: what is on the page stays in front.
  let richest: DesignImage[] = [];
  for (const { images } of [...(page.savedLayouts ?? []), current]) {
    const held = images.filter(isRealImage);
    if (held.length >= photos.length && held.length > richest.length) richest = held;
  }
  const uris = new Set(photos.map(({ uri }) => uri));
  return [...photos, ...richest.filter(({ uri }) => !uris.has(uri))];
}

/**
 * The photos in the order of the frames in which the page last showed them in this layout. A frame that
 * showed another photo takes one of those that are left.
 */
function sortAsWorn(images: DesignImage[], saved: SavedLayout) {
  const left = [...images];
  const take = (test: (image: DesignImage) => boolean) => {
    const index = left.findIndex(test);
    return index < 0 ? undefined : left.splice(index, 1)[0];
  };
  const worn = saved.frameImageMap.map(({ imageIdx }) => {
    const uri = saved.images[imageIdx ?? -1]?.uri;
    return uri ? take((image) => image.uri === uri) : undefined;
  });
  // The frames have claimed their own photos by now, and the gaps are filled after that. With
  // frames that showed 0, a sample and 1, and the images 0, 1 and a sample, the claims are 0,
  // nothing, 1, and the sample goes in the middle. Filling while claiming would put photo 1 there.
  const placed = worn.flatMap((image) => image ?? take(isRealImage) ?? take(() => true) ?? []);
  return [...placed, ...left];
}

/** Takes the clip-arts that the customer put on the old page along, each with its frame. */
function carryAddons(page: PageRecord, oldPage: PageRecord): PageRecord {
  const images = [...page.images];
  const frameImageMap = [...page.frameImageMap];
  const frames: LayoutFrame[] = [];
  getImageFrames(oldPage).forEach((frame, index) => {
    const placement = oldPage.frameImageMap[index];
    const image = oldPage.images[placement?.imageIdx ?? -1];
    if (!placement || image?.type !== 'addon') return;
    frames.push(frame);
    // push returns the new length, so an image added to three others gets index 3. Frame and
    // placement are added in the same pass, which keeps them in step.
    frameImageMap.push({ ...placement, imageIdx: images.push(image) - 1 });
  });
  if (frames.length === 0 || !page.layout) return page;
  const layout = { ...page.layout, frames: [...page.layout.frames, ...frames] };
  return { ...page, layout, images, frameImageMap };
}

/** Covers keep the customer's title frames; one that the shop keeps as a spread always has one. */
function carryTitleFrames(page: PageRecord, oldPage: PageRecord, layout: PageLayout): PageRecord {
  const count = getTextFramesCount(page);
  const photoFrames = getLayoutImageFrames(page.layout);
  if (oldPage.groups) {
    const title = getNewTextFrameSettings({ frameTextMap: [] }, true);
    if (count > 0 || !title) return page;
    const margin = layout.useBleed ? DEFAULT_COVER_MARGIN_FRAME + 3 : DEFAULT_COVER_MARGIN_FRAME2;
    const { format } = oldPage;
    const frame = createTextFrame({ ...page, format }, true, format.visible_width - margin);
    const frames = [...photoFrames, frame];
    return { ...page, frameTextMap: [title], layout: { ...page.layout, frames } };
  }
  // Titles belong to their frames by index, so the old frames fit just where both pages have
  // equally many; otherwise those of the layout stay.
  if (count === 0 || count !== getTextFramesCount(oldPage)) return page;
  const frames = [...photoFrames, ...getTextFrames(oldPage)];
  return { ...page, layout: { ...page.layout, frames } };
}

/** The page as it is, but free to move, and without the frames that wait for a photo. */
function applyEmptyLayout(page: PageRecord): PageRecord {
  const shown = getImageFrames(page).flatMap((frame, index) => {
    const placement = page.frameImageMap[index];
    const image = page.images[placement?.imageIdx ?? -1];
    const isShown = image && (!image.isSample || isAwaited(image));
    return placement && isShown ? { frame, placement, image } : [];
  });
  // The set holds the frame objects themselves, so the filter below keeps their order in the
  // layout. Placements are numbered anew: if frames 0 and 2 have photos, these become images 0 and
  // 1.
  const kept = new Set([...shown.map(({ frame }) => frame), ...getTextFrames(page)]);
  return {
    ...freeTexts(page),
    images: shown.map(({ image }) => withFields(image, { isLocked: false })),
    frameImageMap: shown.map(({ placement }, imageIdx) => ({ ...placement, imageIdx })),
    frameTextMap: (page.frameTextMap ?? []).map((text) => withFields(text, { locked: false })),
    layout: {
      ...page.layout,
      name: emptyLayoutName,
      frames: page.layout?.frames.filter((frame) => kept.has(frame)) ?? [],
    },
  };
}

/**
 * Rebuilds a page under another layout. It keeps its photos where it can, takes back those that it
 * held before, and remembers the layout that it leaves. `addedImage` is the photo for whose sake the layout
 * changes.
 */
export function applyLayoutToPageRecord(
  format: DesignFormat | null | undefined,
  layout: PageLayout | null | undefined,
  worn: PageRecord,
  extraImages: DesignImage[] = [],
  addedImage?: DesignImage | null,
): PageRecord {
  if (!format || !layout || !worn || worn.layout?.name === layout.name) return worn;
  if (layout.name === emptyLayoutName) return applyEmptyLayout(worn);

  // This comes before saveLayout, so that the entry stores the layout's own texts first;
  // carryTexts later counts them from the front.
  const page = putOwnTextsFirst(worn);
  const isCover = page.type === 'cover';
  const count = getImageFramesCount(layout);
  const current = saveLayout(page);
  const saved = getSavedLayout(page, layout);

  let images: DesignImage[];
  if (isCover) {
    const extras = excludeImagesByUri(page.images, extraImages);
    // A remembered cover comes back with the photos that it had then. If the change is made for an
    // added photo, the present photos and the extras count instead.
    images =
      saved && !addedImage
        ? turnAsShown(saved.images, page)
        : [...turnAsShown(page.images, page), ...extras];
    images = images.filter((image) => image && image.type !== 'addon');
    if (images.length === 0) images = padWithSampleImages(images, count);
  } else {
    const photos =
      extraImages.length > 0
        ? [...turnAsShown(page.images.filter(isRealImage), page), ...extraImages]
        : turnAsShown(collectPhotos(page, current, count, saved), page);
    const awaited = page.images.filter((image) => image.isSample && isAwaited(image));
    images = padWithSampleImages([...photos, ...awaited], count);
    if (images.length === 0) return worn;
  }

  if (saved) images = sortAsWorn(images, saved);

  const caption = getCaption(page);
  const responsiveType = getResponsiveLayoutType(layout);
  let next =
    page.type === 'inner' && count === 1 && responsiveType
      ? createResponsivePage(
          responsiveType,
          format,
          images[0]!,
          getImageRotation(images[0]),
          caption,
        )
      : createPageFromLayout(page.type, format, layout, images, caption);

  // The shop keeps a spread in its own size.
  if (page.groups) next = { ...next, groups: page.groups, format: page.format };
  next = keepCrops(next, saved ? [saved, current] : [current]);
  next = carryAddons(next, page);
  if (isCover) next = carryTitleFrames(next, page, layout);
  const hasOwnTexts = isCover && !!page.groups && getLayoutTextFramesCount(layout) > 0;
  // carryTexts takes the texts of the new page as the places to fill, so a title that
  // carryTitleFrames puts on a spread has to be there by now.
  next = carryTexts(next, page, hasOwnTexts);

  // The old savedCaption is left out here. carryTexts sets one on the new page where the caption
  // finds no room; with the old one kept, a caption that has its place again would also go on
  // waiting.
  const { savedCaption, ...old } = page;
  // An entry of the same name gives way to the present one, which goes to the end: carryTexts
  // reads the list from the back and so finds the latest texts first.
  const laidOut = {
    ...old,
    ...setPageBackgroundColor(next, page.backgroundColor),
    layoutSchemaName: layout.name,
    savedLayouts: [
      ...(page.savedLayouts ?? []).filter(({ name }) => name !== current.name),
      current,
    ],
  };
  return isCover ? fitTitles(laidOut) : fitCaption(laidOut);
}

/** The design's pages with one of them rebuilt. A cover fills up with the design's photos. */
export function applyLayoutToPageHelper(
  design: DesignStructure,
  pageIndex: number,
  layout: PageLayout,
): PageRecord[] {
  const page = design.pages[pageIndex];
  if (!page) return design.pages;
  const extraImages =
    page.type === 'cover' ? sortImagesBySelection(photosToDesignImages(design.photos)) : [];
  const known = tellCaptions(design, page);
  const laidOut = applyLayoutToPageRecord(design.format, layout, known, extraImages);
  // If the very object that tellCaptions gave comes back, nothing was laid out, and the original
  // page is used. layoutSchemaName is written even then.
  const next = laidOut === known ? page : followPhotos(design, known, laidOut);
  return replaceAt(design.pages, pageIndex, withFields(next, { layoutSchemaName: layout?.name }));
}
