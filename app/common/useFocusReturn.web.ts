import { useEffect, useInsertionEffect, useRef } from 'react';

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

/** The element itself, or what was drawn in its place. Those behind others don't take the focus. */
function findAgain(element: HTMLElement): Iterable<HTMLElement> {
  const { testid } = element.dataset;
  return element.isConnected || !testid
    ? [element]
    : document.querySelectorAll<HTMLElement>(`[data-testid=${JSON.stringify(testid)}]`);
}

/**
 * What opens takes the focus along. When it closes, the focus goes back to the opener; where this is gone,
 * to the place before that. The function does it at once.
 */
export function useFocusReturn(isOpen: boolean) {
  const places = useRef<HTMLElement[]>([]);
  // Before a field in it takes the focus.
  useInsertionEffect(() => {
    if (isOpen) places.current = focused ? [focused, ...trail] : [...trail];
  }, [isOpen]);
  const giveBack = useRef(() => {
    for (const place of places.current.flatMap((each) => [...findAgain(each)])) {
      if (document.activeElement !== document.body) return;
      place.focus();
    }
  }).current;
  useEffect(() => giveBack, [giveBack]);
  return giveBack;
}
