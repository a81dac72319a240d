import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { DesignPicture } from '../../services/catalogue/designPictures';
import { PreviewPager } from './PreviewPager';
import { type PreviewBinding, PreviewSlide } from './PreviewSlide';

export const REGULAR_PREVIEW_IMAGE_SIZE = 300;
export const SWIPER_HEIGHT = 394;
const SWIPER_HEIGHT_WITH_FOILS = 414;

export interface DesignFamilyPreviewSwiperProps {
  previews: readonly DesignPicture[];
  /** The foils on offer: more than one take room at the bottom. */
  spotFinishes?: readonly unknown[];
  currentBinding?: PreviewBinding | null;
}

/** The pictures on the page of a design that people make their own. */
export const DesignFamilyPreviewSwiper = memo(
  ({ previews, spotFinishes = [], currentBinding }: DesignFamilyPreviewSwiperProps) => {
    const [isLoaded, setIsLoaded] = useState(false);
    return (
      <PreviewPager
        resetPosition={previews.length}
        style={{ height: spotFinishes.length > 1 ? SWIPER_HEIGHT_WITH_FOILS : SWIPER_HEIGHT }}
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

const styles = StyleSheet.create({ wall: { height: SWIPER_HEIGHT } });
