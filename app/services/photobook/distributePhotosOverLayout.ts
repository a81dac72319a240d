import { createPageFromLayout } from '../../design/structure/pages/createPageFromLayout';
import { getLayoutsByImageCount } from '../../design/structure/pages/layoutLookups';
import { writeCaptions } from '../../design/structure/pages/photoCaptions';
import type {
  DesignFormat,
  DesignImage,
  PageLayout,
} from '../../design/structure/record/DesignStructure';
import { getImageFramesCount } from '../../design/structure/record/frames';

/**
 * Inner pages in one layout, with the photos' captions. What is left for the last page gets a layout of
 * its number of photos.
 */
export function distributePhotosOverLayout(
  photos: DesignImage[],
  layout: PageLayout,
  format: DesignFormat,
) {
  const frames = Math.max(1, getImageFramesCount(layout));
  return Array.from({ length: Math.ceil(photos.length / frames) }, (_, page) => {
    const own = photos.slice(page * frames, (page + 1) * frames);
    const pageLayout =
      own.length === frames
        ? layout
        : getLayoutsByImageCount(format.formatObject, 'inner', own.length, own.length)[0];
    return writeCaptions(createPageFromLayout('inner', format, pageLayout, own));
  });
}
