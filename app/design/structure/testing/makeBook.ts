/*
 * Builds a whole photo book for tests from generated photos, using the page and layout helpers
 * instead of handwritten pages. The photos become images, which are dealt out to the inner pages
 * in order, and the finished pages then decide the order of the photo list. Photos depend only on
 * their index, so a test can name them in advance.
 */
import { createEmptyPage } from '../pages/createEmptyPage';
import { createPageFromLayout } from '../pages/createPageFromLayout';
import { chooseLayout, getLayoutsByImageCount } from '../pages/layoutLookups';
import { createInnerPageWithPhoto } from '../pages/pageUpdates';
import type { DesignFormat, DesignStructure, PageRecord } from '../record/DesignStructure';
import { defaultState } from '../record/defaultState';
import { photosToDesignImages } from '../record/images';
import { sortPhotosByPageOrder } from '../record/photoIdentity';
import type { SourcePhoto } from '../record/SourcePhoto';

/**
 * The cover and inner page of the format share this one object, so a test that changes it changes
 * both.
 */
const page = { visible_width: 200, visible_height: 200, bleed: 3, printSafetyMargin: 1.2 };

/** A square book of medium size. */
export const bookFormat: DesignFormat = {
  formatName: 'Medium',
  formatObject: {
    product_id: 7,
    public_design_id: 'template',
    name: 'Medium',
    product_type_id: 80,
    category_id: 55,
    paper_format_id: 110,
    paper_type_id: 4,
    ...page,
    cover_page: page,
    inner_page: page,
  },
};

/** Every third photo stands upright. */
export const makePhoto = (index: number): SourcePhoto => ({
  storageType: 'local',
  image:
    index % 3 === 2
      ? { uri: `photo-${index}`, width: 3000, height: 4000 }
      : { uri: `photo-${index}`, width: 4000, height: 3000 },
  timestamp: 1_600_000_000 + index * 3600,
  addedToSelectionAt: 1_700_000_000_000 + index,
});

/** For tests: a photo book whose inner pages show that many photos each. */
export function makeBook(photosOfPages: number[]): DesignStructure {
  const count = photosOfPages.reduce((sum, photos) => sum + photos, 0);
  const photos = Array.from({ length: count }, (_, index) => makePhoto(index));
  const images = photosToDesignImages(photos);
  const { formatObject } = bookFormat;
  const coverLayout = getLayoutsByImageCount(formatObject, 'cover', 1, 1)[0];
  // The cover borrows the first image, which the first inner page with photos shows again. The sum
  // of photos therefore has to be at least one.
  const cover = createPageFromLayout('cover', bookFormat, coverLayout, [images[0]!], 'Our year');
  const blank = () => createEmptyPage('cover', bookFormat);

  // Marks where the next page's images begin: for [1, 2] the pages get images 0 to 1 and 1 to 3,
  // ends excluded. It relies on map going through the pages in order.
  let used = 0;
  const innerPages = photosOfPages.map((amount): PageRecord => {
    const own = images.slice(used, used + amount);
    used += amount;
    if (amount === 1) return createInnerPageWithPhoto(bookFormat, own[0]);
    const layouts = getLayoutsByImageCount(formatObject, 'inner', amount, amount);
    return createPageFromLayout('inner', bookFormat, chooseLayout(layouts, own), own);
  });
  // Inner pages begin at index 2, after the cover and a blank one; [1, 2] gives six pages in all.
  const pages = [cover, blank(), ...innerPages, blank(), blank()];
  return {
    ...defaultState,
    pages,
    format: bookFormat,
    productTypeId: 80,
    photos: sortPhotosByPageOrder(photos, pages),
  };
}
