import type { ViewStyle } from 'react-native';
import type { LayoutFrame, PhotoPosition } from '../../design/structure/record/DesignStructure';
import { mm2px } from '../../design/structure/record/mm2px';
import type { Box } from '../../helpers/Box';

type Turn = Pick<ViewStyle, 'transform' | 'transformOrigin'> | undefined;

/** Turns a box and leaves its top-left corner where it is. */
const turnAboutCorner = (angle?: number): Turn =>
  angle ? { transformOrigin: 'top left', transform: [{ rotate: `${angle}deg` }] } : undefined;

const turnAboutCentre = (angle?: number): Turn =>
  angle ? { transform: [{ rotate: `${angle}deg` }] } : undefined;

type Frame = Pick<LayoutFrame, 'left' | 'top' | 'width' | 'height'> & Partial<LayoutFrame>;

/** Where a frame lies on its page, in pixels. */
export const getFrameBox = (frame: Frame, scale: number): ViewStyle => ({
  position: 'absolute',
  left: mm2px(frame.left, scale),
  top: mm2px(frame.top, scale),
  width: mm2px(frame.width, scale),
  height: mm2px(frame.height, scale),
  zIndex: frame.zIndex ?? 0,
  ...turnAboutCorner(frame.rotationAngle),
});

export type PhotoBox = Box;

/**
 * The photo's own box in its frame, before it is turned. A placement gives the room that the photo
 * takes once it is turned, so a photo on its side has the two lengths exchanged; in spread designs
 * it gives the photo as it is.
 */
export function getPhotoBox(
  { left, top, width, height, rotationAngle }: PhotoPosition,
  scale: number,
  isSpreadPhoto = false,
): PhotoBox {
  const covered = { width: mm2px(width, scale), height: mm2px(height, scale) };
  const isOnItsSide = !isSpreadPhoto && Math.abs((rotationAngle || 0) % 180) === 90;
  const box = isOnItsSide ? { width: covered.height, height: covered.width } : covered;
  return {
    ...box,
    left: mm2px(left, scale) + mm2px((covered.width - box.width) / 2),
    top: mm2px(top, scale) + mm2px((covered.height - box.height) / 2),
  };
}

export const turnPhoto = (angle?: number, isSpreadPhoto = false) =>
  isSpreadPhoto ? turnAboutCorner(angle) : turnAboutCentre(angle);
