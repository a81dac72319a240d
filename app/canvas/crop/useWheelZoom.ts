import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';

/** How long the wheel rests before its turn counts as over. */
const REST = 250;
const STEP = 500;

/** A mouse has no second finger: its wheel zooms. Phones have none, and there this does nothing. */
export function useWheelZoom(onZoom: (factor: number) => void, onEnd: () => void) {
  const view = useRef<HostInstance>(null);
  const newest = useRef({ onZoom, onEnd });
  useEffect(() => {
    newest.current = { onZoom, onEnd };
  });
  useEffect(() => {
    const element = view.current as unknown as Partial<HTMLElement> | null;
    let rest: ReturnType<typeof setTimeout>;
    const turn = (event: WheelEvent) => {
      event.preventDefault();
      clearTimeout(rest);
      newest.current.onZoom(Math.exp(-event.deltaY / STEP));
      rest = setTimeout(() => newest.current.onEnd(), REST);
    };
    element?.addEventListener?.('wheel', turn, { passive: false });
    return () => {
      clearTimeout(rest);
      element?.removeEventListener?.('wheel', turn);
    };
  }, []);
  return view;
}
