/*
 * Measures how much the browser enlarges letters, and shares the result with all components that
 * use the hook. The first subscriber puts a hidden letter on the page; a `ResizeObserver` then
 * measures it again whenever its size changes.
 */
import { useSyncExternalStore } from 'react';

const USUAL = 100;
const listeners = new Set<() => void>();
let probe: HTMLElement | undefined;
let letterScale = 1;

function measure() {
  // A height of 120 gives 1.2; a missing or zero height counts as the usual 100.
  const measured = (probe?.offsetHeight || USUAL) / USUAL;
  // An unchanged scale tells no listener, which spares needless renders.
  if (measured === letterScale) return;
  letterScale = measured;
  for (const listener of listeners) listener();
}

/** A browser doesn't say it; a letter on the page shows it. */
function startProbe() {
  probe = document.createElement('div');
  // No text of the page.
  probe.attachShadow({ mode: 'open' }).textContent = 'A';
  probe.ariaHidden = 'true';
  probe.style.cssText = `position:absolute;top:0;visibility:hidden;font-size:${USUAL}px;line-height:1`;
  document.body.append(probe);
  new ResizeObserver(measure).observe(probe);
  measure();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  // One probe serves all subscribers and stays when they leave.
  if (!probe) startProbe();
  return () => {
    listeners.delete(listener);
  };
}

export const useLetterScale = () => useSyncExternalStore(subscribe, () => letterScale);
