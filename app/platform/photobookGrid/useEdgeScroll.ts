import { useCallback, useEffect, useRef } from 'react';
import { clamp } from '../../helpers/clamp';
import { useLatest } from '../../helpers/useLatest';

/** A dragged thing scrolls the grid when it comes this near to an edge. */
const EDGE = 90;
const FRAME = 1000 / 60;

/** How hard a finger pulls at the edge that it is near to: from -1 at the top to 1 at the bottom. */
function getPull(y: number, height: number) {
  const depth = y < height / 2 ? Math.min(0, y - EDGE) : Math.max(0, y - height + EDGE);
  return clamp(depth / EDGE, -1, 1);
}

/**
 * Scrolls for as long as a finger holds something near an edge. `scrollBy` gets the part of a frame's way
 * that is due, downwards or upwards, and tells whether the grid has moved: it doesn't at its ends.
 */
export function useEdgeScroll(scrollBy: (frames: number) => boolean) {
  const latest = useLatest(scrollBy);
  const pull = useRef(0);
  const frame = useRef(0);
  const stop = useCallback(() => {
    cancelAnimationFrame(frame.current);
    frame.current = 0;
  }, []);
  useEffect(() => stop, [stop]);

  /** The finger is so far below the top of a grid of this height. */
  function follow(y: number, height: number) {
    pull.current = getPull(y, height);
    if (frame.current || pull.current === 0) return;
    let before: number | undefined;
    const scroll = (now: number) => {
      const frames = pull.current * Math.min((now - (before ?? now)) / FRAME, 3);
      before = now;
      // A frame may have the time of the one before it.
      const goesOn = pull.current !== 0 && (frames === 0 || latest.current(frames));
      frame.current = goesOn ? requestAnimationFrame(scroll) : 0;
    };
    frame.current = requestAnimationFrame(scroll);
  }
  return { follow, stop };
}
