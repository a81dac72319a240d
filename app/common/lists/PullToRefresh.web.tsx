/*
 * Wraps a list and moves it down with the finger, showing a spinner in the gap. A touch that
 * starts with the list at its top stores the finger's height in `start`; moves turn the distance
 * into `pull`, and the release calls `onRefresh` if the pull was long enough. After that the
 * owner's `refreshing` alone keeps the gap open.
 */
import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  type RefreshControlProps,
  StyleSheet,
  View,
} from 'react-native';
import { domElementOf } from '../../platform/domElementOf';
import { Spinner } from '../loading/Spinner';
import { MotionView, motion } from '../motion/motion';

interface PullToRefreshProps extends RefreshControlProps {
  /** The list: what draws it puts it here. */
  children?: ReactNode;
}

/**
 * The pull that refreshes on release, and also the height of the gap while loading.
 */
const ENOUGH = 56;
const FARTHEST = 88;

// Also under the finger: while a list could scroll, browsers tell of its moves now and then.
const gliding = motion({ transitionProperty: 'transform', transitionDuration: 150 });

const fingerAt = ({ touches }: GestureResponderEvent['nativeEvent']) => touches[0]?.pageY ?? 0;

/** Browsers have nothing of the kind but a reload of the whole page. */
export function PullToRefresh({ refreshing, onRefresh, style, children }: PullToRefreshProps) {
  const frame = useRef<ComponentRef<typeof View>>(null);
  const start = useRef<number | null>(null);
  // Null means that no pull is under way; 0 is a pull that was pushed back up.
  const [pull, setPull] = useState<number | null>(null);

  function begin({ nativeEvent }: GestureResponderEvent) {
    // The frame's first element has to be the one that scrolls, or `scrollTop` says nothing about
    // the list.
    const list = domElementOf(frame.current)?.firstElementChild;
    const isAtTop = list && list.scrollTop <= 0;
    start.current = isAtTop && !refreshing ? fingerAt(nativeEvent) : null;
  }

  function move({ nativeEvent }: GestureResponderEvent) {
    if (start.current === null) return;
    // The list follows at half the finger's way: from 200 to 320 gives 60, which is enough, and
    // 176 of travel reaches `FARTHEST`.
    const pulled = (fingerAt(nativeEvent) - start.current) / 2;
    // An upward move before any pull sets no state, so plain scrolling causes no render here.
    if (pulled > 0 || pull !== null) setPull(Math.min(Math.max(pulled, 0), FARTHEST));
  }

  function end(isMeant: boolean) {
    start.current = null;
    setPull(null);
    // `pull` is still this render's value, although the state was just reset. A cancelled touch
    // never refreshes.
    if (isMeant && pull !== null && pull >= ENOUGH) onRefresh?.();
  }

  const shown = pull ?? (refreshing ? ENOUGH : 0);
  return (
    <View
      style={[style, styles.all]}
      onTouchStart={begin}
      onTouchMove={move}
      onTouchEnd={() => end(true)}
      onTouchCancel={() => end(false)}
    >
      {shown > 0 ? (
        <View style={[styles.spinner, { opacity: Math.min(shown / ENOUGH, 1) }]}>
          <Spinner color="gray" animating={refreshing} hidesWhenStopped={false} />
        </View>
      ) : null}
      <MotionView
        ref={frame}
        style={[styles.list, gliding, { transform: [{ translateY: shown }] }]}
      >
        {children}
      </MotionView>
    </View>
  );
}

const styles = StyleSheet.create({
  all: { overflow: 'hidden' },
  list: { flex: 1 },
  spinner: {
    position: 'absolute',
    top: 0,
    width: '100%',
    height: ENOUGH,
    justifyContent: 'center',
  },
});
