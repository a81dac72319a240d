import { Platform } from 'react-native';
import { useInsets } from './useInsets';
import { useKeyboardHeight } from './useKeyboardHeight';

/** So much of the window lies under the keyboard, or else under the home indicator. */
export function useCoveredBottom() {
  const { bottom } = useInsets();
  const keyboard = useKeyboardHeight();
  // Android measures its keyboard from the bar below it.
  const covered = keyboard && Platform.OS === 'android' ? keyboard + bottom : keyboard;
  return Math.max(covered, bottom);
}
