import { useEffect, useRef } from 'react';

/** Tells, when an answer has come, whether the customer still waits for it on this screen. */
export function useStillShown() {
  const isShown = useRef(true);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return isShown;
}
