import { isFixedTextFrame } from '../../design/layouts/isFixedTextFrame';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getTextFrames } from '../../design/structure/record/frames';
import type { Point } from '../frames/FrameEvents';
import { getPageSize } from './getPageSize';

/** A finger that means a small text may miss it by so many points. */
const REACH = 12;

const distanceTo = (from: number, length: number, place: number) =>
  Math.max(from - place, 0, place - from - length);

/** The index of the text that a tap beside all frames was meant for, or -1. */
export function findTextNear(
  page: PageRecord,
  /** Pixels per millimetre. */
  scale: number,
  /** In points from the middle of the page. */
  place: Point,
  options: Parameters<typeof getPageSize>[1],
) {
  const { bleed = 0 } = page.format;
  const size = getPageSize(page, options);
  const x = place.x / scale + size.width / 2 + bleed;
  const y = place.y / scale + size.height / 2 + bleed;
  const frames = getTextFrames(page);
  const distances = frames.map(({ name, left, top, width, height }, index) =>
    isFixedTextFrame(name, options.productTypeId, index, frames.length)
      ? Number.POSITIVE_INFINITY
      : Math.hypot(distanceTo(left, width, x), distanceTo(top, height, y)),
  );
  const nearest = Math.min(...distances);
  return nearest * scale <= REACH ? distances.indexOf(nearest) : -1;
}
