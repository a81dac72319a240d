/*
 * Converts a stored placement in millimetres into the angle, zoom, translation and pixel box of
 * the editor's photo view. Zoom is a ratio of millimetres and needs no scale; the translation and
 * the box are in pixels.
 */
import type {
  DesignImage,
  LayoutFrame,
  PhotoPosition,
} from '../../design/structure/record/DesignStructure';
import { mm2px } from '../../design/structure/record/mm2px';
import type { PhotoTransform } from '../../platform/designEditorPhoto';
import { getPhotoBox } from './frameBox';

/**
 * Copied only at the top level, so results share the inner objects, which must not be changed in
 * place.
 */
const UNPLACED = {
  angle: 0,
  zoom: 1,
  translation: { x: 0, y: 0 },
  imageFrame: { left: 0, top: 0, width: 0, height: 0 },
  width: 0,
  height: 0,
};

/** The photo's place in its frame, in the terms of the editor's photo view. */
export function getPhotoTransform(
  position: PhotoPosition | null | undefined,
  frame: LayoutFrame,
  photo: DesignImage,
  scale: number,
  isSpreadDesign: boolean,
): PhotoTransform {
  // A width or height of zero counts as no placement.
  if (!position?.width || !position.height) return { ...UNPLACED, isSpreadDesign };
  const { left, top, width, height, rotationAngle = 0 } = position;
  const angle = (rotationAngle * Math.PI) / 180;

  const ratio = photo.width && photo.height ? photo.width / photo.height : 1;
  // The smallest size that covers the unturned frame: a 200 by 300 photo in a 30 by 20 frame gives
  // 30 by 45.
  const isWider = ratio > frame.width / frame.height;
  const coverWidth = isWider ? frame.height * ratio : frame.width;
  const coverHeight = isWider ? frame.height : frame.width / ratio;
  // At 90 degrees the two lengths change places: 30 by 45 becomes 45 by 30. A placement of 60 by
  // 40 then has zoom 60 / 45 = 40 / 30, about 1.33.
  const turnedWidth = Math.abs(Math.cos(angle) * coverWidth + Math.sin(angle) * coverHeight);
  const turnedHeight = Math.abs(Math.sin(angle) * coverWidth + Math.cos(angle) * coverHeight);

  const imageFrame = getPhotoBox(position, scale, isSpreadDesign);
  return {
    angle,
    zoom: isSpreadDesign
      ? Math.min(width / frame.width, height / frame.height)
      : Math.max(width / turnedWidth, height / turnedHeight),
    translation: {
      x: mm2px(left + (width - frame.width) / 2, scale),
      y: mm2px(top + (height - frame.height) / 2, scale),
    },
    imageFrame,
    width: imageFrame.width,
    height: imageFrame.height,
    isSpreadDesign,
  };
}
