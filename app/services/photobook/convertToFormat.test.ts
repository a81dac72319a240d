/*
 * Converts small test books between three invented square formats and checks the result. The first
 * test goes up in size and looks at page order, text sizes and the cases where nothing changes.
 * The second goes down and looks at how the photos sit in their frames.
 */
import { updatePageFrameText } from '../../design/structure/pages/updateFrameText';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';
import { makeBook } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import type { PaperFormatRecord } from '../../products/paperFormats';
import { convertBookToFormat } from './convertToFormat';

/** Square books, 206 mm wide with their bleed in the size of the test book. */
const makeFormat = (paperFormatId: number, side: number, name: string) => {
  // With a bleed of 3 on both sides, a side of 200 makes 206 mm, 303 makes 309 and 140 makes 146.
  const page = { width: side, height: side, visibleWidth: side, visibleHeight: side, bleed: 3 };
  return {
    ...{ paperFormatId, name, productTypeId: 80, productId: paperFormatId, categoryId: 55 },
    ...{ ...page, encPublicDesignId: `template-${paperFormatId}` },
    coverPage: { ...page, printSafetyMargin: 1 },
    innerPage: { ...page, printSafetyMargin: 1 },
  } as unknown as PaperFormatRecord;
};
const formats = [
  makeFormat(110, 200, 'Medium'),
  makeFormat(111, 303, 'Large'),
  makeFormat(112, 140, 'PB_SINGLE_SMALL_SQVS'),
];

beforeEach(openEmptyDesign);

test('a book grows with its photos and texts, and ends with an even number of pages', () => {
  const book = makeBook([1, 2, 1]);
  const page = updatePageFrameText(book.pages[2]!, 0, { content: 'In the rain', fontSize: 17 });
  const design = { ...book, pages: book.pages.with(2, page) };
  const large = convertBookToFormat(design, formats, 111, 80);
  expect(large).toMatchObject({ encPublicDesignId: 'template-111', productTypeId: 80 });
  expect(large.pages.map(({ type }) => type).join()).toBe(
    'cover,cover,inner,inner,inner,inner,cover,cover',
  );
  const ratio = 309 / 206;
  expect(getTextFrames(large.pages[2])[0]!.width).toBeCloseTo(
    getTextFrames(page)[0]!.width * ratio,
  );
  // 17 × 1.5 = 25.5, which rounds up to 26.
  expect(large.pages[2]!.frameTextMap[0]).toMatchObject({ content: 'In the rain', fontSize: 26 });
  // 110 is the format the book already has and 999 is in no list; both give back the same object,
  // not a copy.
  expect(convertBookToFormat(design, formats, 110, 80)).toBe(design);
  expect(convertBookToFormat(design, formats, 999, 80)).toBe(design);
});

test('photos that filled their frames do so in a smaller book', () => {
  const small = convertBookToFormat(makeBook([1, 2, 3, 4]), formats, 112, 80);
  for (const page of small.pages.slice(0, 6)) {
    getImageFrames(page).forEach((frame, index) => {
      const { left, top, width, height } = page.frameImageMap[index]!.position!;
      // No gap at the left or the top; the next two lines ask the same of the right and the
      // bottom, with a little slack for rounding.
      expect(Math.max(left, top)).toBeLessThanOrEqual(0);
      expect(left + width).toBeGreaterThanOrEqual(frame.width - 1e-6);
      expect(top + height).toBeGreaterThanOrEqual(frame.height - 1e-6);
    });
  }
  // Looked up in the text settings of the small format, not worked out from the ratio 146 / 206.
  expect(small.pages[2]!.frameTextMap[0]!.fontSize).toBe(8);
});
