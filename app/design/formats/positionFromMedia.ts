/*
 * Maps the short keys of a picture's box to a named position. Text such as "12.5" becomes 12.5,
 * and a missing or null value becomes 0.
 */
import type { PhotoPosition } from '../structure/record/DesignStructure';
import { numberOf } from './numberOf';

/** How both formats write a photo's box inside its frame. */
export interface PictureBox {
  px?: number | string | null;
  py?: number | string | null;
  pw?: number | string | null;
  ph?: number | string | null;
  pr?: number | string | null;
}

export const positionFromMedia = ({ px, py, pw, ph, pr }: PictureBox): PhotoPosition => ({
  left: numberOf(px),
  top: numberOf(py),
  width: numberOf(pw),
  height: numberOf(ph),
  rotationAngle: numberOf(pr),
});
