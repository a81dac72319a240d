import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ShadowBoxMode } from '../../common/ShadowBox';
import type {
  BackgroundElement,
  DesignImage,
  LayoutFrame,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import type { EditorScene } from '../../design/structure/record/EditorScene';
import type { DragEvent } from '../../platform/dragAndDrop';
import type { ProductTypeIdLike } from '../../products/productTypePredicates';
import type { FrameChange, Point } from '../frames/FrameEvents';
import type { NestedGestures } from '../frames/MovablePhotoFrame';
import type { Rectangle } from '../frames/movableGeometry';

/** Settings of every text frame; all but the callbacks are handed on as they are. */
export interface TextFrameOptions {
  /** -1 for none. Of a page with a selected text, only that one moves. */
  selectedTextFrameIndex?: number;
  /** Pictures of the texts, as they will be printed. */
  enableServerSideRendering?: boolean;
  /** The device's own fonts. */
  enableClientSideRendering?: boolean;
  isMovable?: boolean;
  isMovableVerticalOnly?: boolean;
  isResizeable?: boolean;
  isScalable?: boolean;
  frameBackgroundColor?: string;
  /** The host keeps the frames as wide as they are, whatever their texts need. */
  isWidthFixed?: boolean;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  onPress?: (textFrameIndex: number, centre?: Point) => void;
  /** The frame's new place, in millimetres of the page's layout. */
  onFrameChange?: (textFrameIndex: number, change: FrameChange) => void;
  onFrameScaled?: (textFrameIndex: number, factor: number) => void;
  onLayout?: (
    textFrameIndex: number,
    size: { width: number; height: number },
    scale: number,
  ) => void;
}

type DrawOverFrame = (frame: LayoutFrame, frameIndex: number, scale: number) => ReactElement | null;

/** What changes on the page leaves it through these; the host answers with a new page record. */
export interface PageCallbacks {
  onPressPhoto?: (photoFrameIndex: number, centre?: Point) => void;
  /** Returns whether the frame shows itself as the target. */
  onDraggedOverPhotoFrame?: (
    photoFrameIndex: number,
    event: DragEvent['nativeEvent'],
  ) => boolean | undefined;
  onDroppedOnPhotoFrame?: (
    photoFrameIndex: number,
    photo: DesignImage,
    event: DragEvent['nativeEvent'],
  ) => void;
  /** What a drag of this photo carries. */
  getDragArgumentsForPhotoFrame?: (
    photoFrameIndex: number,
    uri?: string | null,
  ) => object | undefined;
  onImageFrameChange?: (photoFrameIndex: number, change: FrameChange) => void;
  onImageFrameScaled?: (photoFrameIndex: number, factor: number) => void;
  onFrameDeleted?: (photoFrameIndex: number) => void;
  isMovingImageFrame?: (isMoving: boolean) => void;
  isMovingImageFrameInDeletionArea?: (isInside: boolean) => void;
  onTextFrameDeleted?: (textFrameIndex: number) => void;
  isMovingTextFrame?: (isMoving: boolean) => void;
  isMovingTextFrameInDeletionArea?: (isInside: boolean) => void;
}

export interface DesignPageProps extends PageCallbacks {
  pageData?: PageRecord | null;
  /** Pixels per millimetre. */
  scale: number;
  pageIndex?: number;
  productTypeId?: ProductTypeIdLike;
  /** Foil is drawn with a foil finish only. */
  spotFinishId?: number | string | null;
  /** Trim 2 rounds the corners. */
  trimId?: number | string | null;
  isBasketPreview?: boolean;
  style?: StyleProp<ViewStyle>;
  nativeID?: string;
  /** Makes room for a shadow and draws it. */
  shadowMode?: ShadowBoxMode | null;
  showCoverBinding?: boolean;
  designBackground?: EditorScene | null;
  /** Pixels of the scene's picture. */
  backgroundSize?: { width: number; height: number } | null;
  /** What the template prints on the page and nobody can edit. */
  staticElements?: BackgroundElement[] | null;
  maskUrl?: string | null;
  /** How far the mask reaches over the page, in millimetres: at its sides, above and below. */
  maskPosition?: { li: number; ti: number; bi: number } | null;
  isFoldedAreaVisible?: boolean;
  /** Shows a wrapped canvas without what is folded around its frame. */
  isFoldedAreaHidden?: boolean;
  isBleedHidden?: boolean;
  isBorderHiddenForContent?: boolean;
  /** Photo frames take taps, drags and drops. */
  designEditorMode?: boolean;
  /** Of the zoomed page around the canvas. */
  zoomScale?: number;
  frameSettings?: { text?: TextFrameOptions };
  /** Draws over each frame; with `text`, the page draws no text itself. */
  interactiveLayerSettings?: { image?: DrawOverFrame; text?: DrawOverFrame } | null;
  /** Shows samples that are not printed, too: the unused names of a planner. */
  showPlaceholderTexts?: boolean;
  showTextPlaceholderIcon?: boolean;
  hideTextFrameBorder?: boolean;
  showSamplePhotos?: boolean;
  showEmptyPhotoFrames?: boolean;
  areImagesDraggable?: boolean;
  areImagesMovable?: boolean;
  highlightedPhotoFrameIndex?: number;
  isForceTapping?: boolean;
  isPhotoOutsideVisibleAreVisible?: boolean;
  /** Where frames are dropped to delete them, in the window. */
  textBoxDeletionAreaLayout?: Rectangle;
  nestedGestureHandlers?: NestedGestures;
  /** Drawn over the frames. */
  children?: ReactNode;
}
