import { TEXT_FRAME_INDEX_INNER_PAGE_LOCATION } from '../../design/layouts/isFixedTextFrame';
import { updatePageFrameText } from '../../design/structure/pages/updateFrameText';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames, getTextFramesCount } from '../../design/structure/record/frames';
import { mapChanged } from '../../design/structure/record/records';
import { adjustPages } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { getLocationText } from '../design/loading/getLocationText';

/** Where the photo in the page's first frame was taken. */
export function buildLocationCaption({ images, frameImageMap }: PageRecord) {
  const photo = images[frameImageMap[0]?.imageIdx ?? -1];
  return photo ? getLocationText(photo.location, photo.customLocation) : '';
}

/**
 * Names the places on the pages of the open book, or takes the names away. Pages with a line of their
 * own for it have the name there, others with a single photo in its caption, unless somebody wrote one
 * or wanted none.
 */
export const updateLocations =
  (enabled = false): AppThunk =>
  (dispatch, getState) => {
    const { pages, photos } = getState().designStructure;
    const places = new Set(
      photos.map(({ location, customLocation }) => getLocationText(location, customLocation)),
    );
    const update = (page: PageRecord) => {
      if (page.type !== 'inner') return page;
      const content = enabled ? buildLocationCaption(page) : '';
      const textsCount = getTextFramesCount(page);
      if (textsCount === 3) {
        return updatePageFrameText(page, TEXT_FRAME_INDEX_INNER_PAGE_LOCATION, { content });
      }
      const [caption] = page.frameTextMap;
      const isPlace = !!caption?.content && places.has(caption.content);
      const isUntouched = !caption?.content && caption?.defaultSettings !== false;
      const hasRoom = textsCount === 1 && getImageFrames(page).length === 1;
      return hasRoom && (isPlace || (isUntouched && content))
        ? updatePageFrameText(page, 0, { content })
        : page;
    };
    dispatch(adjustPages(mapChanged(pages, update)));
  };
