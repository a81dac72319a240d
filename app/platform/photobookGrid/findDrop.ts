import type { Box } from '../../helpers/Box';
import type { GridEvent, GridEventName, GridMeasures, PhotoBox } from './types';

export interface PlacedPage {
  index: number;
  box: Box;
  photos: readonly PhotoBox[];
  allowFrameAddition: boolean;
}

/** A page by its handle, or one of its photos. */
export interface Grabbed {
  page: PlacedPage;
  photo?: number;
}

/** What follows when the finger is lifted here. */
export interface Drop {
  name: GridEventName;
  event: GridEvent<GridEventName>;
  badge: 'swap' | 'add' | 'remove';
  /** What shows itself as the target. */
  mark?: Box;
}

export interface Allowed {
  isAdditionAllowed: boolean;
  isRemovalAllowed: boolean;
}

/** Above each page, in its middle. */
export const HANDLE = { width: 43, height: 48, top: -26.5 };
/** Along the edges of a page, a photo joins the page; further inside, it takes another's place. */
const EDGE = 0.14;
/** Stands for a new page, a little below the middle between two rows. */
const LINE = { height: 4, top: 8 };

const isIn = ({ left, top, width, height }: Box, x: number, y: number) =>
  x >= left && x < left + width && y >= top && y < top + height;

const findPhoto = ({ box, photos }: PlacedPage, x: number, y: number) =>
  photos.findLastIndex((photo) => photo.isFilled && isIn(photo, x - box.left, y - box.top));

const boxOfPhoto = ({ box, photos }: PlacedPage, index: number): Box => {
  const { left, top, width, height } = photos[index]!;
  return { left: box.left + left, top: box.top + top, width, height };
};

export const boxOf = ({ page, photo }: Grabbed) =>
  photo === undefined ? page.box : boxOfPhoto(page, photo);

/** What lies under the finger and can be dragged. */
export function findGrabbed(pages: PlacedPage[], x: number, y: number): Grabbed | undefined {
  const handled = pages.find(({ box }) => {
    const left = box.left + (box.width - HANDLE.width) / 2;
    return isIn({ ...HANDLE, left, top: box.top + HANDLE.top }, x, y);
  });
  if (handled) return { page: handled };
  const page = pages.find(({ box }) => isIn(box, x, y));
  const photo = page ? findPhoto(page, x, y) : -1;
  return photo < 0 ? undefined : { page: page!, photo };
}

function findPhotoDrop(
  { page: source, photo = 0 }: Grabbed,
  target: PlacedPage,
  { isAdditionAllowed }: Allowed,
  x: number,
  y: number,
): Drop | undefined {
  const { box, index } = target;
  const from = { sourcePageIndex: source.index, sourceImageIndex: photo };
  const at = findPhoto(target, x, y);
  const across = (x - box.left) / box.width;
  const down = (y - box.top) / box.height;
  const isAtEdge = Math.min(across, 1 - across, down, 1 - down) < EDGE;
  const takesPhoto =
    target.index !== source.index && isAdditionAllowed && target.allowFrameAddition;
  if (takesPhoto && (isAtEdge || at < 0)) {
    const event = { ...from, destinationPageIndex: index };
    return { name: 'onAddImage', event, badge: 'add', mark: box };
  }
  if (at < 0 || (target.index === source.index && at === photo)) return undefined;
  const event = { ...from, destinationPageIndex: index, destinationImageIndex: at };
  return { name: 'onSwapImages', event, badge: 'swap', mark: boxOfPhoto(target, at) };
}

/** Nothing where the dragged thing can't be dropped. The point lies among the items. */
export function findDrop(
  grabbed: Grabbed,
  pages: PlacedPage[],
  measures: GridMeasures & { width: number },
  allowed: Allowed,
  x: number,
  y: number,
): Drop | undefined {
  const { page: source, photo } = grabbed;
  const target = pages.find(({ box }) => isIn(box, x, y));
  if (photo === undefined) {
    if (!target || target.index === source.index) return undefined;
    const event = { source: source.index, destination: target.index };
    return { name: 'onSwapItems', event, badge: 'swap', mark: target.box };
  }
  if (target) return findPhotoDrop(grabbed, target, allowed, x, y);

  const { rowHeight, rowsCount, itemsPerRow, margin, width } = measures;
  if (x < margin || x > width - margin) {
    const event = { pageIndex: source.index, imageIndex: photo };
    return allowed.isRemovalAllowed ? { name: 'onRemoveItem', event, badge: 'remove' } : undefined;
  }
  const gap = Math.round(y / rowHeight);
  // Rows are as high as their pages and the halves of two gaps.
  const isInGap = Math.abs(y - gap * rowHeight) < (rowHeight - source.box.height) / 2;
  if (!isInGap || gap < 0 || gap > rowsCount || !allowed.isAdditionAllowed) return undefined;
  const event = {
    pageIndexFrom: source.index,
    pageIndexTo: gap * itemsPerRow + 1,
    imageIndex: photo,
  };
  const top = gap * rowHeight + LINE.top;
  const mark = { left: margin, width: width - 2 * margin, height: LINE.height, top };
  return { name: 'onAddNewPage', event, badge: 'add', mark };
}
