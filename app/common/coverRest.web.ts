import type { HostInstance } from 'react-native';
import { domElementOf } from '../platform/domElementOf';

/**
 * For what lies above the app without being a `Modal`: until the function that it returns is called,
 * nothing before it on the page can be reached.
 */
export function coverRest(view: HostInstance | null) {
  const covered: Element[] = [];
  let part = domElementOf(view)?.previousElementSibling;
  for (; part; part = part.previousElementSibling) covered.push(part);
  for (const part of covered) part.toggleAttribute('inert', true);
  return () => {
    for (const part of covered) part.toggleAttribute('inert', false);
    // What hides now keeps the focus until it is drawn.
    (document.activeElement as HTMLElement).blur();
  };
}
