import type { DesignImage, PageRecord, SavedLayout } from '../record/DesignStructure';
import { getImageFrames } from '../record/frames';
import { getImageRotation, normalizeAngle, refitPosition } from '../record/geometry';
import { withFields } from '../record/records';

type Worn = Pick<SavedLayout, 'images' | 'frameImageMap' | 'frames'>;

/**
 * Shows in the page's frames what the customer chose to show of each photo in another layout. Of several
 * layouts, the first one that shows the photo counts. A photo that was turned since is fitted afresh.
 */
export function keepCrops(page: PageRecord, layouts: Worn[]): PageRecord {
  const crops = layouts.flatMap(({ images, frameImageMap, frames }) =>
    frameImageMap.flatMap(({ imageIdx, position }, index) => {
      const uri = images[imageIdx ?? -1]?.uri;
      return uri && position?.width ? { uri, position, frame: frames?.[index] } : [];
    }),
  );
  /** The same photo may be on the page twice, each time with a crop of its own. */
  const takeCrop = (image: DesignImage) => {
    const at = crops.findIndex(
      ({ uri, position }) =>
        uri === image.uri &&
        normalizeAngle(position.rotationAngle) === normalizeAngle(getImageRotation(image)),
    );
    return at < 0 ? undefined : crops.splice(at, 1)[0];
  };
  const frames = getImageFrames(page);
  const frameImageMap = page.frameImageMap.map((placement, index) => {
    const image = page.images[placement.imageIdx ?? -1];
    const frame = frames[index];
    const crop = image && frame && takeCrop(image);
    return crop
      ? { ...placement, position: refitPosition(crop.position, crop.frame ?? frame, frame) }
      : placement;
  });
  return withFields(page, { frameImageMap });
}
