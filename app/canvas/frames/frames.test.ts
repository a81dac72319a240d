/*
 * Checks the arithmetic of frames with plain numbers, without rendering: photo boxes, the editor's
 * transform, guidelines, bounds for moving and pinching, and picture addresses. The movement tests
 * share one frame in a 200 by 200 container; the others bring their own values.
 */
import { getPhotoBox } from './frameBox';
import { buildGuidelines } from './guidelines';
import {
  getInnerBounds,
  getOuterBounds,
  getPhotoPinch,
  getTextPinchFactor,
  isInside,
  settle,
} from './movableGeometry';
import { getPhotoTransform } from './photoTransform';
import { withCloudSize, withPreviewHeight } from './pictureAddresses';

const placement = { left: 0, top: 0, width: 60, height: 40, rotationAngle: 90 };

// At scale 2 the placement covers 120 by 80. On its side the photo is 80 by 120 and stays centred
// in that room: left (120 - 80) / 2 = 20, top (80 - 120) / 2 = -20.
test.each([
  ['on its side', 90, false, { left: 20, top: -20, width: 80, height: 120 }],
  ['on its other side', -90, false, { left: 20, top: -20, width: 80, height: 120 }],
  ['askew', 45, false, { left: 0, top: 0, width: 120, height: 80 }],
  ['of a spread', 90, true, { left: 0, top: 0, width: 120, height: 80 }],
])('the box of a photo %s', (_, rotationAngle, isSpread, box) => {
  expect(getPhotoBox({ ...placement, rotationAngle }, 2, isSpread)).toEqual(box);
});

test('a zoomed photo that was turned keeps its zoom in the terms of the editor', () => {
  const frame = { left: 0, top: 0, width: 30, height: 20 };
  const photo = { width: 200, height: 300 };
  const position = { left: -10, top: -10, width: 60, height: 40, rotationAngle: 90 };
  // The translation is the distance between the centres of placement and frame: -10 + (60 - 30) /
  // 2 = 5 across, -10 + (40 - 20) / 2 = 0 down.
  expect(getPhotoTransform(position, frame, photo, 1, false)).toMatchObject({
    angle: Math.PI / 2,
    translation: { x: 5, y: 0 },
    imageFrame: { width: 40, height: 60 },
  });
});

test('lines through the centres of the page and its frames, one for each band of 10 pixels', () => {
  const area = { left: 4, top: 4, width: 100, height: 80 };
  // Adds the area's own offset, which buildGuidelines takes off again, so the arguments count from
  // the area's corner.
  const frame = (left: number, top: number) => ({
    left: left + 4,
    top: top + 4,
    width: 10,
    height: 10,
  });
  // The centres are (12, 50), (50, 40) and (17, 70). Bands are fixed tens, so 12 and 17 share one,
  // while 19 and 20 would not.
  const frames = [frame(7, 45), frame(45, 35), frame(12, 65)];
  const lines = buildGuidelines(
    area,
    frames.map((each, frameIndex) => ({ frame: each, frameIndex })),
    1,
  );
  expect(lines.map((line) => [line.frameIndex, line.horizontal ? line.y : line.x])).toEqual([
    // The page's own stand for those of the second frame; of 12 and 17, the first stays.
    [-1, 40],
    [-1, 50],
    [0, 50],
    [0, 12],
    [2, 70],
  ]);
  expect(lines[0]).toMatchObject({ horizontal: true, x: -100 });
});

const frame = {
  left: 0,
  top: 0,
  width: 100,
  height: 50,
  containerWidth: 200,
  containerHeight: 200,
};

// The left edge may go from 0 to 100. From 80, a move of 50 is cut to 20; from 105 the start
// itself becomes the upper bound, so 2 farther out gives 0 and 25 back is kept whole.
test.each([
  ['within the bounds', 20, 30, 30],
  ['past the edge', 80, 50, 20],
  ['outside from the start, farther out', 105, 2, 0],
  ['outside from the start, back in', 105, -25, -25],
])('a frame let go %s', (_, left, moved, settled) => {
  const { minLeft, maxLeft } = getInnerBounds(frame);
  expect(settle(left, moved, minLeft, maxLeft)).toBe(settled);
});

test('a photo may hang over the edge where the page shows it', () => {
  // A fifth of the frame stays inside at the left and top, a quarter at the right and bottom: -100
  // / 1.25 = -80 and 200 - 25 = 175.
  expect(getOuterBounds(frame)).toEqual({ minLeft: -80, maxLeft: 175, minTop: -40, maxTop: 187.5 });
});

test('a pinch grows a text up to the edges around its centre, and shrinks it to a fifth', () => {
  const text = { ...frame, left: 40, top: 75 };
  expect(getTextPinchFactor(text, 1.5)).toBe(1.5);
  // The centre is at x = 90, so the left edge is reached first: 90 / 50 = 1.8.
  expect(getTextPinchFactor(text, 3)).toBe(1.8);
  expect(getTextPinchFactor(text, 0.1)).toBe(0.2);
  // With a mask the centre lies farther right.
  expect(getTextPinchFactor(text, 3, 20)).toBe(1.8);
});

test('a photo grows up to its container, and to its corner', () => {
  // The container allows a factor of 2 across and 4 down. A pinch of 3 exceeds only the first, so
  // only left goes to 0.
  expect(getPhotoPinch(frame, 3, false)).toEqual({ factor: 2, change: { left: 0 } });
  expect(getPhotoPinch(frame, 5, false)).toEqual({ factor: 2, change: { left: 0, top: 0 } });
  expect(getPhotoPinch(frame, 5, true)).toEqual({ factor: 5, change: {} });
  expect(getPhotoPinch(frame, 0.05, true)).toEqual({ factor: 0.1, change: {} });
});

test('a finger on the edge of the deletion area is not in it', () => {
  const bin = { x: 10, y: 10, width: 20, height: 20 };
  expect([isInside(bin, 11, 29), isInside(bin, 10, 20), isInside(undefined, 15, 15)]).toEqual([
    true,
    false,
    false,
  ]);
});

test('pictures are asked for in the size in which they show', () => {
  expect(withCloudSize('https://p/a=W512-h512', 1000, 800)).toBe('https://p/a=w1000-h800');
  expect(withPreviewHeight('a?ph=10&pw=5', 42)).toBe('a?ph=42&pw=5');
  // The height is replaced only where another parameter follows it, as the pattern needs the
  // closing "&".
  expect(withPreviewHeight('a?pw=5&ph=10', 42)).toBe('a?pw=5&ph=10');
  expect(withPreviewHeight(null, 42)).toBeNull();
});
