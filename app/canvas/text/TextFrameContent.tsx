import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getSpaceAround } from '../../design/structure/pages/textFrames';
import type { Size } from '../../design/structure/record/DesignStructure';
import { ClientTextFrame } from './ClientTextFrame';
import { isFontSupported } from './fontSettings';
import { getTextOrder, ServerTextFrame, type ServerTextFrameProps } from './ServerTextFrame';

export interface TextFrameContentProps
  extends Omit<ServerTextFrameProps, 'hidden' | 'onLoad' | 'onMissing'> {
  enableClientSideRendering?: boolean;
  enableServerSideRendering?: boolean;
  /** Of what is drawn around the text. */
  frameStyle?: StyleProp<ViewStyle>;
  /** The frame stays as wide as it is, whatever the text needs. */
  isWidthFixed?: boolean;
}

/**
 * A page's text: in the device's typeface at once, and as the renderer's picture when it is there.
 * Where that picture can't be had, the device stands in, whatever was asked for.
 */
export function TextFrameContent({
  enableClientSideRendering = true,
  enableServerSideRendering = false,
  frameStyle,
  isWidthFixed,
  onLayout,
  ...inputs
}: TextFrameContentProps) {
  const [measured, setMeasured] = useState<Size>();
  const text: Omit<ServerTextFrameProps, 'hidden'> = {
    ...inputs,
    onLayout(index, size, scale) {
      setMeasured(scaleSize(size, 1 / scale));
      onLayout?.(index, size, scale);
    },
  };
  const order = enableServerSideRendering ? getTextOrder(text) : undefined;
  const [loadedOrder, setLoadedOrder] = useState<string>();
  const [missingOrder, setMissingOrder] = useState<string>();
  const isPictureThere = order !== undefined && loadedOrder === order;
  // Without its typeface the text would vanish until the new picture comes: the old one stays.
  const hasOwnLetters =
    enableClientSideRendering && isFontSupported(text.frameContentData?.fontFamily);
  const isMissing = order !== undefined && missingOrder === order;

  // The frame itself follows the text later, when all texts are there. Nobody shall see that.
  const { frameData, frameContentData, scale } = text;
  const hasText = !!frameContentData?.content;
  const isAwaited = enableServerSideRendering && hasText && !measured && !isMissing;
  const around =
    hasText &&
    measured &&
    !isMissing &&
    getSpaceAround(scaleSize(measured, scale), scaleSize(frameData, scale), {
      ...frameContentData,
      fixedWidth: isWidthFixed || frameContentData.fixedWidth,
    });

  return (
    <View style={StyleSheet.absoluteFill}>
      {!!frameStyle && !isAwaited && (
        <View
          testID={`text.frame.${text.frameIndex}`}
          style={[StyleSheet.absoluteFill, styles.frame, around, frameStyle]}
        />
      )}
      {(hasOwnLetters || isMissing) && !isPictureThere && (
        <ClientTextFrame {...text} isStandIn={!hasOwnLetters} />
      )}
      {enableServerSideRendering && (
        <ServerTextFrame
          {...text}
          hidden={(hasOwnLetters || isMissing) && !isPictureThere}
          onLoad={() => {
            setLoadedOrder(order);
            setMissingOrder(undefined);
          }}
          onMissing={() => setMissingOrder(order)}
        />
      )}
    </View>
  );
}

const scaleSize = ({ width, height }: Size, scale: number) => ({
  width: width * scale,
  height: height * scale,
});

const styles = StyleSheet.create({ frame: { pointerEvents: 'none' } });
