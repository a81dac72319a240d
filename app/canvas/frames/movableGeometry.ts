import { clamp } from '../../helpers/clamp';
/** All lengths are pixels of the area in which a frame moves. */
export interface Bounds {
  minLeft: number;
  maxLeft: number;
  minTop: number;
  maxTop: number;
}

export interface FrameGeometry {
  left: number;
  top: number;
  width: number;
  height: number;
  containerWidth: number;
  containerHeight: number;
}

export interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

const SMALLEST_TEXT_FACTOR = 0.2;
const SMALLEST_PHOTO_FACTOR = 0.1;

/** How far a frame comes that is let go after `offset`. One that lay beyond a bound may stay there. */
export function settle(base: number, offset: number, min: number, max: number) {
  'worklet';
  return clamp(base + offset, Math.min(base, min), Math.max(base, max)) - base;
}

export function isInside(area: Rectangle | undefined, x: number, y: number) {
  'worklet';
  return !!area && x > area.x && x < area.x + area.width && y > area.y && y < area.y + area.height;
}

export const getInnerBounds = (frame: FrameGeometry): Bounds => ({
  minLeft: 0,
  maxLeft: frame.containerWidth - frame.width,
  minTop: 0,
  maxTop: frame.containerHeight - frame.height,
});

/** Most of the frame may hang over the edge: the page shows what lies beside it. */
export const getOuterBounds = (frame: FrameGeometry): Bounds => ({
  minLeft: -frame.width / 1.25,
  maxLeft: frame.containerWidth - 0.25 * frame.width,
  minTop: -frame.height / 1.25,
  maxTop: frame.containerHeight - 0.25 * frame.height,
});

/** The largest factor, up to the pinched one, with which the frame stays inside around its centre. */
export function getTextPinchFactor(frame: FrameGeometry, pinched: number, maskOffset = 0) {
  const [halfWidth, halfHeight] = [frame.width / 2, frame.height / 2];
  const x = frame.left + maskOffset + halfWidth;
  const y = frame.top + halfHeight;
  const factor = Math.min(
    pinched,
    x / halfWidth,
    y / halfHeight,
    (frame.containerWidth - x) / halfWidth,
    (frame.containerHeight - y) / halfHeight,
  );
  return Math.max(SMALLEST_TEXT_FACTOR, Math.abs(factor));
}

/** The factor, and the edges to which a frame goes that would grow beyond its container. */
export function getPhotoPinch(frame: FrameGeometry, pinched: number, mayHangOver: boolean) {
  if (mayHangOver) return { factor: Math.max(SMALLEST_PHOTO_FACTOR, pinched), change: {} };
  const across = frame.containerWidth / frame.width;
  const down = frame.containerHeight / frame.height;
  return {
    factor: Math.max(SMALLEST_PHOTO_FACTOR, Math.min(pinched, across, down)),
    change: { ...(pinched > across && { left: 0 }), ...(pinched > down && { top: 0 }) },
  };
}
