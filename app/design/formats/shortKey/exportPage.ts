import type {
  BackgroundElement,
  BirthPosterData,
  DesignImage,
  LayoutFrame,
  PageRecord,
  PhotoPosition,
  TextFrameSettings,
} from '../../structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from '../../structure/record/frames';
import {
  COLOR_TYPE_ID_DOUBLE_SIDED,
  DEFAULT_PAGE_COLOR,
  NO_PICTURE_URL,
  PICTURE_TYPE_ID_RASTER,
  TEXT_FRAME_MINIMAL_Z_INDEX,
} from '../formatConstants';
import { generateImageId } from '../generateImageId';
import { buildBackendTextElement } from './buildBackendTextElement';
import { getRenderedPicture } from './buildImageRenderUrl';
import { dateObjectToTimestamp } from './photoDates';
import type { ShortKeyElement, ShortKeyPage } from './ShortKeyPage';

/**
 * Layer for photos whose frame has none: the image with index 2 gets 102.
 */
const FIRST_IMAGE_LAYER = 100;

/** What is no number travels as null, as it would in JSON. */
const numberOrNull = (value: unknown) => {
  // `Number(null)` would be 0, a valid-looking id, so missing values are made NaN first. '36'
  // becomes 36, while 'old' becomes null.
  const number = value === null || value === undefined ? Number.NaN : Number(value);
  return Number.isNaN(number) ? null : number;
};

/** An unknown size is left out: null would come back as the size of the frame. */
const sizeOf = ({ width, height }: DesignImage) => ({
  spw: width ?? undefined,
  sph: height ?? undefined,
});

/**
 * Missing values stay undefined, as the template would otherwise write the word "null".
 */
const textOf = (value: unknown) => (value === null || value === undefined ? undefined : `${value}`);

const boxOf = ({ left, top, width, height }: LayoutFrame) => ({
  x: left,
  y: top,
  w: width,
  h: height,
});

const pictureBoxOf = ({ left, top, width, height, rotationAngle }: PhotoPosition) => ({
  px: left,
  py: top,
  pw: width,
  ph: height,
  pr: rotationAngle || 0,
});

const writeBirthPosterData = (data: BirthPosterData): ShortKeyElement['bpbd'] => ({
  n: data.numberOfBabies,
  k: data.sketchKey,
  o: data.orientation,
  ifr: data.imageFacingRight,
  l: data.length,
  lu: data.unit,
});

/**
 * Type, sample flag and birth poster data appear only when set. A missing type thus leaves the
 * 'jpg' of `exportImageElement` standing, as this result is spread over it. An id that is no
 * number is written as null.
 */
const writePhoto = (image: DesignImage): Partial<ShortKeyElement> => ({
  v: getRenderedPicture(image.previewUrl) ?? NO_PICTURE_URL,
  ...(image.type && { it: image.type }),
  ...(image.isSample && { is: true }),
  spt: PICTURE_TYPE_ID_RASTER,
  ...sizeOf(image),
  pid: numberOrNull(image.pid),
  cpi: numberOrNull(image.pid),
  spi: textOf(image.spi),
  spu: textOf(image.spu),
  psi: numberOrNull(image.psi),
  imageTimestamp: dateObjectToTimestamp(image.theDate) ?? null,
  imageCaption: image.caption,
  ...(image.birthPosterData && { bpbd: writeBirthPosterData(image.birthPosterData) }),
});

/** A photo frame with what it shows, named by the address from which the shop draws it. */
export function exportImageElement(
  frame: LayoutFrame | null | undefined,
  page: PageRecord,
  frameIndex: number,
): ShortKeyElement | undefined {
  if (!frame) return undefined;
  const placement = page.frameImageMap[frameIndex];
  const { position, imageIdx } = placement ?? {};
  // Without a placement the index is -1, which finds no image, and the frame is written empty.
  const image = page.images[imageIdx ?? -1];
  return {
    t: 'image',
    n: frame.name || `image_frame_${generateImageId()}`,
    ...boxOf(frame),
    ...(position && pictureBoxOf(position)),
    ...(placement && { zi: frame.zIndex || (imageIdx ?? frameIndex) + FIRST_IMAGE_LAYER }),
    it: 'jpg',
    ...(image && writePhoto(image)),
  };
}

/**
 * Name and layer come after the spread, so they win over what `buildBackendTextElement` sets. A
 * layer of 0 counts as none.
 */
const exportTextElement = (
  frame: LayoutFrame,
  text: TextFrameSettings,
  index: number,
): ShortKeyElement => ({
  ...buildBackendTextElement(frame, text),
  n: frame.name || `text_frame_${generateImageId()}`,
  zi: frame.zIndex || TEXT_FRAME_MINIMAL_Z_INDEX + index,
  dv: text.defaultContent,
});

/**
 * Both flags are written, as plain booleans: 1, '1' and true become true, while undefined becomes
 * NaN and so false. Without an image just the frame and the flags remain.
 */
export function exportBackgroundElement(
  background: BackgroundElement | null | undefined,
): ShortKeyElement | undefined {
  if (!background) return undefined;
  const { name, frame, image, imagePosition } = background;
  return {
    t: 'image',
    n: name,
    ...boxOf(frame),
    zi: frame.zIndex,
    ib: !!Number(background.isBackground),
    ifg: !!Number(background.isForeground),
    ...(image && {
      v: getRenderedPicture(image.previewUrl) ?? NO_PICTURE_URL,
      ...pictureBoxOf(imagePosition),
      ...sizeOf(image),
      pid: numberOrNull(image.pid),
      cpi: numberOrNull(image.pid),
      it: image.type,
    }),
  };
}

/** A page as the shop keeps it. */
export function exportPage(
  page: PageRecord,
  withBleed = true,
  colorTypeId = COLOR_TYPE_ID_DOUBLE_SIDED,
): ShortKeyPage {
  const { format, layout, frameTextMap, backgroundImages, foregroundImages } = page;
  const { visible_width: width, visible_height: height, bleed = 0 } = format;
  // Bleed is added on both sides, 200 + 2 * 3 = 206. Without it the size shrinks, but the frames
  // keep their coordinates and `bleed` is still written.
  const edge = withBleed ? 2 * bleed : 0;
  const color = page.backgroundColor || DEFAULT_PAGE_COLOR;

  // The index counts photo frames alone, as `frameImageMap` does, so the frames must be filtered
  // before they are numbered.
  const photos = getImageFrames(page).map((frame, index) => exportImageElement(frame, page, index));
  // Numbered among the text frames alone, to match `frameTextMap`. A frame without an entry there
  // yields undefined and is dropped below.
  const texts = getTextFrames(page).map((frame, index) => {
    const text = frameTextMap[index];
    return text && exportTextElement(frame, text, index);
  });
  const artwork = [...(backgroundImages ?? []), ...(foregroundImages ?? [])].map(
    exportBackgroundElement,
  );
  const elements = [...photos, ...texts, ...artwork].filter((element) => element !== undefined);

  // Elements are keyed by name, so names must be unique on a page: of two with the same name the
  // later one stays, artwork after texts after photos.
  return {
    colorTypeId,
    width: width + edge,
    height: height + edge,
    bleed,
    color,
    colorRgb: color,
    paperFormatId: numberOrNull(format.paper_format_id),
    paperTypeId: numberOrNull(format.paper_type_id),
    layoutName: layout?.name ?? null,
    type: page.type,
    elements: Object.fromEntries(elements.map((element) => [element.n, element])),
  };
}
