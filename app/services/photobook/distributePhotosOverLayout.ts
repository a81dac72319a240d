import { getCaption } from '../../design/structure/pages/carryTexts';
import { createPageFromLayout } from '../../design/structure/pages/createPageFromLayout';
import { getLayoutsByImageCount } from '../../design/structure/pages/layoutLookups';
import type {
  DesignFormat,
  PageLayout,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import { getImageFramesCount } from '../../design/structure/record/frames';
import { photoToDesignImage } from '../../design/structure/record/images';
import { findPhotoPageIndexes, isSamePhoto } from '../../design/structure/record/photoIdentity';
import { withFields } from '../../design/structure/record/records';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';

/** A photo as its page shows it now: with the page's caption, and turned as it is there. */
function recall(photo: SourcePhoto, pages: PageRecord[]) {
  const image = photoToDesignImage(photo);
  const page = pages[findPhotoPageIndexes(pages, photo)[0] ?? -1];
  if (!page) return { image };
  const index = page.images.findIndex((shown) => isSamePhoto(shown, photo));
  const placement = page.frameImageMap.find(({ imageIdx }) => imageIdx === index);
  const rotationAngle = placement?.position?.rotationAngle;
  return {
    image: rotationAngle ? withFields(image, { rotationAngle }) : image,
    caption: getCaption(page),
  };
}

/**
 * Inner pages in one layout. What is left for the last page gets a layout of its number of photos. Of
 * the captions that the photos have on the existing pages, each new page takes the first.
 */
export function distributePhotosOverLayout(
  photos: SourcePhoto[],
  layout: PageLayout,
  format: DesignFormat,
  existingPages: PageRecord[] = [],
) {
  const known = photos.map((photo) => recall(photo, existingPages));
  const frames = Math.max(1, getImageFramesCount(layout));
  return Array.from({ length: Math.ceil(known.length / frames) }, (_, page) => {
    const own = known.slice(page * frames, (page + 1) * frames);
    const pageLayout =
      own.length === frames
        ? layout
        : getLayoutsByImageCount(format.formatObject, 'inner', own.length, own.length)[0];
    const images = own.map(({ image }) => image);
    const caption = own.find((each) => each.caption?.trim())?.caption;
    return createPageFromLayout('inner', format, pageLayout, images, caption);
  });
}
