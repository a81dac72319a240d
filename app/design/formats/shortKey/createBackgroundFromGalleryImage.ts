/*
 * Turns a gallery picture into a background element by describing it in the shop's short keys and
 * having `parseBackgroundElement` read it, so it takes the same form as a background read from a
 * saved design.
 */
import type { BackgroundElement, PageFormat } from '../../structure/record/DesignStructure';
import { getCoverFitPosition } from '../../structure/record/geometry';
import { parseBackgroundElement } from './readElement';

/** A picture that the shop offers as a background. */
export interface GalleryImage {
  /** Its size in pixels. */
  ow: number;
  oh: number;
  previewUrl: string;
  thumbnailUrl: string;
  pid: number | string;
}

/**
 * One below the first layer that `exportPage` gives to photos without a layer of their own.
 */
const BACKGROUND_Z_INDEX = 99;

/** Covers a page, bleed included, with the picture. */
export function createBackgroundFromGalleryImage(
  { visible_width, visible_height, bleed = 0 }: PageFormat,
  { ow, oh, previewUrl, thumbnailUrl, pid }: GalleryImage,
): BackgroundElement {
  // Bleed lies on both sides: 200 visible with a bleed of 3 makes 206.
  const width = visible_width + 2 * bleed;
  const height = visible_height + 2 * bleed;
  const position = getCoverFitPosition({ width: ow, height: oh }, { width, height });
  const background = parseBackgroundElement(
    {
      t: 'image',
      n: 'background',
      zi: BACKGROUND_Z_INDEX,
      ib: true,
      it: 'png',
      v: previewUrl,
      cpi: pid,
      x: 0,
      y: 0,
      w: width,
      h: height,
      px: position?.left,
      py: position?.top,
      pw: position?.width,
      ph: position?.height,
    },
    true,
  );
  // The short-key element above carries just the preview, so the thumbnail is added after parsing.
  return { ...background, image: { ...background.image, thumbnailUri: thumbnailUrl } };
}
