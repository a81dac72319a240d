import { clamp } from '../../../helpers/clamp';
import { createTextFrame } from '../../layouts/createTextFrame';
import type { FrameType, PageRecord } from '../record/DesignStructure';
import { photoToDesignImage } from '../record/images';
import type { SourcePhoto } from '../record/SourcePhoto';

interface AddedImage {
  /** Where its middle goes, in millimetres. It stays on the page all the same. */
  x: number;
  y: number;
  /** Of its longer side. */
  size?: number;
  type?: FrameType;
}

/** A frame as the picture is: nearly square ones become square. */
function fitSize(ratio: number, size: number) {
  if (Math.abs(1 - ratio) < 0.1) return { width: size, height: size };
  return ratio > 1.1
    ? { width: size, height: size / ratio }
    : { width: size * ratio, height: size };
}

/** What is seen of a page when it is printed: a mug may have one side of its sheet only. */
export function getSeenArea({ groups, format }: Pick<PageRecord, 'groups' | 'format'>) {
  const { visible_width: width, visible_height: height, bleed = 0 } = format;
  const box = groups?.mediabox?.find(({ name }) => name === 'Media Box');
  if (!box) return { left: 0, top: 0, width, height };
  const left = Math.max(box.x, bleed);
  const top = Math.max(box.y, bleed);
  return {
    left,
    top,
    width: Math.min(box.x + box.width, bleed + width) - left,
    height: Math.min(box.y + box.height, bleed + height) - top,
  };
}

/** Puts a picture on a page, in a frame of its own above the others. */
export function addImageWithFrameToPage(
  page: PageRecord,
  photo: SourcePhoto,
  { x, y, size = 50, type = 'image' }: AddedImage,
): PageRecord {
  const image = photoToDesignImage(photo, false);
  if (!page.layout || !image.width || !image.height) return page;
  const { width, height } = fitSize(image.width / image.height, size);
  const seen = getSeenArea(page);
  const frame = {
    ...createTextFrame(page, false, width, height, undefined, type),
    left: clamp(x - width / 2, seen.left, seen.left + seen.width - width),
    top: clamp(y - height / 2, seen.top, seen.top + seen.height - height),
  };
  const position = { left: 0, top: 0, width, height, rotationAngle: 0 };
  return {
    ...page,
    images: [...page.images, image],
    frameImageMap: [...page.frameImageMap, { imageIdx: page.images.length, position }],
    layout: { ...page.layout, frames: [...page.layout.frames, frame] },
  };
}
