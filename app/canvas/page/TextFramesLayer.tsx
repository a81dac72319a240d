/*
 * Lays the text frames of a page in one absolutely placed box and decides for each frame whether
 * it is drawn, pressable or movable. Frames work in coordinates of that box; what they report
 * passes through `events`, where positions are turned back into layout coordinates before the
 * owner hears of them. A frame's index ties together its layout entry, its text in `frameTextMap`,
 * its selection and its events, so it has to survive filtering and sorting.
 */
import { StyleSheet, View } from 'react-native';
import { isFixedTextFrame } from '../../design/layouts/isFixedTextFrame';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getTextFrames, isFamilyPlannerNameField } from '../../design/structure/record/frames';
import { mm2px } from '../../design/structure/record/mm2px';
import { isPlaceholderText } from '../../design/structure/record/texts';
import { useLatest } from '../../helpers/useLatest';
import type { FrameChange } from '../frames/FrameEvents';
import { buildGuidelines } from '../frames/guidelines';
import { MovableTextFrame, type TextFrameEvents } from '../frames/MovableTextFrame';
import type { DesignPageProps } from './DesignPageProps';
import { getTextArea } from './getTextArea';

type Props = DesignPageProps & { pageData: PageRecord };

/** The texts of a page. They lie above all photos, and move within the printable area. */
export function TextFramesLayer(props: Props) {
  // `interactiveLayerSettings.text` switches this whole layer off further down.
  const { pageData, productTypeId, scale, interactiveLayerSettings } = props;
  // Without text settings no handler is set, so nothing can be pressed, and client side rendering
  // is on. What is left in `options` is spread onto each frame later.
  const { onPress, onFrameChange, onFrameScaled, onLayout, ...options } = props.frameSettings
    ?.text ?? { enableClientSideRendering: true };
  // -1 stands for no selection, which leaves all unlocked frames that aren't fixed free to move.
  const { selectedTextFrameIndex = -1 } = options;
  const frames = getTextFrames(pageData);
  const area = getTextArea(pageData);

  // Fixed frames can't be pressed or moved, offer no guidelines to others, and are skipped while
  // they have no content.
  const isFixed = (index: number) =>
    isFixedTextFrame(frames[index]?.name, productTypeId, index, frames.length);

  /** Frames tell their place in the text area. */
  const toLayout = ({ left, top, ...size }: FrameChange): FrameChange => ({
    ...size,
    ...(left !== undefined && { left: left + area.left }),
    ...(top !== undefined && { top: top + area.top }),
  });

  // Only `onFrameChange` is wrapped, as it carries a position. With a margin of 5 and a bleed of
  // 3, a frame at left 10 in the box is reported at 18. A change that has no `left` or `top` stays
  // without it, so a mere resize doesn't move the frame.
  const events = useLatest<TextFrameEvents>({
    onPress,
    onFrameChange: onFrameChange && ((index, change) => onFrameChange(index, toLayout(change))),
    onFrameScaled,
    onLayout,
    onFrameDeleted: props.onTextFrameDeleted,
    onMoving: props.isMovingTextFrame,
    onMovingInDeletionArea: props.isMovingTextFrameInDeletionArea,
    // Indexes are attached before the fixed frames are filtered out, so that they still count in
    // the full list. The frame's own lines are removed at the end, or it would align with itself.
    getGuidelines: (ownIndex) =>
      buildGuidelines(
        area,
        frames
          .map((frame, frameIndex) => ({ frame, frameIndex }))
          .filter(({ frameIndex }) => !isFixed(frameIndex)),
        scale,
      ).filter(({ frameIndex }) => frameIndex !== ownIndex),
  });

  // This return has to stay below `useLatest`, since hooks must run in the same order on every
  // render.
  if (interactiveLayerSettings?.text || frames.length === 0) return null;

  // The page counts as only looked at when borders are hidden and nobody listens for presses or
  // layouts.
  const isStill = !!props.hideTextFrameBorder && !onPress && !onLayout;
  // Sorting works on indexes, not on the frames, so that each still finds its text. With three
  // frames and the second selected, the order becomes 0, 2, 1; the later sibling is painted on
  // top. The key is made of the index too, so a frame keeps its state when its place in the order
  // changes.
  const order = frames.map((_frame, index) => index);
  const drawnLast = Number(selectedTextFrameIndex);
  // The box is offset by the margin alone, while `area.left` and `area.top` add the bleed, because
  // they refer to the layout.
  return (
    <View
      collapsable={false}
      style={[
        styles.area,
        !!props.maskUrl && styles.masked,
        {
          left: mm2px(area.margin, scale),
          top: mm2px(area.margin, scale),
          width: mm2px(area.width, scale),
          height: mm2px(area.height, scale),
        },
      ]}
    >
      {order
        .sort((a, b) => Number(a === drawnLast) - Number(b === drawnLast))
        .map((index) => {
          const frame = frames[index]!;
          const text = pageData.frameTextMap?.[index];
          const isStatic = isFixed(index);
          if (isStatic && !text?.content) return null;
          // The columns of a planner that nobody uses are printed without their samples.
          const isUnusedName = isFamilyPlannerNameField(frame.name) && isPlaceholderText(text);
          if (!props.showPlaceholderTexts && isUnusedName) return null;
          // On a page that is only looked at, there is nothing to see of it.
          if (isStill && !text?.content) return null;
          // While one text is selected the others stay put. A frame without a text record can't be
          // moved either.
          const canMove =
            !isStatic && !!text && !text.locked && (drawnLast === -1 || drawnLast === index);
          // Order matters among these props: `options` may override those above it, but
          // `isMovable`, `isMovableVerticalOnly` and `events` come after it and win. Otherwise a
          // locked text could be moved by a general setting.
          return (
            <MovableTextFrame
              key={`text-frame-${index}`}
              scale={scale}
              zoomScale={props.zoomScale}
              bleed={pageData.format.bleed}
              printSafetyMargin={pageData.format.printSafetyMargin}
              frameIndex={index}
              frameData={frame}
              frameContentData={text}
              isStatic={isStatic}
              isPressable={!!onPress && !isStatic}
              containerWidth={area.width}
              containerHeight={area.height}
              maskLeftOffset={area.maskLeftOffset}
              spotFinishId={props.spotFinishId}
              showPlaceholderIcon={props.showTextPlaceholderIcon}
              showBorder={!props.hideTextFrameBorder}
              deletionAreaLayout={props.onTextFrameDeleted && props.textBoxDeletionAreaLayout}
              {...options}
              isMovable={canMove && options.isMovable}
              isMovableVerticalOnly={canMove && options.isMovableVerticalOnly}
              events={events}
            />
          );
        })}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', pointerEvents: 'box-none' },
  masked: { pointerEvents: 'none' },
});
