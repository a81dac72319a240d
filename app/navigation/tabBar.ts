import type { Navigation } from './ScreenProps';

/** The tabs whose screens hide the bar. */
let hidden: ReadonlySet<string> = new Set();
const listeners = new Set<() => void>();

/** For the tab bar, which follows without the screens being drawn anew. */
export const tabBar = {
  hidden: () => hidden,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};

/** The stack has its tab's name: the keys of the navigators are new ones after the first drawing. */
const stackOf = (navigation: Navigation) => navigation.getId() ?? '';

export const isTabBarShown = (navigation: Navigation) => !hidden.has(stackOf(navigation));

export function showTabBar(navigation: Navigation) {
  if (isTabBarShown(navigation)) return;
  const stack = stackOf(navigation);
  hidden = new Set([...hidden].filter((each) => each !== stack));
  for (const listener of listeners) listener();
}

/** Holds for the whole tab until a screen shows the bar again. */
export function hideTabBar(navigation: Navigation) {
  if (!isTabBarShown(navigation)) return;
  hidden = new Set([...hidden, stackOf(navigation)]);
  for (const listener of listeners) listener();
}
