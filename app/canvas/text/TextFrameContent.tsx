import { useState } from 'react';
import { View } from 'react-native';
import { ClientTextFrame } from './ClientTextFrame';
import { isFontSupported } from './fontSettings';
import { getTextOrder, ServerTextFrame, type ServerTextFrameProps } from './ServerTextFrame';

export interface TextFrameContentProps extends Omit<ServerTextFrameProps, 'hidden' | 'onLoad'> {
  enableClientSideRendering?: boolean;
  enableServerSideRendering?: boolean;
}

/** A page's text: in the device's typeface at once, and as the renderer's picture when it is there. */
export function TextFrameContent({
  enableClientSideRendering = true,
  enableServerSideRendering = false,
  ...text
}: TextFrameContentProps) {
  const order = enableServerSideRendering ? getTextOrder(text) : undefined;
  const [loadedOrder, setLoadedOrder] = useState<string>();
  const isPictureThere = order !== undefined && loadedOrder === order;
  // Without its typeface the text would vanish until the new picture comes: the old one stays.
  const hasStandIn =
    enableClientSideRendering && isFontSupported(text.frameContentData?.fontFamily);

  return (
    <View>
      {enableClientSideRendering && !isPictureThere && <ClientTextFrame {...text} />}
      {enableServerSideRendering && (
        <ServerTextFrame
          {...text}
          hidden={hasStandIn && !isPictureThere}
          onLoad={() => setLoadedOrder(order)}
        />
      )}
    </View>
  );
}
