import type { DesignImage, PageRecord } from '../structure/record/DesignStructure';
import { photoToDesignImage } from '../structure/record/images';
import { mapChanged, withFields } from '../structure/record/records';
import type { SourcePhoto } from '../structure/record/SourcePhoto';

export const convertInputPhotosToCompatibleFormat = (photos: SourcePhoto[]) =>
  photos.map((photo) => photoToDesignImage(photo, photo.isLocked));

/** Clip-arts have ids of their own. */
const getGalleryId = ({ type, pid }: DesignImage) => (pid && type !== 'addon' ? String(pid) : '');

/** What a photo knows. What it doesn't, such as a caption, stays as the page has it. */
const knownFields = ({ isLocked, ...image }: DesignImage): Partial<DesignImage> =>
  Object.fromEntries(
    Object.entries(image).filter(([, value]) => value !== undefined && value !== null),
  );

/**
 * Refreshes the images on the pages from their photos. Android phones number their photos by themselves, so
 * two photos may have one source: the id in the shop's gallery comes first. A copied design has new ids.
 */
export function mergeInputPhotosIntoPages(pages: PageRecord[], photos: SourcePhoto[]) {
  const byId = new Map<unknown, Partial<DesignImage>>();
  const bySource = new Map<unknown, Partial<DesignImage>>();
  const byAddon = new Map<unknown, Partial<DesignImage>>();
  const addFirst = (map: typeof bySource, key: unknown, fields: Partial<DesignImage>) => {
    if (key && !map.has(key)) map.set(key, fields);
  };
  for (const image of convertInputPhotosToCompatibleFormat(photos)) {
    const fields = knownFields(image);
    addFirst(byId, getGalleryId(image), fields);
    addFirst(bySource, image.spi, fields);
    if (image.type === 'addon') addFirst(byAddon, image.addonId, fields);
  }
  return mapChanged(pages, (page) => {
    const images = mapChanged(page.images, (image) => {
      const fields =
        byId.get(getGalleryId(image)) ?? bySource.get(image.spi) ?? byAddon.get(image.addonId);
      return fields ? withFields(image, fields) : image;
    });
    return withFields(page, { images });
  });
}
