import { Platform, type ViewProps } from 'react-native';

/**
 * For views whose taps are gestures. A phone's screen reader would tap on their middle, and meet whatever
 * lies above them there.
 */
export const pressedByEar = (onPress: () => void): ViewProps =>
  Platform.select<ViewProps>({
    ios: { onAccessibilityTap: onPress },
    android: { accessibilityActions: [{ name: 'activate' }], onAccessibilityAction: onPress },
    default: {},
  });
