import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { GestureDetector, useSimultaneousGestures } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useWheelZoom } from '../../canvas/crop/useWheelZoom';
import { shellView } from '../../platform/shellView';
import { skipClickAfterMove } from '../../platform/skipClickAfterMove';
import { clampZoom, MEANT_ZOOM, useZoom } from './useZoom';

export interface ZoomStateChangeEvent {
  nativeEvent: {
    isZoomed: boolean;
    /** How much larger the content is, once the fingers have left it. The shell's own view doesn't tell. */
    zoomScale?: number;
  };
}

export interface ZoomableCommands {
  resetZoom: () => void;
  /** Shows one of its children as large as it can be. */
  zoomToElement: (index?: number) => void;
}

export interface ZoomableProps extends ViewProps {
  ref?: Ref<ZoomableCommands>;
  onZoomStateChange?: (event: ZoomStateChangeEvent) => void;
}

/**
 * Two fingers or a mouse's wheel enlarge what is in it; one finger moves it while it is enlarged, and goes
 * to the list around it otherwise. Such a list must not scroll meanwhile: `scrollEnabled={!isZoomed}`.
 */
function OwnZoomable({ ref, onZoomStateChange, onLayout, children, ...view }: ZoomableProps) {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const [zoomScale, setZoomScale] = useState(1);
  const isZoomed = zoomScale !== 1;
  const hasMoved = useRef(false);

  const tell = (zoomScale: number) =>
    onZoomStateChange?.({ nativeEvent: { isZoomed: zoomScale !== 1, zoomScale } });
  function leave(total: number) {
    const left = total < MEANT_ZOOM ? 1 : total;
    if (left === 1) zoom.showAll();
    setZoomScale(left);
    tell(left);
  }
  const zoom = useZoom({
    width,
    height,
    touchAction: 'pan-x pan-y',
    canPinch: true,
    canMove: isZoomed,
    onStart: () => isZoomed || onZoomStateChange?.({ nativeEvent: { isZoomed: true } }),
    onEnd: leave,
    onMoved() {
      hasMoved.current = true;
    },
  });
  const gestures = useSimultaneousGestures(zoom.pinch, zoom.pan);

  const wheel = useWheelZoom(zoom.zoomBy, zoom.finish);
  useEffect(() => skipClickAfterMove(wheel.current, hasMoved), [wheel]);

  const content = useRef<HostInstance>(null);
  function zoomToElement(index = 0) {
    const all = content.current?.getBoundingClientRect();
    const part = content.current?.children[index]?.getBoundingClientRect();
    if (!all || !part) return;
    const now = all.width / width;
    const scale = clampZoom(now * Math.min(width / part.width, height / part.height));
    const x = (part.left - all.left + (part.width - all.width) / 2) / now;
    const y = (part.top - all.top + (part.height - all.height) / 2) / now;
    zoom.show(scale, x, y);
    setZoomScale(scale);
    tell(scale);
  }
  useImperativeHandle(ref, () => ({ resetZoom: () => leave(1), zoomToElement }));

  return (
    <GestureDetector gesture={gestures}>
      {/* The fingers are measured by what stays in its place. */}
      <View
        {...view}
        ref={wheel}
        onLayout={(event) => {
          setSize(event.nativeEvent.layout);
          onLayout?.(event);
        }}
      >
        <Animated.View
          ref={content}
          style={[isZoomed ? styles.enlarged : styles.whole, zoom.style]}
        >
          {children}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

export const Zoomable = shellView('Zoomable', OwnZoomable);

/**
 * What the browser may do itself: scroll the list around it, but not enlarge the app. The gestures would say
 * so, too, if one that is switched off didn't take it back (gesture-handler 3.3.0).
 */
const withTouches = (touchAction: string) => ({ flexGrow: 1, touchAction }) as ViewStyle;

const styles = StyleSheet.create({
  whole: withTouches('pan-x pan-y'),
  enlarged: withTouches('none'),
});
