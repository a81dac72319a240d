import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** A finger that rests moves a little; what lies in the view still gets its taps. */
const MEANT = 5;

interface MovableViewProps {
  /** A finger begins to move it, and lets it go. */
  onMove?: (isMoving: boolean) => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Follows a finger, and stays where it is let go. Nothing is drawn anew meanwhile. */
export function MovableView({ onMove, style, children }: MovableViewProps) {
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const startX = useSharedValue(0);
  const startY = useSharedValue(0);
  const pan = usePanGesture({
    maxPointers: 1,
    minDistance: MEANT,
    onActivate() {
      startX.value = x.value;
      startY.value = y.value;
      if (onMove) scheduleOnRN(onMove, true);
    },
    onUpdate({ translationX, translationY }) {
      x.value = startX.value + translationX;
      y.value = startY.value + translationY;
    },
    onDeactivate() {
      if (onMove) scheduleOnRN(onMove, false);
    },
  });
  const move = useAnimatedStyle(() => ({
    transform: [{ translateX: x.value }, { translateY: y.value }],
  }));
  return (
    <GestureDetector gesture={pan}>
      <Animated.View style={[style, move]}>{children}</Animated.View>
    </GestureDetector>
  );
}
