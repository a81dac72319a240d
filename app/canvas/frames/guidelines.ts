import type { LayoutFrame } from '../../design/structure/record/DesignStructure';
import { mm2px } from '../../design/structure/record/mm2px';
import type { Box } from '../../helpers/Box';

/** A line to which frames can be aligned, in pixels of the area in which they move. */
export interface Guideline {
  x: number;
  y: number;
  /** It lies at `y` and starts at `x`; an upright one the other way round. */
  horizontal: boolean;
  id: number;
  /** The frame through whose centre it runs; -1 for the centre of the page. */
  frameIndex: number;
}

/** Lines nearer to each other than this could not be told apart: the first one stands for all. */
const BAND = 10;
/** How near a frame's centre must come for a line to show. */
export const GUIDELINE_REACH = 5;

/**
 * The lines through the centres of the page and of its frames, the page's first. The area is the
 * page's layout, in millimetres.
 */
export function buildGuidelines(
  area: Box,
  frames: { frame: LayoutFrame; frameIndex: number }[],
  scale: number,
): Guideline[] {
  const width = mm2px(area.width, scale);
  const height = mm2px(area.height, scale);
  const count = frames.length;
  const lines: Guideline[] = [
    { y: height / 2, x: -width, horizontal: true, id: 2 * count, frameIndex: -1 },
    { x: width / 2, y: -height, horizontal: false, id: 2 * count + 1, frameIndex: -1 },
  ];
  frames.forEach(({ frame, frameIndex }, index) => {
    const x = mm2px(frame.left - area.left + frame.width / 2, scale);
    const y = mm2px(frame.top - area.top + frame.height / 2, scale);
    lines.push(
      { y, x: -width, horizontal: true, id: 2 * index, frameIndex },
      { x, y: -height, horizontal: false, id: 2 * index + 1, frameIndex },
    );
  });

  const bands = new Map<string, Guideline>();
  for (const line of lines) {
    const { horizontal, x, y } = line;
    const band = `${horizontal} ${Math.floor((horizontal ? y : x) / BAND)}`;
    if (!bands.has(band)) bands.set(band, line);
  }
  return [...bands.values()];
}
