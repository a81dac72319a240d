import { drawAt } from './drawSmaller';

export interface PictureToShrink {
  picture: Blob;
  width: number;
  height: number;
  /** 0 to 1 */
  quality: number;
}

/** A smaller copy as JPEG; the picture itself when it has no more pixels than asked for. */
export async function shrinkPicture({ picture, width, height, quality }: PictureToShrink) {
  const bitmap = await createImageBitmap(picture);
  try {
    if (bitmap.width <= width) return picture;
    return await drawAt(bitmap, width, height, quality);
  } finally {
    bitmap.close();
  }
}
