import type { ComponentPropsWithRef } from 'react';
import { type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import type { Motion } from './types';

/** For those who asked for less motion: what would fly is there at once. What fades may fade. */
function withoutFlight(style: StyleProp<ViewStyle>) {
  const { animationName, animationIterationCount, transitionProperty } = (StyleSheet.flatten(
    style,
  ) ?? {}) as Motion;
  const isFlight =
    [transitionProperty].flat().includes('transform') ||
    Object.values(animationName ?? {}).some(({ transform }) => transform);
  return isFlight && animationIterationCount !== 'infinite'
    ? [style, { animationDuration: 1, transitionDuration: 1 }]
    : style;
}

/** Elements that move from one style to the next as `motion` says. */
export function MotionView({ style, ...view }: ComponentPropsWithRef<typeof View>) {
  return <Animated.View {...view} style={useReducedMotion() ? withoutFlight(style) : style} />;
}
export const MotionText = Animated.Text;

/** A style that says how others change. Those with `animationName` belong into a StyleSheet. */
export const motion = (style: Motion) => style as ViewStyle;
