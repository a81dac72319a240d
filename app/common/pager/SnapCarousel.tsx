/*
 * Lays slides in a horizontal strip that comes to rest with one of them in the middle. Scrolling
 * writes its position into `offset`, and each slide derives its scale from that value, so sizes
 * change without rendering again. The side padding makes a scroll position of `index * slideWidth`
 * the one that centres that slide; start, snapping and scaling all count on this.
 */
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import {
  Animated,
  Platform,
  type ScrollViewInstance,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

export interface SnapCarouselProps {
  count: number;
  /** Of the whole strip and of one slide; the neighbours show at both sides. */
  width: number;
  slideWidth: number;
  renderSlide: (index: number) => ReactNode;
  startIndex?: number;
}

const SIDE_SCALE = 0.8;

// Phones snap by `snapToInterval`, browsers by these.
const snapping = { scrollSnapType: 'x mandatory' } as ViewStyle;
const snapPoint = { scrollSnapAlign: 'center' } as ViewStyle;

/** The slide in the middle is large, its neighbours are smaller. */
export function SnapCarousel({
  count,
  width,
  slideWidth,
  renderSlide,
  startIndex = 0,
}: SnapCarouselProps) {
  const strip = useRef<ScrollViewInstance>(null);
  // Kept from the first render: a later `startIndex` or `slideWidth` does not move the strip.
  const start = useRef(startIndex * slideWidth).current;
  const offset = useRef(new Animated.Value(start)).current;
  // The native driver runs on phones only; in browsers the value is updated from JavaScript.
  const follow = useRef(
    Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
      useNativeDriver: Platform.OS !== 'web',
    }),
  ).current;

  // Browsers know no `contentOffset`.
  useLayoutEffect(() => strip.current?.scrollTo({ x: start, animated: false }), [start]);

  return (
    <Animated.ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      snapToInterval={slideWidth}
      decelerationRate="fast"
      contentOffset={{ x: start, y: 0 }}
      scrollEventThrottle={16}
      onScroll={follow}
      style={snapping}
      contentContainerStyle={{ paddingHorizontal: (width - slideWidth) / 2 }}
    >
      {Array.from({ length: count }, (_, index) => {
        const place = index * slideWidth;
        // For slide 2 at a width of 200, the scale is 1 at offset 400, 0.9 at 300 and 0.8 from 200
        // downwards; clamping keeps farther slides from shrinking more.
        const scale = offset.interpolate({
          inputRange: [place - slideWidth, place, place + slideWidth],
          outputRange: [SIDE_SCALE, 1, SIDE_SCALE],
          extrapolate: 'clamp',
        });
        // Only the inner view is scaled; the outer keeps the full `slideWidth`, so the snap
        // positions stay evenly spaced.
        return (
          <View key={index} style={[{ width: slideWidth }, snapPoint]}>
            <Animated.View style={[styles.slide, { transform: [{ scale }] }]}>
              {renderSlide(index)}
            </Animated.View>
          </View>
        );
      })}
    </Animated.ScrollView>
  );
}

const styles = StyleSheet.create({ slide: { alignItems: 'center' } });
