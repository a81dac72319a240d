import type { Navigation } from './ScreenProps';

/** The stacks of the tabs whose bar is hidden. */
const hidden = new Set<string | undefined>();

export const isTabBarShown = (navigation: Navigation) => !hidden.has(navigation.getState()?.key);

function setDisplay(navigation: Navigation, display: 'flex' | 'none') {
  const stack = navigation.getState()?.key;
  if (display === 'none') hidden.add(stack);
  else hidden.delete(stack);
  navigation.getParent('tabs')?.setOptions({ tabBarStyle: { display } } as object);
}

export const showTabBar = (navigation: Navigation) => setDisplay(navigation, 'flex');

/** Holds for the whole tab until a screen shows the bar again. */
export const hideTabBar = (navigation: Navigation) => setDisplay(navigation, 'none');
