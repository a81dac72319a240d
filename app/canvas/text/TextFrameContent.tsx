import { useState } from 'react';
import { View } from 'react-native';
import { ClientTextFrame } from './ClientTextFrame';
import { isFontSupported } from './fontSettings';
import { getTextOrder, ServerTextFrame, type ServerTextFrameProps } from './ServerTextFrame';

export interface TextFrameContentProps
  extends Omit<ServerTextFrameProps, 'hidden' | 'onLoad' | 'onMissing'> {
  enableClientSideRendering?: boolean;
  enableServerSideRendering?: boolean;
}

/**
 * A page's text: in the device's typeface at once, and as the renderer's picture when it is there.
 * Where that picture can't be had, the device stands in, whatever was asked for.
 */
export function TextFrameContent({
  enableClientSideRendering = true,
  enableServerSideRendering = false,
  ...text
}: TextFrameContentProps) {
  const order = enableServerSideRendering ? getTextOrder(text) : undefined;
  const [loadedOrder, setLoadedOrder] = useState<string>();
  const [missingOrder, setMissingOrder] = useState<string>();
  const isPictureThere = order !== undefined && loadedOrder === order;
  // Without its typeface the text would vanish until the new picture comes: the old one stays.
  const hasOwnLetters =
    enableClientSideRendering && isFontSupported(text.frameContentData?.fontFamily);
  const isMissing = order !== undefined && missingOrder === order;

  return (
    <View>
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
