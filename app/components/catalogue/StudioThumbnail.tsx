import { type ImageStyle, type StyleProp, View, type ViewStyle } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';

interface StudioThumbnailProps {
  thumbnail: string;
  styleContainer?: StyleProp<ViewStyle>;
  styleItem?: StyleProp<ImageStyle>;
}

/** A picture in its frame; the styles for both stand in `studioThumbnailStyles.ts`. */
export const StudioThumbnail = ({ thumbnail, styleContainer, styleItem }: StudioThumbnailProps) => (
  <View style={styleContainer}>
    <PreloadableImage source={{ uri: thumbnail }} style={styleItem} />
  </View>
);
