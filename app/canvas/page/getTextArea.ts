/*
 * Derives the rectangle for texts from the media box, or from the visible size where the box lacks
 * a measure, less a margin on each side.
 */
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { DEFAULT_COVER_MARGIN_FRAME_TEXT } from '../../design/structure/record/textDefaults';
import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../products/paperFormats';

export const getMediaBox = ({ groups }: Pick<PageRecord, 'groups'>) =>
  groups?.mediabox?.find(({ name }) => name === 'Media Box');

/** Where the texts of a page may lie, in millimetres. */
export function getTextArea(page: PageRecord) {
  const { printSafetyMargin, bleed = 0, visible_width, visible_height } = page.format;
  // A margin of 0 is kept; only a missing one is replaced.
  const margin = printSafetyMargin ?? DEFAULT_PRINT_SAFETY_MARGIN;
  const box = getMediaBox(page);
  // Without a box, a page 200 wide with a margin of 5 leaves 190.
  const width = box?.width ? box.width - 2 * DEFAULT_COVER_MARGIN_FRAME_TEXT : visible_width;
  return {
    margin,
    /** On the page's layout. */
    left: margin + bleed,
    top: margin + bleed,
    width: width - 2 * margin,
    height: (box?.height || visible_height) - 2 * margin,
    maskLeftOffset: box?.x ? box.x + DEFAULT_COVER_MARGIN_FRAME_TEXT : 0,
  };
}
