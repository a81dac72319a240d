import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { Screen } from './screens';

interface WindowScreen {
  name: string;
  screen: Screen;
  options?: NativeStackNavigationOptions;
}

/** What opens above the tab bar, whichever tab is in front. */
export const windowScreens: WindowScreen[] = [];
