import { updatePageFrameImage } from '../../design/structure/pages/pageUpdates';
import type {
  PageRecord,
  PhotoPosition,
  Size,
} from '../../design/structure/record/DesignStructure';
import { getImageFrames } from '../../design/structure/record/frames';
import { normalizeAngle } from '../../design/structure/record/geometry';

/** Against the size in which the photo just covers its frame. */
export const MAX_CROP_ZOOM = 3;

/** In per cent: at 100, the photo's tighter side just spans the frame. A turn keeps at least this. */
const MIN_ZOOM = 100;

/**
 * Along one axis, the offset nearest to the wanted one at which the photo leaves no gap in its frame.
 * `start` is the photo's place there; all lengths are pixels.
 */
export function keepCovered(start: number, offset: number, photo: number, frame: number) {
  'worklet';
  if (start + offset > 0) return -start;
  return start + offset < frame - photo ? frame - photo - start : offset;
}

const getZoom = (photo: Size, frame: Size) =>
  100 * Math.min(photo.width / frame.width, photo.height / frame.height);

const cover = (position: PhotoPosition, frame: Size): PhotoPosition => ({
  ...position,
  left: Math.max(Math.min(position.left, 0), frame.width - position.width),
  top: Math.max(Math.min(position.top, 0), frame.height - position.height),
});

/** The photo at another zoom, with the same point of it in the middle of the frame. */
export function zoomPlacementToPercent(position: PhotoPosition, frame: Size, percent: number) {
  const ratio = position.width / position.height;
  const isFrameWider = frame.width / frame.height > ratio;
  const width = isFrameWider
    ? (percent * frame.width) / 100
    : ((percent * frame.height) / 100) * ratio;
  const factor = percent / getZoom(position, frame);
  const [middleX, middleY] = [frame.width / 2, frame.height / 2];
  return cover(
    {
      ...position,
      width,
      height: width / ratio,
      left: -Math.round((middleX - position.left) * factor - middleX),
      top: -Math.round((middleY - position.top) * factor - middleY),
    },
    frame,
  );
}

/** A quarter turn to the right about the middle of the frame. */
export function rotatePlacementInFrame(position: PhotoPosition, frame: Size): PhotoPosition {
  const { left, top, width, height, rotationAngle } = position;
  const [middleX, middleY] = [frame.width / 2, frame.height / 2];
  const turned: PhotoPosition = {
    width: height,
    height: width,
    left: middleX - (height - (middleY - top)),
    top: middleY - (middleX - left),
    rotationAngle: normalizeAngle((rotationAngle || 0) + 90),
  };
  // A photo that was as small as it can be stays so.
  const wasSmallest = Math.trunc(getZoom(position, frame)) === MIN_ZOOM;
  return getZoom(turned, frame) < MIN_ZOOM || wasSmallest
    ? zoomPlacementToPercent(turned, frame, MIN_ZOOM)
    : cover(turned, frame);
}

export function rotateSingleFramePhoto(page: PageRecord): PageRecord {
  const [frame] = getImageFrames(page);
  const position = page.frameImageMap[0]?.position;
  if (!frame || !position) return page;
  return updatePageFrameImage(page, 0, { position: rotatePlacementInFrame(position, frame) });
}
