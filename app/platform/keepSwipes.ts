import { domElementOf } from './domElementOf';

/**
 * The `ref` of a view whose sideways swipes are gestures of the app's own. Chrome takes a swipe that
 * nobody holds for the beginning of a scroll, and for almost half a second the next tap, wherever it is,
 * only stops that: "Next" would not hear it. Phones have no such listeners, and don't need them.
 */
export function keepSwipes(view: unknown) {
  const element = domElementOf(view);
  let start = { x: 0, y: 0 };
  const begin = ({ touches: [finger] }: TouchEvent) => {
    if (finger) start = { x: finger.clientX, y: finger.clientY };
  };
  const hold = (event: TouchEvent) => {
    const [finger] = event.touches;
    if (!finger || !event.cancelable) return;
    const isSideways = Math.abs(finger.clientX - start.x) > Math.abs(finger.clientY - start.y);
    if (isSideways) event.preventDefault();
  };
  element?.addEventListener('touchstart', begin, { passive: true });
  element?.addEventListener('touchmove', hold, { passive: false });
  return () => {
    element?.removeEventListener('touchstart', begin);
    element?.removeEventListener('touchmove', hold);
  };
}
