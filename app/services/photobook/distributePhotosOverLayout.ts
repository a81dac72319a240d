import { createPageFromLayout } from '../../design/structure/pages/createPageFromLayout';
import { getLayoutsByImageCount } from '../../design/structure/pages/layoutLookups';
import type { DesignFormat, PageLayout } from '../../design/structure/record/DesignStructure';
import { getImageFramesCount } from '../../design/structure/record/frames';
import { photosToDesignImages } from '../../design/structure/record/images';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';

/** Inner pages in one layout. What is left for the last page gets a layout of its number of photos. */
export function distributePhotosOverLayout(
  photos: SourcePhoto[],
  layout: PageLayout,
  format: DesignFormat,
) {
  const images = photosToDesignImages(photos);
  const frames = Math.max(1, getImageFramesCount(layout));
  return Array.from({ length: Math.ceil(images.length / frames) }, (_, page) => {
    const own = images.slice(page * frames, (page + 1) * frames);
    const pageLayout =
      own.length === frames
        ? layout
        : getLayoutsByImageCount(format.formatObject, 'inner', own.length, own.length)[0];
    return createPageFromLayout('inner', format, pageLayout, own);
  });
}
