import { WALL_ART_CONTENT_SIDE_BOX } from '../../formats/spread/contentBoxes';
import type {
  DesignStructure,
  ImagePlacement,
  LayoutFrame,
  PageRecord,
} from '../record/DesignStructure';
import { getLayoutImageFrames } from '../record/frames';

/** What is folded around a canvas frame, in millimetres on each side. */
const foldedAreaOf = (page: PageRecord | undefined) => page?.layout?.foldedArea ?? 0;

/** Returns where the front of a canvas begins on its sheet, in millimetres from the left and the top. */
export const getFrontStart = (page: PageRecord | null | undefined) =>
  page?.layout?.foldedArea ? page.layout.foldedArea + (page.format.bleed ?? 0) : 0;

/** The page without what is folded around the frame: what one sees on the wall. */
export function cropPage(page: PageRecord): PageRecord {
  const fold = foldedAreaOf(page);
  const { format, layout, groups } = page;
  if (!fold || !layout) return page;
  const { width = 0, height = 0 } = layout;
  const front = getFrontStart(page);
  const photoFrames = getLayoutImageFrames(layout);

  const cropFrame = (frame: LayoutFrame): LayoutFrame => {
    // A narrower text would have other lines.
    if (frame.type === 'text') return { ...frame, left: frame.left - fold, top: frame.top - fold };
    const left = Math.max(frame.left, front);
    const top = Math.max(frame.top, front);
    return {
      ...frame,
      left: left - fold,
      top: top - fold,
      width: Math.min(frame.left + frame.width, width - front) - left,
      height: Math.min(frame.top + frame.height, height - front) - top,
    };
  };
  /** The photo stays where it is while its frame gets smaller. */
  const movePhoto = (placement: ImagePlacement, index: number): ImagePlacement => {
    const { position } = placement;
    const frame = photoFrames[index];
    if (!position || !frame) return placement;
    const left = position.left + Math.min(0, frame.left - front);
    const top = position.top + Math.min(0, frame.top - front);
    return { ...placement, position: { ...position, left, top } };
  };

  return {
    ...page,
    format: {
      ...format,
      visible_width: format.visible_width - 2 * fold,
      visible_height: format.visible_height - 2 * fold,
    },
    layout: {
      ...layout,
      width: width - 2 * fold,
      height: height - 2 * fold,
      frames: layout.frames.map(cropFrame),
    },
    // It would still say how large the page is with its folds.
    groups: groups && {
      ...groups,
      content: groups.content?.filter(({ name }) => name !== WALL_ART_CONTENT_SIDE_BOX),
    },
    frameImageMap: page.frameImageMap.map(movePhoto),
  };
}

export function cropDesignStructure<Design extends Pick<DesignStructure, 'pages' | 'format'>>(
  design: Design,
): Design {
  const fold = foldedAreaOf(design.pages[0]);
  const formatObject = design.format?.formatObject;
  return {
    ...design,
    format: design.format && {
      ...design.format,
      formatObject: {
        ...formatObject,
        visible_width: (formatObject?.visible_width ?? 0) - 2 * fold,
        visible_height: (formatObject?.visible_height ?? 0) - 2 * fold,
      },
    },
    pages: design.pages.map(cropPage),
  };
}
