import { useState } from 'react';
import { Image } from 'react-native';
import { fitImageSize } from './fitImageSize';

/** Lets a box hug its picture once that is there: `onLoad` is for the picture. */
export function useFittedSize(uri: string | null | undefined, side: number) {
  const [natural, setNatural] = useState<{ uri: string; width: number; height: number }>();
  const isKnown = natural && natural.uri === uri && natural.width > 0 && natural.height > 0;
  return {
    size: isKnown
      ? fitImageSize(natural.width, natural.height, side, side)
      : { width: side, height: side },
    onLoad: () => {
      if (!uri) return;
      Image.getSize(
        uri,
        (width, height) => setNatural({ uri, width, height }),
        () => {},
      );
    },
  };
}
