/*
 * Draws a pressable tile with a picture above a centred title of at most two lines. When there is
 * no image, an empty box in the same style takes its place, so tiles in a row keep their
 * alignment.
 */
import {
  type ImageStyle,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { wholeWords } from '../../../common/wholeWords';

interface CategoryTileProps {
  title?: string;
  image?: string;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
}

/**
 * Caller styles come after the defaults and override them, as with a wider tile; the pressed style
 * comes last, so the dimming wins over both. The cast is needed because a View doesn't accept the
 * image style type.
 */
export const CategoryTile = ({
  title,
  image,
  onPress,
  containerStyle,
  imageStyle,
}: CategoryTileProps) => (
  <Pressable
    role="button"
    onPress={onPress}
    style={({ pressed }) => [styles.tile, containerStyle, pressed && styles.pressed]}
  >
    {image ? (
      <PreloadableImage
        source={{ uri: image }}
        resizeMode="contain"
        style={[styles.picture, imageStyle]}
      />
    ) : (
      <View style={[styles.picture, imageStyle as ViewStyle]} />
    )}
    <BMText
      fontStyle="bodySmall"
      fontWeight="regular"
      center
      numberOfLines={2}
      style={styles.title}
    >
      {title}
    </BMText>
  </Pressable>
);

/**
 * Tile and picture share the width of 106, so a caller that changes one through containerStyle
 * should pass a matching imageStyle.
 */
const styles = StyleSheet.create({
  tile: { width: 106, ...wholeWords, alignItems: 'center', borderRadius: 4 },
  pressed: { opacity: 0.4 },
  picture: { width: 106, height: 106, borderRadius: 4, backgroundColor: colors.neutral10 },
  title: { marginTop: 8 },
});
