import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { colors } from '../../common/legacy/colors';
import { MAX_Z_INDEX } from '../../constants';
import type { Point } from './FrameEvents';
import { GUIDELINE_REACH, type Guideline } from './guidelines';

const THICKNESS = 2;

interface Props {
  /** None while nothing is dragged. */
  guidelines?: Guideline[];
  /** Of the dragged frame; a worklet that reads animated values. */
  getCentre: () => Point;
  containerWidth: number;
  containerHeight: number;
}

interface LineProps extends Omit<Props, 'guidelines'> {
  positions: number[];
  horizontal: boolean;
  /** There is one line to a band of 10 pixels, so that at most two are near. */
  nth: 0 | 1;
}

function GuidelineView({
  positions,
  horizontal,
  nth,
  getCentre,
  containerWidth,
  containerHeight,
}: LineProps) {
  const place = useAnimatedStyle(() => {
    const { x, y } = getCentre();
    const centre = horizontal ? y : x;
    const near = positions.filter((position) => Math.abs(position - centre) <= GUIDELINE_REACH);
    const at = near[nth] ?? 0;
    return {
      opacity: near.length > nth ? 1 : 0,
      transform: horizontal ? [{ translateY: at }] : [{ translateX: at }],
    };
  });
  const box = horizontal
    ? { left: -containerWidth, top: 0, width: 3 * containerWidth, height: THICKNESS }
    : { left: 0, top: -containerHeight, width: THICKNESS, height: 3 * containerHeight };
  return (
    <Animated.View
      style={[styles.line, box, place]}
      testID={`guideline.${horizontal ? 'horizontal' : 'vertical'}`}
    />
  );
}

/** The lines that the dragged frame is in line with. They only show; no frame is pulled to them. */
export function Guidelines({ guidelines, getCentre, containerWidth, containerHeight }: Props) {
  if (!guidelines) return null;
  const frame = { getCentre, containerWidth, containerHeight };
  const rows = guidelines.filter(({ horizontal }) => horizontal).map(({ y }) => y);
  const columns = guidelines.filter(({ horizontal }) => !horizontal).map(({ x }) => x);
  return ([0, 1] as const).flatMap((nth) => [
    <GuidelineView key={`row ${nth}`} positions={rows} horizontal nth={nth} {...frame} />,
    <GuidelineView
      key={`column ${nth}`}
      positions={columns}
      horizontal={false}
      nth={nth}
      {...frame}
    />,
  ]);
}

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    zIndex: MAX_Z_INDEX,
    // A border on all sides: phones dash no other.
    borderWidth: THICKNESS / 2,
    borderStyle: 'dashed',
    borderColor: colors.guidelineColor,
    pointerEvents: 'none',
  },
});
