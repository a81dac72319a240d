/*
 * Puts a warning icon over a frame of a page. The frame is measured in millimetres;
 * `getMarkerPosition` turns it into a pixel offset for one axis, and the component draws the icon
 * there. With a press handler the icon is a button, without one touches pass through it.
 */
import { Pressable, View } from 'react-native';
import type { DesignIssue } from '../design/structure/issues/DesignIssue';
import { DesignIssueType } from '../design/structure/issues/DesignIssueType';
import type { LayoutFrame } from '../design/structure/record/DesignStructure';
import { mm2px } from '../design/structure/record/mm2px';
import { PhotoIssueIcon } from './PhotoIssueIcon';

const ICON_SIZE = 24;
/** Between the icon and the edge of its frame. */
const MARGIN = 6;
/** Above the frame that it belongs to. */
const Z_INDEX = 99;
/**
 * Shares of the free room: 0 is the left or top edge, 1 the right or bottom.
 */
const CENTRE = { x: 0.5, y: 0.5 };

interface Props {
  type?: DesignIssueType;
  frameData?: LayoutFrame | null;
  /** Pixels per millimetre. */
  scale: number;
  alignment?: DesignIssue['alignment'];
  /** Says what is wrong, for those who don't see the icon. */
  description?: string;
  /**
   * Gets the icon's corner, not the point that was touched.
   */
  onPress?: (position: { x: number; y: number }) => void;
}

/**
 * At scale 2 a frame from 20 mm, 100 mm wide, centred, gives 40 + 6 + (200 - 36) × 0.5 = 128.
 * Under 36 px the free room is negative, which could push the icon past the page's edge, hence the
 * floor of 0.
 */
export const getMarkerPosition = (start: number, size: number, alignment: number, scale: number) =>
  Math.max(
    0,
    mm2px(start, scale) + MARGIN + (mm2px(size, scale) - ICON_SIZE - 2 * MARGIN) * alignment,
  );

export function DesignIssueMarker({
  type = DesignIssueType.PLACEHOLDER_TEXT,
  frameData,
  scale,
  alignment = CENTRE,
  description,
  onPress,
}: Props) {
  if (!frameData) return null;
  const x = getMarkerPosition(frameData.left, frameData.width, alignment.x, scale);
  const y = getMarkerPosition(frameData.top, frameData.height, alignment.y, scale);
  // `Math.max` hands NaN on, so an unusable measure ends here and not in the style.
  if (Number.isNaN(x) || Number.isNaN(y)) return null;
  const icon = <PhotoIssueIcon type={type} size={ICON_SIZE} />;
  return (
    <View
      style={{
        position: 'absolute',
        left: x,
        top: y,
        zIndex: (frameData.zIndex ?? 0) + Z_INDEX,
      }}
      pointerEvents={onPress ? 'auto' : 'none'}
    >
      {onPress ? (
        <Pressable
          role="button"
          accessibilityLabel={description}
          hitSlop={MARGIN}
          onPress={() => onPress({ x, y })}
        >
          {icon}
        </Pressable>
      ) : (
        icon
      )}
    </View>
  );
}
