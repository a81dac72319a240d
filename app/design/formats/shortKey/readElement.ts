/*
 * Translates stored elements into the app's frames, pictures and background artwork.
 * `parseElementFrame` reads the box, `parseElementImage` reads the picture and builds its address,
 * and `parseBackgroundElement` combines both with the picture's position. Numbers may arrive as
 * text and flags in several forms, so they pass through `numberOf` and `isSet`.
 */
import type {
  BackgroundElement,
  BirthPosterData,
  DesignImage,
  FrameType,
  LayoutFrame,
} from '../../structure/record/DesignStructure';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from '../../structure/record/storageTypes';
import { PREVIEW_SCALE } from '../formatConstants';
import { generateImageId } from '../generateImageId';
import { numberOf } from '../numberOf';
import { positionFromMedia } from '../positionFromMedia';
import { buildImageRenderUrl } from './buildImageRenderUrl';
import { isBackgroundOrForegroundElement } from './elementKinds';
import { timestampToDateObject } from './photoDates';
import { isSet, type ShortKeyElement } from './ShortKeyPage';

export const parseElementFrame = (element: ShortKeyElement): LayoutFrame => ({
  name: element.n ?? null,
  type: element.t as FrameType,
  left: numberOf(element.x),
  top: numberOf(element.y),
  width: numberOf(element.w),
  height: numberOf(element.h),
  zIndex: numberOf(element.zi),
  foil: isSet(element.foil),
});

/**
 * An empty object means the same as none, so callers get undefined and not a record full of
 * undefined fields.
 */
const readBirthPosterData = (data: ShortKeyElement['bpbd']): BirthPosterData | undefined =>
  data && Object.keys(data).length > 0
    ? {
        numberOfBabies: data.n,
        sketchKey: data.k,
        orientation: data.o,
        imageFacingRight: data.ifr,
        length: data.l,
        unit: data.lu,
      }
    : undefined;

/**
 * The picture of an element, with the address under which the app shows it. Photo frames without a
 * picture id have none, unless `allowWithoutId`.
 */
export function parseElementImage(
  element: ShortKeyElement,
  allowWithoutId = false,
  preferPreview = false,
  storageType = STORAGE_TYPE_BRIGHTMOOR_GALLERY,
): DesignImage | null {
  // `cpi` steps in just where `pid` is null or undefined; a `pid` of 0 stays and then counts as no
  // id.
  const id = element.pid ?? element.cpi ?? undefined;
  if (!id && !allowWithoutId && !isBackgroundOrForegroundElement(element)) return null;
  const { w, h, pw, ph } = element;
  // The picture is asked for unturned, and the app turns it.
  const isTurned = Math.abs(numberOf(element.pr) % 180) === 90;
  // A quarter turn swaps the sides of both frame and picture. With `pr` −90, a 40 × 30 frame
  // holding a 100 × 50 picture is asked for as 30 × 40 with 50 × 100. Half turns leave a remainder
  // of 0 and keep the sizes.
  const size = isTurned ? { w: h, h: w, pw: ph, ph: pw } : { w, h, pw, ph };
  const uri = buildImageRenderUrl(
    { ...element, ...size, r: 0, pr: 0 },
    PREVIEW_SCALE,
    preferPreview,
  );
  // A width or height of 0 becomes null, meaning unknown. The name falls back from `n` to the id
  // and then to a generated one, so it is not left empty.
  return {
    pid: id,
    storageType,
    type: element.it ?? undefined,
    isSample: isSet(element.is),
    uri,
    previewUrl: uri,
    width: numberOf(element.spw) || null,
    height: numberOf(element.sph) || null,
    location: null,
    name: element.n || (id ? String(id) : generateImageId()),
    theDate: timestampToDateObject(element.imageTimestamp) ?? null,
    spi: element.spi,
    spu: element.spu,
    psi: (element.psi ?? undefined) as number | undefined,
    isUploaded: isSet(element.iu),
    caption: element.imageCaption,
    birthPosterData: readBirthPosterData(element.bpbd),
  };
}

/** Artwork that lies under or over the photos. */
export function parseBackgroundElement(
  element: ShortKeyElement,
  preferPreview = false,
): BackgroundElement {
  const frame = parseElementFrame(element);
  // The image takes the element's own `n`, even if that is undefined, in place of the fallback
  // name from `parseElementImage`. If that call gives null, the spread adds nothing and the image
  // holds just its name.
  return {
    name: element.n,
    image: { ...parseElementImage(element, false, preferPreview), name: element.n },
    imagePosition: positionFromMedia(element),
    isBackground: isSet(element.ib),
    isForeground: isSet(element.ifg),
    frame,
    foil: frame.foil,
  };
}
