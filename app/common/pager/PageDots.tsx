import {
  type AccessibilityActionEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { colors } from '../designSystem/colors';
import { MotionView, motion } from '../motion/motion';
import { nameOfPlace } from './PagerProps';

export interface PageDotsProps {
  count: number;
  index: number;
  onChange?: (index: number) => void;
  /** Of the row, of all dots, and of the one for the page in view. */
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
}

/** More would run off a small screen. */
const MOST_DOTS = 15;

/**
 * Browsers say it of the pages themselves. On phones these can only be swiped by those who see them;
 * to others the dots are what a finger moves up and down on.
 */
function asSaid({ count, index, onChange }: PageDotsProps): ViewProps {
  if (Platform.OS === 'web') return { 'aria-hidden': true };
  const said = { accessible: true, 'aria-label': nameOfPlace(index, count) };
  if (!onChange) return said;
  return {
    ...said,
    accessibilityRole: 'adjustable',
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction({ nativeEvent: { actionName } }: AccessibilityActionEvent) {
      const next = index + (actionName === 'increment' ? 1 : -1);
      if (next >= 0 && next < count) onChange(next);
    },
  };
}

/** How many pages there are, and which one is in view. Of very many, those around it. */
export function PageDots(props: PageDotsProps) {
  const { count, index, style, dotStyle, activeDotStyle } = props;
  const shown = Math.min(count, MOST_DOTS);
  const first = Math.max(0, Math.min(index - (MOST_DOTS - 1) / 2, count - shown));
  const goesOn = (place: number) =>
    (place === first && first > 0) || (place === first + shown - 1 && place < count - 1);
  return (
    <View {...asSaid(props)} style={[styles.row, style]}>
      {Array.from({ length: shown }, (_, at) => first + at).map((place) => (
        <MotionView
          key={place}
          style={[
            styles.dot,
            place === index && styles.active,
            growing,
            dotStyle,
            place === index && activeDotStyle,
            goesOn(place) && styles.small,
          ]}
        />
      ))}
    </View>
  );
}

const growing = motion({
  transitionProperty: ['width', 'backgroundColor', 'opacity'],
  transitionDuration: 250,
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 5 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.neutral30 },
  small: { transform: [{ scale: 0.5 }] },
  active: { width: 28, backgroundColor: colors.neutral90 },
});
