import type { TextFrameSettings } from '../../design/structure/record/DesignStructure';

type Along = 'left' | 'center' | 'right';
type Across = 'flex-start' | 'center' | 'flex-end';

const along = (value: string | undefined, left: string, right: string): Along =>
  value === left ? 'left' : value === right ? 'right' : 'center';
const across = (value: string | undefined, start: string, end: string): Across =>
  value === start ? 'flex-start' : value === end ? 'flex-end' : 'center';

/**
 * How a turned text is aligned in its box before it is turned, so that it ends up at the side of
 * the frame that its settings name.
 */
export function getTextPlacement(
  { horizontalAlignment, verticalAlignment }: TextFrameSettings,
  /** 0 to below 360, clockwise. */
  angle: number,
): { textAlign: Along; justifyContent: Across } {
  switch (angle) {
    case 90:
      return {
        textAlign: along(verticalAlignment, 'top', 'bottom'),
        justifyContent: across(horizontalAlignment, 'right', 'left'),
      };
    case 270:
      return {
        textAlign: along(verticalAlignment, 'bottom', 'top'),
        justifyContent: across(horizontalAlignment, 'left', 'right'),
      };
    case 180:
      return {
        textAlign: along(horizontalAlignment, 'right', 'left'),
        justifyContent: across(verticalAlignment, 'bottom', 'top'),
      };
    default:
      return {
        textAlign: along(horizontalAlignment, 'left', 'right'),
        justifyContent: across(verticalAlignment, 'top', 'bottom'),
      };
  }
}
