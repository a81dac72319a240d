/*
 * Shows a notice for as long as its parent says so, and keeps it mounted for one more bounce so
 * that it can leave visibly. The parent owns isVisible; a swipe or a press only reports through
 * onHide or onPress. isOnScreen follows isVisible at once when showing but lags behind it when
 * hiding, and the time between the two is the leaving phase.
 */
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { Announcement } from '../Announcement';
import { MaterialCommunityIcon } from '../icons/MaterialCommunityIcon';
import { MotionView, motion } from '../motion/motion';
import { colors } from '../theme/colors';
import { ThemeText } from '../theme/ThemeText';
import { useFocusReturn } from '../useFocusReturn';
import { useSwipeDown } from './useSwipeDown';

/**
 * Milliseconds. Both animations and the timer that unmounts the toast share it; a shorter timer
 * would cut the way out.
 */
const BOUNCE = 1000;

export interface ActionToastProps {
  text: string;
  actionText?: string;
  onPress?: () => void;
  isVisible: boolean;
  /** Of `useIsAttended`. */
  attention?: ViewProps;
  /** It was swiped away. */
  onHide: () => void;
}

/** A notice that bounces in at the top of its screen, with one thing to do about it. */
export function ActionToast({
  text,
  actionText,
  onPress,
  isVisible,
  attention,
  onHide,
}: ActionToastProps) {
  const [isOnScreen, setIsOnScreen] = useState(isVisible);
  // Set while rendering, so React renders again at once and no frame passes without the toast.
  if (isVisible && !isOnScreen) setIsOnScreen(true);
  const isLeaving = isOnScreen && !isVisible;
  const swipe = useSwipeDown(onHide);
  const giveBack = useFocusReturn(isOnScreen);
  // Runs after the way out has ended, and also on a first render that starts hidden.
  useEffect(() => {
    if (!isOnScreen) giveBack();
  }, [isOnScreen, giveBack]);
  // A ref, since a second press may come before the next render and must already see it.
  const isDone = useRef(false);

  // Each new showing may be acted on once more, even if it begins while the last one is still
  // leaving.
  useEffect(() => {
    if (isVisible) isDone.current = false;
  }, [isVisible]);
  // If the toast is wanted again on its way out, isLeaving turns false and the cleanup stops the
  // timer that would remove it.
  useEffect(() => {
    if (!isLeaving) return;
    const end = setTimeout(() => setIsOnScreen(false), BOUNCE);
    return () => clearTimeout(end);
  }, [isLeaving]);

  if (!isOnScreen) return null;
  return (
    <MotionView
      {...swipe}
      {...attention}
      style={[styles.toast, isLeaving ? styles.out : styles.in]}
    >
      <Announcement words={text} style={styles.words}>
        <ThemeText base style={styles.text}>
          {text}
        </ThemeText>
      </Announcement>
      {onPress && actionText ? (
        <Pressable
          role="button"
          // Also while it leaves: fingers that aimed at it come late.
          onPress={() => {
            if (!isDone.current) onPress();
            isDone.current = true;
          }}
          style={styles.action}
        >
          <View style={styles.separator} />
          <MaterialCommunityIcon name="undo-variant" size={30} color={colors.white} />
          <ThemeText base bold white>
            {actionText}
          </ThemeText>
        </Pressable>
      ) : null}
    </MotionView>
  );
}

/**
 * One keyframe. Opacity is 1 unless given, so only the frames at -600 are transparent.
 */
const at = (translateY: number, opacity = 1) => ({ opacity, transform: [{ translateY }] });

const styles = StyleSheet.create({
  toast: {
    position: 'absolute',
    top: 16,
    left: 16,
    right: 16,
    zIndex: 10,
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 22,
    borderRadius: 25,
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  in: motion({
    animationName: {
      from: at(-600, 0),
      '60%': at(25),
      '75%': at(-10),
      '90%': at(5),
      to: at(0),
    },
    animationDuration: BOUNCE,
  }),
  out: {
    // As the bounce ends, until the toast is gone.
    opacity: 0,
    ...motion({
      animationName: { from: at(0), '20%': at(-10), '45%': at(20), to: at(-600, 0) },
      animationDuration: BOUNCE,
    }),
  },
  words: { flexShrink: 1 },
  text: { color: colors.greyCD },
  action: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 50, marginLeft: 12 },
  separator: { width: 1, height: 30, backgroundColor: colors.greyCD },
});
