import { type ReactNode, useCallback, useEffect, useMemo, useRef } from 'react';
import {
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { isMotionReduced } from '../../platform/isMotionReduced';

export interface CarouselProps {
  count: number;
  /** Of the whole strip and of one slide; the neighbours show at both sides. */
  width: number;
  slideWidth: number;
  /**
   * Draws a slide; the same function draws the same ones. Copies close the circle; the keyboard and
   * screen readers pass them over.
   */
  renderSlide: (index: number, isCopy: boolean) => ReactNode;
  /** Milliseconds until the next slide comes by itself; without it, none does. */
  interval?: number;
  isPaused?: boolean;
  /** Another slide has come to rest in the middle. */
  onChange?: (index: number) => void;
}

/** On each side, so that a slide at the end has its neighbour and the next one's. */
const COPIES = 2;
/** This long without a move, a strip has come to rest. */
const AT_REST = 120;

// Phones snap by `snapToInterval`, browsers by these.
const snapping = { scrollSnapType: 'x mandatory' } as ViewStyle;
const snapPoint = { scrollSnapAlign: 'center' } as ViewStyle;

/** Slides in a circle: after the last comes the first. */
export function Carousel({
  count,
  width,
  slideWidth,
  renderSlide,
  interval,
  isPaused = false,
  onChange,
}: CarouselProps) {
  const strip = useRef<ScrollViewInstance>(null);
  const copies = count > 1 ? COPIES : 0;
  const place = useRef(copies);
  const isHeld = useRef(false);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);

  const goTo = useCallback(
    (target: number, animated: boolean) => {
      place.current = target;
      strip.current?.scrollTo({ x: target * slideWidth, animated });
    },
    [slideWidth],
  );

  // Also after the phone was turned or other slides came.
  useEffect(() => {
    const index = Math.max(place.current - copies, 0) % Math.max(count, 1);
    goTo(copies + index, false);
  }, [count, copies, goTo]);

  useEffect(() => {
    if (isPaused || !interval || count < 2) return;
    const timer = setInterval(() => {
      if (!isHeld.current && !isMotionReduced()) goTo(place.current + 1, true);
    }, interval);
    return () => clearInterval(timer);
  }, [isPaused, count, interval, goTo]);

  useEffect(() => () => clearTimeout(rest.current), []);

  /** Steps from a copy to the slide that it stands for, which looks the same. */
  function settle(x: number) {
    const at = Math.round(x / slideWidth);
    if (Math.abs(x - at * slideWidth) > 2) return;
    place.current = at;
    const real = copies + ((at - copies + count) % count);
    if (real !== at) goTo(real, false);
    onChange?.(real - copies);
  }

  const hold = () => {
    isHeld.current = true;
  };
  const release = () => {
    isHeld.current = false;
  };

  const slides = useMemo(
    () =>
      Array.from({ length: count + 2 * copies }, (_, at) => {
        const index = (at - copies + count) % count;
        const isCopy = at < copies || at >= copies + count;
        return (
          <View
            key={at}
            style={[{ width: slideWidth }, styles.slide, snapPoint]}
            aria-hidden={isCopy}
            importantForAccessibility={isCopy ? 'no-hide-descendants' : 'auto'}
            // By keyboard: a finger or a mouse is where the slide is.
            onFocus={() => at !== place.current && goTo(at, !isMotionReduced())}
          >
            {renderSlide(index, isCopy)}
          </View>
        );
      }),
    [count, copies, slideWidth, renderSlide, goTo],
  );

  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      scrollEnabled={count > 1}
      snapToInterval={slideWidth}
      decelerationRate="fast"
      disableIntervalMomentum
      contentOffset={{ x: copies * slideWidth, y: 0 }}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        const { x } = nativeEvent.contentOffset;
        clearTimeout(rest.current);
        rest.current = setTimeout(() => settle(x), AT_REST);
      }}
      onTouchStart={hold}
      onTouchEnd={release}
      onTouchCancel={release}
      onFocus={hold}
      onBlur={release}
      onPointerEnter={hold}
      onPointerLeave={release}
      style={snapping}
      contentContainerStyle={{ paddingHorizontal: (width - slideWidth) / 2 }}
    >
      {slides}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ slide: { alignItems: 'center' } });
