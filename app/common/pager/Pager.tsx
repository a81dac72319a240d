/*
 * Moves a row of pages by one shared number, the position, counted in pages and fractional while a
 * finger drags. The parent owns index: a drag or a key only asks for another page through
 * onChange, and the new index then animates the position. A drag changes the position without
 * rendering. The children may be a part of all pages, starting at place "first" out of "count".
 */
import { Children, type ReactNode, useEffect } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { asStop, ENOUGH, type PagerProps, pageAfterKey } from './PagerProps';

/** On iOS the page that is being left gives way to its neighbour early. */
function opacityAt(distance: number, isCurrent: boolean) {
  'worklet';
  // Halfway between two pages, the current one has left = 0.5 and share = 0.1 / 0.5 = 0.2, so it
  // shows at 0.2 and its neighbour at 0.8. Up to 0.1 the share is 1, which also avoids dividing by
  // zero and keeps pages further away at 0.
  if (Platform.OS !== 'ios') return 1;
  const left = isCurrent ? Math.abs(distance) : 1 - Math.abs(distance);
  const share = left <= 0.1 ? 1 : 0.1 / left;
  return isCurrent ? share : 1 - share;
}

interface PageProps {
  /**
   * Counted over all pages, not over the children given.
   */
  place: number;
  /** The places before it that are not there. */
  gap: number;
  position: SharedValue<number>;
  isCurrent: boolean;
  children: ReactNode;
}

function Page({ place, gap, position, isCurrent, children }: PageProps) {
  const fade = useAnimatedStyle(() => ({ opacity: opacityAt(position.value - place, isCurrent) }));
  return (
    <Animated.View
      style={[styles.page, { marginLeft: `${100 * gap}%` }, fade]}
      aria-hidden={!isCurrent}
      importantForAccessibility={isCurrent ? 'auto' : 'no-hide-descendants'}
    >
      {children}
    </Animated.View>
  );
}

/** Pages side by side, one in view; there is no way round from the last to the first. */
export function Pager({
  index,
  onChange,
  first = 0,
  count,
  isLocked = false,
  style,
  children,
}: PagerProps) {
  // Drops null and booleans, so an absent child takes up no place.
  const pages = Children.toArray(children);
  const last = (count ?? pages.length) - 1;
  const position = useSharedValue(index);
  const start = useSharedValue(index);
  // One until the layout is known, and never zero, because the drag divides by it.
  const width = useSharedValue(1);

  useEffect(() => {
    position.value = withTiming(index);
  }, [index, position]);

  const pan = usePanGesture({
    enabled: !isLocked,
    // Two enlarge the page.
    maxPointers: 1,
    activeOffsetX: [-10, 10],
    failOffsetY: [-15, 15],
    onActivate: () => {
      start.value = position.value;
    },
    onUpdate: ({ translationX }) => {
      // A drag of 100 to the left in a window 400 wide leads from 1 to 1.25.
      const wanted = start.value - translationX / width.value;
      position.value = Math.min(Math.max(wanted, 0), last);
    },
    onDeactivate: () => {
      // From where the finger came down: the pages may still have been on their way.
      const moved = position.value - start.value;
      // A short drag returns to the current page; a longer one goes a single page on, however far
      // it went.
      const wanted = Math.abs(moved) < ENOUGH ? index : index + Math.sign(moved);
      const target = Math.min(Math.max(wanted, 0), last);
      position.value = withTiming(target);
      // Gestures run off the JavaScript thread, so the callback has to be sent there.
      if (target !== index) scheduleOnRN(onChange, target);
    },
  });

  const move = useAnimatedStyle(() => ({
    transform: [{ translateX: `${-100 * position.value}%` }],
  }));

  const onKeyDown = ({ key }: { key: string }) => {
    const target = pageAfterKey(key, index, last);
    if (target !== index) onChange(target);
  };

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View
        style={[styles.window, style]}
        onLayout={({ nativeEvent }) => {
          width.value = nativeEvent.layout.width || 1;
        }}
        {...asStop(index, last + 1)}
        onKeyDown={({ nativeEvent }) => onKeyDown(nativeEvent)}
      >
        <Animated.View style={[styles.row, move]}>
          {pages.map((page, at) => (
            <Page
              key={first + at}
              place={first + at}
              gap={at === 0 ? first : 0}
              position={position}
              isCurrent={first + at === index}
            >
              {page}
            </Page>
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

/**
 * Pages don't shrink but overflow the row, which stays as wide as the window. So 100% of the row
 * is one page, both for the shift and for the margin that stands in for a gap.
 */
const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  row: { flexGrow: 1, flexDirection: 'row' },
  page: { width: '100%', flexShrink: 0 },
});
