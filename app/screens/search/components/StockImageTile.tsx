/*
 * A pressable tile with the thumbnail of a stock image. Without a thumbnail only its background is
 * drawn, and it can still be pressed.
 */
import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { colors } from '../../../common/designSystem/colors';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import type { StockImage } from '../../../state/studioSelection';
import { thumbnailOf } from '../stockImages';

interface StockImageTileProps {
  image: StockImage;
  /** For images without a title. */
  name: string;
  /**
   * The tile's width and the side of the square picture. With a size of 100 and a height of 140,
   * the picture is centred with 20 free above and below.
   */
  size: number;
  /** Of the whole tile; without it, the picture's. */
  height?: number;
  /** Fills its square instead of showing all of it. */
  isCropped?: boolean;
  /**
   * As it is given the image, one function can serve a whole list; `memo` skips a render only
   * while it stays the same.
   */
  onPress: (image: StockImage) => void;
}

export const StockImageTile = memo(
  ({ image, name, size, height = size, isCropped = false, onPress }: StockImageTileProps) => {
    const uri = thumbnailOf(image);
    return (
      <Pressable
        role="button"
        accessibilityLabel={image.title ?? name}
        testID="stock_image"
        onPress={() => onPress(image)}
        style={({ pressed }) => [styles.tile, { width: size, height }, pressed && styles.pressed]}
      >
        {uri ? (
          <PreloadableImage
            source={{ uri }}
            resizeMode={isCropped ? 'cover' : 'contain'}
            style={{ width: size, height: size }}
          />
        ) : null}
      </Pressable>
    );
  },
);

const styles = StyleSheet.create({
  pressed: { opacity: 0.4 },
  tile: {
    justifyContent: 'center',
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: colors.neutral10,
  },
});
