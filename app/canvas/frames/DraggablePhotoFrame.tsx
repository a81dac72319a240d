/*
 * Draws one photo in its frame and, where dragging is on, makes it both a source and a target of
 * drags. The photo element is built once and then put either into a plain view or into a drop
 * target with a draggable inside. Taps and drops reach the host through the `events` ref, read
 * when they happen, so that new handlers work without another rendering. That matters because
 * `memo` compares the props deeply and skips a rendering when they are equal.
 */
import isEqual from 'fast-deep-equal';
import { memo, type RefObject, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { isBaby } from '../../design/birthPoster/BabyData';
import type {
  DesignImage,
  LayoutFrame,
  PhotoPosition,
} from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import { DesignEditorPhoto } from '../../platform/designEditorPhoto';
import { Draggable, DropTarget } from '../../platform/dragAndDrop';
import { ProductType } from '../../products/ProductType';
import {
  isSpreadDesignTypeId,
  type ProductTypeIdLike,
  productTypeFromTypeId,
} from '../../products/productTypePredicates';
import type { PhotoFrameEvents } from './FrameEvents';
import { getFrameBox } from './frameBox';
import { getPhotoTransform } from './photoTransform';
import { withPreviewHeight } from './pictureAddresses';

/** For those who don't see it. */
export function nameOfPhoto(index: number, image: DesignImage) {
  // Spoken numbers begin at 1: index 0 is photo 1.
  const number = index + 1;
  if (image.type === 'addon' || isBaby(image)) return `${tr('common_illustration')} ${number}`;
  return tr(image.isSample ? 'editor.empty_photo_place' : 'editor.photo_place', { number });
}

/** Before the page around the frames, behind what lies beside the page. */
export const DROP_PRIORITY = 50;

export interface DraggablePhotoFrameProps {
  /** On the visible page, in millimetres. */
  frameData?: LayoutFrame | null;
  /**
   * Where the photo lies in its frame, and how it is turned.
   */
  frameImagePosition?: PhotoPosition | null;
  photoSource?: DesignImage | null;
  pageIndex: number;
  frameIndex: number;
  /** Pixels per millimetre. */
  scale: number;
  /**
   * Tells prints, which are named by page, and spreads, whose photos are transformed differently.
   */
  productTypeId?: ProductTypeIdLike;
  backgroundColor?: string;
  /**
   * Dims the frame from outside, just as a photo dragged over it does.
   */
  highlighted?: boolean;
  isDraggable?: boolean;
  /** The picture is asked for in its shown height. */
  isResizable?: boolean;
  /** Takes taps even when it cannot be dragged. */
  isForceTapping?: boolean;
  events: RefObject<PhotoFrameEvents>;
}

/** A photo frame of the editor: its photo can be dragged out, and others dropped on it. */
export const DraggablePhotoFrame = memo(
  ({
    frameData,
    frameImagePosition,
    photoSource,
    pageIndex,
    frameIndex,
    scale,
    productTypeId,
    backgroundColor = 'gray',
    highlighted,
    isDraggable = true,
    isResizable,
    isForceTapping = false,
    events,
  }: DraggablePhotoFrameProps) => {
    // Holds the host's last answer to `onDraggedOver`; no answer counts as no.
    const [isTarget, setIsTarget] = useState(false);
    // A frame without a photo, or with a missing or zero side, draws nothing. The state above must
    // stay before this return, since hooks have to run in the same order at every rendering.
    if (!photoSource || !frameData?.width || !frameData.height) return null;

    const style = [
      styles.frame,
      getFrameBox(frameData, scale),
      { backgroundColor, opacity: isTarget || highlighted ? 0.5 : 1 },
    ];
    const { uri } = photoSource;
    // Each print has one photo, and all of them stand below each other.
    const isPrint = productTypeFromTypeId(productTypeId) === ProductType.PhotoPrint;
    // `onPress` is left out where neither dragging nor forced tapping is on, so that the photo
    // itself claims no press.
    const photo = (
      <DesignEditorPhoto
        photoTag={`frame_${pageIndex}_${frameIndex}`}
        {...namesOf(
          `photo.frame.${frameIndex}`,
          nameOfPhoto(isPrint ? pageIndex : frameIndex, photoSource),
        )}
        testID={`photo.input.${frameIndex}`}
        style={StyleSheet.absoluteFill}
        showSample={false}
        source={
          isResizable
            ? { ...photoSource, uri: withPreviewHeight(uri, frameData.height) }
            : photoSource
        }
        photoTransform={getPhotoTransform(
          frameImagePosition,
          frameData,
          photoSource,
          scale,
          isSpreadDesignTypeId(productTypeId),
        )}
        onPress={
          isDraggable || isForceTapping ? () => events.current.onPress?.(frameIndex) : undefined
        }
      />
    );

    // With `pointerEvents` at none, touches pass through to what lies around the photo.
    // `MovablePhotoFrame` relies on this: its own gestures and drop target surround this view.
    if (!isDraggable) {
      return (
        <View style={style} pointerEvents={isForceTapping ? 'auto' : 'none'}>
          <View style={StyleSheet.absoluteFill}>{photo}</View>
        </View>
      );
    }
    // A sample cannot be dragged out, yet its frame still takes drops. The drag arguments are
    // asked for while rendering, the other events when they occur.
    return (
      <DropTarget
        priority={DROP_PRIORITY}
        style={style}
        onDraggedOverTarget={({ nativeEvent }) =>
          setIsTarget(!!events.current.onDraggedOver?.(frameIndex, nativeEvent))
        }
        onDroppedOnTarget={({ nativeEvent }) =>
          events.current.onDroppedOnTarget?.(frameIndex, photoSource, nativeEvent)
        }
      >
        <Draggable
          style={StyleSheet.absoluteFill}
          isEnabled={!photoSource.isSample}
          arguments={events.current.getDragArguments?.(frameIndex, uri)}
        >
          {photo}
        </Draggable>
      </DropTarget>
    );
  },
  isEqual,
);

/**
 * Cuts off what the photo has beyond its frame; this is what makes the crop visible.
 */
const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
