/*
 * Shows a list of pictures as slides in a pager, with an optional placeholder picture behind them.
 * The slides share one loaded flag: the first that reports through onLoad sets it, which removes
 * the placeholder and ends the loading state of them all. Props that aren't meant for the slides
 * go on to the pager, the reset value among them.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import type { DesignPicture } from '../../services/catalogue/designPictures';
import { PreviewPager, type PreviewPagerProps } from './PreviewPager';
import { PreviewSlide, type PreviewSlideProps } from './PreviewSlide';

export interface PreviewPagesProps
  extends Omit<PreviewPagerProps, 'children'>,
    Pick<PreviewSlideProps, 'name' | 'size' | 'binding' | 'wallStyle'> {
  previews: readonly DesignPicture[];
  /** A picture that the customer has seen already, until the first of these is there. */
  placeholder?: string;
}

export const PreviewPlaceholder = ({ uri }: { uri: string }) => (
  <View style={styles.placeholder}>
    <PreloadableImage source={{ uri }} style={styles.seen} resizeMode="contain" />
  </View>
);

export function PreviewPages({
  previews,
  placeholder,
  name,
  size,
  binding,
  wallStyle,
  ...pager
}: PreviewPagesProps) {
  // Kept here and not in the pager, so a new resetPosition remounts the slides but brings back
  // neither placeholder nor loading sign. A picture that fails can set it too, as PreviewSlide
  // also calls onLoad on an error.
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <>
      {placeholder && !isLoaded ? <PreviewPlaceholder uri={placeholder} /> : null}
      <PreviewPager {...pager}>
        {previews.map((preview, index) => (
          <PreviewSlide
            key={index}
            preview={preview}
            name={name}
            size={size}
            binding={binding}
            wallStyle={wallStyle}
            isLoading={!isLoaded && !placeholder}
            onLoad={() => setIsLoaded(true)}
          />
        ))}
      </PreviewPager>
    </>
  );
}

const styles = StyleSheet.create({
  placeholder: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  seen: { width: 283, height: 283 },
});
