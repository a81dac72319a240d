import type { PhotoPosition, Size } from './DesignStructure';
import { getChosen } from './records';

type MaybeSize = { width?: number | null; height?: number | null } | null | undefined;

const MM_IN_POINT = 0.3528;

/** What a line of 100 per cent measures, as a multiple of the font size. */
const LINE_FACTORS: { [fontFamily: string]: number } = {
  'OpenSans-Regular': 1.35,
  'PlayfairDisplay-Black': 1.33,
  'GreatVibes-Regular': 1.25,
  'Pacifico-Regular': 1.75,
  'AmaticSC-Regular': 1.25,
  'JosefinSans-Regular': 1,
};

/** Pixels per millimetre. */
export const calculateScale = (mmSize: number, pxSize: number) => pxSize / mmSize;

export const px2mm = (px: number, scale: number) => px / scale;

export const getConvertedFontSize = (fontSize: number, scale: number) =>
  MM_IN_POINT * fontSize * scale;

export const getConvertedLineHeight = (
  fontFamily: string | undefined,
  fontSize: number,
  lineHeight: number,
  scale: number,
) =>
  Math.trunc(
    (lineHeight * getConvertedFontSize(fontSize, scale) * (LINE_FACTORS[fontFamily ?? ''] ?? 1.3)) /
      100,
  );

export const getDisplayedSpineFontSize = (coverWidth: number) => (coverWidth > 140 ? 9 : 6);

/** Brings an angle into 0 to below 360. */
export const normalizeAngle = (degrees?: number | null) =>
  Math.abs((360 + ((degrees ?? 0) % 360)) % 360);

export const getImageRotation = (image?: { rotationAngle?: number } | null) =>
  image?.rotationAngle || 0;

export function getRotatedSize(size: MaybeSize, rotationAngle = 0) {
  if (!size) return null;
  const { width, height } = size;
  return Math.abs(rotationAngle % 180) === 90
    ? { width: height, height: width }
    : { width, height };
}

/** Places a photo so that it covers its whole frame, centred, and the rest is cut off. */
export function getCoverFitPosition(
  image: MaybeSize,
  frame: MaybeSize,
  rotationAngle: number | null = 0,
): PhotoPosition | null {
  if (!image?.width || !image.height || !frame?.width || !frame.height) return null;
  const angle = normalizeAngle(rotationAngle);
  const isUpright = angle % 180 === 0;
  const width = isUpright ? image.width : image.height;
  const height = isUpright ? image.height : image.width;

  const size: Size =
    width / height < frame.width / frame.height
      ? { width: frame.width, height: (height / width) * frame.width }
      : { width: (width / height) * frame.height, height: frame.height };
  return {
    ...size,
    left: (frame.width - size.width) / 2,
    top: (frame.height - size.height) / 2,
    rotationAngle: angle,
  };
}

export const scalePosition = (position: PhotoPosition, factor: number): PhotoPosition => ({
  ...position,
  left: position.left * factor,
  top: position.top * factor,
  width: position.width * factor,
  height: position.height * factor,
});

/**
 * Moves a photo to a frame of another size or shape. The photo keeps its zoom, and the point in the middle
 * of the frame as far as it still covers the frame. The next frame may have room for that point again.
 */
export function refitPosition(position: PhotoPosition, before: Size, frame: Size): PhotoPosition {
  const growthToCover = ({ width, height }: Size) =>
    Math.max(width / position.width, height / position.height);
  const growth = growthToCover(frame) / Math.min(1, growthToCover(before));
  const adapted = position.adapted?.width === position.width ? position.adapted : undefined;
  const place = (side: 'left' | 'top', length: 'width' | 'height') => {
    const start = getChosen(adapted?.[side], position[side]);
    const from = start * growth + (frame[length] - before[length] * growth) / 2;
    return { from, to: Math.min(0, Math.max(frame[length] - position[length] * growth, from)) };
  };
  const [left, top] = [place('left', 'width'), place('top', 'height')];
  const width = position.width * growth;
  return {
    width,
    height: position.height * growth,
    left: left.to,
    top: top.to,
    rotationAngle: position.rotationAngle,
    ...((left.from !== left.to || top.from !== top.to) && { adapted: { width, left, top } }),
  };
}

/** Square pictures and frames count as landscape. */
export const isPortrait = (size: MaybeSize) => (size?.height ?? 0) > (size?.width ?? 0);
