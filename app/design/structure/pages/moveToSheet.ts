import { countLayoutTexts } from '../../layouts/countLayoutTexts';
import type {
  DesignFormat,
  LayoutFrame,
  PageBox,
  PageLayout,
  PageRecord,
} from '../record/DesignStructure';
import {
  getImageFramesCount,
  getLayoutImageFrames,
  getLayoutTextFramesCount,
} from '../record/frames';
import { refitPosition, scalePosition } from '../record/geometry';
import { applyLayoutToPageRecord } from './applyLayout';

/** In points, as the editor offers them. */
const SMALLEST_TEXT = 7;

type Area = Pick<PageBox, 'x' | 'y' | 'width' | 'height'>;

/** What is printed of a page. */
function getPrintedArea({ groups, format }: PageRecord): Area {
  const boxes = groups?.mediabox;
  return (
    boxes?.find(({ name }) => name === 'Media Box') ??
    boxes?.[0] ?? { x: 0, y: 0, width: format.visible_width, height: format.visible_height }
  );
}

/**
 * Moves frames to another printed area, without moving them apart. They get smaller only where the area
 * has no room for them; `factor` tells how much.
 */
function moveTogether(frames: LayoutFrame[], before: Area, area: Area) {
  // The printed part of the area that they take up together.
  const [endX, endY] = [before.x + before.width, before.y + before.height];
  const x = Math.max(before.x, Math.min(endX, ...frames.map(({ left }) => left)));
  const y = Math.max(before.y, Math.min(endY, ...frames.map(({ top }) => top)));
  const right = Math.max(x, ...frames.map(({ left, width }) => left + width));
  const bottom = Math.max(y, ...frames.map(({ top, height }) => top + height));
  const [width, height] = [Math.min(endX, right) - x, Math.min(endY, bottom) - y];

  const factor = Math.min(1, area.width / width, area.height / height);
  /** Divides the room around them as before; without any, they go to the middle. */
  const divide = (room: number, formerRoom: number, formerStart: number) =>
    room * (formerRoom > 0.01 ? formerStart / formerRoom : 0.5);
  const startX = area.x + divide(area.width - width * factor, before.width - width, x - before.x);
  const startY =
    area.y + divide(area.height - height * factor, before.height - height, y - before.y);
  const move = (frame: LayoutFrame) => ({
    left: startX + (frame.left - x) * factor,
    top: startY + (frame.top - y) * factor,
    width: frame.width * factor,
    height: frame.height * factor,
  });
  return { factor, move };
}

/**
 * Puts all that is on a page onto the sheet of another variant of its product. With `layout`, which
 * is the page's own one in the sheet's size, photos and texts go to its frames in their order;
 * without it, to the sheet's frames of the same name. What has no such frame stays together, except for
 * photos that are laid out next.
 */
export function moveToSheet(
  page: PageRecord,
  sheet: PageRecord,
  layout?: PageLayout,
  arePhotosLaidOut = false,
): PageRecord {
  const places = [...((layout ?? sheet.layout)?.frames ?? [])];
  const placed = (page.layout?.frames ?? []).map((old) => {
    const { name, type = 'image' } = old;
    const at = places.findIndex(
      (place) => (place.type ?? 'image') === type && (layout || (!!name && place.name === name)),
    );
    return { old, place: at < 0 ? undefined : places.splice(at, 1)[0] };
  });
  const free = placed.flatMap(({ old, place }) =>
    place || (arePhotosLaidOut && (old.type ?? 'image') === 'image') ? [] : old,
  );
  const { factor, move } = moveTogether(free, getPrintedArea(page), getPrintedArea(sheet));
  const moved = placed.map(({ old, place }) => {
    const { left, top, width, height } = place ?? move(old);
    return { old, frame: { ...old, left, top, width, height }, isPlaced: !!place };
  });
  const texts = moved.filter(({ old }) => old.type === 'text');
  const images = moved.filter(({ old }) => old.type !== 'text');

  return {
    ...page,
    // Whether it is measured with its bleed.
    type: sheet.type,
    format: sheet.format,
    groups: sheet.groups,
    designBackground: undefined,
    layout: {
      ...(layout ?? { ...sheet.layout, name: page.layout?.name }),
      frames: moved.map(({ frame }) => frame),
    },
    frameImageMap: page.frameImageMap.map((placement, index) => {
      const { position } = placement;
      const at = images[index];
      if (!at || !position?.width) return placement;
      // The shop turns the photos of its spreads about their corners.
      const isTurned = page.groups && position.rotationAngle;
      const fitted = isTurned
        ? scalePosition(position, at.frame.width / at.old.width)
        : refitPosition(position, at.old, at.frame);
      return { ...placement, position: fitted };
    }),
    frameTextMap: page.frameTextMap.map((text, index) =>
      factor < 1 && text.fontSize && texts[index]?.isPlaced === false
        ? { ...text, fontSize: Math.max(SMALLEST_TEXT, Math.round(text.fontSize * factor)) }
        : text,
    ),
  };
}

/**
 * The layout with the most similar number of photos, and among those of texts; if possible, one that the
 * page had before. Clip-arts and added texts go with the page, and need no places.
 */
function findClosestLayout(
  layouts: readonly PageLayout[],
  { type, layout, savedLayouts }: PageRecord,
) {
  const keyOf = (photos: number, texts: number) => 1000 * photos + texts;
  const photos = getLayoutImageFrames(layout).filter((frame) => frame.type !== 'addon');
  const texts = getLayoutTextFramesCount(layout);
  const wanted = keyOf(
    photos.length,
    Math.min(texts, countLayoutTexts(type, layout?.name) ?? texts),
  );
  const distanceOf = (each: PageLayout) =>
    Math.abs(keyOf(getImageFramesCount(each), getLayoutTextFramesCount(each)) - wanted) +
    (savedLayouts?.some(({ name }) => name === each.name) ? 0 : 0.5);
  return layouts.reduce<PageLayout | undefined>(
    (best, each) => (best && distanceOf(best) <= distanceOf(each) ? best : each),
    undefined,
  );
}

interface SheetLayouts {
  format: DesignFormat | null;
  /** The page's layout in the sheet's size, where there is one. */
  own?: PageLayout;
  /** All that the sheet can have. */
  layouts: readonly PageLayout[];
}

/** The same for a product that is laid out: in its own layout, or in the one most like it. */
export function fitToSheet(
  page: PageRecord,
  sheet: PageRecord,
  { format, own, layouts }: SheetLayouts,
): PageRecord {
  if (own) return moveToSheet(page, sheet, own);
  const layout = findClosestLayout(layouts, page);
  const moved = moveToSheet(page, sheet, undefined, !!layout);
  const laidOut = applyLayoutToPageRecord(format, layout, moved);
  return { ...laidOut, uuid: moved.uuid, format: moved.format, groups: moved.groups };
}
