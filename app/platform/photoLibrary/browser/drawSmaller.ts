import type { OpenPicture } from './openPicture';

/** Draws the picture with at most this width; returns undefined if it is no wider. */
export async function drawSmaller(opened: OpenPicture, width: number, quality: number) {
  if (opened.width <= width) return undefined;
  const height = Math.max(1, Math.round((opened.height * width) / opened.width));
  return { width, height, blob: await drawAt(opened, width, height, quality) };
}

/** Media types of pictures that may be transparent in places. JPEG would fill those. */
const TRANSPARENT = /png|gif|webp|avif/;

/** Draws the picture in this size: as JPEG, or as WebP (PNG in browsers without it) to stay transparent. */
export async function drawAt(
  { picture, type }: OpenPicture,
  width: number,
  height: number,
  quality: number,
): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.imageSmoothingQuality = 'high';
  const isTransparent = TRANSPARENT.test(type);
  if (!isTransparent) {
    context.fillStyle = 'white';
    context.fillRect(0, 0, width, height);
  }
  context.drawImage(picture, 0, 0, width, height);
  return canvas.convertToBlob({ type: isTransparent ? 'image/webp' : 'image/jpeg', quality });
}
