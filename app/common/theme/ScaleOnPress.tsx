/*
 * Shrinks its children to 95 % while they are pressed, and lets them grow back on release. The
 * pressed state is kept here and sets the scale of the inner box; the outer `Pressable` keeps its
 * size, so the area that takes the touch doesn't shrink under the finger.
 */
import { type ReactNode, useState } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { MotionView, motion } from '../motion/motion';

export interface ScaleOnPressProps extends Omit<PressableProps, 'children'> {
  children?: ReactNode;
  /** Of the box that shrinks. */
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Without this transition the scale would jump between its two values instead of taking 200 ms.
 */
const smoothly = motion({ transitionProperty: 'transform', transitionDuration: 200 });

export function ScaleOnPress({ containerStyle, children, ...pressable }: ScaleOnPressProps) {
  const [isPressed, setIsPressed] = useState(false);
  return (
    <Pressable
      role="button"
      {...pressable}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
    >
      <MotionView
        style={[containerStyle, smoothly, { transform: [{ scale: isPressed ? 0.95 : 1 }] }]}
      >
        {children}
      </MotionView>
    </Pressable>
  );
}
