import { drawAt } from './drawSmaller';
import { openPicture } from './openPicture';

export interface PictureToShrink {
  file: Blob;
  original: { width?: number; height?: number };
  width: number;
  height: number;
  /** 0 to 1 */
  quality: number;
}

/** A smaller copy as JPEG; the file itself when it has no more pixels than asked for. */
export async function shrinkPicture({ file, original, width, height, quality }: PictureToShrink) {
  const opened = await openPicture(file, original, width);
  try {
    return opened.width <= width ? file : await drawAt(opened, width, height, quality);
  } finally {
    opened.picture.close();
  }
}
