import { useEffect, useMemo, useState } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/**
 * Whether somebody is at what stands there for a while: with a finger, a pointer or the focus, or by
 * ear, which takes longer than any time that could be set. The handlers belong to its view.
 */
export function useIsAttended(isShown: boolean) {
  const [isTouched, setIsTouched] = useState(false);
  const [isHeard, setIsHeard] = useState(false);
  useEffect(() => {
    if (!isShown) setIsTouched(false);
    // Browsers don't say.
    else if (Platform.OS !== 'web') {
      AccessibilityInfo.isScreenReaderEnabled().then(setIsHeard, () => {});
    }
  }, [isShown]);
  const handlers = useMemo(() => {
    const [begin, end] = [true, false].map((value) => () => setIsTouched(value));
    return {
      onFocus: begin,
      onBlur: end,
      onPointerEnter: begin,
      onPointerLeave: end,
      onTouchStart: begin,
      onTouchEnd: end,
      onTouchCancel: end,
    };
  }, []);
  return { isAttended: isShown && (isTouched || isHeard), handlers };
}
