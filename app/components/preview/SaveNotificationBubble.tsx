/*
 * Shows a short message over a screen and takes it away again. Two timers, started together on
 * mounting, switch the one state it has, and a single animation as long as the time between them
 * fades the pill in and out. The same state gives the announcement its words, so they come and go
 * with the pill.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Announcement } from '../../common/Announcement';
import { MotionView, motion } from '../../common/motion/motion';
import { colors } from '../../common/theme/colors';
import { PlaceholderLinkText } from '../../common/theme/PlaceholderLinkText';

/** Milliseconds. */
const BEFORE = 1000;
/**
 * Counted twice on top of the timeout: 2000 becomes 2600. The fades themselves follow the
 * keyframes, 15% of the whole at either end, which is 390 here.
 */
const FADING = 300;

interface SaveNotificationBubbleProps {
  /** With its stressed part in tags: "Saved to {h}Basket{end_h}". */
  text: string;
  timeout?: number;
}

/** Says once, a moment after its screen has opened, where the design is kept. */
export function SaveNotificationBubble({ text, timeout = 2000 }: SaveNotificationBubbleProps) {
  const [isShown, setIsShown] = useState(false);
  const duration = timeout + 2 * FADING;
  // By default the pill appears at 1000 and goes at 3600. Another timeout starts both timers
  // again, while another text doesn't.
  useEffect(() => {
    const timers = [
      setTimeout(() => setIsShown(true), BEFORE),
      setTimeout(() => setIsShown(false), BEFORE + duration),
    ];
    // Without this, the timers would still fire after the screen is gone.
    return () => timers.forEach(clearTimeout);
  }, [duration]);

  // The announced words lose their tags: "Saved to {h}Basket{end_h}" is read as "Saved to Basket".
  // The pill gets them whole, as it needs them to find the stressed part.
  return (
    <Announcement words={isShown ? text.replace(/{\w+}/g, '') : undefined} style={styles.strip}>
      {isShown && (
        <MotionView style={[styles.pill, styles.fading, motion({ animationDuration: duration })]}>
          <PlaceholderLinkText
            text={text}
            placeholderStartTag="h"
            placeholderEndTag="end_h"
            testID="notification_bubble_text"
            textStyle={styles.text}
            placeholderTextStyle={[styles.text, styles.stressed]}
          />
        </MotionView>
      )}
    </Announcement>
  );
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    // Below the line that tells of issues.
    top: 48,
    left: 4,
    right: 4,
    zIndex: 1,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  pill: {
    paddingVertical: 15,
    paddingHorizontal: 23,
    borderRadius: 25,
    backgroundColor: colors.white,
    shadowColor: colors.black,
    shadowOffset: { width: 0, height: 2 },
    shadowRadius: 10,
    shadowOpacity: 0.15,
    elevation: 4,
  },
  fading: motion({
    animationName: {
      '0%': { opacity: 0 },
      '15%': { opacity: 1 },
      '85%': { opacity: 1 },
      '100%': { opacity: 0 },
    },
  }),
  text: { fontFamily: 'VeltraSans-Regular', fontSize: 14, color: colors.fontPrimaryLight2 },
  stressed: {
    color: colors.fontSecondaryLight1,
    fontFamily: 'VeltraSans-Bold',
    fontSize: 18.7,
  },
});
