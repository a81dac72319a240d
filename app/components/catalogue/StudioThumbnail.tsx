/*
 * Shows a picture by its address inside a container, each styled by the caller.
 */
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';

interface StudioThumbnailProps {
  thumbnail: string;
  styleContainer?: StyleProp<ViewStyle>;
  styleItem?: StyleProp<ImageStyle>;
}

export function StudioThumbnail({ thumbnail, styleContainer, styleItem }: StudioThumbnailProps) {
  // The resize mode travels inside the style but is handed over as a prop, so it is split off
  // here. Flattening a missing style gives undefined, hence the fallback.
  const { resizeMode, ...style } = StyleSheet.flatten(styleItem) ?? {};
  return (
    <View style={styleContainer}>
      <PreloadableImage source={{ uri: thumbnail }} resizeMode={resizeMode} style={style} />
    </View>
  );
}
