/*
 * Checks small calculations and lookups of the product pages by tables of input and expected
 * result, without rendering anything.
 */
import { findMatchingOptionId } from '../../products/frameChoices';
import { tooltipTop } from './BmPlusDiscountTag';
import { fitImageSize } from './fitImageSize';
import { frameMaskPosition } from './PreviewSlide';
import { youTubeIdOf } from './readInstructions';

// In a box of 150 by 150, 300 × 600 has the ratio 0.5 and becomes 75 × 150. For 600 × 300 the
// height of 150 would need a width of 300, so the width is set to 150 and the height follows as
// 75. A maximum width of 0 sets no limit.
test.each([
  [[300, 600, 150, 150], 75, 150],
  [[600, 300, 150, 150], 150, 75],
  [[100, 50, 150, 150], 100, 50],
  [[400, 100, 0, 150], 400, 100],
] as [Parameters<typeof fitImageSize>, number, number][])(
  'a picture of %j fits',
  (sizes, width, height) => expect(fitImageSize(...sizes)).toEqual({ width, height }),
);

test('a frame lies around its poster', () => {
  expect(frameMaskPosition({ ti: 20, li: 8, bi: 4 }, 323)).toEqual({
    top: -13,
    left: -4,
    right: 0,
    width: 331,
    height: 339,
  });
});

test('another format keeps the frame that is alike, else none', () => {
  const frame = { productTypeId: 100, paperTypeId: 1, colorTypeId: 2 };
  // Option 5 differs in colour, while 6 and 7 are both alike: the first match wins. With no frame
  // to compare or no options the result is 0.
  const options = [
    { id: 5, ...frame, colorTypeId: 3 },
    { id: 6, ...frame },
    { id: 7, ...frame },
  ];
  expect(findMatchingOptionId(options, { id: 1, ...frame })).toBe(6);
  expect(findMatchingOptionId(options, undefined)).toBe(0);
  expect(findMatchingOptionId([], { id: 1, ...frame })).toBe(0);
});

// An icon high up has the explanation 30 below it (80 gives 110, 110 gives 140). At 400 it goes
// above instead, by 60 for a member and by 90 for others.
test.each([
  [80, true, 110],
  [400, true, 340],
  [110, false, 140],
  [400, false, 310],
])('beside an icon at %i, for a member (%s), the explanation stands at %i', (icon, isMember, top) =>
  expect(tooltipTop(icon, isMember)).toBe(top),
);

// The id is found whether "v" comes first or later in the query. The fourth has ten characters
// where eleven are needed, so it is refused.
test.each([
  ['https://youtu.be/dQw4w9WgXcQ?t=3', 'dQw4w9WgXcQ'],
  ['https://www.youtube.com/watch?v=dQw4w9WgXcQ&list=1', 'dQw4w9WgXcQ'],
  ['https://www.youtube.com/watch?list=1&v=dQw4w9WgXcQ', 'dQw4w9WgXcQ'],
  ['https://www.youtube.com/embed/dQw4w9WgXc', undefined],
  [undefined, undefined],
])('the video of %s', (url, id) => expect(youTubeIdOf(url)).toBe(id));
