/*
 * Turns a layout and a list of photos into a page whose frames are filled. createPageFromLayout
 * starts from an empty page, takes as many photos as the layout has image frames, lets
 * assignImagesToFrames pair the two, gives each text frame its settings and ends with fitCaption.
 * Placements name photos by their index in a list, so the list that is matched must be the one
 * stored as the page's images.
 */
import { smallPaperFormats } from '../../../products/photobookFormats';
import { getState } from '../../../runtime';
import type {
  DefaultTextSettings,
  DesignFormat,
  DesignImage,
  ImagePlacement,
  LayoutFrame,
  PageLayout,
  PageRecord,
  PageType,
} from '../record/DesignStructure';
import {
  getCaptionTextFrameIndex,
  getImageFrames,
  getImageFramesCount,
  getTextFrames,
} from '../record/frames';
import { getCoverFitPosition, getImageRotation } from '../record/geometry';
import { withFields } from '../record/records';
import {
  getCoverTextFrameSettings,
  getInnerTextFrameSettings,
  getMugTextFrameSettings,
  makeTextFrameSettings,
} from '../record/textDefaults';
import { createEmptyPage } from './createEmptyPage';
import { fitCaption } from './fitCaption';

/** Clip-arts stay out of the frames for photos; photos of every kind of file go there. */
const fits = (image: DesignImage, frame: LayoutFrame) =>
  image.isSample ||
  !image.type ||
  image.type === frame.type ||
  (frame.type !== 'addon' && image.type !== 'addon');

/** Gives each frame the first image that fits. Frames that found none stand last in the answer. */
export function assignImagesToFrames(
  page: Pick<PageRecord, 'layout'>,
  images: (DesignImage | null | undefined)[],
): ImagePlacement[] {
  const used = new Set<number>();
  const placements = getImageFrames(page).map((frame): ImagePlacement => {
    // An index is used once, though the same photo listed twice can fill two frames. With a
    // clip-art at 0 and a photo at 1, a photo frame takes 1 and leaves 0 to a later addon frame.
    const imageIdx = images.findIndex(
      (image, index) => !!image && !used.has(index) && fits(image, frame),
    );
    const image = images[imageIdx];
    if (!image) return { imageIdx: null, position: null };
    used.add(imageIdx);
    return { imageIdx, position: getCoverFitPosition(image, frame, getImageRotation(image)) };
  });
  const isFilled = ({ imageIdx }: ImagePlacement) => imageIdx !== null;
  return [
    ...placements.filter(isFilled),
    ...placements.filter((placement) => !isFilled(placement)),
  ];
}

function getTextSettings(pageType: PageType, format: DesignFormat): DefaultTextSettings {
  const isSmall = smallPaperFormats.includes(format.formatObject.paper_format_id);
  if (pageType === 'cover') return getCoverTextFrameSettings(isSmall);
  if (pageType === 'mug') return getMugTextFrameSettings();
  // New texts look like the one that the customer styled last.
  const { defaultSettings, content, ...last } =
    getState().designStructure.lastTextFrameSettings ?? {};
  // The last spread wins over the defaults. Its content and defaultSettings were taken out above,
  // so that neither the old words nor that flag comes along.
  return { ...getInnerTextFrameSettings(isSmall), ...last } as DefaultTextSettings;
}

export function createPageFromLayout(
  pageType: PageType,
  format: DesignFormat,
  layout?: PageLayout | null,
  images?: DesignImage[] | null,
  caption?: string | null,
): PageRecord {
  const page = { ...createEmptyPage(pageType, format), layout: layout ?? null };
  if (!layout || !images?.length) return page;

  const placed = images
    .slice(0, getImageFramesCount(layout))
    .map((image) => withFields(image, { isLocked: true }));
  const textSettings = getTextSettings(pageType, format);
  const captionIndex = getCaptionTextFrameIndex(page);
  // The caption is also kept in savedCaption, so that it is not lost where captionIndex matches no
  // text frame and each text starts empty.
  return fitCaption({
    ...page,
    images: placed,
    frameImageMap: assignImagesToFrames(page, placed),
    savedCaption: caption || null,
    frameTextMap: getTextFrames(page).map((_frame, index) =>
      makeTextFrameSettings(
        { content: index === captionIndex ? (caption ?? '') : '' },
        textSettings,
        true,
      ),
    ),
  });
}
