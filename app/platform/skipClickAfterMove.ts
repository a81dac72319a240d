import type { RefObject } from 'react';
import { domElementOf } from './domElementOf';

/**
 * A mouse that has moved something clicks where it lets go. Whoever has moved what is in the view says so in
 * `hasMoved`; the next press counts again, however soon it comes. Phones have no such clicks.
 */
export function skipClickAfterMove(view: unknown, hasMoved: RefObject<boolean>) {
  const element = domElementOf(view);
  const begin = () => {
    hasMoved.current = false;
  };
  const skip = (event: MouseEvent) => {
    // A key that presses a button has clicked nowhere.
    if (hasMoved.current && event.detail > 0) event.stopPropagation();
  };
  element?.addEventListener('pointerdown', begin, true);
  element?.addEventListener('click', skip, true);
  return () => {
    element?.removeEventListener('pointerdown', begin, true);
    element?.removeEventListener('click', skip, true);
  };
}
