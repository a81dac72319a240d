import { useEffect, useState } from 'react';
import type { BegunPress } from './useBegunPress';

/** After the finger has left, the browser has so many milliseconds for its click. */
const CLICK_COMES = 300;

/**
 * A press that began while the button was ready counts, as it does on phones. Browsers send no click to
 * what became disabled meanwhile, as when the basket is asked for again.
 */
export const useBegunPress: BegunPress = ({ disabled, onPress }) => {
  const [finger, setFinger] = useState<'down' | 'up' | null>(null);
  useEffect(() => {
    if (finger !== 'up') return;
    const timer = setTimeout(() => setFinger(null), CLICK_COMES);
    return () => clearTimeout(timer);
  }, [finger]);
  return {
    disabled: disabled && finger === null,
    // Without it the press begins up to 50 ms after the finger came, and what closes in between loses it.
    delayPressIn: 0,
    onPressIn: () => setFinger('down'),
    onPressOut: () => setFinger('up'),
    onPress(event) {
      setFinger(null);
      onPress?.(event);
    },
  };
};
