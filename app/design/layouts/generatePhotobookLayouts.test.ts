/*
 * Checks the layouts of photo books on two levels: rules that must hold for each listed paper
 * format, such as frames staying on the page, and exact positions worked out by hand for a few.
 * All formats are built by formatOf with a bleed of 3, which is why sizes appear as the visible
 * size plus 6. The last test covers new frames from createTextFrame, whose defaults depend on the
 * page and on the photos already there.
 */
import type { FormatObject, PageFormat, PageLayout } from '../structure/record/DesignStructure';
import {
  getImageFramesCount,
  getLayoutImageFrames,
  getLayoutTextFrames,
} from '../structure/record/frames';
import { LayoutType } from '../structure/record/LayoutType';
import { createResponsiveLayout } from './createResponsiveLayout';
import { createTextFrame } from './createTextFrame';
import { generatePhotobookLayouts } from './generatePhotobookLayouts';

const page = (width: number, height: number): PageFormat => ({
  visible_width: width,
  visible_height: height,
  bleed: 3,
  printSafetyMargin: 1.2,
});

/**
 * Only the fields that the generators read are filled in, hence the cast. The cover can be made
 * wider than the inner page.
 */
const formatOf = (id: number, width: number, height: number, coverWidth = width) =>
  ({
    paper_format_id: id,
    cover_page: page(coverWidth, height),
    inner_page: page(width, height),
  }) as FormatObject;

/**
 * An id that belongs to no list of paper formats, so the fallbacks apply.
 */
const UNKNOWN = 1;
const FORMATS: [id: number, width: number, height: number][] = [
  ...[122, 141].map((id): [number, number, number] => [id, 140, 140]),
  ...[110, 138].map((id): [number, number, number] => [id, 203, 203]),
  ...[111, 142].map((id): [number, number, number] => [id, 280, 280]),
  ...[114, 139, 148].map((id): [number, number, number] => [id, 280, 210]),
  ...[115, 140, 149].map((id): [number, number, number] => [id, 210, 280]),
  [UNKNOWN, 200, 200],
];

const find = (layouts: PageLayout[], name: string) =>
  layouts.find((layout) => layout.name?.endsWith(name))!;
const boxesOf = (frames: PageLayout['frames']) =>
  frames.map(({ left, top, width, height }) => [left, top, width, height]);

describe.each(FORMATS)('paper format %i (%i x %i)', (id, width, height) => {
  const format = formatOf(id, width, height);
  // The last one, 1 to 3, is narrow enough for a caption to be wider than its photo.
  const photos = [
    [4, 3],
    [3, 4],
    [16, 9],
    [1, 1],
    [1, 3],
  ];

  test('no frame of a layout leaves the page and its bleed', () => {
    const layouts = [
      ...generatePhotobookLayouts(format, 'cover'),
      ...photos.flatMap(([w, h]) =>
        generatePhotobookLayouts(format, 'inner', { width: w, height: h }),
      ),
    ];
    // What is left after taking out name and frames includes the layout's own width and height.
    for (const { name, frames, ...size } of layouts) {
      expect(size).toMatchObject({ width: width + 6, height: height + 6 });
      for (const frame of frames) {
        const edges = {
          left: frame.left,
          top: frame.top,
          right: width + 6 - frame.left - frame.width,
          bottom: height + 6 - frame.top - frame.height,
        };
        // Sums of fractions can miss the edge by a rounding error, which the tolerance lets pass.
        const outside = Object.entries(edges).filter(([, distance]) => distance < -1e-9);
        // Name and type stand on both sides so that a failure shows which frame is outside.
        expect([name, frame.type, outside]).toEqual([name, frame.type, []]);
        expect(frame.width).toBeGreaterThan(0);
        expect(frame.height).toBeGreaterThan(0);
      }
    }
  });

  test('eighteen inner layouts are offered, and each full one has a padded twin', () => {
    const layouts = generatePhotobookLayouts(format, 'inner');
    // Sixteen from the table and two shaped by the photo, at the first and third place. The order
    // matters as well as the number.
    expect(layouts.map(getImageFramesCount)).toEqual([
      1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 3, 3, 3, 3, 4, 4,
    ]);
    const names = layouts.map(({ name }) => name!);
    expect(new Set(names).size).toBe(18);
    for (const name of names.filter((text) => text.includes('full'))) {
      expect(names).toContain(name.replace('full', 'padding'));
    }
  });
});

test.each([
  [122, ['1-full', '4-grid-padding']],
  [110, ['1-full', '4-grid-padding', '9-grid-padding']],
  [111, ['1-full', '4-grid-padding', '9-grid-padding']],
  [115, ['1-full', '6-grid-padding']],
  [114, ['1-full', '6-grid-padding']],
  [UNKNOWN, ['1-full']],
])('covers of paper format %i', (id, names) => {
  // The size is the same for each row, so the differences come from the id alone.
  const layouts = generatePhotobookLayouts(formatOf(id, 200, 200), 'cover');
  expect(layouts.map(({ name }) => name)).toEqual(
    names.map((name) => `cover-static-layout-${name}`),
  );
});

test('photos and texts stand where they are printed', () => {
  const inner = generatePhotobookLayouts(formatOf(110, 200, 200), 'inner');
  const bars = find(inner, '2-padding-bars-vertical');
  // The photo area is 206 - 2 * 30 = 146 wide, and each bar gets 73 - 1.5 = 71.5.
  expect(boxesOf(getLayoutImageFrames(bars))).toEqual([
    [30, 30, 71.5, 146],
    [104.5, 30, 71.5, 146],
  ]);
  // 150 wide for this format, centred at (206 - 150) / 2 = 28, and 206 - 3 - 5 - 20 = 178 from the
  // top.
  expect(boxesOf(getLayoutTextFrames(bars))).toEqual([[28, 178, 150, 20]]);
  expect(getLayoutTextFrames(find(inner, '4-full-grid'))).toEqual([]);

  const [full] = generatePhotobookLayouts(formatOf(110, 200, 210, 420), 'cover');
  // The photo leaves out the bleed at the spine, so it starts at 3 and is 426 - 3 = 423 wide. The
  // title is 426 - 6 - 30 = 390 wide and a quarter of 210 high.
  expect(boxesOf(full!.frames)).toEqual([
    [3, 0, 423, 216],
    [18, 18, 390, 52.5],
  ]);

  const nine = find(generatePhotobookLayouts(formatOf(110, 200, 200), 'cover'), '9-grid-padding');
  const [first, second, third] = getLayoutImageFrames(nine);
  // The area starts at 50 + 3 = 53 and is 103 wide; a third of it less a third of the gap is
  // 33.333.
  expect(first).toMatchObject({ left: 53, width: expect.closeTo(33.333, 3) });
  expect(second!.left).toBeCloseTo(88.333, 3);
  expect(third!.left + third!.width).toBeCloseTo(157, 9);
});

test('one-photo layouts take the proportions of the photo', () => {
  const format = formatOf(UNKNOWN, 200, 200);
  // No photo size is given, so 4 to 3 applies, and 150 x 112.5 is the largest such size in the
  // fallback box.
  const [photo, caption] = createResponsiveLayout(format, LayoutType.NORMAL).frames;
  expect(photo).toMatchObject({ left: 28, top: 46.75, width: 150, height: 112.5 });
  expect(caption).toMatchObject({ left: 28, top: 162.25, width: 150, height: 21 });
  const full = createResponsiveLayout(format, LayoutType.FULL, 1, 9);
  expect(full.name).toBe('Full');
  // A full photo covers page and bleed whatever its proportions.
  expect(boxesOf(full.frames)).toEqual([[0, 0, 206, 206]]);
  const fit = createResponsiveLayout(format, LayoutType.FIT, 1, 2);
  // Height is the limit here: 206 high makes 103 wide, centred at 48.5 + 3.
  expect(boxesOf(fit.frames)).toEqual([[51.5, 0, 103, 206]]);
  const narrow = createResponsiveLayout(format, LayoutType.NORMAL, 1, 3);
  expect(narrow.frames[1]).toMatchObject({ left: 63, width: 80 });
});

test('a new frame lies above the photos, inside the safety margin', () => {
  const photo = { type: 'image' as const, left: 0, top: 0, width: 1, height: 1 };
  // The photo without a zIndex is skipped, and the highest of the others counts.
  const frames = [{ ...photo, zIndex: 1001 }, { ...photo, zIndex: 1005 }, photo];
  const filled = { layout: { frames }, format: page(200, 100) };
  const empty = { layout: null, format: page(200, 100) };
  // The highest zIndex is 1005, the next free one is 1006, and the new frame goes one above that.
  // Left and top are 0 and so fall back to 3 + 1.2 and 100 / 2 - 5.
  expect(createTextFrame(filled, false, 50, 30, 0, 'image', 0)).toMatchObject({
    zIndex: 1007,
    type: 'image',
    foil: false,
    left: 4.2,
    top: 45,
    width: 50,
    height: 30,
  });
  // Without photos the stack starts at 1001, plus one. A width of 0 becomes 200 - 2.4, but a
  // height of 0 is kept, since its default replaces only undefined.
  expect(createTextFrame(empty, false, 0, 0, 7, 'image', 8)).toMatchObject({
    zIndex: 1002,
    left: 7,
    top: 8,
    width: 197.6,
    height: 0,
  });
  const title = createTextFrame(filled, true);
  // Texts take the highest zIndex there is and ignore the photos. On a cover the top is 15 plus
  // the bleed.
  expect(title).toMatchObject({ zIndex: 2147483647, type: 'text', top: 18, height: 10 });
  expect(title.name).toBe(`text_frame_${title.uuid}`);
});
