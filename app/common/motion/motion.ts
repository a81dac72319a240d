import type { ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Motion } from './types';

/** Elements that move from one style to the next as `motion` says. */
export const MotionView = Animated.View;
export const MotionText = Animated.Text;

/** A style that says how others change. Those with `animationName` belong into a StyleSheet. */
export const motion = (style: Motion) => style as ViewStyle;
