import { useInsets } from './useInsets';
import { useKeyboardHeight } from './useKeyboardHeight';

/** So much of the window lies under the keyboard, or else under the home indicator. */
export function useCoveredBottom() {
  const { bottom } = useInsets();
  return Math.max(useKeyboardHeight(), bottom);
}
