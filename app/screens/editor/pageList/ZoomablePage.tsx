import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, useSimultaneousGestures } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import type { Point } from '../../../canvas/frames/FrameEvents';
import { useOneFingerTap } from '../../../canvas/frames/useOneFingerTap';
import { MEANT_ZOOM, useZoom } from '../../../components/preview/useZoom';
import { useLatest } from '../../../helpers/useLatest';

const BETWEEN_TAPS = 250;

interface ZoomablePageProps {
  width: number;
  height: number;
  /** As it was left; 1 is the whole page. */
  zoom: number;
  onZoom: (zoom: number) => void;
  isZoomDisabled?: boolean;
  /** One of many in a list, which a finger on the page scrolls. */
  isInList?: boolean;
  /** Another one comes whole. */
  pageIndex: number;
  /** Beside what takes taps itself; of the whole page, with the place from its middle. */
  onTap: (place?: Point) => void;
  /** What takes taps itself hands over what follows from them. */
  children: (onPress: (follow: () => void) => void) => ReactNode;
}

/**
 * Two fingers enlarge what is in it, and one moves it while it is enlarged. It stands around pages that
 * glide, not on them: else a finger that comes early would fall on the page that leaves.
 */
export function ZoomablePage({
  width,
  height,
  zoom,
  onZoom,
  isZoomDisabled = false,
  isInList = false,
  pageIndex,
  onTap,
  children,
}: ZoomablePageProps) {
  const isWhole = zoom === 1;
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);

  /** Of an enlarged page, two taps show all again, wherever they fall. */
  function press(follow: () => void) {
    if (isWhole) return follow();
    const isSecond = pause.current !== undefined;
    clearTimeout(pause.current);
    pause.current = undefined;
    if (isSecond) return onZoom(1);
    pause.current = setTimeout(() => {
      pause.current = undefined;
      follow();
    }, BETWEEN_TAPS);
  }
  const latest = useLatest({ onZoom, onTap, press });
  const onPress = useRef((follow: () => void) => latest.current.press(follow)).current;
  const touchAction = isInList ? 'manipulation' : 'none';
  const { pinch, pan, style, show, showAll } = useZoom({
    width,
    height,
    touchAction,
    canPinch: !isZoomDisabled && !isInList,
    canMove: !isWhole,
    onEnd(total) {
      const isMeant = total >= MEANT_ZOOM;
      if (!isMeant) showAll();
      latest.current.onZoom(isMeant ? total : 1);
    },
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: with each page
  useLayoutEffect(() => show(1, 0, 0, true), [pageIndex, show]);
  // Whoever holds the zoom may take it back.
  useEffect(() => {
    if (isWhole) showAll();
  }, [isWhole, showAll]);

  const tap = useOneFingerTap({
    touchAction,
    onTap: ({ x, y }) =>
      press(() =>
        latest.current.onTap(isWhole ? { x: x - width / 2, y: y - height / 2 } : undefined),
      ),
  });
  const gestures = useSimultaneousGestures(pinch, pan, tap);

  return (
    <GestureDetector gesture={gestures} touchAction={touchAction}>
      {/* The fingers are measured by what stays in its place. */}
      <View style={{ width, height }}>
        <Animated.View style={[styles.page, style]}>{children(onPress)}</Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
});
