import { memo } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { PreviewPages, type PreviewPagesProps } from '../../../components/product/PreviewPages';
import type { PreviewBinding } from '../../../components/product/PreviewSlide';

interface ProductPreviewSwiperProps
  extends Pick<PreviewPagesProps, 'previews' | 'placeholder' | 'name'> {
  /** The foils on offer: more than one take room at the bottom. */
  spotFinishes?: readonly unknown[];
  currentBinding?: PreviewBinding | null;
  /** Counted up when another frame is chosen: the first picture shows it. */
  resetPosition?: number;
}

export const ProductPreviewSwiper = memo(
  ({
    spotFinishes = [],
    currentBinding,
    resetPosition = 0,
    ...pages
  }: ProductPreviewSwiperProps) => (
    <PreviewPages
      {...pages}
      resetPosition={`${resetPosition}-${pages.previews.length}`}
      size={323}
      binding={currentBinding}
      wallStyle={styles.wall}
      style={spotFinishes.length > 1 && styles.withFoils}
      paginationStyle={styles.dots}
    />
  ),
);

const styles = StyleSheet.create({
  withFoils: { height: 366 },
  dots: { bottom: Platform.OS === 'ios' ? 34 : -16 },
  wall: { height: Platform.OS === 'ios' ? '95%' : '100%' },
});
