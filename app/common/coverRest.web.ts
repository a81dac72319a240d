import type { HostInstance } from 'react-native';

/**
 * For what lies above the app without being a `Modal`: until the function that it returns is called,
 * nothing before it on the page can be reached. Then the focus is where it was.
 */
export function coverRest(view: HostInstance | null) {
  const cover = view as unknown as HTMLElement;
  const before = document.activeElement as HTMLElement | null;
  const all = [...cover.parentElement!.children];
  const covered = all.slice(0, all.indexOf(cover));
  for (const part of covered) part.toggleAttribute('inert', true);
  return () => {
    for (const part of covered) part.toggleAttribute('inert', false);
    if (before?.matches(':not(input, textarea)')) before.focus({ preventScroll: true });
  };
}
