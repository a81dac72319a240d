/*
 * Builds a spoken-style name for a page layout from its place in a list and its count of image
 * frames.
 */
import type { PageLayout } from '../../design/structure/record/DesignStructure';
import { getImageFramesCount } from '../../design/structure/record/frames';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';

/** For those who don't see its drawing: "Layout 4, 3 photos". */
export function nameOfLayout(layout: PageLayout, index: number) {
  const name = tr('editor.layout', { number: index + 1 });
  const number = getImageFramesCount(layout);
  // Index 3 with 3 frames gives layout number 4 and a photo count; with 0 frames the name stands
  // alone.
  return number > 0
    ? `${name}, ${trCount('refine_results.number_of_photos', number, { number })}`
    : name;
}
