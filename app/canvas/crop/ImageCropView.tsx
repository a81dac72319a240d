/*
 * Draws a photo in its frame and turns drags, pinches and the wheel into a new place for it. The
 * stored place comes in through props in millimetres; what a gesture adds is kept in shared values
 * in pixels, so the photo follows the fingers without a React render. When a gesture ends, the sum
 * of both goes to `onGestureEnd`. The owner has to store it and pass it back as the position: that
 * change sets the shared values back to nothing, ready for the next gesture.
 */
import { useLayoutEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  GestureDetector,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
} from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import type {
  DesignImage,
  ImagePlacement,
  LayoutFrame,
} from '../../design/structure/record/DesignStructure';
import { getCoverFitPosition, px2mm } from '../../design/structure/record/geometry';
import { mm2px } from '../../design/structure/record/mm2px';
import { CropGrid } from './CropGrid';
import { CropPhotoImage } from './CropPhotoImage';
import { keepCovered, MAX_CROP_ZOOM } from './cropGeometry';
import { useWheelZoom } from './useWheelZoom';

export interface ImageCropViewProps {
  /** Pixels per millimetre. */
  scale: number;
  /** On the visible page, in millimetres. */
  frameData: LayoutFrame;
  frameContentData?: ImagePlacement;
  photoSource?: DesignImage;
  /** What is seen of the page, in millimetres. */
  containerWidth?: number;
  containerHeight?: number;
  isPanEnabled?: boolean;
  isZoomEnabled?: boolean;
  showGrid?: boolean;
  /** What is folded around each edge of the frame, in millimetres. */
  foldedArea?: number;
  isSpreadPhoto?: boolean;
  /** During a zoom: the size that the photo has now, in millimetres. */
  onPinch?: (width: number, height: number) => void;
  /** The photo's new place in its frame, in millimetres. */
  onGestureEnd?: (left: number, top: number, width: number, height: number) => void;
  /**
   * Used only when neither sliding nor zooming is enabled.
   */
  onPress?: () => void;
}

/** Lies over a photo frame: one finger slides the photo in it, two fingers or a wheel zoom it. */
export function ImageCropView(props: ImageCropViewProps) {
  const { scale, frameData, isPanEnabled, isZoomEnabled, showGrid, onPress } = props;
  // The grid's border needs a pixel on each side. The layer grows by it and `withinLines` takes it
  // off again, so the photo stays exactly over its frame.
  const line = showGrid ? 1 : 0;
  const layer = {
    left: mm2px(frameData.left, scale) - line,
    top: mm2px(frameData.top, scale) - line,
    width: mm2px(frameData.width, scale) + 2 * line,
    height: mm2px(frameData.height, scale) + 2 * line,
  };
  return (
    <View style={[styles.layer, layer]}>
      {isPanEnabled || isZoomEnabled ? (
        <CroppedPhoto {...props} />
      ) : (
        <Pressable style={StyleSheet.absoluteFill} onPress={onPress} />
      )}
    </View>
  );
}

function CroppedPhoto({
  scale,
  frameData,
  frameContentData,
  photoSource,
  containerWidth = 0,
  containerHeight = 0,
  isPanEnabled = false,
  isZoomEnabled = false,
  showGrid,
  foldedArea = 0,
  isSpreadPhoto,
  onPinch,
  onGestureEnd,
}: ImageCropViewProps) {
  const [isLoading, setIsLoading] = useState(true);
  const position = frameContentData?.position ?? {
    left: 0,
    top: 0,
    width: 0,
    height: 0,
    rotationAngle: 0,
  };
  const left = mm2px(position.left, scale);
  const top = mm2px(position.top, scale);
  const width = mm2px(position.width, scale);
  const height = mm2px(position.height, scale);
  const frameWidth = mm2px(frameData.width, scale);
  const frameHeight = mm2px(frameData.height, scale);
  // The width in millimetres at which the photo just covers the frame at its present angle. Zooms
  // are relative to the present size, so a photo 250 wide that needs 125 may shrink to 0.5.
  const smallest =
    getCoverFitPosition(photoSource, frameData, position.rotationAngle)?.width ?? position.width;
  const minZoom = smallest / position.width;

  const moveX = useSharedValue(0);
  const moveY = useSharedValue(0);
  const zoom = useSharedValue(1);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the new place holds what was moved
  useLayoutEffect(() => {
    // Done before the new place is painted, or the move would count twice: a photo at -25 slid by
    // -10 is stored at -35 and would show at -45.
    moveX.value = 0;
    moveY.value = 0;
    zoom.value = 1;
  }, [left, top, width, height, position.rotationAngle]);

  const tellSize = (factor: number) => onPinch?.(position.width * factor, position.height * factor);
  const finish = (x: number, y: number, factor: number) =>
    onGestureEnd?.(
      px2mm(left + x, scale),
      px2mm(top + y, scale),
      position.width * factor,
      position.height * factor,
    );
  // Reads the shared values on the UI thread, where the gestures run, and sends them to the React
  // side, where the owner's callback must be called.
  const finishHere = () => {
    'worklet';
    scheduleOnRN(finish, moveX.value, moveY.value, zoom.value);
  };

  /** The photo grows about the middle of its frame. */
  function zoomTo(wanted: number) {
    'worklet';
    // If either side would become shorter than the frame's, the smallest covering size is taken
    // instead.
    const isTooSmall = width * wanted < frameWidth || height * wanted < frameHeight;
    const factor = isTooSmall ? minZoom : wanted;
    // The limit counts from the smallest size, not from the present one, so it can't be passed by
    // zooming several times. A step beyond it is dropped and the photo keeps its last size.
    if (factor / minZoom > MAX_CROP_ZOOM) return;
    zoom.value = factor;
    // The photo scales from its top left corner, so it has to be shifted back to hold the frame's
    // middle still. With left -25, a frame of 100 and factor 2, x is -75: the middle, 75 into the
    // photo before and 150 now, stays at 50.
    const x = (1 - factor) * (frameWidth / 2 - left);
    const y = (1 - factor) * (frameHeight / 2 - top);
    moveX.value = keepCovered(left, x, width * factor, frameWidth);
    moveY.value = keepCovered(top, y, height * factor, frameHeight);
    scheduleOnRN(tellSize, factor);
  }

  const pan = usePanGesture({
    enabled: isPanEnabled,
    minDistance: 0,
    maxPointers: 1,
    onUpdate({ translationX, translationY }) {
      moveX.value = keepCovered(left, translationX, width, frameWidth);
      moveY.value = keepCovered(top, translationY, height, frameHeight);
    },
    // A second finger ends it, too.
    onDeactivate: finishHere,
  });
  const pinch = usePinchGesture({
    enabled: isZoomEnabled,
    // A pinch reports its scale since it began, which is what `zoomTo` expects.
    onUpdate: (event) => zoomTo(event.scale),
    onDeactivate: finishHere,
  });
  const gestures = useSimultaneousGestures(pan, pinch);
  // The wheel's factor applies to the present zoom, so it is multiplied in: two steps of 1.1 make
  // 1.21.
  const photo = useWheelZoom((factor) => isZoomEnabled && zoomTo(zoom.value * factor), finishHere);

  // The translations stand before the scale, so they stay in screen pixels and aren't enlarged
  // with the photo.
  const place = useAnimatedStyle(() => ({
    transform: [
      { translateX: left + moveX.value },
      { translateY: top + moveY.value },
      { scale: zoom.value },
    ],
  }));

  // What the page shows of the frame.
  const hiddenLeft = Math.max(-frameData.left, 0);
  const hiddenTop = Math.max(-frameData.top, 0);
  // A frame from -5, 210 wide, on a page of 200 loses 5 on each side, and 200 of it are seen.
  const hiddenRight = Math.max(frameData.left + frameData.width - containerWidth, 0);
  const hiddenBottom = Math.max(frameData.top + frameData.height - containerHeight, 0);
  const seen = (inset: number) => ({
    left: mm2px(hiddenLeft + inset, scale),
    top: mm2px(hiddenTop + inset, scale),
    width: mm2px(frameData.width - hiddenLeft - hiddenRight - 2 * inset, scale),
    height: mm2px(frameData.height - hiddenTop - hiddenBottom - 2 * inset, scale),
  });

  const content = (
    <View style={[StyleSheet.absoluteFill, showGrid && styles.withinLines]}>
      <GestureDetector gesture={gestures}>
        <View ref={photo} style={StyleSheet.absoluteFill} testID="crop.photo">
          <Animated.View style={[styles.photo, place]}>
            {photoSource && (
              <CropPhotoImage
                source={photoSource}
                dimensions={position}
                scale={scale}
                isSpreadPhoto={isSpreadPhoto}
                onLoadStart={() => setIsLoading(true)}
                onLoadEnd={() => setIsLoading(false)}
              />
            )}
          </Animated.View>
        </View>
      </GestureDetector>
      {showGrid && foldedArea > 0 && (
        <View style={[styles.fold, seen(0), { borderWidth: mm2px(foldedArea, scale) }]} />
      )}
      {isLoading && (
        <View style={styles.loading}>
          <LoadingScreen transparent />
        </View>
      )}
    </View>
  );
  // The fold's band is drawn inwards from the visible edge, and the grid encloses what is left:
  // with 10 folded, 180 of 200.
  return showGrid ? <CropGrid {...seen(foldedArea)}>{content}</CropGrid> : content;
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', zIndex: 101, overflow: 'hidden' },
  photo: { position: 'absolute', left: 0, top: 0, transformOrigin: 'top left' },
  withinLines: { left: 1, top: 1, right: 1, bottom: 1 },
  fold: {
    position: 'absolute',
    borderColor: colors.pageCropModalPagePreviewBackground,
    pointerEvents: 'none',
  },
  loading: { ...StyleSheet.absoluteFill, opacity: 0.7, pointerEvents: 'none' },
});
