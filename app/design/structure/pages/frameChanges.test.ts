/*
 * Checks how frames are resized, scaled and removed, and how photo positions follow when a frame
 * or a sheet changes size. The shared page mixes types, so that an index within a type differs
 * from the one in layout.frames: image index 1 is layout frame 2, and text index 1 is layout frame
 * 3. The tests use this one page again and again, so the functions must leave their argument as it
 * was.
 */
import type { LayoutFrame, PageRecord } from '../record/DesignStructure';
import { getImageFrames, getTextFrames } from '../record/frames';
import { refitPosition } from '../record/geometry';
import {
  removeImageFrameFromPage,
  resizeImageFrame,
  resizeTextFrame,
  scaleImageFrame,
  scaleTextFrame,
} from './frameChanges';
import { moveToSheet } from './moveToSheet';

const frame = (type: string | undefined, left: number, top = 20, width = 30, height = 20) =>
  ({ type, left, top, width, height }) as LayoutFrame;
/**
 * The photo is 38 wide in a frame of 30 and begins at -4, so 4 are cut off on either side.
 */
const placed = (imageIdx: number) => ({
  imageIdx,
  position: { left: -4, top: 0, width: 38, height: 20, rotationAngle: 0 },
});

/** A clip-art between two photos, and texts among them. */
const page = {
  layout: {
    frames: [
      frame('image', 0),
      frame('text', 10, 20, 100, 40),
      frame('addon', 100),
      frame('text', 20, 20, 3, 3),
      frame('image', 200),
    ],
  },
  images: ['photo', 'clip-art', 'other photo'].map((uri) => ({ uri })),
  frameImageMap: [placed(0), placed(1), placed(2)],
  frameTextMap: [{ fontSize: 14 }, { fontSize: 9 }],
} as unknown as PageRecord;

const lefts = (changed: PageRecord) => getImageFrames(changed).map(({ left }) => left);
/**
 * Reads the photos through their placements, so that it shows when an index no longer matches the
 * images list.
 */
const shown = ({ images, frameImageMap }: PageRecord) =>
  frameImageMap.map(({ imageIdx }) => images[imageIdx ?? -1]?.uri);

test('photos and clip-arts count together, as on the canvas', () => {
  expect(lefts(resizeImageFrame(page, 1, { left: 7 }))).toEqual([0, 7, 200]);
  expect(lefts(resizeImageFrame(page, 2, { left: 7 }))).toEqual([0, 100, 7]);

  const scaled = scaleImageFrame(page, 1, 1.5);
  // The width grows by 15 and the height by 10, half of it on each side: 100 - 7.5 = 92.5 and 20 -
  // 5 = 15. The cut-off strip grows from 4 to 6, and 6 + 45 + 6 is the photo's 57.
  expect(getImageFrames(scaled)[1]).toMatchObject({ left: 92.5, top: 15, width: 45, height: 30 });
  expect(scaled.frameImageMap[1]?.position).toMatchObject({ left: -6, width: 57, height: 30 });
  expect(lefts(scaled)).toEqual([0, 92.5, 200]);

  const withoutClipArt = removeImageFrameFromPage(page, 1);
  expect([lefts(withoutClipArt), shown(withoutClipArt)]).toEqual([
    [0, 200],
    ['photo', 'other photo'],
  ]);
  // Both later placements have to step down by one, or they would point one image too far.
  const withoutPhoto = removeImageFrameFromPage(page, 0);
  expect([lefts(withoutPhoto), shown(withoutPhoto)]).toEqual([
    [100, 200],
    ['clip-art', 'other photo'],
  ]);
  // There are three placements, so index 3 finds none, and the very same object comes back.
  expect(removeImageFrameFromPage(page, 3)).toBe(page);
});

test('a photo that is enlarged after it had to move keeps what it shows from then on', () => {
  const [square, wide] = [
    { width: 100, height: 100 },
    { width: 200, height: 100 },
  ];
  const chosen = { left: -10, top: 0, width: 150, height: 100, rotationAngle: 0 };
  const moved = refitPosition(chosen, square, wide);
  expect(refitPosition(moved, wide, square).left).toBeCloseTo(chosen.left);

  // At the left edge, as before.
  const enlarged = { ...moved, width: 1.5 * moved.width, height: 1.5 * moved.height };
  // Once the photo has another size, the field adapted must have no say: refitting gives the same
  // with it and without it.
  const { adapted, ...seen } = enlarged;
  expect(refitPosition(enlarged, wide, square)).toEqual(refitPosition(seen, wide, square));
});

test('a photo that the shop has turned about its corner stays in its frame on a larger sheet', () => {
  // Turned by 90 degrees about its corner, a box that begins at left = size swings back over 0 to
  // size, which is just the frame.
  const makeSheet = (size: number) =>
    ({
      ...page,
      groups: {},
      format: { visible_width: size, visible_height: size },
      layout: {
        frames: [{ name: 'photo', type: 'image', left: 0, top: 0, width: size, height: size }],
      },
      frameImageMap: [
        {
          imageIdx: 0,
          position: { left: size, top: 0, width: size, height: size, rotationAngle: 90 },
        },
      ],
    }) as unknown as PageRecord;
  const larger = makeSheet(200);
  expect(moveToSheet(makeSheet(100), larger).frameImageMap).toEqual(larger.frameImageMap);
});

test('a text is scaled about its centre, and has a fixed width once that was set by hand', () => {
  const scaled = scaleTextFrame(page, 0, 1.25);
  // Nothing holds the frame at the edge: 10 - 25 / 2 gives -2.5. The font size of 17.5 is rounded
  // to 18.
  expect(getTextFrames(scaled)[0]).toMatchObject({ left: -2.5, top: 15, width: 125, height: 50 });
  expect(scaled.frameTextMap).toEqual([{ fontSize: 18 }, { fontSize: 9 }]);

  const higher = resizeTextFrame(page, 1, { height: 5 });
  expect(higher.frameTextMap).toBe(page.frameTextMap);
  expect(getTextFrames(resizeTextFrame(page, 1, { width: 5 }))[1]?.width).toBe(5);
  expect(resizeTextFrame(page, 1, { width: 5 }).frameTextMap[1]?.fixedWidth).toBe(true);
});
