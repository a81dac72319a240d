/*
 * Fills its place with three small cards that rise and tilt in turn, announced as a progress bar
 * with a translated name. The cards share one endless animation from `styles.moving` and differ
 * only in colour and in a delay taken from their index. By its props the same view is a white
 * page, a see-through one, or a coloured layer over its parent.
 */
import { StyleSheet, View } from 'react-native';
import { tr } from '../../localisation/tr';
import { MotionView, motion } from '../motion/motion';
import { namesOf } from '../namesOf';
import { colors } from '../theme/colors';

export interface LoadingScreenProps {
  /** Lies over a page instead of being one. */
  transparent?: boolean;
  /** The colour of a veil over all that stands there, which can't be pressed meanwhile. */
  veil?: string;
}

/**
 * Later styles win, so `veil` also replaces the colour set by `transparent`. A print's colour is
 * its key too, so the three must differ.
 */
export function LoadingScreen({ transparent = false, veil }: LoadingScreenProps) {
  return (
    <View
      role="progressbar"
      {...namesOf('loadingScreenSpinnerWrapper', tr('common.loading'))}
      style={[
        styles.page,
        transparent && styles.transparent,
        veil && [StyleSheet.absoluteFill, { backgroundColor: veil }],
      ]}
    >
      <View style={styles.spinner}>
        <View style={styles.animation}>
          {prints.map((print, index) => (
            <MotionView
              key={print.color}
              style={[
                styles.print,
                styles.moving,
                { borderColor: print.color },
                motion({ animationDelay: index * 160 }),
              ]}
            >
              <View style={[styles.picture, { backgroundColor: print.color }]} />
            </MotionView>
          ))}
        </View>
      </View>
    </View>
  );
}

/** Three photo prints that are lifted one after the other. */
const prints = [{ color: colors.primary }, { color: colors.secondary }, { color: colors.tertiary }];

/**
 * Lists the same transforms in the same order as the lifted step, so that each blends with its
 * counterpart. It must stand above `styles`, which reads it as the module loads.
 */
const rest = { transform: [{ translateY: 0 }, { rotate: '0deg' }] };

/**
 * A print rises by 12, exactly its top margin, and 12 + 42 fits the height of 56. With delays of
 * 0, 160 and 320 the prints peak at 300, 460 and 620 of the 1200; the last is down at 920, so all
 * rest before the first rises again.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#fff',
  },
  transparent: { backgroundColor: 'transparent' },
  spinner: { padding: 25 },
  animation: { width: 120, height: 56, flexDirection: 'row', justifyContent: 'space-between' },
  print: {
    width: 34,
    height: 42,
    marginTop: 12,
    padding: 3,
    borderWidth: 2,
    borderRadius: 5,
    backgroundColor: colors.white,
  },
  moving: motion({
    animationName: {
      '0%': rest,
      '25%': { transform: [{ translateY: -12 }, { rotate: '-6deg' }] },
      '50%': rest,
      '100%': rest,
    },
    animationDuration: 1200,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  }),
  picture: { height: 22, borderRadius: 2, opacity: 0.35 },
});
