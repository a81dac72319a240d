/*
 * Turns the image frames of a page into components, choosing the kind for each frame by the editor
 * mode, by whether images can be moved, and by the photo itself. The frame's index ties everything
 * together: it finds the entry in frameImageMap, whose imageIdx finds the photo, and it names the
 * frame in the callbacks to the host. Those callbacks reach the interactive frames as one shared
 * `events` value.
 */
import { isFixedTextFrame } from '../../design/layouts/isFixedTextFrame';
import { frameWithoutBleed } from '../../design/structure/issues/createFrameIssue';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames } from '../../design/structure/record/frames';
import { useLatest } from '../../helpers/useLatest';
import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../products/paperFormats';
import { isSpreadDesignTypeId, isWallCalendarTypeId } from '../../products/productTypePredicates';
import { DraggablePhotoFrame } from '../frames/DraggablePhotoFrame';
import type { PhotoFrameEvents } from '../frames/FrameEvents';
import { buildGuidelines } from '../frames/guidelines';
import { MovablePhotoFrame } from '../frames/MovablePhotoFrame';
import { PhotoFrameView } from '../frames/PhotoFrameView';
import type { DesignPageProps } from './DesignPageProps';

type Props = DesignPageProps & { pageData: PageRecord };

/** Through the centres of the page and of the other photo frames. */
function getGuidelines({ pageData, productTypeId, scale }: Props, ownIndex: number) {
  const { visible_width, visible_height, bleed = 0 } = pageData.format;
  // The sheet with its bleed on both sides, as movable frames are measured from the bleed's
  // corner: 200 mm with a bleed of 3 make 206, and the centre lies at 103.
  const sheet = {
    left: 0,
    top: 0,
    width: visible_width + 2 * bleed,
    height: visible_height + 2 * bleed,
  };
  const frames = getImageFrames(pageData);
  // The index is noted before filtering, which would renumber the frames. If frame 0 is fixed, the
  // others are still 1 and 2, and the comparison with ownIndex holds.
  const movable = frames
    .map((frame, frameIndex) => ({ frame, frameIndex }))
    .filter(
      ({ frame, frameIndex }) =>
        !isFixedTextFrame(frame.name, productTypeId, frameIndex, frames.length),
    );
  return buildGuidelines(sheet, movable, scale).filter(({ frameIndex }) => frameIndex !== ownIndex);
}

/** The photos of a page, in one of three kinds of frames: to look at, to drag out, or to move. */
export function PhotoFramesLayer(props: Props) {
  const {
    pageData,
    pageIndex = 0,
    scale,
    productTypeId,
    designEditorMode,
    areImagesDraggable,
    areImagesMovable,
    isForceTapping,
    highlightedPhotoFrameIndex,
    showSamplePhotos = false,
    showEmptyPhotoFrames = false,
  } = props;
  // Passed through useLatest instead of as separate props: a host may make its callbacks anew at
  // each render, and that alone must not draw every photo again.
  const events = useLatest<PhotoFrameEvents>({
    onPress: props.onPressPhoto,
    onFrameChange: props.onImageFrameChange,
    onFrameScaled: props.onImageFrameScaled,
    onFrameDeleted: props.onFrameDeleted,
    onMoving: props.isMovingImageFrame,
    onMovingInDeletionArea: props.isMovingImageFrameInDeletionArea,
    onDraggedOver: props.onDraggedOverPhotoFrame,
    onDroppedOnTarget: props.onDroppedOnPhotoFrame,
    getDragArguments: props.getDragArgumentsForPhotoFrame,
    // Worked out when a frame asks for its guidelines, not for each frame at each render.
    getGuidelines: (frameIndex) => getGuidelines(props, frameIndex),
  });

  const { format, images, frameImageMap } = pageData;
  const { visible_width, visible_height, bleed } = format;
  // A margin of 0 in the format is kept, because ?? replaces only null and undefined. It is taken
  // off on both sides: a margin of 5 leaves 190 of 200 mm.
  const margin = isWallCalendarTypeId(productTypeId)
    ? 0
    : (format.printSafetyMargin ?? DEFAULT_PRINT_SAFETY_MARGIN);

  return getImageFrames(pageData).map((frame, frameIndex) => {
    const placement = frameImageMap?.[frameIndex];
    if (!placement) return null;
    // Without an imageIdx this reads index -1, which gives undefined, so the frame counts as
    // empty.
    const photo = images?.[placement.imageIdx ?? -1];
    const shared = {
      scale,
      pageIndex,
      frameIndex,
      productTypeId,
      photoSource: photo,
      // Transparent photos are printed on the page's colour.
      backgroundColor: photo && !photo.isSample ? 'transparent' : 'gray',
      highlighted: frameIndex === highlightedPhotoFrameIndex,
      events,
    };

    // Frames that are empty or hold a locked photo don't move, even where the others do. They go
    // on to the draggable kind below, within the same layer.
    if (designEditorMode && areImagesMovable && photo && !photo.isLocked) {
      return (
        <MovablePhotoFrame
          key={`photo-frame-${pageIndex}-${frameIndex}`}
          {...shared}
          photoSource={photo}
          frameData={frame}
          frameContentData={placement}
          zoomScale={props.zoomScale}
          containerWidth={visible_width - 2 * margin}
          containerHeight={visible_height - 2 * margin}
          deletionAreaLayout={props.onFrameDeleted && props.textBoxDeletionAreaLayout}
          isPhotoOutsideVisibleAreVisible={props.isPhotoOutsideVisibleAreVisible}
          nestedGestureHandlers={props.nestedGestureHandlers}
        />
      );
    }
    // Where frames move, the whole layer begins at the corner of the bleed.
    const frameData = areImagesMovable ? frame : frameWithoutBleed(frame, bleed);
    // Comes before the check for empty frames: in the editor an empty frame is drawn whatever
    // showEmptyPhotoFrames says, so that a photo can be dropped on it.
    if (designEditorMode) {
      return (
        <DraggablePhotoFrame
          key={`photo-frame-${pageIndex}-${frameIndex}`}
          {...shared}
          frameData={frameData}
          frameImagePosition={placement.position}
          isDraggable={areImagesDraggable}
          isForceTapping={isForceTapping}
          isResizable
        />
      );
    }
    // A sample counts as empty unless samples are asked for. Such a frame is left out, or with
    // showEmptyPhotoFrames drawn on gray.
    const isEmpty = !photo || (photo.isSample && !showSamplePhotos);
    if (isEmpty && !showEmptyPhotoFrames) return null;
    const identifier = `frame_${pageIndex}_${frameIndex}`;
    return (
      <PhotoFrameView
        key={identifier}
        identifier={identifier}
        scale={scale}
        photoSource={photo}
        backgroundColor={shared.backgroundColor}
        frameData={frameData}
        frameImagePosition={placement.position}
        showSamplePhoto={showSamplePhotos}
        isSpreadPhoto={isSpreadDesignTypeId(productTypeId)}
      />
    );
  });
}
