/*
 * Draws a text frame and, where the host allows it, lets it be pressed, moved, pinched and widened
 * by a handle. `getGeometry` turns the layout's millimetres into a pixel box that includes the
 * border, and the gesture callbacks take the border off again before they tell the host. While a
 * finger drags the handle, the width lives in a shared value; the lasting width comes back through
 * `frameData`. Frames with nothing to do skip all gestures and are drawn as a plain view around
 * the same `TextFrameBox`.
 */
import isEqual from 'fast-deep-equal';
import { memo, type RefObject, useLayoutEffect, useReducer } from 'react';
import {
  Image,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import {
  GestureDetector,
  useCompetingGestures,
  usePanGesture,
  useTapGesture,
} from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { TEXT_FRAME_MINIMUM_WIDTH } from '../../design/formats/formatConstants';
import type { LayoutFrame, TextFrameSettings } from '../../design/structure/record/DesignStructure';
import { MAX_Z_INDEX } from '../../design/structure/record/frames';
import { px2mm } from '../../design/structure/record/geometry';
import { mm2px } from '../../design/structure/record/mm2px';
import { clamp } from '../../helpers/clamp';
import { tr } from '../../localisation/tr';
import { noClickAfterTap } from '../../platform/noClickAfterTap';
import { pressedByEarOrKey } from '../../platform/pressedByEarOrKey';
import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../products/paperFormats';
import { EmptyTextMark } from '../text/EmptyTextMark';
import { TextFrameContent } from '../text/TextFrameContent';
import type { MovableFrameEvents } from './FrameEvents';
import { Guidelines } from './Guidelines';
import {
  type FrameGeometry,
  getInnerBounds,
  getTextPinchFactor,
  type Rectangle,
} from './movableGeometry';
import { useMovableFrame } from './useMovableFrame';

const ARROWS = require('../../../image/ic_arrow_left_right.png');

/**
 * Lies outside the text's own box, so sizes grow by twice this much and places shift by it once.
 */
const textFrameBorderWidth = 1;
/**
 * In pixels, the least height of an empty frame, so that its mark has room at small scales too.
 */
const EMPTY_HEIGHT = 25;
/**
 * The diameter of the round resize handle, in pixels.
 */
const HANDLE = 24;
/** Between the handle's corner and the frame's, on which it lies. */
const HANDLE_INSET = 14;
/** Pixels by which a finger moves that only taps. */
const SMALLEST_RESIZE = 3;

export interface TextFrameEvents extends MovableFrameEvents {
  /** The size of the drawn text, in pixels. */
  onLayout?: (frameIndex: number, size: { width: number; height: number }, scale: number) => void;
}

export interface MovableTextFrameProps {
  frameIndex: number;
  /** On the page's layout, in millimetres. */
  frameData: LayoutFrame;
  /**
   * The text and its settings; without content the frame may count as empty.
   */
  frameContentData?: TextFrameSettings;
  /** Pixels per millimetre. */
  scale: number;
  zoomScale?: number;
  /**
   * Taken off the frame's left and top together with the safety margin, because the shown area
   * begins inside both.
   */
  bleed?: number;
  printSafetyMargin?: number;
  /** Of the area in which the frame moves, in millimetres. */
  containerWidth: number;
  containerHeight: number;
  /** Of a page that is printed through a mask. */
  maskLeftOffset?: number;
  /** It belongs to the layout: nobody presses or moves it. */
  isStatic?: boolean;
  /** The host wants to hear of taps. */
  isPressable?: boolean;
  /**
   * Has no effect on a static frame.
   */
  showBorder?: boolean;
  selectedTextFrameIndex?: number;
  isMovable?: boolean;
  /**
   * Is enough to make the frame movable, without `isMovable`, and wins where both are set.
   */
  isMovableVerticalOnly?: boolean;
  /**
   * The handle still appears only while the frame is selected.
   */
  isResizeable?: boolean;
  isScalable?: boolean;
  /**
   * Marks a frame without text, and gives it its least height.
   */
  showPlaceholderIcon?: boolean;
  deletionAreaLayout?: Rectangle;
  spotFinishId?: number | string | null;
  backgroundColor?: string;
  frameBackgroundColor?: string;
  isWidthFixed?: boolean;
  style?: StyleProp<ViewStyle>;
  enableServerSideRendering?: boolean;
  enableClientSideRendering?: boolean;
  events: RefObject<TextFrameEvents>;
}

type Props = MovableTextFrameProps;

/**
 * Asked wherever the border counts, so that the geometry, the drawn border and the reported sizes
 * agree.
 */
const hasVisibleBorder = ({ showBorder, isStatic }: Props) => !!showBorder && !isStatic;
/**
 * Without a selection the index is -1, which matches no frame.
 */
const isSelectedFrame = ({ selectedTextFrameIndex = -1, frameIndex }: Props) =>
  Number(selectedTextFrameIndex) === frameIndex;
const isEmptyFrame = ({ showPlaceholderIcon, frameContentData }: Props) =>
  !!showPlaceholderIcon && !frameContentData?.content;

/**
 * The pixel box around text and border. With scale 2, margin 3, bleed 2 and a border of 1, a left
 * of 20 mm gives (20 - 5) * 2 - 1 = 29, and a width of 40 mm gives 82. An empty frame of 10 mm is
 * raised from 20 to 25 pixels and ends at 27 with its border.
 */
function getGeometry(props: Props): FrameGeometry {
  const { frameData, scale, bleed = 0, printSafetyMargin = DEFAULT_PRINT_SAFETY_MARGIN } = props;
  const border = hasVisibleBorder(props) ? textFrameBorderWidth : 0;
  const inset = printSafetyMargin + bleed;
  const height = mm2px(frameData.height, scale);
  return {
    left: mm2px(frameData.left - inset, scale) - border,
    top: mm2px(frameData.top - inset, scale) - border,
    width: mm2px(frameData.width, scale) + 2 * border,
    height: (isEmptyFrame(props) ? Math.max(EMPTY_HEIGHT, height) : height) + 2 * border,
    containerWidth: mm2px(props.containerWidth, scale),
    containerHeight: mm2px(props.containerHeight, scale),
  };
}

/**
 * A selected frame lies on top, so that its handle stays within reach; one without a layer of its
 * own comes just below that.
 */
const getLayer = (props: Props) =>
  isSelectedFrame(props) ? MAX_Z_INDEX : (props.frameData.zIndex ?? MAX_Z_INDEX - 1);

/** The text with its border; takes what the gestures around it need of their view. */
function TextFrameBox({ frame, ...view }: { frame: Props } & ViewProps) {
  const { frameIndex, frameBackgroundColor, style, events } = frame;
  // With a border, a transparent one of the same width makes room in the outer view. The dashed
  // one is then drawn into that room by its negative margin, so that the text keeps its size.
  const hasBorder = hasVisibleBorder(frame);
  // Serves as the spoken name too. Without it, a frame that can be pressed is named as text to
  // edit, and a plain one gets no role.
  const text = frame.frameContentData?.content;
  return (
    <View
      role={text ? 'img' : undefined}
      // Else iPhones pass over it.
      accessible={Boolean(view.role)}
      {...view}
      {...namesOf(`text.input.${frameIndex}`, text || (view.role && tr('card_editor.edit_text')))}
      style={[StyleSheet.absoluteFill, hasBorder && styles.room, style]}
    >
      <TextFrameContent
        frameIndex={frameIndex}
        frameData={frame.frameData}
        frameContentData={frame.frameContentData}
        containerWidth={frame.containerWidth}
        containerHeight={frame.containerHeight}
        spotFinishId={frame.spotFinishId}
        onLayout={(...layout) => events.current.onLayout?.(...layout)}
        scale={frame.scale}
        backgroundColor={frame.backgroundColor ?? 'transparent'}
        enableServerSideRendering={frame.enableServerSideRendering ?? false}
        enableClientSideRendering={frame.enableClientSideRendering ?? false}
        isWidthFixed={frame.isWidthFixed}
        frameStyle={
          (hasBorder || frameBackgroundColor) && [
            hasBorder && [styles.border, isSelectedFrame(frame) && styles.selected],
            { backgroundColor: frameBackgroundColor },
          ]
        }
      />
      {isEmptyFrame(frame) && <EmptyTextMark />}
    </View>
  );
}

/**
 * Kept apart from the plain drawing because its hooks must run at every rendering. Two sets of
 * gestures work here: those of the whole frame and those of the handle.
 */
function InteractiveTextFrame(props: Props) {
  const {
    frameIndex,
    scale,
    zoomScale = 1,
    maskLeftOffset = 0,
    isStatic = false,
    isMovable = false,
    isMovableVerticalOnly = false,
    isResizeable,
    isScalable = false,
    deletionAreaLayout,
    events,
  } = props;
  const frame = getGeometry(props);
  const bounds = getInnerBounds(frame);
  const border = hasVisibleBorder(props) ? textFrameBorderWidth : 0;
  // In pixels, how much farther to the right the frame may go on a masked page.
  const maskOffset = mm2px(maskLeftOffset, scale);
  const canMove = isMovable || isMovableVerticalOnly;

  // A static frame takes no presses, yet it can still be given movement or scaling by the host.
  const moving = useMovableFrame({
    frameIndex,
    frame,
    bounds,
    zoomScale,
    isPressable: !isStatic,
    isMovable: canMove,
    isVerticalOnly: isMovableVerticalOnly,
    isScalable,
    deletionArea: deletionAreaLayout,
    events,
    onMoved(left, top) {
      // The border that `getGeometry` took off is added after clamping: 29 pixels at scale 2 are
      // told as 15 mm.
      const change = { top: px2mm(clamp(top, bounds.minTop, bounds.maxTop) + border, scale) };
      // Only the right limit moves: with `maxLeft` 200 and a mask offset of 10, the frame may go
      // to 210, while its left limit stays.
      const farthest = bounds.maxLeft + maskOffset;
      // A vertical move leaves `left` out altogether, so that rounding or clamping cannot shift
      // the frame sideways.
      events.current.onFrameChange?.(
        frameIndex,
        isMovableVerticalOnly
          ? change
          : { ...change, left: px2mm(clamp(left, bounds.minLeft, farthest) + border, scale) },
      );
    },
    onPinched: (pinched) =>
      events.current.onFrameScaled?.(frameIndex, getTextPinchFactor(frame, pinched, maskOffset)),
  });
  // A tap, a pinch and a drag exclude each other, as the first to become active wins.
  const gestures = useCompetingGestures(moving.tap, moving.pinch, moving.pan);

  const { width } = frame;
  // From the frame's left side to the right edge of its container: the widest it may become by the
  // handle.
  const room = frame.containerWidth - frame.left;
  // Its number means nothing; a new one merely renders again and sets off the effect that clears
  // `widened`.
  const [resizes, countResize] = useReducer((count: number) => count + 1, 0);
  // Runs once the finger has left the handle. With a width of 100, a room of 150 and a move of 80,
  // the frame stops at 150 and, with a border of 1 and scale 2, tells 74 mm. The minimum is
  // applied last, so it holds even where the room is smaller.
  const finishResize = (moved: number) => {
    if (Math.abs(moved) >= SMALLEST_RESIZE) {
      const widest = Math.max(TEXT_FRAME_MINIMUM_WIDTH, Math.min(width + moved, room));
      // The border goes off on both sides, because the width in the layout is that of the text
      // alone.
      events.current.onFrameChange?.(frameIndex, { width: px2mm(widest - 2 * border, scale) });
    }
    // Needed after every resize: a move that is too small, or one clamped to the old width, leaves
    // `width` as it was, and the frame would otherwise stay widened.
    countResize();
  };
  // Pixels added to the width during the drag, negative when it gets narrower.
  const widened = useSharedValue(0);
  const resize = usePanGesture({
    // One that is active at once does not keep the page around it from being swiped (gesture-handler 3.3.0).
    minDistance: 1,
    // Writes just the shared value, so that the frame follows the finger without a React rendering
    // for each step.
    onUpdate({ translationX }) {
      // The finger moves on the zoomed page: 40 pixels at a zoom of 2 widen the frame by 20.
      widened.value = translationX / zoomScale;
    },
    // A canceled drag falls back to the old width at once. After a finished one `widened` stays
    // until React has rendered the result, or the frame would jump back for a moment.
    // `finishResize` calls the host and React, so it has to be scheduled on their thread.
    onDeactivate({ canceled, translationX }) {
      if (canceled) widened.value = 0;
      else scheduleOnRN(finishResize, translationX / zoomScale);
    },
  });
  // A tap on the handle is none on the page around it, which would end the selection.
  const hold = useTapGesture({ runOnJS: true, maxDistance: 10 });
  // Keeps a tap on the handle and a drag of it apart, like the frame's own gestures.
  const handle = useCompetingGestures(resize, hold);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the new width holds what was widened
  useLayoutEffect(() => {
    // Were it kept, the drag would count twice, once in the new `width` and once here.
    widened.value = 0;
  }, [width, resizes]);
  // Follows the finger up to the container's edge. A frame that is already wider than its room
  // keeps its width instead of shrinking at the first touch.
  const size = useAnimatedStyle(() => ({
    width: Math.min(width + widened.value, Math.max(width, room)),
  }));

  // The handle is in the moving box but outside the frame's detector, so that it travels along
  // while dragging it does not move the frame. In browsers, a movable frame takes touches wholly
  // for itself; another leaves scrolling to the page.
  return (
    <>
      <Guidelines {...moving} />
      <Animated.View
        style={[styles.box, { height: frame.height, zIndex: getLayer(props) }, size, moving.style]}
      >
        <GestureDetector gesture={gestures} touchAction={canMove ? 'none' : 'manipulation'}>
          <TextFrameBox
            frame={props}
            {...noClickAfterTap}
            {...(!isStatic && {
              role: 'button',
              tabIndex: 0,
              ...pressedByEarOrKey(() => events.current.onPress?.(frameIndex)),
            })}
          />
        </GestureDetector>
        {isResizeable && isSelectedFrame(props) && (
          <GestureDetector gesture={handle}>
            <View style={styles.handle} testID={`text.resize.${frameIndex}`}>
              <Image source={ARROWS} style={styles.arrows} />
            </View>
          </GestureDetector>
        )}
      </Animated.View>
    </>
  );
}

/** A text frame. One that can be neither moved nor pressed, as in a thumbnail, is drawn plainly. */
export const MovableTextFrame = memo((props: Props) => {
  const { isMovable, isMovableVerticalOnly, isScalable, isResizeable, isPressable } = props;
  // The two ways of drawing are different components, so a frame that switches between them is
  // mounted anew and loses its gesture state.
  if (isMovable || isMovableVerticalOnly || isScalable || isResizeable || isPressable) {
    return <InteractiveTextFrame {...props} />;
  }
  // With no moving style here, left and top are set directly and override the zeros of
  // `styles.box`.
  const { left, top, width, height } = getGeometry(props);
  return (
    <View style={[styles.box, { left, top, width, height, zIndex: getLayer(props) }]}>
      <TextFrameBox frame={props} />
    </View>
  );
}, isEqual);

/**
 * The handle's right and bottom come to 14 - 24 = -10: it hangs 10 pixels over the frame's corner
 * and covers 14 within.
 */
const styles = StyleSheet.create({
  box: { position: 'absolute', left: 0, top: 0 },
  /** For the border, which is drawn around the text. */
  room: { borderWidth: textFrameBorderWidth, borderColor: 'transparent' },
  border: {
    margin: -textFrameBorderWidth,
    borderWidth: textFrameBorderWidth,
    borderStyle: 'dashed',
    borderColor: colors.black,
    borderRadius: 1,
  },
  selected: { borderColor: colors.primary },
  handle: {
    position: 'absolute',
    right: HANDLE_INSET - HANDLE,
    bottom: HANDLE_INSET - HANDLE,
    width: HANDLE,
    height: HANDLE,
    borderRadius: HANDLE / 2,
    borderWidth: 1,
    backgroundColor: colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  arrows: { width: 18, height: 18 },
});
