import { StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { colors } from '../../common/theme/colors';
import { MAX_Z_INDEX } from '../../design/structure/record/frames';
import { GUIDELINE_REACH, type Guideline } from './guidelines';

const THICKNESS = 2;

/** Where the dragged frame is, along one axis. */
export interface Course {
  /** Where it lay before. */
  rest: SharedValue<number>;
  /** How far the finger has moved. */
  move: SharedValue<number>;
  size: number;
  /** Of the area in which it moves. */
  room: number;
}

interface Props {
  /** None while nothing is dragged. */
  guidelines?: Guideline[];
  x: Course;
  y: Course;
  zoomScale: number;
}

interface LineProps extends Omit<Props, 'guidelines'> {
  positions: number[];
  horizontal: boolean;
  /** There is one line to a band of 10 pixels, so that at most two are near. */
  nth: 0 | 1;
}

function GuidelineView({ positions, horizontal, nth, x, y, zoomScale }: LineProps) {
  const course = horizontal ? y : x;
  const place = useAnimatedStyle(() => {
    const centre = course.rest.value + course.move.value / zoomScale + course.size / 2;
    const near = positions.filter((position) => Math.abs(position - centre) <= GUIDELINE_REACH);
    const at = near[nth] ?? 0;
    return {
      opacity: near.length > nth ? 1 : 0,
      transform: horizontal ? [{ translateY: at }] : [{ translateX: at }],
    };
  });
  const box = horizontal
    ? { left: -x.room, top: 0, width: 3 * x.room, height: THICKNESS }
    : { left: 0, top: -y.room, width: THICKNESS, height: 3 * y.room };
  return (
    <Animated.View
      style={[styles.line, box, place]}
      testID={`guideline.${horizontal ? 'horizontal' : 'vertical'}`}
    />
  );
}

/** The lines that the dragged frame is in line with. They only show; no frame is pulled to them. */
export function Guidelines({ guidelines, x, y, zoomScale }: Props) {
  if (!guidelines) return null;
  const frame = { x, y, zoomScale };
  const rows = guidelines.filter(({ horizontal }) => horizontal).map((line) => line.y);
  const columns = guidelines.filter(({ horizontal }) => !horizontal).map((line) => line.x);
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
