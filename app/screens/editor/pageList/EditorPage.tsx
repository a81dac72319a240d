/*
 * Draws one page of the design for editing and passes on what is done to it. The page and its look
 * come from the store by index, while sizes, zoom and handlers come from the list around it. Taps
 * go through onPress, which decides whether they take effect; drags, drops and frame changes go
 * straight to the handlers with the page's index added. fitPage() gives the one scale that the
 * issue markers and the drops on the page share, so that they agree with what is drawn.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Rectangle } from '../../../canvas/frames/movableGeometry';
import { DesignPageView, type DesignPageViewProps } from '../../../canvas/page/DesignPageView';
import { getAutoScale } from '../../../canvas/page/getAutoScale';
import { colors } from '../../../common/theme/colors';
import { DesignIssueMarkers } from '../../../components/DesignIssueMarkers';
import type { DesignIssue } from '../../../design/structure/issues/DesignIssue';
import { DesignIssueType } from '../../../design/structure/issues/DesignIssueType';
import type { PageRecord, Size } from '../../../design/structure/record/DesignStructure';
import { useLatest } from '../../../helpers/useLatest';
import { DropTarget } from '../../../platform/dragAndDrop';
import {
  isApparelTypeId,
  isStudioSelectionTypeId,
  isWallpaperTypeId,
} from '../../../products/productTypePredicates';
import { findDesignBackgroundForPage } from '../../../services/design/addDesignBackgrounds';
import {
  maskPositionSelector,
  maskUrlSelector,
  spotFinishIdSelector,
  trimIdSelector,
} from '../../../state/designOptionSelectors';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import {
  BottomTrayItemKey,
  DEFAULT_HIGHLIGHTED_PHOTO_FRAME_INDEX,
  PhotoExchangeEvent,
} from '../../../state/editor';
import {
  areImagesAddableSelector,
  areImagesMovableSelector,
} from '../../../state/editorCapabilities';
import {
  bottomTrayItemSelector,
  highlightedPhotoFrameIndex,
  showPostponedIssuesSelector,
  textFrameIndexSelector,
} from '../../../state/editorSelectors';
import {
  areImagesDraggableSelector,
  areTextBoxesMoveableSelector,
  hideTextFrameBorderSelector,
} from '../../../state/editorTraySelectors';
import { useSelector } from '../../../state/hooks';
import {
  pageShadowModeSelector,
  shouldShowFoldedAreaSelector,
} from '../../../state/textEditingSelectors';
import { useEditor } from '../EditorContext';
import type { PageEvents } from './PageEvents';

/**
 * Kept free above and below the page, so it counts twice in a height. The list adds the same
 * amount to its rows, and fitPage() takes it off again.
 */
export const EDITOR_VERTICAL_PAGE_MARGIN = 32;
/** Behind the frames, before what lies beside the page. */
const DROP_PRIORITY = 49;

/**
 * A page within a background scene gets the widest padding. Of the others, wide and square pages
 * get 20 and tall ones 50.
 */
function getPadding({ designBackground, format }: PageRecord) {
  if (designBackground) return 60;
  return format.visible_width >= format.visible_height ? 20 : 50;
}

/** How a page is drawn in that room, with its pixels per millimetre. */
export function fitPage(page: PageRecord, room: Size) {
  // In a low window the page takes most of the room.
  const padding = Math.min(getPadding(page), room.height / 8);
  // A tall page without a scene in a room 800 high: padding min(50, 100) = 50, height 800 - 64 =
  // 736. In a room 240 high the padding shrinks to 30 and the height is 176.
  const height = room.height - 2 * EDITOR_VERTICAL_PAGE_MARGIN;
  return { padding, height, scale: getAutoScale(page, padding, room.width, height) };
}

export interface EditorPageProps {
  /**
   * The index in the design, not the place among the pages shown.
   */
  pageIndex: number;
  width: number;
  height: number;
  isCurrent: boolean;
  /** In the window. */
  deletionArea?: Rectangle;
  zoom: number;
  /** Gets what follows from a tap. */
  onPress: (follow: () => void) => void;
  events: PageEvents;
  onMoving: (isMoving: boolean) => void;
  onMovingInDeletionArea: (isInside: boolean) => void;
}

/**
 * Only the current page follows the highlighted frame. The others get the constant default, so a
 * moving highlight does not make them draw again.
 */
function usePageLook(pageIndex: number, isCurrent: boolean) {
  return {
    staticElements: useSelector(
      ({ designStructure }) => designStructure.staticElements?.[pageIndex],
    ),
    highlightedPhotoFrameIndex: useSelector((state) =>
      isCurrent ? highlightedPhotoFrameIndex(state) : DEFAULT_HIGHLIGHTED_PHOTO_FRAME_INDEX,
    ),
    areImagesMovable: useSelector(areImagesMovableSelector),
    hideTextFrameBorder: useSelector(hideTextFrameBorderSelector),
    shadowMode: useSelector(pageShadowModeSelector),
    isFoldedAreaVisible: useSelector(shouldShowFoldedAreaSelector),
    maskUrl: useSelector(maskUrlSelector),
    maskPosition: useSelector(maskPositionSelector),
    spotFinishId: useSelector(spotFinishIdSelector),
    trimId: useSelector(trimIdSelector),
  } satisfies Partial<DesignPageViewProps>;
}

/**
 * Takes the handlers as a ref and reads it at the time of each call, so a callback made in an
 * earlier render still reaches the newest handler. Optional handlers that are missing are skipped.
 */
function listenToFrames(
  events: { readonly current: PageEvents },
  pageIndex: number,
  scale: number,
  liesFree: (frameIndex: number) => boolean,
) {
  return {
    getDragArgumentsForPhotoFrame: (index, uri) =>
      new PhotoExchangeEvent(index, uri ?? '', 'PagePhoto'),
    onDraggedOverPhotoFrame(index, event) {
      // A photo that lies free is no target itself: the drag counts as one over the page. The same
      // question is asked at the drop, so both must use the same liesFree().
      if (liesFree(index)) events.current.onDraggedOverPagePreview?.(event);
      else events.current.onDraggedOverPhotoFrame?.(pageIndex, index, event);
      // The store says which frame is the target.
      return false;
    },
    // A drop on the page also hands over the scale, as its position is in pixels and belongs to no
    // frame. A drop on a frame needs only the indexes.
    onDroppedOnPhotoFrame: (index, photo, event) =>
      liesFree(index)
        ? events.current.onDroppedOnPagePreview?.(event, scale)
        : events.current.onDroppedOnPhotoFrame?.(pageIndex, index, photo, event),
    onImageFrameChange: (...change) => events.current.onImageFrameChange?.(pageIndex, ...change),
    onImageFrameScaled: (...change) => events.current.onImageFrameScaled?.(pageIndex, ...change),
    onFrameDeleted: (index) => events.current.onFrameDeleted?.(pageIndex, index),
    onTextFrameDeleted: (index) => events.current.onTextFrameDeleted?.(pageIndex, index),
  } satisfies Partial<DesignPageViewProps>;
}

/** A page as the customer works on it. Others show through: it draws when something of its own changes. */
export const EditorPage = memo(
  ({
    pageIndex,
    width,
    height,
    isCurrent,
    deletionArea,
    zoom,
    onPress: press,
    events: given,
    onMoving,
    onMovingInDeletionArea,
  }: EditorPageProps) => {
    const { showLowDPIWarning } = useEditor();
    // The parent may pass new handlers at any render; those below read events.current when they
    // are called.
    const events = useLatest(given);
    const page = useSelector(({ designStructure }) => designStructure.pages[pageIndex]);
    const productTypeId = useSelector(productTypeIdSelector);
    const scenes = useSelector(({ designStructureBackgrounds }) => designStructureBackgrounds.list);
    // -1 stands for no selected text. It is also what every page but the current one gets, and
    // images can be dragged only while it is below 0.
    const selectedText = useSelector((state) =>
      isCurrent && bottomTrayItemSelector(state) === BottomTrayItemKey.TEXT
        ? textFrameIndexSelector(state)
        : -1,
    );
    const look = usePageLook(pageIndex, isCurrent);
    const areTextsMovable = useSelector(areTextBoxesMoveableSelector);
    const areImagesAddable = useSelector(areImagesAddableSelector);
    const areImagesDraggable = useSelector(areImagesDraggableSelector);
    const showPostponedIssues = useSelector(showPostponedIssuesSelector);
    const [isMoving, setIsMoving] = useState(false);
    // The page may be gone from the store before the list stops showing it. The return stands
    // after all hooks, since React needs the same hooks in each render.
    if (!page) return null;

    // What remains in fitted is the height without the margins; the full height stays for the room
    // around the page.
    const { padding, scale, ...fitted } = fitPage(page, { width, height });
    const { visible_width, visible_height } = page.format;
    // The page needs the state itself, to hide its issue markers while a frame moves under them,
    // and the parent is told as well.
    const follow = (moves: boolean) => {
      setIsMoving(moves);
      onMoving(moves);
    };

    /** Whose photo gives no place to another, which then lies on it. */
    const liesFree = (index: number) => {
      // A frame without an image gives index -1, so there is no photo and the answer is false: an
      // empty frame takes the drop. So do locked photos and samples, and all frames where images
      // can not be moved.
      const photo = page.images[page.frameImageMap[index]?.imageIdx ?? -1];
      return look.areImagesMovable && !!photo && !photo.isLocked && !photo.isSample;
    };

    // The action is not run here but given to press(), which can hold it back, for instance while
    // a tap may still turn into something else.
    const pressPhoto = (index: number) =>
      press(() => events.current.onPhotoFramePress(pageIndex, index));
    const pressText = (index: number) =>
      press(() => events.current.onEditTextFramePressed(pageIndex, index));

    function pressIssue({ type, frameType, frameIndex }: DesignIssue) {
      // The frame's type is asked first, so any issue of a text opens that text. Only for other
      // frames does a low resolution show the warning; the rest act like a tap on the photo.
      if (frameType === 'text') pressText(frameIndex);
      else if (type === DesignIssueType.LOW_DPI_IMAGE) showLowDPIWarning();
      else pressPhoto(frameIndex);
    }

    const drawn = (
      <DesignPageView
        pageData={page}
        pageIndex={pageIndex}
        width={width}
        height={fitted.height}
        padding={padding}
        nativeID="designEditorPage"
        designEditorMode
        showPlaceholderTexts
        showCoverBinding={false}
        zoomScale={zoom}
        productTypeId={productTypeId}
        {...look}
        {...listenToFrames(events, pageIndex, scale, liesFree)}
        designBackground={findDesignBackgroundForPage(scenes, page)}
        areImagesDraggable={areImagesDraggable && selectedText < 0}
        isForceTapping={
          !isWallpaperTypeId(productTypeId) &&
          isStudioSelectionTypeId(productTypeId) &&
          visible_width !== visible_height
        }
        textBoxDeletionAreaLayout={deletionArea}
        frameSettings={{
          text: {
            selectedTextFrameIndex: selectedText,
            enableServerSideRendering: true,
            enableClientSideRendering: false,
            isMovable: areTextsMovable,
            isResizeable: areTextsMovable,
            isScalable: areTextsMovable,
            onPress: pressText,
            onFrameChange: (...change) => events.current.onFrameChange?.(pageIndex, ...change),
            onFrameScaled: (...change) => events.current.onFrameScaled?.(pageIndex, ...change),
            // Unlike its neighbours this handler is called without a question mark: it has to be
            // given.
            onLayout: (...layout) => events.current.onTextFrameLayout(pageIndex, ...layout),
          },
        }}
        onPressPhoto={pressPhoto}
        isMovingImageFrame={follow}
        isMovingTextFrame={follow}
        isMovingImageFrameInDeletionArea={onMovingInDeletionArea}
        isMovingTextFrameInDeletionArea={onMovingInDeletionArea}
      >
        {!isMoving && (
          <DesignIssueMarkers
            pageData={page}
            scale={scale}
            productTypeId={productTypeId ?? undefined}
            showPostponedIssues={showPostponedIssues}
            onIconPress={pressIssue}
          />
        )}
      </DesignPageView>
    );

    // The target around the page takes what no frame in front of it takes. Where images can not be
    // added a plain view stands in its place; as that is another component, a switch between the
    // two mounts the page anew.
    return (
      <View style={[styles.room, { width, height }]}>
        {areImagesAddable ? (
          <DropTarget
            priority={DROP_PRIORITY}
            droppableFrameSize={1}
            style={isApparelTypeId(productTypeId) && styles.white}
            onDraggedOverTarget={({ nativeEvent }) =>
              events.current.onDraggedOverPagePreview?.(nativeEvent)
            }
            onDroppedOnTarget={({ nativeEvent }) =>
              events.current.onDroppedOnPagePreview?.(nativeEvent, scale)
            }
          >
            {drawn}
          </DropTarget>
        ) : (
          <View>{drawn}</View>
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  room: { alignItems: 'center', justifyContent: 'center' },
  white: { backgroundColor: colors.white },
});
