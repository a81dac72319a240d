import { StyleSheet, View } from 'react-native';
import { colors } from '../designSystem/colors';
import { MotionView, motion } from '../motion/motion';

/** How many pages there are, and which one is in view. */
export const PageDots = ({ count, index }: { count: number; index: number }) => (
  <View style={styles.row} aria-hidden>
    {Array.from({ length: count }, (_, place) => (
      <MotionView key={place} style={[styles.dot, growing, place === index && styles.active]} />
    ))}
  </View>
);

const growing = motion({
  transitionProperty: ['width', 'backgroundColor'],
  transitionDuration: 250,
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 5 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.neutral30 },
  active: { width: 28, backgroundColor: colors.neutral90 },
});
