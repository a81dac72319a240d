import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PreviewPages, type PreviewPagesProps } from '../../../components/product/PreviewPages';
import type { PreviewBinding } from '../../../components/product/PreviewSlide';

const WALL_HEIGHT = 394;
const HEIGHT_WITH_FOILS = 414;

interface DesignFamilyPreviewSwiperProps
  extends Pick<PreviewPagesProps, 'previews' | 'placeholder' | 'name'> {
  /** The foils on offer: more than one take room at the bottom. */
  spotFinishes?: readonly unknown[];
  currentBinding?: PreviewBinding | null;
}

/** The pictures on the page of a design that people make their own. */
export const DesignFamilyPreviewSwiper = memo(
  ({ spotFinishes = [], currentBinding, ...pages }: DesignFamilyPreviewSwiperProps) => (
    <View style={{ height: spotFinishes.length > 1 ? HEIGHT_WITH_FOILS : WALL_HEIGHT }}>
      <PreviewPages
        {...pages}
        resetPosition={pages.previews.length}
        size={300}
        binding={currentBinding}
        wallStyle={styles.wall}
        paginationStyle={styles.dots}
      />
    </View>
  ),
);

const styles = StyleSheet.create({
  wall: { height: WALL_HEIGHT },
  // Clear of the buttons that lie over the lower edge.
  dots: { bottom: 40 },
});
