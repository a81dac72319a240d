/*
 * Turns a list of photos into the parts of a new photobook. The photos are measured first, and
 * from that one measured list come both the pages, which leave some photos out, and the book's own
 * photo list, which leaves out none.
 */
import { buildPhotobookPages } from '../../../design/layouts/buildPhotobookPages';
import { convertInputPhotosToCompatibleFormat } from '../../../design/layouts/mergeInputPhotosIntoPages';
import { getCurrentTimestamp } from '../../../design/structure/record/getCurrentTimestamp';
import { getIncludedPhotos } from '../../../design/structure/record/getIncludedPhotos';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import {
  mapPaperFormatToCompatibleFormat,
  type PaperFormatRecord,
} from '../../../products/paperFormats';
import { fixPhotosDimensions } from './fixPhotosDimensions';

/** A new book with one photo on each page, in the order in which they were taken. */
export async function createPhotobookFromPhotos(
  photos: SourcePhoto[],
  paperFormat: PaperFormatRecord,
  { coverTitle = '', sortPhotos = true }: { coverTitle?: string; sortPhotos?: boolean } = {},
) {
  // Must come before the layout, so that the pages and the stored photos work with the same sizes.
  const measured = await fixPhotosDimensions(photos);
  const format = mapPaperFormatToCompatibleFormat(paperFormat);
  const images = convertInputPhotosToCompatibleFormat(getIncludedPhotos(measured));
  const pages = buildPhotobookPages(images, format, coverTitle, sortPhotos);
  // Read once, outside the `map` below, so that the photos can't differ in it.
  const addedToSelectionAt = getCurrentTimestamp();
  return {
    pages,
    format,
    encPublicDesignId: paperFormat.encPublicDesignId,
    photos: measured.map((photo) => ({ ...photo, addedToSelectionAt })),
  };
}
