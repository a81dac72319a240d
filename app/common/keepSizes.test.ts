/*
 * Checks which places in a text are kept together; `_` stands for a no-break space in the expected
 * texts.
 */
import { keepSizes } from './keepSizes';

test.each([
  ['Portrait 14 x 14 cm, matt', 'Portrait 14_x_14_cm, matt'],
  ['2.5 x 4 x 10 in', '2.5_x_4_x_10_in'],
  ['Photo book\n30 pages', 'Photo book\n30_pages'],
  ['30 pages, matt', '30 pages, matt'],
  ['256-Bit-SSL', '256-\u2060Bit-SSL'],
])('%s', (text, kept) => {
  expect(keepSizes(text)).toBe(kept.replaceAll('_', '\u00a0'));
});
