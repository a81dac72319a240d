import { useRef } from 'react';
import { useTapGesture } from 'react-native-gesture-handler';
import type { Point } from './FrameEvents';

interface OneFingerTap {
  enabled?: boolean;
  /** As that of the detector. */
  touchAction?: 'none' | 'manipulation';
  /** Gets its place in the detector's view. */
  onTap: (place: Point) => void;
}

/** Two fingers that close a little, or lift together, look like one that has tapped between them. */
export function useOneFingerTap({ enabled = true, touchAction, onTap }: OneFingerTap) {
  const hadTwoFingers = useRef(false);
  return useTapGesture({
    // @ts-expect-error: gesture-handler 3.3.0 forgets the detector's, and no list would scroll
    touchAction,
    enabled,
    runOnJS: true,
    maxDistance: 10,
    onBegin() {
      hadTwoFingers.current = false;
    },
    // In the browser, a finger that comes down is not yet among them.
    onTouchesMove({ numberOfTouches }) {
      if (numberOfTouches > 1) hadTwoFingers.current = true;
    },
    onActivate({ x, y }) {
      if (!hadTwoFingers.current) onTap({ x, y });
    },
  });
}
