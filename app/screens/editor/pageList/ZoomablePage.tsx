import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  GestureDetector,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useLatest } from '../../../canvas/useLatest';

const MAX_ZOOM = 4;
/** A page that is hardly larger goes back to its size. */
const MEANT = 1.2;
const AFTER_PINCH = 250;

const clampZoom = (zoom: number) => {
  'worklet';
  return Math.min(MAX_ZOOM, Math.max(1, zoom));
};

/** What is enlarged about its middle leaves no room at its edges. */
const keepInView = (offset: number, zoom: number, size: number) => {
  'worklet';
  const room = ((zoom - 1) * size) / 2;
  return Math.min(room, Math.max(-room, offset));
};

interface ZoomablePageProps {
  width: number;
  height: number;
  /** As it was left; 1 is the whole page. */
  zoom: number;
  onZoom: (zoom: number) => void;
  isZoomDisabled?: boolean;
  /** One of many in a list, which a finger on the page scrolls. */
  isInList?: boolean;
  /** Beside what takes taps itself. */
  onTap: () => void;
  children: ReactNode;
}

/** Two fingers enlarge what is in it, and one moves it while it is enlarged. */
export function ZoomablePage({
  width,
  height,
  zoom,
  onZoom,
  isZoomDisabled = false,
  isInList = false,
  onTap,
  children,
}: ZoomablePageProps) {
  const settled = useSharedValue(1);
  const pinched = useSharedValue(1);
  const restX = useSharedValue(0);
  const restY = useSharedValue(0);
  const moveX = useSharedValue(0);
  const moveY = useSharedValue(0);

  const settle = () => {
    'worklet';
    const zoomed = clampZoom(settled.value * pinched.value);
    const growth = zoomed / settled.value;
    restX.value = keepInView((restX.value + moveX.value) * growth, zoomed, width);
    restY.value = keepInView((restY.value + moveY.value) * growth, zoomed, height);
    settled.value = zoomed;
    moveX.value = 0;
    moveY.value = 0;
    pinched.value = 1;
  };

  const showAll = useCallback(() => {
    for (const value of [restX, restY, moveX, moveY]) value.value = withTiming(0);
    for (const value of [settled, pinched]) value.value = withTiming(1);
  }, [restX, restY, moveX, moveY, settled, pinched]);
  // Whoever holds the zoom may take it back.
  const isWhole = zoom === 1;
  useEffect(() => {
    if (isWhole) showAll();
  }, [isWhole, showAll]);

  const latest = useLatest({ onZoom, onTap });
  const lastPinch = useRef(0);
  const finishPinch = (total: number) => {
    lastPinch.current = Date.now();
    const isMeant = total >= MEANT;
    if (!isMeant) showAll();
    latest.current.onZoom(isMeant ? total : 1);
  };

  const touchAction = isInList ? 'manipulation' : 'none';
  const pinch = usePinchGesture({
    // @ts-expect-error: gesture-handler 3.3.0 forgets the detector's, and no list would scroll
    touchAction,
    enabled: !isZoomDisabled && !isInList,
    onUpdate({ scale }) {
      pinched.value = scale;
    },
    onDeactivate() {
      settle();
      scheduleOnRN(finishPinch, settled.value);
    },
  });
  const pan = usePanGesture({
    // @ts-expect-error: gesture-handler 3.3.0 forgets the detector's, and no list would scroll
    touchAction,
    enabled: !isWhole,
    maxPointers: 2,
    averageTouches: true,
    onUpdate({ translationX, translationY }) {
      moveX.value = translationX;
      moveY.value = translationY;
    },
    onDeactivate: settle,
  });
  const tap = useTapGesture({
    // @ts-expect-error: gesture-handler 3.3.0 forgets the detector's, and no list would scroll
    touchAction,
    runOnJS: true,
    maxDistance: 10,
    onActivate() {
      // Two fingers that lift together look like one that has tapped.
      if (Date.now() - lastPinch.current > AFTER_PINCH) latest.current.onTap();
    },
  });
  const gestures = useSimultaneousGestures(pinch, pan, tap);

  // Follows the values that are read in it, and not those that a function of its own would read.
  const place = useAnimatedStyle(() => {
    const zoomed = clampZoom(settled.value * pinched.value);
    const growth = zoomed / settled.value;
    return {
      transform: [
        { translateX: keepInView((restX.value + moveX.value) * growth, zoomed, width) },
        { translateY: keepInView((restY.value + moveY.value) * growth, zoomed, height) },
        { scale: zoomed },
      ],
    };
  });

  return (
    <GestureDetector gesture={gestures} touchAction={touchAction}>
      {/* The fingers are measured by what stays in its place. */}
      <View style={{ width, height }}>
        <Animated.View style={[styles.page, place]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
