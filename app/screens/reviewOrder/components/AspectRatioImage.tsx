import { useEffect, useState } from 'react';
import { Image, type ImageProps } from 'react-native';
import { toAbsoluteUrl } from '../../../helpers/toAbsoluteUrl';

/** A picture as wide as its place, and as high as it then has to be. */
export function AspectRatioImage({ uri, style, ...props }: { uri: string } & ImageProps) {
  const url = toAbsoluteUrl(uri);
  const [aspectRatio, setAspectRatio] = useState(1);
  useEffect(() => {
    let isShown = true;
    Image.getSize(
      url,
      (width, height) => {
        if (isShown && width > 0 && height > 0) setAspectRatio(width / height);
      },
      () => {},
    );
    return () => {
      isShown = false;
    };
  }, [url]);
  return <Image {...props} source={{ uri: url }} style={[{ aspectRatio }, style]} />;
}
