/*
 * Shows a section's premium designs under a centred heading, as a carousel of large cards sized
 * from the window.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SnapCarousel } from '../../../common/pager/SnapCarousel';
import { textStyles } from '../../../common/theme/textStyles';
import { StudioDesignCard } from '../../../components/catalogue/StudioDesignCard';
import type { AbstractDesign } from '../../../products/AbstractDesign';

interface StudioPremiumCarouselProps {
  title?: string;
  designs?: AbstractDesign[];
}

/** The best, one at a time; it begins with the second, so that there is something on both sides. */
export function StudioPremiumCarousel({ title, designs = [] }: StudioPremiumCarouselProps) {
  // The hook draws the carousel again when the window changes, so the slides follow a rotation. At
  // a width of 400 a slide takes 280, which leaves 120 for its neighbours. With one design or none
  // the start is 0, since there is no second.
  const { width } = useWindowDimensions();
  return (
    <View>
      <Text role="heading" style={[textStyles.title, styles.title]}>
        {title}
      </Text>
      <SnapCarousel
        count={designs.length}
        width={width}
        slideWidth={0.7 * width}
        startIndex={designs.length > 1 ? 1 : 0}
        renderSlide={(index) => (
          <View style={styles.slide}>
            <StudioDesignCard premium design={designs[index]!} designIndex={index} />
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 4, paddingHorizontal: 24, textAlign: 'center' },
  // Room for the frame's shadow.
  slide: { width: '100%', paddingVertical: 12 },
});
