import { View } from 'react-native';
import { TEXT_FORMATTING } from '../../design/formats/formatConstants';
import {
  getConvertedFontSize,
  getConvertedLineHeight,
  normalizeAngle,
} from '../../design/structure/record/geometry';
import { mm2px } from '../../design/structure/record/mm2px';
import { FontText } from './FontText';
import { isFontSupported } from './fontSettings';
import { getTextPlacement } from './getTextPlacement';
import type { TextFrameInputs } from './TextFrameInputs';

/** So that a text still fits the frame that was measured from it on another pixel grid. */
const getSlack = (width: number) => Math.ceil(width * 0.02) + 1;

const ALIGNMENTS = { left: 'flex-start', center: 'center', right: 'flex-end' } as const;

interface Props extends TextFrameInputs {
  /** Of the area that the picture may fill, in millimetres. */
  containerWidth: number;
  /** For a picture that can't be had: any typeface will do, and its size says nothing of the print. */
  isStandIn?: boolean;
}

/** A text in the device's own typeface, in the place where its picture will be. */
export function ClientTextFrame({
  frameIndex,
  frameData,
  frameContentData,
  scale,
  backgroundColor = 'transparent',
  onLayout,
  containerWidth,
  isStandIn = false,
}: Props) {
  const hasFont = isFontSupported(frameContentData?.fontFamily);
  if (!frameContentData || !(hasFont || isStandIn)) return null;
  const fontFamily = hasFont ? frameContentData.fontFamily : undefined;
  const { content, fontSize = 0, lineHeight = 100, color } = frameContentData;
  const { fixedWidth, textFormatting = [] } = frameContentData;

  const angle = normalizeAngle(frameContentData.rotationAngle);
  const isTurned = angle % 180 !== 0;
  const frame = { width: mm2px(frameData.width, scale), height: mm2px(frameData.height, scale) };
  const [width, height] = isTurned ? [frame.height, frame.width] : [frame.width, frame.height];
  const { textAlign, justifyContent } = getTextPlacement(frameContentData, angle);
  // The frame has the size of the words before.
  const room = (mm2px(containerWidth, scale) - width) / (textAlign === 'center' ? 2 : 1);
  const slack = fixedWidth ? 0 : Math.max(getSlack(width), isStandIn ? room : 0);

  return (
    <View
      style={{
        position: 'absolute',
        left: (frame.width - width) / 2,
        top: (frame.height - height) / 2,
        width,
        height,
        justifyContent,
        alignItems: fixedWidth ? 'stretch' : ALIGNMENTS[textAlign],
        transform: angle ? [{ rotate: `${angle}deg` }] : undefined,
      }}
    >
      <FontText
        fontFamily={fontFamily}
        allowFontScaling={false}
        onLayout={({ nativeEvent: { layout } }) =>
          !isStandIn && onLayout?.(frameIndex, layout, scale)
        }
        style={{
          flexShrink: 0,
          marginLeft: textAlign === 'left' ? 0 : -slack,
          marginRight: textAlign === 'right' ? 0 : -slack,
          fontSize: getConvertedFontSize(fontSize, scale),
          lineHeight: getConvertedLineHeight(fontFamily, fontSize, lineHeight, scale),
          textAlign,
          color,
          backgroundColor,
          fontWeight: textFormatting.includes(TEXT_FORMATTING.BOLD) ? 'bold' : 'normal',
          fontStyle: textFormatting.includes(TEXT_FORMATTING.ITALIC) ? 'italic' : 'normal',
          textDecorationLine: textFormatting.includes(TEXT_FORMATTING.UNDERLINE)
            ? 'underline'
            : 'none',
        }}
      >
        {content}
      </FontText>
    </View>
  );
}
