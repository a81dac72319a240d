import { generatePhotobookLayouts } from '../../layouts/generatePhotobookLayouts';
import { generateSchemaLayouts } from '../../layouts/generateSchemaLayouts';
import type { DesignImage, FormatObject, PageLayout, PageRecord } from '../record/DesignStructure';
import { getImageFramesCount } from '../record/frames';
import { isRealImage } from '../record/images';
import { getLayoutsByImageCount } from './layoutLookups';
import { compareLayouts } from './layoutNames';

/** The layouts that a book's page, or a print, may take. The pages of layflat books have their own. */
export function getValidLayoutsForPage(
  format: FormatObject,
  page: PageRecord,
  images: DesignImage[],
  isLayflat = false,
): PageLayout[] {
  if (page.type === 'cover') return getLayoutsByImageCount(format, 'cover', 1, images.length);
  if (page.type !== 'inner') return [];
  return isLayflat
    ? generateSchemaLayouts(page.format, page).layouts
    : generatePhotobookLayouts(format, 'inner');
}

/** Whether an inner page keeps all its photos in the layout. */
export const hasRoomForPhotos = (page: PageRecord, layout: PageLayout) =>
  page.type !== 'inner' || page.images.filter(isRealImage).length <= getImageFramesCount(layout);

/**
 * The layout so many places after the page's own, among those with room for its photos; both ends of the
 * list meet.
 */
export function getNextLayoutForPage(
  format: FormatObject,
  page: PageRecord,
  step = 1,
  isLayflat = false,
): PageLayout | undefined {
  const layouts = getValidLayoutsForPage(format, page, page.images, isLayflat).filter((layout) =>
    hasRoomForPhotos(page, layout),
  );
  const next = layouts.findIndex((layout) => compareLayouts(layout, page.layout)) + step;
  if (next >= layouts.length) return layouts[0];
  return layouts.at(Math.max(next, -1));
}

/** The small drawing of a layout that was made for this page; static layouts have a glyph instead. */
export const getLayoutIcon = (page: PageRecord, layout: { name?: string } | null | undefined) =>
  generateSchemaLayouts(page.format, page).layoutIcons.find(({ name }) => name === layout?.name);
