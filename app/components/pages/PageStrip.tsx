import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { outOfReach } from '../../common/pager/outOfReach';
import { asStop, pageAfterKey } from '../../common/pager/PagerProps';
import { keepSwipes } from '../../platform/keepSwipes';

/** A finger that rests moves a little; frames follow earlier than the page does. */
const MEANT = 15;
/** The share of its width by which a page must have moved to give way to the next. */
const ENOUGH = 0.15;
const QUICK = 400;
/** Most of the way comes first: the next finger may be there soon. */
const GLIDE = { duration: 250, easing: Easing.out(Easing.cubic) };

interface PageStripProps {
  /** Of the pages, in their order. */
  keys: readonly (string | number)[];
  /** Of the page in front. */
  place: number;
  /** Of a page, and of what is seen. */
  width: number;
  isScrollable: boolean;
  /** A finger has brought another page to the front. */
  onPlaceChanged: (place: number) => void;
  renderPage: (place: number, isCurrent: boolean) => ReactNode;
}

/** The pages of an editor side by side, one in front. Only its neighbours are there besides. */
export function PageStrip({
  keys,
  place,
  width,
  isScrollable,
  onPlaceChanged,
  renderPage,
}: PageStripProps) {
  const position = useSharedValue(place);
  const start = useSharedValue(place);
  /** Where the pages are, or are on their way to; its neighbours are there, too. */
  const [target, setTarget] = useState(place);
  const goal = useSharedValue(place);
  /** Where a finger has brought them last. */
  const settled = useRef(place);

  // What no finger has moved doesn't glide: the next one is meant for the page that was asked for.
  useLayoutEffect(() => {
    if (place === settled.current) return;
    settled.current = place;
    setTarget(place);
    goal.value = place;
    position.value = place;
  }, [place, goal, position]);

  const settle = (reached: number) => {
    settled.current = reached;
    if (reached !== place && reached < keys.length) onPlaceChanged(reached);
  };
  const last = keys.length - 1;
  const pan = usePanGesture({
    enabled: isScrollable,
    maxPointers: 1,
    activeOffsetX: [-MEANT, MEANT],
    failOffsetY: [-2 * MEANT, 2 * MEANT],
    onActivate() {
      start.value = position.value;
    },
    onUpdate({ translationX }) {
      const wanted = start.value - translationX / width;
      position.value = Math.min(Math.max(wanted, 0), last);
    },
    onDeactivate({ velocityX }) {
      const moved = position.value - start.value;
      const isMeant = Math.abs(moved) > ENOUGH || Math.abs(velocityX) > QUICK;
      const next = isMeant ? goal.value + Math.sign(moved) : goal.value;
      const reached = Math.min(Math.max(next, 0), last);
      goal.value = reached;
      scheduleOnRN(setTarget, reached);
      // Another swipe meanwhile goes on from here, and the page changes once.
      position.value = withTiming(reached, GLIDE, (isFinished) => {
        if (isFinished) scheduleOnRN(settle, reached);
      });
    },
  });
  /** Two fingers are meant for the page that comes: it is there. */
  function arrive({ nativeEvent }: GestureResponderEvent) {
    if (nativeEvent.touches.length < 2 || target === place) return;
    position.value = target;
    settle(target);
  }
  const move = useAnimatedStyle(() => ({
    transform: [{ translateX: -position.value * width }],
  }));

  const isNear = (at: number) => Math.abs(at - target) <= 1 || at === place;
  return (
    <View
      ref={keepSwipes}
      style={[styles.window, untouchedByBrowser]}
      onTouchStart={arrive}
      {...(isScrollable && asStop(place, keys.length))}
      onKeyDown={({ nativeEvent: { key } }) => {
        const next = isScrollable ? pageAfterKey(key, place, last) : place;
        if (next !== place) onPlaceChanged(next);
      }}
    >
      <GestureDetector gesture={pan}>
        <View style={styles.window}>
          <Animated.View style={[styles.strip, move]}>
            {keys.map(
              (key, at) =>
                isNear(at) && (
                  <View
                    key={key}
                    ref={outOfReach(at !== target)}
                    pointerEvents={at === target ? undefined : 'none'}
                    testID={at === place ? 'editor.page' : undefined}
                    style={[styles.page, { left: at * width, width }]}
                    aria-hidden={at !== place}
                    importantForAccessibility={at === place ? 'auto' : 'no-hide-descendants'}
                  >
                    {renderPage(at, at === place)}
                  </View>
                ),
            )}
          </Animated.View>
        </View>
      </GestureDetector>
    </View>
  );
}

/** Around the gestures: one that is switched off would hand the fingers back to the browser. */
const untouchedByBrowser = { touchAction: 'none' } as object;

const styles = StyleSheet.create({
  window: { flex: 1 },
  strip: { ...StyleSheet.absoluteFill },
  // What surrounds a page, such as a shirt, ends with it.
  page: { position: 'absolute', top: 0, bottom: 0, overflow: 'hidden' },
});
