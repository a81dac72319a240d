import { memo, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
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
}

/** The pictures on a studio design's page. */
export const ProductPreviewSwiper = memo(
  ({
    previews,
    spotFinishes = [],
    currentBinding,
    resetPosition = 0,
  }: ProductPreviewSwiperProps) => {
    const [isLoaded, setIsLoaded] = useState(false);
    return (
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
            isLoading={!isLoaded}
            onLoad={() => setIsLoaded(true)}
          />
        ))}
      </PreviewPager>
    );
  },
);

const styles = StyleSheet.create({
  withFoils: { height: 366 },
  dots: { bottom: Platform.OS === 'ios' ? 34 : -16 },
  wall: { height: Platform.OS === 'ios' ? '95%' : '100%' },
});
