import { memo, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { colors } from '../../../common/theme/colors';
import { PreviewPager } from '../../../components/product/PreviewPager';

interface ProductImageCarouselProps {
  /** Addresses of the pictures. */
  banners: readonly string[];
  /** Of the product, for those who don't see it. */
  name?: string;
  /** Stands over the first picture. */
  banner?: ReactNode;
  onIndexChanged?: (index: number) => void;
}

/** A product's pictures, in a square as wide as the window. */
export const ProductImageCarousel = memo(
  ({ banners, name, banner, onIndexChanged }: ProductImageCarouselProps) => {
    const { width } = useWindowDimensions();
    return (
      <View style={[styles.square, { height: width }]}>
        {banners.length > 0 && (
          // Another variant begins again with its own first picture.
          <PreviewPager resetPosition={banners[0]} onIndexChanged={onIndexChanged}>
            {banners.map((uri, index) => (
              <View key={uri} style={styles.slide}>
                <PreloadableImage
                  source={{ uri }}
                  alt={name}
                  resizeMode="contain"
                  style={styles.slide}
                />
                {index === 0 && banner}
              </View>
            ))}
          </PreviewPager>
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  square: { width: '100%', backgroundColor: colors.grayf7 },
  slide: { width: '100%', height: '100%' },
});
