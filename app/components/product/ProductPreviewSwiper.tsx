import { memo, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import type { DesignPicture } from '../../services/catalogue/designPictures';
import { PreviewPager } from './PreviewPager';
import { type PreviewBinding, PreviewSlide } from './PreviewSlide';

export const REGULAR_PREVIEW_IMAGE_SIZE = 323;

export interface ProductPreviewSwiperProps {
  previews: readonly DesignPicture[];
  /** The foils on offer: more than one take room at the bottom. */
  spotFinishes?: readonly unknown[];
  currentBinding?: PreviewBinding | null;
  /** Counted up when another frame is chosen: the first picture shows it. */
  resetPosition?: number;
  /** A picture that the customer has seen already, until the first of these is there. */
  placeholder?: string;
}

export const PreviewPlaceholder = ({ uri }: { uri: string }) => (
  <View style={styles.placeholder}>
    <PreloadableImage source={{ uri }} style={styles.seen} resizeMode="contain" alt="" />
  </View>
);

/** The pictures on a studio design's page. */
export const ProductPreviewSwiper = memo(
  ({
    previews,
    spotFinishes = [],
    currentBinding,
    resetPosition = 0,
    placeholder,
  }: ProductPreviewSwiperProps) => {
    const [isLoaded, setIsLoaded] = useState(false);
    return (
      <>
        {placeholder && !isLoaded ? <PreviewPlaceholder uri={placeholder} /> : null}
        <PreviewPager
          resetPosition={`${resetPosition}-${previews.length}`}
          style={spotFinishes.length > 1 && styles.withFoils}
          paginationStyle={styles.dots}
        >
          {previews.map((preview, index) => (
            <PreviewSlide
              key={index}
              preview={preview}
              size={REGULAR_PREVIEW_IMAGE_SIZE}
              binding={currentBinding}
              wallStyle={styles.wall}
              isLoading={!isLoaded && !placeholder}
              onLoad={() => setIsLoaded(true)}
            />
          ))}
        </PreviewPager>
      </>
    );
  },
);

const styles = StyleSheet.create({
  placeholder: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  seen: { width: REGULAR_PREVIEW_IMAGE_SIZE - 40, height: REGULAR_PREVIEW_IMAGE_SIZE - 40 },
  withFoils: { height: 366 },
  dots: { bottom: Platform.OS === 'ios' ? 34 : -16 },
  wall: { height: Platform.OS === 'ios' ? '95%' : '100%' },
});
