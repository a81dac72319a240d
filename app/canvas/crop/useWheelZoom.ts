import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { useLatest } from '../../helpers/useLatest';
import { domElementOf } from '../../platform/domElementOf';

/** How long the wheel rests before its turn counts as over. */
const REST = 250;
const STEP = 500;

/** A mouse has no second finger: its wheel zooms. Phones have none, and there this does nothing. */
export function useWheelZoom(onZoom: (factor: number) => void, onEnd: () => void) {
  const view = useRef<HostInstance>(null);
  const latest = useLatest({ onZoom, onEnd });
  useEffect(() => {
    const element = domElementOf(view.current);
    let rest: ReturnType<typeof setTimeout> | undefined;
    const end = () => {
      if (!rest) return;
      clearTimeout(rest);
      rest = undefined;
      latest.current.onEnd();
    };
    const turn = (event: WheelEvent) => {
      // Two fingers that swipe to the next page.
      if (Math.abs(event.deltaX) > Math.abs(event.deltaY)) return;
      event.preventDefault();
      clearTimeout(rest);
      latest.current.onZoom(Math.exp(-event.deltaY / STEP));
      rest = setTimeout(end, REST);
    };
    element?.addEventListener('wheel', turn, { passive: false });
    // A slide begins where the zoom has ended, and so does the way to a button.
    for (const type of ['pointerdown', 'pointerleave']) element?.addEventListener(type, end);
    return () => {
      clearTimeout(rest);
      element?.removeEventListener('wheel', turn);
      for (const type of ['pointerdown', 'pointerleave']) element?.removeEventListener(type, end);
    };
  }, []);
  return view;
}
