/*
 * Checks the conversion of shop formats into the form that a design holds, once from a plain
 * record and once with the sizes measured on spreads, and the search for a format by its two ids.
 */
import {
  convertSpine,
  findPaperFormat,
  mapPaperFormatToCompatibleFormat,
  mapSpreadPaperFormatToCompatibleFormat,
  type PaperFormatRecord,
  type Spread,
} from './paperFormats';

const page = { visibleWidth: 210, visibleHeight: 200, paperTypeId: 4, bleed: 3 };
/**
 * The cover is 210 wide and the inner page 200, so mixing the two up would show.
 */
const record: PaperFormatRecord = {
  productId: 7,
  productTypeId: 80,
  paperFormatId: 110,
  paperTypeId: 4,
  categoryId: 55,
  encPublicDesignId: 'abc',
  name: 'Medium',
  visibleWidth: 200,
  visibleHeight: 200,
  bleed: 3,
  coverPage: page,
  innerPage: { ...page, visibleWidth: 200 },
  minSpineWidth: 6,
  spine: [{ pagesCountFrom: 24, pagesCountTo: 40, width: 6 }],
};

test('a format becomes the record that a design holds', () => {
  const pageFormat = {
    visible_width: 210,
    visible_height: 200,
    paper_type_id: 4,
    bleed: 3,
    printSafetyMargin: 1.2,
  };
  expect(mapPaperFormatToCompatibleFormat(record)).toEqual({
    formatName: 'Medium',
    formatObject: {
      product_id: 7,
      public_design_id: 'abc',
      name: 'Medium',
      product_type_id: 80,
      category_id: 55,
      paper_format_id: 110,
      paper_type_id: 4,
      min_spine_width: 6,
      visible_width: 200,
      visible_height: 200,
      bleed: 3,
      cover_page: pageFormat,
      inner_page: { ...pageFormat, visible_width: 200 },
      spine: [{ pages_count: { from: 24, to: 40 }, width: 6 }],
      bmLogoElementData: undefined,
    },
  });
  expect(convertSpine(undefined)).toEqual([]);
  // Ids are compared strictly: the text '80' doesn't match the number 80.
  expect(findPaperFormat('80', 110, [record])).toBeUndefined();
  expect(findPaperFormat(80, 110, [record])).toBe(record);
});

const spread = (name: string, width: number, bleed?: [string, number | string][]): Spread => ({
  name,
  pages: [
    {
      width,
      height: 150,
      groups: bleed && { bleed: bleed.map(([group, thickness]) => ({ name: group, thickness })) },
    },
  ],
});
/**
 * One thickness is a number and the other a text, as `Spread` allows; the text must come out as
 * the number 15.
 */
const both: [string, number | string][] = [
  ['Bleed', 3],
  ['Wraparound Edge', '15'],
];

// The cover's name picks the group, and the cover, if there is one, is the page it is read from.
// The inner page of the third row carries both groups, yet 3 is taken, as there is no spread named
// 'Cover'.
test.each<[string, Spread, Spread | null, number]>([
  ['the edge that a cover is folded around', spread('Inner', 300), spread('Cover', 320, both), 15],
  ['the bleed of another cover', spread('Inner', 300), spread('Jacket', 320, both), 3],
  ['the inner page without a cover', spread('Inner', 300, both), null, 3],
  ['none where the page names none', spread('Inner', 300), null, 0],
])('a spread’s bleed is %s', (_, inner, cover, bleed) => {
  const { formatObject } = mapSpreadPaperFormatToCompatibleFormat(
    record,
    inner,
    cover,
    { width: 8 },
    { min: 28, max: 100 },
  );
  expect(formatObject).toMatchObject({
    visible_width: 300,
    visible_height: 150,
    min_spine_width: 8,
    bleed,
    spine: [{ pages_count: { from: 28, to: 100 }, width: 8 }],
    inner_page: { visible_width: 300, bleed, paper_type_id: 4, printSafetyMargin: 1.2 },
  });
  // The format's own width is that of the inner spread, 300; 320 appears on the cover page alone.
  expect(formatObject.cover_page?.visible_width).toBe(cover ? 320 : undefined);
  expect(formatObject.cover_page?.bleed).toBe(cover ? bleed : undefined);
});
