/*
 * Shows one page of a row at a time and moves the row by drag or arrow key. The caller owns
 * `index`: a drag lives only in `pull`, and at its end `onChange` asks for the neighbour, which
 * comes into view once the new `index` arrives. The pan handlers are those of the first render, so
 * they reach the current props through `latest`; `width` carries the measured window from layout
 * to the drag arithmetic.
 */
import { Children, useEffect, useRef, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { useLatest } from '../../helpers/useLatest';
import { keepSwipes } from '../../platform/keepSwipes';
import { skipClickAfterMove } from '../../platform/skipClickAfterMove';
import { MotionView, motion } from '../motion/motion';
import { outOfReach } from './outOfReach';
import { asStop, ENOUGH, type PagerProps, pageAfterKey } from './PagerProps';

/** A finger that rests moves a little; this is meant. */
const MEANT = 10;

const gliding = motion({ transitionProperty: 'transform', transitionDuration: 300 });

/** The browser keeps such a picture as it is: enlarged, it would be blurred. */
const sliding = { willChange: 'transform' } as object;

/** The same as on phones, without the gesture library that they need for it. */
export function Pager({
  index,
  onChange,
  first = 0,
  count,
  isLocked = false,
  style,
  children,
}: PagerProps) {
  const pages = Children.toArray(children);
  const last = (count ?? pages.length) - 1;
  const width = useRef(1);
  /** How far the finger has pulled, in pages; null while there is none. */
  const [pull, setPull] = useState<number | null>(null);

  // Dragging left counts as positive: at a width of 400, a `dx` of -100 is 0.25 page. The limits
  // stop the pull at both ends of the row, so on page 0 a drag to the right stays at 0.
  const pulledBy = (dx: number) => Math.min(Math.max(-dx / width.current, -index), last - index);
  const latest = useLatest({ pulledBy, release, isLocked });

  const window = useRef(null);
  const hasMoved = useRef(false);
  useEffect(() => {
    const letGo = keepSwipes(window.current);
    const letClick = skipClickAfterMove(window.current, hasMoved);
    return () => {
      letGo();
      letClick();
    };
  }, []);

  function release(dx: number) {
    hasMoved.current = true;
    const moved = pulledBy(dx);
    setPull(null);
    // One page at most, however far the drag went. At an end of the row `moved` is 0 on the outer
    // side, so no page outside it is asked for.
    if (Math.abs(moved) >= ENOUGH) onChange(index + Math.sign(moved));
  }

  const { panHandlers } = useRef(
    PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy, numberActiveTouches }) =>
        !latest.current.isLocked &&
        // Two enlarge the page.
        numberActiveTouches < 2 &&
        Math.abs(dx) > MEANT &&
        Math.abs(dx) > Math.abs(dy),
      onPanResponderMove: (_event, { dx }) => setPull(latest.current.pulledBy(dx)),
      onPanResponderRelease: (_event, { dx }) => latest.current.release(dx),
      onPanResponderTerminate: () => setPull(null),
    }),
  ).current;

  // With `index` 2 and `pull` 0.25 the row stands at -225%. `gliding` is left out during a pull,
  // or the row would lag behind the finger. With `first` at 3, a margin of 300% fills the room of
  // the pages before it, so the same sum holds.
  return (
    <View
      ref={window}
      {...panHandlers}
      style={[styles.window, { touchAction: 'pan-y' } as object, style]}
      onLayout={({ nativeEvent }) => {
        // Not 0, because `pulledBy` divides by it.
        width.current = nativeEvent.layout.width || 1;
      }}
      {...asStop(index, last + 1)}
      onKeyDown={({ nativeEvent: { key } }) => {
        const target = pageAfterKey(key, index, last);
        if (target !== index) onChange(target);
      }}
    >
      <MotionView
        style={[
          styles.row,
          !isLocked && sliding,
          pull === null && gliding,
          { transform: [{ translateX: `${-100 * (index + (pull ?? 0))}%` }] },
        ]}
      >
        {pages.map((page, at) => (
          <View
            key={first + at}
            style={[styles.page, at === 0 && { marginLeft: `${100 * first}%` }]}
            aria-hidden={first + at !== index}
            ref={outOfReach(first + at !== index)}
          >
            {page}
          </View>
        ))}
      </MotionView>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  row: { flexGrow: 1, flexDirection: 'row' },
  page: { width: '100%', flexShrink: 0 },
});
