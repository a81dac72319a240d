import { useEffect, useInsertionEffect, useRef } from 'react';
import { useLatest } from '../helpers/useLatest';

/** Where the focus is, or was until its button began to wait for what it opens, or was taken off the page. */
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
  const left = target as Element;
  // Chromium says it before it takes an element away.
  queueMicrotask(() => {
    if (focused === left && left.isConnected && !left.matches(':disabled')) focused = null;
  });
});

// Who sees and taps needs no way back.
document.addEventListener(
  'pointerdown',
  () => {
    trail = [];
    if (!focused?.isConnected) focused = null;
  },
  true,
);

/** Those behind others don't take the focus. */
const findAll = (testID = '') => [
  ...document.querySelectorAll<HTMLElement>(`[data-testid=${JSON.stringify(testID)}]`),
];

/** The element itself, or what was drawn in its place. */
const findAgain = (element: HTMLElement) =>
  element.isConnected ? [element] : findAll(element.dataset.testid);

function focusOn(places: HTMLElement[]) {
  for (const place of places) {
    if (document.activeElement !== document.body) return;
    place.focus();
  }
}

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
    focusOn([...opener, ...findAll(latest.current), ...before.flat()]);
  }).current;
  useEffect(() => giveBack, [giveBack]);
  return giveBack;
}

/** For what stands in place of a form for a while: the focus goes back to where it was, if that comes back. */
export function useFormReturn() {
  const place = useRef<HTMLElement>(null);
  useInsertionEffect(() => {
    place.current = focused;
  }, []);
  useEffect(() => () => focusOn(place.current ? findAgain(place.current) : []), []);
}
