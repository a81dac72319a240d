interface ScreenNavigation {
  getState: () => { key: string } | undefined;
  getParent: (id: 'tabs') => { setOptions: (options: object) => void } | undefined;
}

/** The stacks of the tabs whose bar is hidden. */
const hidden = new Set<string | undefined>();

export const isTabBarShown = (navigation: ScreenNavigation) =>
  !hidden.has(navigation.getState()?.key);

function setDisplay(navigation: ScreenNavigation, display: 'flex' | 'none') {
  const stack = navigation.getState()?.key;
  if (display === 'none') hidden.add(stack);
  else hidden.delete(stack);
  navigation.getParent('tabs')?.setOptions({ tabBarStyle: { display } });
}

export const showTabBar = (navigation: ScreenNavigation) => setDisplay(navigation, 'flex');

/** Holds for the whole tab until a screen shows the bar again. */
export const hideTabBar = (navigation: ScreenNavigation) => setDisplay(navigation, 'none');
