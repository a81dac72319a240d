import type { ComponentPropsWithRef } from 'react';
import { type StyleProp, StyleSheet, type Text, type View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { isMotionReduced } from '../../platform/isMotionReduced';
import type { Motion } from './types';

/** Nothing moves by these. */
const FADING = ['opacity', 'backgroundColor'];
const AT_ONCE = { animationDuration: 1, transitionDuration: 1 };

/** For those who asked for less motion: what would fly is there at once. What fades may fade. */
function withoutFlight<Style extends StyleProp<ViewStyle>>(style: Style) {
  if (!isMotionReduced()) return style;
  const {
    animationName = {},
    animationIterationCount,
    transitionProperty = [],
  } = (StyleSheet.flatten(style as StyleProp<ViewStyle>) ?? {}) as Motion;
  const changed = [transitionProperty, ...Object.values(animationName).map(Object.keys)].flat();
  const isFlight = changed.some((property) => !FADING.includes(property));
  return isFlight && animationIterationCount !== 'infinite' ? [style, AT_ONCE] : style;
}

/** Elements that move from one style to the next as `motion` says. */
export const MotionView = ({ style, ...view }: ComponentPropsWithRef<typeof View>) => (
  <Animated.View {...view} style={withoutFlight(style)} />
);
export const MotionText = ({ style, ...text }: ComponentPropsWithRef<typeof Text>) => (
  <Animated.Text {...text} style={withoutFlight(style)} />
);

/** A style that says how others change. Those with `animationName` belong into a StyleSheet. */
export const motion = (style: Motion) => style as ViewStyle;
