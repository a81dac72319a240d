import { type RefObject, useLayoutEffect, useReducer, useState } from 'react';
import { usePanGesture, usePinchGesture } from 'react-native-gesture-handler';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { MovableFrameEvents } from './FrameEvents';
import type { Guideline } from './guidelines';
import {
  type Bounds,
  type FrameGeometry,
  isInside,
  type Rectangle,
  settle,
} from './movableGeometry';
import { useOneFingerTap } from './useOneFingerTap';

const SETTLING = { duration: 150, easing: Easing.inOut(Easing.ease) };

interface Options {
  frameIndex: number;
  frame: FrameGeometry;
  bounds: Bounds;
  /** Of the zoomed page around the frame: a finger moves less of the page there. */
  zoomScale?: number;
  isPressable?: boolean;
  isMovable: boolean;
  isVerticalOnly?: boolean;
  isScalable: boolean;
  /** In the window. */
  deletionArea?: Rectangle;
  events: RefObject<MovableFrameEvents>;
  /** Gets the frame's place where it was let go, before any bound. */
  onMoved: (left: number, top: number) => void;
  onPinched: (factor: number) => void;
}

/**
 * Lets a frame follow the finger. All that happens meanwhile stays among the animated values; the host
 * hears of the end, stores the new place, and the frame starts from there.
 */
export function useMovableFrame({
  frameIndex,
  frame,
  bounds,
  zoomScale = 1,
  isPressable = true,
  isMovable,
  isVerticalOnly = false,
  isScalable,
  deletionArea,
  events,
  onMoved,
  onPinched,
}: Options) {
  const { left, top, width, height, containerWidth, containerHeight } = frame;
  const { minLeft, maxLeft, minTop, maxTop } = bounds;
  const [guidelines, setGuidelines] = useState<Guideline[]>();

  const restX = useSharedValue(left);
  const restY = useSharedValue(top);
  const moveX = useSharedValue(0);
  const moveY = useSharedValue(0);
  const startX = useSharedValue(0);
  const startY = useSharedValue(0);
  const scale = useSharedValue(1);
  const opacity = useSharedValue(1);
  const isOverDeletion = useSharedValue(false);
  /** From the start of a drag until the host has heard of its end. */
  const isUnderWay = useSharedValue(false);

  // The place comes with the same stroke as the end of the move, or the frame would jump. The host may
  // also have changed nothing: then the frame goes back.
  const [reports, countReport] = useReducer((count: number) => count + 1, 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: any change of these starts anew
  useLayoutEffect(() => {
    restX.value = left;
    restY.value = top;
    // A text that was just styled gets its new size while it is dragged.
    if (isUnderWay.value) return;
    moveX.value = 0;
    moveY.value = 0;
    scale.value = 1;
    opacity.value = 1;
  }, [left, top, width, height, containerWidth, containerHeight, zoomScale, reports]);

  function tellMoving(isMoving: boolean) {
    events.current.onMoving?.(isMoving);
    if (!isMoving) events.current.onMovingInDeletionArea?.(false);
    setGuidelines(isMoving ? events.current.getGuidelines?.(frameIndex) : undefined);
  }
  const tellOverDeletion = (isOver: boolean) => events.current.onMovingInDeletionArea?.(isOver);

  function finishMove(x: number, y: number, isDeleted: boolean) {
    isUnderWay.value = false;
    if (isDeleted) events.current.onFrameDeleted?.(frameIndex);
    else onMoved(left + x / zoomScale, top + y / zoomScale);
    countReport();
  }
  function finishPinch(pinched: number) {
    onPinched(pinched);
    countReport();
  }

  const tap = useOneFingerTap({
    enabled: isPressable,
    onTap: () => events.current.onPress?.(frameIndex, { x: left + width / 2, y: top + height / 2 }),
  });

  const pinch = usePinchGesture({
    enabled: isScalable,
    onUpdate({ scale: pinched }) {
      scale.value = pinched;
    },
    onDeactivate({ canceled, scale: pinched }) {
      if (canceled) scale.value = withTiming(1, SETTLING);
      else scheduleOnRN(finishPinch, pinched);
    },
  });

  // The pan comes last, so that the browser doesn't lay out what it has moved for the pinch's sake, within
  // the same event.
  const pan = usePanGesture({
    enabled: isMovable,
    minDistance: 10,
    minPointers: 1,
    maxPointers: 1,
    averageTouches: true,
    onActivate() {
      isUnderWay.value = true;
      // A frame may be caught while it still settles.
      startX.value = moveX.value;
      startY.value = moveY.value;
      scheduleOnRN(tellMoving, true);
    },
    onUpdate({ translationX, translationY, absoluteX, absoluteY }) {
      if (!isVerticalOnly) moveX.value = startX.value + translationX;
      moveY.value = startY.value + translationY;
      const isOver = isInside(deletionArea, absoluteX, absoluteY);
      if (isOver === isOverDeletion.value) return;
      isOverDeletion.value = isOver;
      scheduleOnRN(tellOverDeletion, isOver);
    },
    onDeactivate({ canceled }) {
      const isDeleted = isOverDeletion.value && !canceled;
      isOverDeletion.value = false;
      scheduleOnRN(tellMoving, false);
      if (canceled) {
        isUnderWay.value = false;
        moveX.value = withTiming(0, SETTLING);
        moveY.value = withTiming(0, SETTLING);
        return;
      }
      const [x, y] = [moveX.value, moveY.value];
      if (isDeleted) opacity.value = 0;
      const settledX = settle(left, x / zoomScale, minLeft, maxLeft) * zoomScale;
      const settledY = settle(top, y / zoomScale, minTop, maxTop) * zoomScale;
      // Nowhere to glide: whoever leaves the page now takes the change along.
      if (!isDeleted && Math.hypot(settledX - x, settledY - y) < 0.5) {
        scheduleOnRN(finishMove, x, y, false);
        return;
      }
      moveX.value = withTiming(settledX, SETTLING);
      moveY.value = withTiming(settledY, SETTLING, (isFinished) => {
        if (isFinished) scheduleOnRN(finishMove, x, y, isDeleted);
      });
    },
  });

  const style = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [
      { translateX: restX.value + moveX.value / zoomScale },
      { translateY: restY.value + moveY.value / zoomScale },
      { scale: scale.value },
    ],
  }));

  return {
    tap,
    pan,
    pinch,
    style,
    guidelines,
    zoomScale,
    x: { rest: restX, move: moveX, size: width, room: containerWidth },
    y: { rest: restY, move: moveY, size: height, room: containerHeight },
  };
}
