import { useEffect, useInsertionEffect, useRef } from 'react';
import { useLatest } from '../helpers/useLatest';

/** Where the focus is, or was until its button began to wait for what it opens. */
let focused: HTMLElement | null = null;
/** Where the keyboard has led it, the latest place first. */
let trail: HTMLElement[] = [];
const KEPT = 8;

document.addEventListener('focusin', ({ target }) => {
  focused = target as HTMLElement;
  // A field would bring up the phone's keyboard.
  if (!focused.matches(':focus-visible:not(input, textarea)')) return;
  trail = [focused, ...trail.filter((each) => each !== target)].slice(0, KEPT);
});
document.addEventListener('focusout', ({ target }) => {
  if (!(target as Element).matches(':disabled')) focused = null;
});

// Who sees and taps needs no way back.
document.addEventListener('pointerdown', () => void trail.splice(0), true);

/** Those behind others don't take the focus. */
const findAll = (testID = '') => [
  ...document.querySelectorAll<HTMLElement>(`[data-testid=${JSON.stringify(testID)}]`),
];

/** The element itself, or what was drawn in its place. */
const findAgain = (element: HTMLElement) =>
  element.isConnected ? [element] : findAll(element.dataset.testid);

/**
 * What opens takes the focus along. When it closes, the focus goes back to the opener; where this is gone,
 * to its successor, named by its test id, or else to the place before. The function does it at once.
 */
export function useFocusReturn(isOpen: boolean, successor?: string) {
  const latest = useLatest(successor);
  const places = useRef<HTMLElement[]>([]);
  // Before a field in it takes the focus.
  useInsertionEffect(() => {
    if (isOpen) places.current = focused ? [focused, ...trail] : [...trail];
  }, [isOpen]);
  const giveBack = useRef(() => {
    const [opener = [], ...before] = places.current.map(findAgain);
    for (const place of [...opener, ...findAll(latest.current), ...before.flat()]) {
      if (document.activeElement !== document.body) return;
      place.focus();
    }
  }).current;
  useEffect(() => giveBack, [giveBack]);
  return giveBack;
}
