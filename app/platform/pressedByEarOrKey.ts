import { Platform, type ViewProps } from 'react-native';

/** Where the key went down: it may come up elsewhere, after a dialog has closed. */
let pressed: unknown;

interface KeyPress {
  key: string;
  target: unknown;
  currentTarget: unknown;
  preventDefault(): void;
  stopPropagation(): void;
}
const isMeant = ({ key, target, currentTarget }: KeyPress) =>
  /^(Enter| )$/.test(key) && target === currentTarget;

/**
 * For views whose taps are gestures. A phone's screen reader would tap on their middle, and meet whatever
 * lies above them there. Of nested gestures a key finds the one that came first, not the inner one
 * (gesture-handler 3.3.0).
 */
export const pressedByEarOrKey = (onPress: () => void): ViewProps =>
  Platform.select<ViewProps>({
    ios: { onAccessibilityTap: onPress },
    android: { accessibilityActions: [{ name: 'activate' }], onAccessibilityAction: onPress },
    default: {
      onKeyDownCapture(event: KeyPress) {
        if (!isMeant(event)) return;
        event.preventDefault();
        event.stopPropagation();
        pressed = event.target;
      },
      onKeyUpCapture(event: KeyPress) {
        if (isMeant(event) && pressed === event.target) onPress();
        pressed = undefined;
      },
    } as object,
  });
