interface ScreenNavigation {
  getParent: (id: 'tabs') => { setOptions: (options: object) => void } | undefined;
}

const setDisplay = (navigation: ScreenNavigation, display: 'flex' | 'none') =>
  navigation.getParent('tabs')?.setOptions({ tabBarStyle: { display } });

export const showTabBar = (navigation: ScreenNavigation) => setDisplay(navigation, 'flex');

/** Holds for the whole tab until a screen shows the bar again. */
export const hideTabBar = (navigation: ScreenNavigation) => setDisplay(navigation, 'none');
