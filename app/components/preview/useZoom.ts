import { useCallback } from 'react';
import { usePanGesture, usePinchGesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const MAX_ZOOM = 4;
/** What is hardly larger is meant to have its own size. */
export const MEANT_ZOOM = 1.2;

export const clampZoom = (zoom: number) => {
  'worklet';
  return Math.min(MAX_ZOOM, Math.max(1, zoom));
};

/** What is enlarged about its middle leaves no room at its edges. */
const keepInView = (offset: number, zoom: number, size: number) => {
  'worklet';
  const room = ((zoom - 1) * size) / 2;
  return Math.min(room, Math.max(-room, offset));
};

interface Options {
  width: number;
  height: number;
  canPinch: boolean;
  /** One finger moves it only while it is enlarged. */
  canMove: boolean;
  /** What the browser may still do itself with fingers that lie here. */
  touchAction: 'none' | 'manipulation' | 'pan-x pan-y';
  onStart?: () => void;
  /** Gets the zoom at which the fingers left it; 1 is the whole content. */
  onEnd: (zoom: number) => void;
  onMoved?: () => void;
}

/** Two fingers enlarge what has this style, and one moves it. The gestures belong to a view around it. */
export function useZoom(options: Options) {
  const { width, height, canPinch, canMove, touchAction, onStart, onEnd, onMoved } = options;
  const settled = useSharedValue(1);
  const pinched = useSharedValue(1);
  const restX = useSharedValue(0);
  const restY = useSharedValue(0);
  const moveX = useSharedValue(0);
  const moveY = useSharedValue(0);
  /** What is under the fingers, from the middle; it stays there. */
  const focusX = useSharedValue(0);
  const focusY = useSharedValue(0);

  const settle = () => {
    'worklet';
    const zoom = clampZoom(settled.value * pinched.value);
    const growth = zoom / settled.value;
    const x = focusX.value + (restX.value - focusX.value) * growth + moveX.value;
    const y = focusY.value + (restY.value - focusY.value) * growth + moveY.value;
    restX.value = keepInView(x, zoom, width);
    restY.value = keepInView(y, zoom, height);
    settled.value = zoom;
    moveX.value = 0;
    moveY.value = 0;
    pinched.value = 1;
  };

  /** Brings a point, from the middle of the whole content, to the middle of the view. */
  const show = useCallback(
    (zoom: number, x: number, y: number, isAtOnce = false) => {
      const to = (value: number) => (isAtOnce ? value : withTiming(value));
      restX.value = to(-x * zoom);
      restY.value = to(-y * zoom);
      settled.value = to(zoom);
      for (const value of [moveX, moveY]) value.value = to(0);
      pinched.value = to(1);
    },
    [restX, restY, moveX, moveY, settled, pinched],
  );
  const showAll = useCallback(() => show(1, 0, 0), [show]);

  const pinch = usePinchGesture({
    // @ts-expect-error: gesture-handler 3.3.0 forgets the detector's, and no list would scroll
    touchAction,
    enabled: canPinch,
    onActivate({ focalX, focalY }) {
      focusX.value = focalX - width / 2;
      focusY.value = focalY - height / 2;
      if (onStart) scheduleOnRN(onStart);
    },
    onUpdate({ scale, focalX, focalY }) {
      pinched.value = scale;
      moveX.value = focalX - width / 2 - focusX.value;
      moveY.value = focalY - height / 2 - focusY.value;
    },
    onDeactivate() {
      settle();
      scheduleOnRN(onEnd, settled.value);
    },
  });
  const pan = usePanGesture({
    // @ts-expect-error: gesture-handler 3.3.0 forgets the detector's, and no list would scroll
    touchAction,
    enabled: canMove,
    maxPointers: 1,
    onUpdate({ translationX, translationY }) {
      moveX.value = translationX;
      moveY.value = translationY;
    },
    onDeactivate() {
      settle();
      if (onMoved) scheduleOnRN(onMoved);
    },
  });

  // Follows the values that are read in it, and not those that a function of its own would read.
  const style = useAnimatedStyle(() => {
    const zoom = clampZoom(settled.value * pinched.value);
    const growth = zoom / settled.value;
    const x = focusX.value + (restX.value - focusX.value) * growth + moveX.value;
    const y = focusY.value + (restY.value - focusY.value) * growth + moveY.value;
    return {
      transform: [
        { translateX: keepInView(x, zoom, width) },
        { translateY: keepInView(y, zoom, height) },
        { scale: zoom },
      ],
    };
  });

  /** Without fingers: about the middle. */
  const zoomBy = (factor: number) => {
    focusX.value = 0;
    focusY.value = 0;
    pinched.value = clampZoom(settled.value * pinched.value * factor) / settled.value;
  };
  const finish = () => {
    settle();
    onEnd(settled.value);
  };

  return { pinch, pan, style, show, showAll, zoomBy, finish };
}
