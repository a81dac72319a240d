import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { onboardingPictures } from '../../../image/onboarding/onboardingPictures';
import { BMText } from '../../common/designSystem/BMText';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { PageDots } from '../../common/pager/PageDots';
import { Pager } from '../../common/pager/Pager';
import { useLetterScale } from '../../common/useLetterScale';
import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';

interface Slide {
  image: number;
  title: TextKey;
  body: TextKey;
}

const slides: Slide[] = [
  {
    image: onboardingPictures.print,
    title: 'onboarding.slide_1.title',
    body: 'onboarding.slide_1.body',
  },
  {
    image: onboardingPictures.personalise,
    title: 'onboarding.slide_2.title',
    body: 'onboarding.slide_2.body',
  },
  {
    image: onboardingPictures.products,
    title: 'onboarding.slide_3.title',
    body: 'onboarding.slide_3.body',
  },
];

export const LAST_SLIDE = slides.length - 1;

/** With a title of three lines. */
const HEIGHT_OF_OTHERS = 430;
const SMALLEST_PICTURE = 100;

/**
 * Slender phones have room for a larger picture, and a wide window for one of half its height. A
 * phone on its side has none: words and buttons need it all.
 */
function pictureSide(width: number, height: number, letterScale: number) {
  const aspect = width / height;
  const share = aspect < 0.46 ? 1 : aspect < 0.5 ? 0.9 : 0.7;
  const side = Math.min(width * share, height / 2, height - HEIGHT_OF_OTHERS * letterScale);
  return side < SMALLEST_PICTURE ? 0 : side;
}

interface IntroSliderProps {
  index: number;
  onChange: (index: number) => void;
}

export function IntroSlider({ index, onChange }: IntroSliderProps) {
  const { width, height } = useWindowDimensions();
  const side = pictureSide(width, height, useLetterScale());
  return (
    <View style={styles.slider}>
      <Pager index={index} onChange={onChange}>
        {slides.map(({ image, title, body }) => (
          // Otherwise a mouse would take the picture along instead of the slide.
          <View key={title} style={styles.slide} pointerEvents="none">
            <PreloadableImage
              source={image}
              resizeMode="contain"
              style={{ width: side, height: side }}
            />
            <BMText role="heading" fontStyle="headlineMedium" fontWeight="medium" center>
              {tr(title)}
            </BMText>
            <BMText fontStyle="bodyLarge" fontWeight="regular" center>
              {tr(body)}
            </BMText>
          </View>
        ))}
      </Pager>
      <PageDots count={slides.length} index={index} onChange={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  slider: { flexGrow: 1, justifyContent: 'center', gap: 24, paddingBottom: 20 },
  slide: { alignItems: 'center', gap: 12, paddingHorizontal: 24 },
});
