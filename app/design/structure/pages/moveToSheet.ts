import { countLayoutTexts } from '../../layouts/countLayoutTexts';
import type {
  DesignFormat,
  ImagePlacement,
  PageBox,
  PageLayout,
  PageRecord,
  PhotoPosition,
} from '../record/DesignStructure';
import {
  getImageFramesCount,
  getLayoutImageFrames,
  getLayoutTextFramesCount,
} from '../record/frames';
import { getCoverFitPosition, getImageRotation } from '../record/geometry';
import { applyLayoutToPageRecord } from './applyLayout';

/** In points, as the editor offers them. */
const SMALLEST_TEXT = 7;

/** What is printed of a page. */
function getPrintedArea({
  groups,
  format,
}: PageRecord): Pick<PageBox, 'x' | 'y' | 'width' | 'height'> {
  const boxes = groups?.mediabox;
  return (
    boxes?.find(({ name }) => name === 'Media Box') ??
    boxes?.[0] ?? { x: 0, y: 0, width: format.visible_width, height: format.visible_height }
  );
}

const scalePosition = (position: PhotoPosition, factor: number): PhotoPosition => ({
  ...position,
  left: position.left * factor,
  top: position.top * factor,
  width: position.width * factor,
  height: position.height * factor,
});

/**
 * Puts all that is on a page onto the sheet of another variant of its product. With `layout`, which
 * is the page's own one in the sheet's size, photos and texts go to its frames in their order;
 * without it, to the sheet's frames of the same name. What has no such frame stays where it is seen
 * on the product, and gets smaller when the product does.
 */
export function moveToSheet(page: PageRecord, sheet: PageRecord, layout?: PageLayout): PageRecord {
  const before = getPrintedArea(page);
  const area = getPrintedArea(sheet);
  const across = area.width / before.width;
  const down = area.height / before.height;
  const factor = Math.min(1, across, down);

  const places = [...((layout ?? sheet.layout)?.frames ?? [])];
  const moved = (page.layout?.frames ?? []).map((old) => {
    const { name, type = 'image', left, top, width, height } = old;
    const at = places.findIndex(
      (place) => (place.type ?? 'image') === type && (layout || (!!name && place.name === name)),
    );
    const place = at < 0 ? undefined : places.splice(at, 1)[0];
    const box = place ?? {
      left: area.x + (left - before.x) * across,
      top: area.y + (top - before.y) * down,
      width: width * factor,
      height: height * factor,
    };
    const frame = {
      ...old,
      left: box.left,
      top: box.top,
      width: box.width,
      height: box.height,
    };
    return { old, frame, isPlaced: !!place };
  });
  const texts = moved.filter(({ old }) => old.type === 'text');
  const images = moved.filter(({ old }) => old.type !== 'text');

  function fitImage(placement: ImagePlacement, index: number): ImagePlacement {
    const { position } = placement;
    const at = images[index];
    if (!at || !position) return placement;
    const growth = at.frame.width / at.old.width;
    // The customer's crop holds as long as the frame has the same shape.
    if (Math.abs(at.frame.height / at.old.height / growth - 1) < 1e-3) {
      return { ...placement, position: scalePosition(position, growth) };
    }
    const image = page.images[placement.imageIdx ?? -1];
    const angle = position.rotationAngle ?? getImageRotation(image);
    return { ...placement, position: getCoverFitPosition(image, at.frame, angle) };
  }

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
    frameImageMap: page.frameImageMap.map(fitImage),
    frameTextMap: page.frameTextMap.map((text, index) =>
      factor < 1 && text.fontSize && !texts[index]?.isPlaced
        ? { ...text, fontSize: Math.max(SMALLEST_TEXT, Math.round(text.fontSize * factor)) }
        : text,
    ),
  };
}

/**
 * The layout with the most similar number of photos, and among those of texts. Clip-arts and added
 * texts go with the page, and need no places.
 */
function findClosestLayout(layouts: readonly PageLayout[], { type, layout }: PageRecord) {
  const keyOf = (photos: number, texts: number) => 1000 * photos + texts;
  const photos = getLayoutImageFrames(layout).filter((frame) => frame.type !== 'addon');
  const texts = getLayoutTextFramesCount(layout);
  const wanted = keyOf(
    photos.length,
    Math.min(texts, countLayoutTexts(type, layout?.name) ?? texts),
  );
  const distanceOf = (each: PageLayout) =>
    Math.abs(keyOf(getImageFramesCount(each), getLayoutTextFramesCount(each)) - wanted);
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
  const moved = moveToSheet(page, sheet);
  const laidOut = applyLayoutToPageRecord(format, findClosestLayout(layouts, page), moved);
  return { ...laidOut, uuid: moved.uuid, format: moved.format, groups: moved.groups };
}
