import { Image, type ImageProps } from 'react-native';
import { useAnswer } from '../../../common/useAnswer';
import { toAbsoluteUrl } from '../../../helpers/toAbsoluteUrl';
import { getImageSize } from '../../../services/design/requests/loadCustomerClipArts';

/** A picture as wide as its place, and as high as it then has to be. */
export function AspectRatioImage({ uri, style, ...props }: { uri: string } & ImageProps) {
  const url = toAbsoluteUrl(uri);
  const { result: size } = useAnswer(url, () => getImageSize(url));
  const aspectRatio = size?.width && size.height ? size.width / size.height : 1;
  return <Image {...props} source={{ uri: url }} style={[{ aspectRatio }, style]} />;
}
