/*
 * Explains in a bottom sheet how posters are hung, with a carousel of pictures, dots, two texts
 * and a button. The carousel reports its page, which is kept here for the dots alone. The close
 * button, the main button and the sheet itself all call the same dismiss action, and the owner
 * then hides the sheet through isVisible.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { scale } from '../../common/designSystem/scale';
import { BottomSheet } from '../../common/modals/BottomSheet';
import { Carousel } from '../../common/pager/Carousel';
import { PageDots } from '../../common/pager/PageDots';
import { CloseButton } from '../../common/theme/CloseButton';
import { tr } from '../../localisation/tr';

/**
 * Each path is written out because the bundler resolves require only with a literal string. The
 * carousel and the dots both take their count from this list, so a picture can be added or removed
 * here alone.
 */
const SLIDES = [
  require('../../../image/readyToHang/hang_1.png'),
  require('../../../image/readyToHang/hang_2.png'),
  require('../../../image/readyToHang/hang_3.png'),
  require('../../../image/readyToHang/hang_4.png'),
];

export interface ReadyToHangModalProps {
  isVisible: boolean;
  dismissAction: () => void;
}

export function ReadyToHangModal({ isVisible, dismissAction }: ReadyToHangModalProps) {
  const { width, height } = useWindowDimensions();
  const [index, setIndex] = useState(0);
  // A square that fits both ways: a window of 390 by 844 gives min(358, 422) = 358, and turned on
  // its side min(812, 195) = 195. The slide stays as wide as the window, whatever the side of its
  // picture.
  const side = Math.min(width - 32, height * 0.5);
  // The sheet takes at most 90% of the window's height, and the scroll view keeps the button
  // within reach when the content is taller than that.
  return (
    <BottomSheet
      isVisible={isVisible}
      onClose={dismissAction}
      title={tr('ready_to_hang_posters')}
      right={<CloseButton onPress={dismissAction} />}
      style={{ maxHeight: height * 0.9 }}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <View style={{ width }}>
          <Carousel
            count={SLIDES.length}
            width={width}
            slideWidth={width}
            renderSlide={(at) => (
              <Image source={SLIDES[at]} style={{ width: side, height: side }} />
            )}
            onChange={setIndex}
          />
        </View>
        <PageDots count={SLIDES.length} index={index} style={styles.dots} />
        <BMText fontStyle="bodyLarge" fontWeight="bold" center style={styles.text}>
          {tr('ready_to_hang_text_top')}
        </BMText>
        <BMText fontStyle="bodyLarge" fontWeight="regular" center style={styles.text}>
          {tr('ready_to_hang_text_bottom')}
        </BMText>
        <Button
          type="primary"
          size="large"
          title={tr('ready_to_hang_btn')}
          onPress={dismissAction}
          style={styles.button}
        />
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingBottom: 16 },
  dots: { marginTop: 12 },
  text: { marginTop: 16, paddingHorizontal: 16 },
  button: { minWidth: scale(180), marginTop: 24 },
});
