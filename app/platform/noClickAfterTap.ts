import type { GestureResponderEvent } from 'react-native';

/**
 * For views whose taps are gestures. After a tap, the browser clicks on whatever lies there by then:
 * perhaps a button of the dialog that the tap has opened.
 */
export const noClickAfterTap = {
  onTouchEnd(event: GestureResponderEvent) {
    // Browsers complain where the finger has scrolled, and click nowhere then.
    if ((event.nativeEvent as Partial<Event>).cancelable !== false) event.preventDefault();
  },
};
