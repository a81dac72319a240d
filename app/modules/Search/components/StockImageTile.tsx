/*
 * Draws one stock image as a square button that hands its image back when pressed.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { colors } from '../../../common/designSystem/colors';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import type { StockImage } from '../../../state/studioSelection';
import { thumbnailOf } from '../stockImages';

interface StockImageTileProps {
  image: StockImage;
  /** For images without a title. */
  name: string;
  size: number;
  /** Fills its square instead of showing all of it. */
  isCropped?: boolean;
  /**
   * Gets the image as an argument, so one function can serve a whole list of tiles.
   */
  onPress: (image: StockImage) => void;
}

/**
 * `memo` compares props by identity: a tile skips a render only while `image` and `onPress` stay
 * the same objects.
 */
export const StockImageTile = memo(
  ({ image, name, size, isCropped = false, onPress }: StockImageTileProps) => {
    // Without a thumbnail address the grey square stays, at full size and still pressable, so the
    // layout around it doesn't shift.
    const uri = thumbnailOf(image);
    return (
      <Pressable
        role="button"
        accessibilityLabel={image.title ?? name}
        testID="stock_image"
        onPress={() => onPress(image)}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <View style={[styles.picture, { width: size, height: size }]}>
          {uri ? (
            <PreloadableImage
              source={{ uri }}
              resizeMode={isCropped ? 'cover' : 'contain'}
              style={styles.fill}
            />
          ) : null}
        </View>
      </Pressable>
    );
  },
);

/**
 * `overflow: 'hidden'` cuts the picture to the rounded corners.
 */
const styles = StyleSheet.create({
  pressed: { opacity: 0.4 },
  picture: { borderRadius: 4, overflow: 'hidden', backgroundColor: colors.neutral10 },
  fill: { width: '100%', height: '100%' },
});
