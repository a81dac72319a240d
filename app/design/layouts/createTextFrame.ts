import { uuid } from '../../helpers/uuid';
import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../products/paperFormats';
import type { FrameType, LayoutFrame, PageRecord } from '../structure/record/DesignStructure';
import { getImageFrames, MAX_Z_INDEX } from '../structure/record/frames';
import { textFrameConfigurationForCover } from './createStaticLayout';

/** Above every photo that has a place in the stack. */
export const nextImageZIndex = (page: Pick<PageRecord, 'layout'>) => {
  const used = getImageFrames(page).flatMap(({ zIndex }) => zIndex ?? []);
  return used.length > 0 ? Math.max(...used) + 1 : 1001;
};

/** A new frame for a page, of any type. A width, left or top of 0 counts as not given. */
export function createTextFrame(
  page: Pick<PageRecord, 'layout' | 'format'>,
  isCover: boolean,
  width?: number,
  height = 10,
  left?: number,
  type: FrameType = 'text',
  top?: number,
): LayoutFrame {
  const { format } = page;
  const { bleed = 0, printSafetyMargin: margin = DEFAULT_PRINT_SAFETY_MARGIN } = format;
  const id = uuid();
  const defaultTop = isCover
    ? textFrameConfigurationForCover.paddingTop! + bleed
    : format.visible_height / 2 - 5;
  return {
    zIndex: type === 'text' ? MAX_Z_INDEX : nextImageZIndex(page) + 1,
    uuid: id,
    name: `${type}_frame_${id}`,
    type,
    top: top || defaultTop,
    left: left || bleed + margin,
    width: width || format.visible_width - 2 * margin,
    height,
    foil: false,
  };
}
