/*
 * Lets a photo frame be tapped, dragged and pinched on its page, and lets other photos be dropped
 * on it. Millimetres from the layout become pixels for the gestures, and the results go back to
 * the host as millimetres. `useMovableFrame` supplies the gestures and the moving style, while
 * `DraggablePhotoFrame` only draws the photo, with its own dragging switched off. The host must
 * take the reported change into `frameData`, as nothing here stores the new place.
 */
import isEqual from 'fast-deep-equal';
import { memo, type RefObject, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  GestureDetector,
  type PanGesture,
  type PinchGesture,
  useCompetingGestures,
} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { namesOf } from '../../common/namesOf';
import type {
  DesignImage,
  ImagePlacement,
  LayoutFrame,
} from '../../design/structure/record/DesignStructure';
import { PHOTO_Z_INDEX } from '../../design/structure/record/frames';
import { px2mm } from '../../design/structure/record/geometry';
import { mm2px } from '../../design/structure/record/mm2px';
import { clamp } from '../../helpers/clamp';
import { DropTarget } from '../../platform/dragAndDrop';
import { noClickAfterTap } from '../../platform/noClickAfterTap';
import { pressedByEarOrKey } from '../../platform/pressedByEarOrKey';
import type { ProductTypeIdLike } from '../../products/productTypePredicates';
import { DROP_PRIORITY, DraggablePhotoFrame, nameOfPhoto } from './DraggablePhotoFrame';
import type { PhotoFrameEvents } from './FrameEvents';
import { Guidelines } from './Guidelines';
import { getInnerBounds, getOuterBounds, getPhotoPinch, type Rectangle } from './movableGeometry';
import { useMovableFrame } from './useMovableFrame';

/**
 * A list shared by several frames: each adds its own gestures and takes them out again.
 */
export type NestedGestures = (PanGesture | PinchGesture)[];

export interface MovablePhotoFrameProps {
  frameIndex: number;
  pageIndex: number;
  /** On the page's layout, in millimetres. */
  frameData: LayoutFrame;
  /**
   * Just its `position` is used here; the photo itself comes as `photoSource`.
   */
  frameContentData: ImagePlacement;
  photoSource: DesignImage;
  /** Pixels per millimetre. */
  scale: number;
  zoomScale?: number;
  /** Of the area in which the frame moves, in millimetres. */
  containerWidth: number;
  containerHeight: number;
  backgroundColor?: string;
  highlighted?: boolean;
  productTypeId?: ProductTypeIdLike;
  /**
   * Handed to `useMovableFrame` as the area in which a frame is dropped to delete it.
   */
  deletionAreaLayout?: Rectangle;
  /** The frame may hang over the page's edge. */
  isPhotoOutsideVisibleAreVisible?: boolean;
  /** Gets the frame's gestures, so that those around it can run beside them. */
  nestedGestureHandlers?: NestedGestures;
  events: RefObject<PhotoFrameEvents>;
}

/** A photo frame that is dragged and pinched where it lies. */
export const MovablePhotoFrame = memo(
  ({
    frameIndex,
    pageIndex,
    frameData,
    frameContentData,
    photoSource,
    scale,
    zoomScale,
    containerWidth,
    containerHeight,
    backgroundColor,
    highlighted,
    productTypeId,
    deletionAreaLayout,
    isPhotoOutsideVisibleAreVisible = false,
    nestedGestureHandlers,
    events,
  }: MovablePhotoFrameProps) => {
    // Everything about the gesture is reckoned in pixels at this scale; the container is converted
    // too, so that the bounds fit the frame.
    const frame = {
      left: mm2px(frameData.left, scale),
      top: mm2px(frameData.top, scale),
      width: mm2px(frameData.width, scale),
      height: mm2px(frameData.height, scale),
      containerWidth: mm2px(containerWidth, scale),
      containerHeight: mm2px(containerHeight, scale),
    };
    // The same choice is handed to `getPhotoPinch` below, so that a drag and a pinch agree on
    // whether the frame may hang over the edge.
    const bounds = isPhotoOutsideVisibleAreVisible ? getOuterBounds(frame) : getInnerBounds(frame);

    const moving = useMovableFrame({
      frameIndex,
      frame,
      bounds,
      zoomScale,
      isMovable: true,
      isScalable: true,
      deletionArea: deletionAreaLayout,
      events,
      // Clamped while still in pixels, as the bounds are, and converted afterwards. With `minLeft`
      // 0 and 2 pixels per millimetre, a left of -6 is told as 0 and one of 30 as 15.
      onMoved: (left, top) =>
        events.current.onFrameChange?.(frameIndex, {
          top: px2mm(clamp(top, bounds.minTop, bounds.maxTop), scale),
          left: px2mm(clamp(left, bounds.minLeft, bounds.maxLeft), scale),
        }),
      // A pinch can change the frame, the photo's zoom or both.
      onPinched(pinched) {
        const { factor, change } = getPhotoPinch(frame, pinched, isPhotoOutsideVisibleAreVisible);
        // An empty change is not told, as the host would otherwise get an update that alters
        // nothing. The factor below is told in either case, and after the change.
        if (Object.keys(change).length > 0) events.current.onFrameChange?.(frameIndex, change);
        events.current.onFrameScaled?.(frameIndex, factor);
      },
    });
    const { tap, pan, pinch } = moving;
    // They compete: once one becomes active, the others are out, so that a drag does not also
    // count as a tap.
    const gestures = useCompetingGestures(tap, pinch, pan);

    // The list is changed in place, after rendering, and this causes no new rendering by itself.
    // Whoever passes it must keep the same array, or the gestures are moved to the new one.
    useEffect(() => {
      if (!nestedGestureHandlers) return;
      nestedGestureHandlers.push(pan, pinch);
      return () => {
        for (const gesture of [pan, pinch]) {
          // Looked up anew, since other frames may have added or removed theirs meanwhile. Without
          // the check below, an index of -1 would make `splice` remove the last entry, which
          // belongs to another frame.
          const index = nestedGestureHandlers.indexOf(gesture);
          if (index >= 0) nestedGestureHandlers.splice(index, 1);
        }
      };
    }, [nestedGestureHandlers, pan, pinch]);

    // The guidelines stand beside the moving box, not in it, or they would travel with the frame.
    // Inside the box the frame's data start at 0, 0, because the box already holds its place. The
    // drop priority grows by a thousandth per frame: frame 3 has 50.003 and so wins over frame 2
    // below it.
    return (
      <>
        <Guidelines {...moving} />
        <Animated.View
          style={[
            styles.box,
            {
              width: frame.width,
              height: frame.height,
              zIndex: frameData.zIndex ?? PHOTO_Z_INDEX,
            },
            moving.style,
          ]}
        >
          <GestureDetector gesture={gestures}>
            <View
              {...noClickAfterTap}
              style={StyleSheet.absoluteFill}
              {...namesOf(`text.input.${frameIndex}`, nameOfPhoto(frameIndex, photoSource))}
              {...pressedByEarOrKey(() => events.current.onPress?.(frameIndex))}
              accessible
              role="button"
              tabIndex={0}
            >
              <DropTarget
                // Frames may lie on each other, the later ones above.
                priority={DROP_PRIORITY + frameIndex / 1000}
                style={StyleSheet.absoluteFill}
                onDraggedOverTarget={({ nativeEvent }) =>
                  events.current.onDraggedOver?.(frameIndex, nativeEvent)
                }
                onDroppedOnTarget={({ nativeEvent }) =>
                  events.current.onDroppedOnTarget?.(frameIndex, photoSource, nativeEvent)
                }
              >
                <DraggablePhotoFrame
                  frameData={{ ...frameData, left: 0, top: 0 }}
                  frameImagePosition={frameContentData.position}
                  photoSource={photoSource}
                  pageIndex={pageIndex}
                  frameIndex={frameIndex}
                  scale={scale}
                  productTypeId={productTypeId}
                  backgroundColor={backgroundColor}
                  highlighted={highlighted}
                  isDraggable={false}
                  events={events}
                />
              </DropTarget>
            </View>
          </GestureDetector>
        </Animated.View>
      </>
    );
  },
  isEqual,
);

/**
 * Starts in the corner of the page; `moving.style` brings it to its place.
 */
const styles = StyleSheet.create({ box: { position: 'absolute', left: 0, top: 0 } });
