import type { DesignImage, PageRecord } from '../record/DesignStructure';
import { getImageRotation } from '../record/geometry';
import { mapChanged } from '../record/records';

type Shown = Pick<PageRecord, 'images' | 'frameImageMap'>;

function collectTurns({ images, frameImageMap }: Shown) {
  const turns = new Map<string, number[]>();
  for (const { imageIdx, position } of frameImageMap ?? []) {
    const uri = images[imageIdx ?? -1]?.uri;
    if (!uri || !position) continue;
    turns.set(uri, [...(turns.get(uri) ?? []), position.rotationAngle || 0]);
  }
  return turns;
}

/**
 * The photos, each turned as the page shows it, or as it did when it last showed it. A frame alone
 * knows of a turn by the customer, and other frames take it from the photo.
 */
export function turnAsShown(
  images: DesignImage[],
  page: Shown & { savedLayouts?: Shown[] } & Pick<PageRecord, 'groups'>,
): DesignImage[] {
  // The shop turns the photos of its spreads about their corners; nobody turns them here.
  if (page.groups) return images;
  const turns = new Map(
    [...(page.savedLayouts ?? []), page].flatMap((each) => [...collectTurns(each)]),
  );
  return mapChanged(images, (image) => {
    const known = turns.get(image?.uri ?? '');
    // The same photo may stand on the page twice, each time in its own way.
    const rotationAngle = known && known.length > 1 ? known.shift() : known?.[0];
    return rotationAngle === undefined || rotationAngle === getImageRotation(image)
      ? image
      : { ...image, rotationAngle };
  });
}
