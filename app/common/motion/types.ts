import type { TextStyle, ViewStyle } from 'react-native';

type Frame = ViewStyle & TextStyle;

/** The words of CSS; times are milliseconds. */
export interface Motion {
  transitionProperty?: keyof Frame | (keyof Frame)[];
  transitionDuration?: number;
  transitionDelay?: number;
  transitionTimingFunction?: 'ease' | 'ease-in' | 'ease-out' | 'ease-in-out' | 'linear';
  /** By "from", "to" or a percentage. */
  animationName?: Record<string, Frame>;
  animationDuration?: number;
  animationDelay?: number;
  animationIterationCount?: number | 'infinite';
  animationTimingFunction?: Motion['transitionTimingFunction'];
}
