import { PixelRatio } from 'react-native';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { resizePreviewUrl } from '../../services/photoSources/google/getPreviewUrl';

/** A picture may be drawn a little larger than it is before one sees it. */
const SHARP_ENOUGH = 0.8;
/** So that cells of about one size share their pictures in the cache. */
const STEP = 100;

/** A picture that fills a square of that side: some sources' thumbnails are too small for it. */
export function getThumbnailUri({ thumbnail, preview }: SourcePhoto, side: number): string {
  const { uri, width, height } = thumbnail ?? {};
  if (!uri || !width || !height) return uri ?? '';
  const pixels = side * PixelRatio.get();
  const [short, long] = [Math.min(width, height), Math.max(width, height)];
  if (short >= SHARP_ENOUGH * pixels) return uri;
  const size = Math.ceil((pixels * long) / short / STEP) * STEP;
  return resizePreviewUrl(uri, size) ?? preview?.uri ?? uri;
}
