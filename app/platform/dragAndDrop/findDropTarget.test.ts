/*
 * Checks which of three boxes, lying one inside the other, gets a drop at a given point. Their
 * priorities differ, so comparing these tells the boxes apart.
 */
import { findDropTarget } from './findDropTarget';

const page = { left: 0, top: 100, width: 200, height: 100, priority: 100 };
const frame = { left: 20, top: 110, width: 160, height: 80, priority: 50 };
const around = { left: -50, top: 0, width: 300, height: 300, priority: 25 };

// With 0.3 the page owns what is at most 0.15 deep: x = 10 lies 10 / 200 = 0.05 inside, the middle
// 0.5.
test.each([
  ['the page takes a new photo along its edges', 0.3, [10, 150], page],
  ['and leaves its middle to the frame', 0.3, [100, 150], frame],
  ['a full page leaves everything to its frames', 0, [25, 150], frame],
  ['beside them, to what lies around', 0, [10, 150], around],
  ['a page of one piece wins everywhere', undefined, [100, 150], page],
  ['beside the page', 0.3, [100, 99], around],
  ['beside everything', 0.3, [100, 301], undefined],
] as const)('%s', (_, droppableFrameSize, [x, y], expected) => {
  const places = [{ ...page, droppableFrameSize }, frame, around];
  expect(findDropTarget(places, x, y)?.priority).toBe(expected?.priority);
});
