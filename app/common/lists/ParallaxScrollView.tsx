import { type ReactNode, type Ref, useRef, useState } from 'react';
import {
  Animated,
  Platform,
  type ScrollViewInstance,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import { useLatest } from '../../helpers/useLatest';
import { isMotionReduced } from '../../platform/isMotionReduced';
import { MotionView, motion } from '../motion/motion';
import { useInsets } from '../useInsets';

export interface ParallaxScrollViewProps extends ScrollViewProps {
  /** At least; the foreground may need more. */
  headerHeight: number;
  /** Fills the header, and scrolls away at half the speed of all else. */
  background: ReactNode;
  /** Over it: titles and buttons. */
  foreground?: ReactNode;
  /** Pinned to the top while the page is scrolled. */
  stickyHeader?: ReactNode;
  /** At least; a notch may make it higher. */
  stickyHeaderHeight?: number;
  /** Behind the content, which slides over the header's picture. */
  backgroundColor?: string;
  ref?: Ref<ScrollViewInstance>;
}

/**
 * A page under a large picture. A long list scrolls in it, too:
 * `<FlatList renderScrollComponent={(props) => <ParallaxScrollView {...props} … />} />`.
 */
export function ParallaxScrollView({
  headerHeight,
  background,
  foreground,
  stickyHeader,
  stickyHeaderHeight = 80,
  backgroundColor = 'white',
  onScroll,
  style,
  children,
  ...scrollView
}: ParallaxScrollViewProps) {
  const { top } = useInsets();
  const [isScrolled, setIsScrolled] = useState(false);
  const offset = useRef(new Animated.Value(0)).current;
  const latestOnScroll = useLatest(onScroll);

  const follow = useRef(
    Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
      useNativeDriver: Platform.OS !== 'web',
      listener: (event: Parameters<NonNullable<typeof onScroll>>[0]) => {
        setIsScrolled(event.nativeEvent.contentOffset.y > 0);
        latestOnScroll.current?.(event);
      },
    }),
  ).current;

  // Pulled down on an iPhone, the picture grows into the gap.
  const [slide, grow] = useRef([
    offset.interpolate({
      inputRange: [-headerHeight, 0, headerHeight],
      outputRange: [-headerHeight / 2, 0, isMotionReduced() ? 0 : headerHeight / 2],
    }),
    offset.interpolate({
      inputRange: [-headerHeight, 0],
      outputRange: [2, 1],
      extrapolateRight: 'clamp',
    }),
  ]).current;

  return (
    <View style={[styles.page, { backgroundColor }, style]}>
      <Animated.ScrollView {...scrollView} scrollEventThrottle={16} onScroll={follow}>
        <View style={{ minHeight: headerHeight }}>
          <Animated.View
            style={[
              StyleSheet.absoluteFill,
              { transform: [{ translateY: slide }, { scale: grow }] },
            ]}
          >
            {background}
          </Animated.View>
          {foreground}
        </View>
        <View style={[styles.content, { backgroundColor }]}>{children}</View>
      </Animated.ScrollView>
      {isScrolled && stickyHeader ? (
        <MotionView
          style={[
            styles.sticky,
            { minHeight: stickyHeaderHeight, paddingTop: top, backgroundColor },
          ]}
        >
          {stickyHeader}
        </MotionView>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  sticky: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    justifyContent: 'center',
    ...motion({ animationName: { from: { opacity: 0 } }, animationDuration: 150 }),
  },
});
