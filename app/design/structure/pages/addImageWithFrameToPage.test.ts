/*
 * Checks that an added picture gets a frame of its own shape, above the one that is there and
 * within the printed part of the page. The shared page is never changed by a call, so all cases
 * can start from it.
 */
import type { LayoutFrame, PageRecord } from '../record/DesignStructure';
import { addImageWithFrameToPage } from './addImageWithFrameToPage';

const page = {
  images: [{ uri: 'first' }],
  frameImageMap: [{ imageIdx: 0, position: null }],
  layout: { frames: [{ type: 'image', zIndex: 1005 }] as LayoutFrame[] },
  format: { visible_width: 200, visible_height: 300, printSafetyMargin: 3 },
} as unknown as PageRecord;

const add = (width: number, height: number, x: number, y: number, size = 60) =>
  addImageWithFrameToPage(
    page,
    { image: { uri: 'new', width, height } },
    { x, y, size, type: 'addon' },
  );

// The point given is the middle: a frame of 60 by 30 around 100, 150 starts at 70, 135. A ratio of
// 1.05 is close enough to 1 for a square. Beyond the corner the frame stops at 200 - 60 = 140 and
// 300 - 30 = 270.
test.each<[string, [number, number, number, number], number[]]>([
  ['a wide picture', [200, 100, 100, 150], [70, 135, 60, 30]],
  ['a tall one', [100, 200, 100, 150], [85, 120, 30, 60]],
  ['a nearly square one', [105, 100, 100, 150], [70, 120, 60, 60]],
  ['one at the upper left corner', [100, 100, 0, 0], [0, 0, 60, 60]],
  ['one beyond the lower right corner', [200, 100, 500, 500], [140, 270, 60, 30]],
] as const)(
  '%s gets a frame of its shape, on the page',
  (_name, given, [left, top, width, height]) => {
    const { layout, images, frameImageMap } = add(...given);
    expect(layout?.frames[1]).toMatchObject({
      type: 'addon',
      zIndex: 1007,
      left,
      top,
      width,
      height,
    });
    expect(images[frameImageMap[1]?.imageIdx ?? -1]).toMatchObject({ uri: 'new', isLocked: false });
    expect(frameImageMap[1]?.position).toMatchObject({ left: 0, top: 0, width, height });
  },
);

test('a picture of unknown size changes nothing', () => {
  // The very same record has to come back, not a copy.
  expect(add(0, 0, 100, 150)).toBe(page);
});

test('on a mug that is printed on one side, a picture stays whole on that side', () => {
  // The seen side runs from the bleed at 3 to 100, so a frame 60 wide can start between 3 and 40.
  const mediabox = [{ name: 'Media Box', x: 0, y: 0, width: 100, height: 300 }];
  const mug = { ...page, format: { ...page.format, bleed: 3 }, groups: { mediabox } };
  const image = { uri: 'new', width: 100, height: 100 };
  for (const [x, left] of [
    [500, 40],
    [0, 3],
  ] as const) {
    const { layout } = addImageWithFrameToPage(mug, { image }, { x, y: 0, size: 60 });
    expect(layout?.frames[1]).toMatchObject({ left, top: 3, width: 60 });
  }
});
