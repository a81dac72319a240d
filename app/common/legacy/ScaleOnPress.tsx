/*
 * Wraps a pressable that goes to 95 % of its size while held and back when let go, each over 200
 * ms.
 */
import { useState } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

/**
 * A caller may change the role, but `onPressIn` and `onPressOut` stay with the scale, as they
 * follow the spread.
 */
export interface ScaleOnPressProps extends Omit<PressableProps, 'style'> {
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Made once, outside the component: a new type at each render would mount the button anew.
 */
const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

/** Shrinks a little under the finger. */
export function ScaleOnPress({ containerStyle, ...pressable }: ScaleOnPressProps) {
  const [isPressed, setIsPressed] = useState(false);
  return (
    <AnimatedPressable
      role="button"
      {...pressable}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      style={[
        containerStyle,
        { transitionProperty: 'transform', transitionDuration: 200 },
        { transform: [{ scale: isPressed ? 0.95 : 1 }] },
      ]}
    />
  );
}
