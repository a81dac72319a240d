/*
 * Tests the conversion of calendars on pages built in memory, and then the tables of calendar
 * layouts. Each page carries one picture named after its index, so the names in a result tell
 * which of the shop's pages an element came from.
 */
import { CALENDAR_FORMAT_LAYOUTS } from '../../layouts/tables/CALENDAR_FORMAT_LAYOUTS';
import { convertCalendarDesign } from './convertCalendarDesign';
import type { ShortKeyPage } from './ShortKeyPage';

/**
 * `y` is text, so an expected top of 228 also proves that it is made a number before the page
 * height is added.
 */
const picture = (n: string, fields = {}) => ({
  t: 'image',
  n,
  x: 5,
  y: '10',
  w: 20,
  h: 30,
  v: `https://shop/${n}.png`,
  is: 1,
  pid: 1,
  ...fields,
});
const makePages = (count: number): ShortKeyPage[] =>
  Array.from({ length: count }, (_page, index) => ({
    width: 311,
    height: 218,
    bleed: 3,
    paperFormatId: 36,
    elements: { [`on_${index}`]: picture(`on_${index}`) },
  }));
const baseOf = (product_type_id: number | string) => ({
  product_type_id,
  category_id: 312,
  public_design_id: 'year',
});

test('a wall calendar shows a month as one page: the picture, and its dates below', () => {
  const { pages, format } = convertCalendarDesign(makePages(26), 52, [], baseOf(52));
  // The cover, twelve months and the back: 26 pages become 1 + 12 + 1.
  expect(pages).toHaveLength(14);
  // Page 3 is made of the shop's pages 5 and 6. The dates move down by the page height, 10 + 218 =
  // 228.
  expect(pages[3]!.layout!.frames.map(({ name, top }) => [name, top])).toEqual([
    ['on_5', 10],
    ['dates_page_on_6', 228],
  ]);
  // The cover shows 218 - 2 * 3 = 212, and a month of double height 436 - 6 = 430.
  expect(format).toMatchObject({
    formatName: 'A4HWC',
    formatObject: {
      name: '',
      category_id: 312,
      paper_format_id: 36,
      cover_page: { visible_height: 212 },
      inner_page: { visible_height: 430 },
    },
  });
  expect(format.formatObject.cover_page).not.toHaveProperty('paper_format_id');
});

// Type "52" as text merges its pages just as the number does, but finds no format name.
test.each<[string | number, number, string | undefined]>([
  [77, 13, undefined],
  ['52', 14, undefined],
])('product type %p has %s pages and the format %s', (type, count, name) => {
  const pages = makePages(type === '52' ? 26 : 13);
  const design = convertCalendarDesign(pages, type, [], baseOf(type));
  expect([design.pages.length, design.format.formatName]).toEqual([count, name]);
});

test('what a template prints stands on the page where the app shows it', () => {
  const spiral = { elements: { spiral: picture('spiral', { w: 300 }) } };
  // Entries for pages 2 and 3 land together on the first month, where the text is left out. Page
  // 26 becomes the last shown page. The entry numbered 0 and the one without elements leave
  // nothing behind.
  const { staticElements } = convertCalendarDesign(
    makePages(26),
    52,
    [
      { pageNr: 1, ...spiral },
      { pageNr: 2, elements: [picture('sky')] },
      { pageNr: 3, elements: { grid: picture('grid'), words: { t: 'text' } } },
      { pageNr: 26, ...spiral },
      { pageNr: 0, ...spiral },
      { pageNr: 5, elements: {} },
    ],
    baseOf(52),
  );
  const places = staticElements.map((elements) =>
    elements?.map(({ name, frame }) => [name, frame.left, frame.top, frame.width]),
  );
  // Spirals are stretched from the bleed, at 3, over the visible 305. Only the one on the cover is
  // raised to -5; the one on the back keeps its own 10. The eleven months between have no entry.
  expect(places).toEqual([
    [['spiral', 3, -5, 305]],
    [
      ['sky', 5, 10, 20],
      ['dates_page_grid', 5, 228, 20],
    ],
    ...Array(11).fill(undefined),
    [['spiral', 3, 10, 305]],
  ]);
  expect(staticElements[1]![0]!.image.uri).toBe('https://shop/sky.png');
});

const layoutOf = (format: string, name: string) =>
  CALENDAR_FORMAT_LAYOUTS[format]!.find((layout) => layout.name === name)!.frames.map(
    ({ left, top, width, height }) =>
      [left, top, width, height].map((value) => Number(value.toFixed(2))),
  );

// Sizes are rounded to hundredths. In the first row the second frame ends at 154.67 + 150.33 =
// 305, the full width.
test.each([
  ['A3VWCH', '2_full_v', [0, 0, 150.33, 214], [154.67, 0, 150.33, 214]],
  ['A3VWCH', '3_centered_v', ...[12.2, 108.54, 205.15].map((left) => [left, 38.52, 87.65, 136.96])],
  ['A4HWCH', '1_full', [0, 0, 305, 168]],
  ['A4HWCH', '3_v_centered_overlapped', [30.5, 21.84, 128.1, 72.24], [146.4, 73.92, 128.1, 72.24]],
])('calendar %s, layout %s', (format, name, ...frames) => {
  expect(layoutOf(format, name)).toEqual(frames);
});

test('every format has twelve layouts', () => {
  const counts = Object.values(CALENDAR_FORMAT_LAYOUTS).map((layouts) => layouts.length);
  expect(counts).toEqual(Array(6).fill(12));
});
