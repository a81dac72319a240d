import { useState } from 'react';
import { Image, type ImageLoadEvent } from 'react-native';
import { fitImageSize } from './fitImageSize';

/** Lets a box hug its picture once that is there: `onLoad` is for the picture. */
export function useFittedSize(uri: string | null | undefined, width: number, height = width) {
  const [natural, setNatural] = useState<{ uri: string; width: number; height: number }>();
  const isKnown = natural && natural.uri === uri && natural.width > 0 && natural.height > 0;
  return {
    size: isKnown ? fitImageSize(natural.width, natural.height, width, height) : { width, height },
    onLoad: (event?: ImageLoadEvent) => {
      if (!uri) return;
      const loaded = event?.nativeEvent?.source;
      // Measured where it isn't told: that loads the picture once more.
      if (loaded?.width && loaded.height) {
        setNatural({ uri, width: loaded.width, height: loaded.height });
        return;
      }
      Image.getSize(
        uri,
        (wide, high) => setNatural({ uri, width: wide, height: high }),
        () => {},
      );
    },
  };
}
