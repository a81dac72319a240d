/*
 * Plays a finger held at the very top edge through hand-fed frame times, and notes where the grid
 * stands after each.
 */
import { renderHook } from '@testing-library/react';
import { useEdgeScroll } from './useEdgeScroll';

test('a resting finger scrolls on, also when two frames have the same time, until the grid ends', () => {
  let next: FrameRequestCallback | undefined;
  jest.spyOn(globalThis, 'requestAnimationFrame').mockImplementation((work) => {
    next = work;
    return 1;
  });
  let top = 100;
  const { result } = renderHook(() =>
    useEdgeScroll((frames) => {
      const before = top;
      top = Math.max(0, top + 16 * frames);
      return top !== before;
    }),
  );
  const seen: number[] = [];
  result.current.follow(0, 600);
  // The first time only sets the start. At full pull, 16 ms are 0.96 of a frame, so 100 becomes
  // 84.64; the gap before 500 counts as three frames, 48 pixels.
  for (const time of [5, 5, 21, 21, 37, 500, 600, 700]) {
    const work = next;
    next = undefined;
    work?.(time);
    seen.push(Math.round(top));
  }
  expect(seen).toEqual([100, 100, 85, 85, 69, 21, 0, 0]);
  expect(next).toBeUndefined();
});
