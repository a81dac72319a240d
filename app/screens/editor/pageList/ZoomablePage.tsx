import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  GestureDetector,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useLatest } from '../../../common/useLatest';
import { MEANT_ZOOM, useZoom } from '../../../components/preview/useZoom';

const AFTER_PINCH = 250;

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
  const isWhole = zoom === 1;
  const latest = useLatest({ onZoom, onTap });
  const lastPinch = useRef(0);
  const touchAction = isInList ? 'manipulation' : 'none';
  const { pinch, pan, style, showAll } = useZoom({
    width,
    height,
    touchAction,
    canPinch: !isZoomDisabled && !isInList,
    canMove: !isWhole,
    onEnd(total) {
      lastPinch.current = Date.now();
      const isMeant = total >= MEANT_ZOOM;
      if (!isMeant) showAll();
      latest.current.onZoom(isMeant ? total : 1);
    },
  });
  // Whoever holds the zoom may take it back.
  useEffect(() => {
    if (isWhole) showAll();
  }, [isWhole, showAll]);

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

  return (
    <GestureDetector gesture={gestures} touchAction={touchAction}>
      {/* The fingers are measured by what stays in its place. */}
      <View style={{ width, height }}>
        <Animated.View style={[styles.page, style]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
