import type { NavigationAction } from '@react-navigation/native';
import { backAction } from '../navigation/actions';
import type { RootState } from '../state/types';

/** What the header's buttons need of a screen's navigation. */
export interface HeaderNavigation {
  goBack: () => void;
  dispatch: (action: NavigationAction) => void;
  getState: () => { key: string } | undefined;
  getParent: (id: 'tabs') => { setOptions: (options: object) => void } | undefined;
}

type RouteNames = string | string[] | null | undefined;

/** Where "back" leads: to a route, or to the nearest of several. Without one, one step back. */
export type BackTarget =
  RouteNames | ((state: RootState, navigation: HeaderNavigation) => RouteNames);

export function goBackTo(
  target: BackTarget,
  navigation: HeaderNavigation,
  getState: () => RootState,
  params?: Record<string, unknown>,
) {
  if (!target) return navigation.goBack();
  const names = typeof target === 'function' ? target(getState(), navigation) : target;
  const action = backAction(names, params);
  if (action) navigation.dispatch(action);
}
