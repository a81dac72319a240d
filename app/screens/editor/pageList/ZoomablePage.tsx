import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import {
  GestureDetector,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const MAX_ZOOM = 4;
/** A page that is hardly larger goes back to its size. */
const MEANT = 1.2;

interface ZoomablePageProps {
  width: number;
  height: number;
  /** As it was left; 1 is the whole page. */
  zoom: number;
  onZoom: (zoom: number) => void;
  isZoomDisabled?: boolean;
  onTap?: () => void;
  children: ReactNode;
}

/** Two fingers enlarge what is in it, one moves it while it is enlarged, two taps show all again. */
export function ZoomablePage({
  width,
  height,
  zoom,
  onZoom,
  isZoomDisabled = false,
  onTap,
  children,
}: ZoomablePageProps) {
  const settled = useSharedValue(1);
  const pinched = useSharedValue(1);
  const restX = useSharedValue(0);
  const restY = useSharedValue(0);
  const moveX = useSharedValue(0);
  const moveY = useSharedValue(0);

  const getZoom = () => {
    'worklet';
    return Math.min(MAX_ZOOM, Math.max(1, settled.value * pinched.value));
  };
  /** It grows about its middle, and leaves no room at its edges. */
  const getOffset = (offset: number, size: number) => {
    'worklet';
    const total = getZoom();
    const room = ((total - 1) * size) / 2;
    return Math.min(room, Math.max(-room, (offset * total) / settled.value));
  };
  const settle = () => {
    'worklet';
    restX.value = getOffset(restX.value + moveX.value, width);
    restY.value = getOffset(restY.value + moveY.value, height);
    settled.value = getZoom();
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

  const latest = useRef(onZoom);
  latest.current = onZoom;
  const finishPinch = (total: number) => {
    const isMeant = total >= MEANT;
    if (!isMeant) showAll();
    latest.current(isMeant ? total : 1);
  };

  const pinch = usePinchGesture({
    enabled: !isZoomDisabled,
    onUpdate({ scale }) {
      pinched.value = scale;
    },
    onDeactivate() {
      settle();
      scheduleOnRN(finishPinch, settled.value);
    },
  });
  const pan = usePanGesture({
    enabled: !isWhole,
    maxPointers: 2,
    averageTouches: true,
    onUpdate({ translationX, translationY }) {
      moveX.value = translationX;
      moveY.value = translationY;
    },
    onDeactivate: settle,
  });
  const twoTaps = useTapGesture({
    runOnJS: true,
    enabled: !isWhole,
    numberOfTaps: 2,
    onActivate: () => latest.current(1),
  });
  const tap = useTapGesture({
    runOnJS: true,
    enabled: !!onTap,
    requireToFail: twoTaps,
    onActivate: () => onTap?.(),
  });
  const gestures = useSimultaneousGestures(pinch, pan, twoTaps, tap);

  const place = useAnimatedStyle(() => ({
    transform: [
      { translateX: getOffset(restX.value + moveX.value, width) },
      { translateY: getOffset(restY.value + moveY.value, height) },
      { scale: getZoom() },
    ],
  }));

  return (
    <GestureDetector gesture={gestures} touchAction="none">
      <Animated.View style={[styles.page, { width, height }, place]}>{children}</Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ page: { alignItems: 'center', justifyContent: 'center' } });
