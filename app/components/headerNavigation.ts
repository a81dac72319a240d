import { backAction } from '../navigation/actions';
import type { RouteName } from '../navigation/RouteParams';
import type { Navigation } from '../navigation/ScreenProps';
import type { RootState } from '../state/types';

type RouteNames = RouteName | RouteName[] | null | undefined;

/** Where "back" leads: to a route, or to the nearest of several. Without one, one step back. */
export type BackTarget = RouteNames | ((state: RootState, navigation: Navigation) => RouteNames);

export function goBackTo(target: BackTarget, navigation: Navigation, getState: () => RootState) {
  if (!target) return navigation.goBack();
  const names = typeof target === 'function' ? target(getState(), navigation) : target;
  const action = backAction(names);
  if (action) navigation.dispatch(action);
}
