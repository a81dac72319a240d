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

/** Returns a smaller copy, or the file itself if it has no more pixels than requested. */
export async function shrinkPicture({ file, original, width, height, quality }: PictureToShrink) {
  const opened = await openPicture(file, original, width);
  try {
    return opened.width <= width ? file : await drawAt(opened, width, height, quality);
  } finally {
    opened.picture.close();
  }
}
