import { getTabRouteName, NavigationService } from './NavigationService';

/** To the home tab as it was left. Who is in it already, further on, goes back to its first screen. */
export const goHome = () =>
  NavigationService.navigate(
    'HomeTab',
    getTabRouteName() === 'HomeTab' ? { screen: 'Home' } : undefined,
  );
