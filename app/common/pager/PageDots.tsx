import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '../designSystem/colors';
import { MotionView, motion } from '../motion/motion';

export interface PageDotsProps {
  count: number;
  index: number;
  /** Of the row, of all dots, and of the one for the page in view. */
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
}

/** How many pages there are, and which one is in view. */
export const PageDots = ({ count, index, style, dotStyle, activeDotStyle }: PageDotsProps) => (
  <View style={[styles.row, style]} aria-hidden>
    {Array.from({ length: count }, (_, place) => (
      <MotionView
        key={place}
        style={[
          styles.dot,
          place === index && styles.active,
          growing,
          dotStyle,
          place === index && activeDotStyle,
        ]}
      />
    ))}
  </View>
);

const growing = motion({
  transitionProperty: ['width', 'backgroundColor', 'opacity'],
  transitionDuration: 250,
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 5 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.neutral30 },
  active: { width: 28, backgroundColor: colors.neutral90 },
});
