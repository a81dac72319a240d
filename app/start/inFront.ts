import type { InitialState } from '@react-navigation/native';
import type { RouteName } from '../navigation/RouteParams';
import { type TabName, tabStacks } from './tabStacks';
import { windowScreens } from './windowScreens';

const tabs = Object.keys(tabStacks) as TabName[];

/** The screens with this one in front, as if the customer had come from the first of its tab. */
export function inFront(name: RouteName, params?: object): InitialState {
  const screen = { name, params };
  if (name in windowScreens) {
    return { routes: [{ name: 'TabBarScreen' }, screen] };
  }
  const tab =
    tabs.find((each) => tabStacks[each][0] === name) ??
    tabs.find((each) => (tabStacks[each] as RouteName[]).includes(name));
  // Only newcomers see it.
  if (!tab) return { routes: [screen] };
  const first = tabStacks[tab][0]!;
  const stack = { routes: first === name ? [screen] : [{ name: first }, screen] };
  return { routes: [{ name: 'TabBarScreen', state: { routes: [{ name: tab, state: stack }] } }] };
}
