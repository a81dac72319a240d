/*
 * Checks how a photo is kept over its frame when it is slid along one axis or turned by a quarter.
 * The turn tests compare whole placements, so that place, size and angle must agree together.
 */
import { keepCovered, rotatePlacementInFrame } from './cropGeometry';

// With 120 on a frame of 100, `start + offset` may run from -20 to 0. A wish of -30 therefore
// stops at -20.
test.each([
  ['as wide as its frame', { start: 0, offset: 30, photo: 100 }, 0],
  ['at its edge already', { start: 0, offset: 30, photo: 120 }, 0],
  ['up to its other edge', { start: 0, offset: -30, photo: 120 }, -20],
  ['within its room', { start: -10, offset: 5, photo: 120 }, 5],
  ['too narrow, to the right', { start: 5, offset: 10, photo: 80 }, -5],
  ['too narrow, to the left', { start: 5, offset: -10, photo: 80 }, 15],
])('a photo that is slid: %s', (_, { start, offset, photo }, expected) => {
  expect(keepCovered(start, offset, photo, 100)).toBeCloseTo(expected);
});

const place = (left: number, top: number, width: number, height: number, rotationAngle = 0) => ({
  left,
  top,
  width,
  height,
  rotationAngle,
});

test('a turned photo keeps its zoom where it still covers the frame', () => {
  const frame = { width: 100, height: 100 };
  const turned = rotatePlacementInFrame(place(-25, -10, 150, 120), frame);
  expect(turned).toEqual(place(-10, -25, 120, 150, 90));
  // Four turns are none.
  const around = [1, 2, 3].reduce((each) => rotatePlacementInFrame(each, frame), turned);
  expect(around).toEqual(place(-25, -10, 150, 120));
});

// The turn makes it 100 by 150, too narrow for 120, so it grows by 1.2 to 120 by 180.
test('one that would leave a gap grows until it covers the frame again', () => {
  const frame = { width: 120, height: 80 };
  const turned = rotatePlacementInFrame(place(-15, -10, 150, 100), frame);
  expect(turned).toEqual(place(0, -50, 120, 180, 90));
});

// Turned to 90 by 120 it would show at 133 per cent; it shrinks back to 100, and -3.75 is rounded
// to -4.
test('one that just covered its frame just covers it after the turn', () => {
  const frame = { width: 60, height: 90 };
  const turned = rotatePlacementInFrame(place(-30, 0, 120, 90, 270), frame);
  expect(turned).toEqual(place(-4, 0, 67.5, 90, 0));
});
