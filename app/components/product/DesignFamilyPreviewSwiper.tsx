import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DesignPicture } from '../../services/catalogue/designPictures';
import { PreviewPager } from './PreviewPager';
import { type PreviewBinding, PreviewSlide } from './PreviewSlide';
import { PreviewPlaceholder } from './ProductPreviewSwiper';

export const REGULAR_PREVIEW_IMAGE_SIZE = 300;
export const SWIPER_HEIGHT = 394;
const SWIPER_HEIGHT_WITH_FOILS = 414;

export interface DesignFamilyPreviewSwiperProps {
  previews: readonly DesignPicture[];
  /** The foils on offer: more than one take room at the bottom. */
  spotFinishes?: readonly unknown[];
  currentBinding?: PreviewBinding | null;
  /** A picture that the customer has seen already, until the first of these is there. */
  placeholder?: string;
}

/** The pictures on the page of a design that people make their own. */
export const DesignFamilyPreviewSwiper = memo(
  ({
    previews,
    spotFinishes = [],
    currentBinding,
    placeholder,
  }: DesignFamilyPreviewSwiperProps) => {
    const [isLoaded, setIsLoaded] = useState(false);
    const height = spotFinishes.length > 1 ? SWIPER_HEIGHT_WITH_FOILS : SWIPER_HEIGHT;
    return (
      <View style={{ height }}>
        {placeholder && !isLoaded ? <PreviewPlaceholder uri={placeholder} /> : null}
        <PreviewPager resetPosition={previews.length} paginationStyle={styles.dots}>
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
      </View>
    );
  },
);

const styles = StyleSheet.create({
  wall: { height: SWIPER_HEIGHT },
  // Clear of the buttons that lie over the lower edge.
  dots: { bottom: 40 },
});
