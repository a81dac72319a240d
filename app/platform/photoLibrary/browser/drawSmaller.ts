import type { OpenPicture } from './openPicture';

/** The picture at most so wide, or nothing where it is no wider. JPEG has no see-through parts. */
export async function drawSmaller(opened: OpenPicture, width: number, quality: number) {
  if (opened.width <= width) return undefined;
  const height = Math.max(1, Math.round((opened.height * width) / opened.width));
  return { width, height, blob: await drawAt(opened, width, height, quality) };
}

export async function drawAt(
  { picture }: OpenPicture,
  width: number,
  height: number,
  quality: number,
): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.imageSmoothingQuality = 'high';
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0, width, height);
  return canvas.convertToBlob({ type: 'image/jpeg', quality });
}
