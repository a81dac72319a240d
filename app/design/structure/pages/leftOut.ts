import type { DesignImage, PageRecord, SavedLayout } from '../record/DesignStructure';
import { isRealImage } from '../record/images';
import { indexByPhoto, isPhotoInList } from '../record/photoIdentity';
import { withFields } from '../record/records';

/** A layout that the page has worn, with its photos as the shop's gallery knows them. */
interface WornLayout extends Pick<SavedLayout, 'name' | 'frameTextMap'> {
  photos: Pick<DesignImage, 'pid' | 'spi'>[];
}

/** What a page has shown, and has no room for in its layout of today. */
export interface LeftOut {
  caption?: string | null;
  layouts: WornLayout[];
}

/** For the shop, which keeps it beside the design: another phone can bring it back, too. */
export function findLeftOut(page: PageRecord): LeftOut | undefined {
  const { images, savedLayouts = [], savedCaption: caption } = page;
  const layouts = savedLayouts.filter(
    ({ images: worn, frameTextMap }) =>
      worn.some((image) => isRealImage(image) && !isPhotoInList(image, images)) ||
      (caption && frameTextMap?.some(({ content }) => content)),
  );
  if (layouts.length === 0) return undefined;
  return {
    caption,
    layouts: layouts.map(({ name, frameTextMap, images }) => ({
      name,
      frameTextMap,
      photos: images.filter(isRealImage).map(({ pid, spi }) => ({ pid, spi })),
    })),
  };
}

/** Lets a page that came from the shop remember it. The gallery has the photos. */
export function rememberLeftOut(
  page: PageRecord,
  { caption, layouts }: LeftOut,
  gallery: DesignImage[],
): PageRecord {
  const find = indexByPhoto(gallery.map((image) => [image, image]));
  const savedLayouts = layouts.map(({ photos, ...layout }): SavedLayout => {
    const images = photos.flatMap((photo) => find(photo).slice(0, 1));
    const frameImageMap = images.map((_image, imageIdx) => ({ imageIdx, position: null }));
    return { ...layout, images, frameImageMap };
  });
  return withFields(page, { savedLayouts, ...(caption && { savedCaption: caption }) });
}
