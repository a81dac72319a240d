/*
 * Checks the order in which `pictureOf` chooses: the first large preview, then the first
 * thumbnail, and undefined when both are empty.
 */
import type { AbstractDesign } from '../../products/AbstractDesign';
import { pictureOf } from './StudioDesignCard';

test.each([
  [{ largePreview: ['large', 'other'], thumbnail: 'small' }, 'large'],
  [{ largePreview: 'large', thumbnail: 'small' }, 'large'],
  [{ largePreview: [], thumbnail: 'small' }, 'small'],
  [{ largePreview: [], thumbnail: '' }, undefined],
  [{ thumbnail: ['first', 'second'] }, 'first'],
])('the picture of %j is %s', (design, picture) => {
  // The cast lets each row hold just the fields that the function reads.
  expect(pictureOf(design as unknown as AbstractDesign)).toBe(picture);
});
