import { WALL_ART_CONTENT_SIDE_BOX } from '../../formats/spread/contentBoxes';
import type { DesignStructure, LayoutFrame, PageRecord } from '../record/DesignStructure';

/** What is folded around a canvas frame, in millimetres on each side. */
const foldedAreaOf = (page: PageRecord | undefined) => page?.layout?.foldedArea ?? 0;

function cropFrame(frame: LayoutFrame, fold: number): LayoutFrame {
  const { left, top, width, height } = frame;
  return {
    ...frame,
    ...(left === 0 ? { width: width - 2 * fold } : { left: left - fold }),
    ...(top === 0 ? { height: height - 2 * fold } : { top: top - fold }),
  };
}

/** The page without what is folded around the frame: what one sees on the wall. */
export function cropPage(page: PageRecord): PageRecord {
  const fold = foldedAreaOf(page);
  const { format, layout, groups } = page;
  if (!fold || !layout) return page;
  const [first, ...others] = layout.frames;
  const isOnePicture = others.length === 0 && first?.left === 0 && first.top === 0;
  return {
    ...page,
    format: {
      ...format,
      visible_width: format.visible_width - 2 * fold,
      visible_height: format.visible_height - 2 * fold,
    },
    layout: {
      ...layout,
      width: (layout.width ?? 0) - 2 * fold,
      height: (layout.height ?? 0) - 2 * fold,
      frames: layout.frames.map((frame) => cropFrame(frame, fold)),
    },
    // It would still say how large the page is with its folds.
    groups: groups && {
      ...groups,
      content: groups.content?.filter(({ name }) => name !== WALL_ART_CONTENT_SIDE_BOX),
    },
    frameImageMap: isOnePicture
      ? page.frameImageMap.map((placement) =>
          placement.position
            ? {
                ...placement,
                position: {
                  ...placement.position,
                  left: placement.position.left - fold,
                  top: placement.position.top - fold,
                },
              }
            : placement,
        )
      : page.frameImageMap,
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
