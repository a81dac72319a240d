import {
  CommonActions,
  type NavigationAction,
  type NavigationContainerRef,
  type NavigationState,
  type PartialState,
  type Route,
} from '@react-navigation/native';
import type { ParamsOf, RouteName, RouteParams } from './RouteParams';

type State = NavigationState | PartialState<NavigationState>;
export type StackRoute = Route<RouteName, Record<string, unknown> | undefined> & { state?: State };

const tabHomes: Record<string, RouteName> = {
  HomeTab: 'Home',
  DraftsTab: 'Drafts',
  BasketTab: 'Basket',
  MyAccountTab: 'MyAccount',
};

/** The mounted navigation container, for code that is not a screen. */
export const NavigationService = {
  instance: null as NavigationContainerRef<RouteParams> | null,
  dispatch(action: NavigationAction | null | undefined) {
    if (action) return NavigationService.instance?.dispatch(action);
  },
  navigate<Name extends RouteName>(name: Name, ...params: ParamsOf<Name>) {
    const stack = isWindowOpen() ? focused(getTabState())?.state : undefined;
    if (stack?.routeNames?.some((known) => known === name)) {
      // Without a target, React Navigation opens a modal's next screen in the tab that was mounted last.
      const action = CommonActions.navigate(name, params[0]);
      return NavigationService.dispatch({ ...action, target: stack.key });
    }
    const navigate = NavigationService.instance?.navigate as
      | ((name: Name, ...params: ParamsOf<Name>) => void)
      | undefined;
    return navigate?.(name, ...params);
  },
  goBack() {
    return NavigationService.instance?.goBack();
  },
  getLeafRouteName: () => getLeafRouteName(),
  getRootRouteName: () => getRootRouteName(),
};

const focused = (state: State | undefined) =>
  state?.routes[state.index ?? 0] as StackRoute | undefined;

// Before its first screen has mounted, the container has no state although its type says so.
const getRootState = () =>
  NavigationService.instance?.getRootState?.() as NavigationState | undefined;

/** The bottom tabs are always the first route of the root stack, whatever lies above them. */
const getTabState = () => (getRootState()?.routes[0] as StackRoute | undefined)?.state;

/** Whether the tab in front has the screen, or it opens above the tabs. */
export const canShow = (name: RouteName) =>
  [getRootState(), getTabState(), focused(getTabState())?.state].some((state) =>
    state?.routeNames?.some((known) => known === name),
  );

/** Whether a window of the root stack covers the tabs. */
export const isWindowOpen = () => (getRootState()?.index ?? 0) > 0;

/** The routes of the focused tab's stack, bottom first. */
export function getStackRoutes(): StackRoute[] {
  return (focused(getTabState())?.state?.routes ?? []) as StackRoute[];
}

/** Aims an action at the focused tab's stack, also while a window of the root stack covers it. */
export const getFocusedStackKey = () => focused(getTabState())?.state?.key;

/** The stack of a tab that was shown before. */
export const getTabStackKey = (tab: RouteName) =>
  getTabState()?.routes.find(({ name }) => name === tab)?.state?.key;

export const getPrevRouteName = () => getStackRoutes().at(-2)?.name ?? '';

/** The stacks of all tabs that were shown before, each with the screen that it starts with. */
export const getTabStacks = () =>
  (getTabState()?.routes ?? []).flatMap(({ name, state }) =>
    state?.key ? [{ stack: state, home: tabHomes[name]! }] : [],
  );

export function getTabRouteName(): string | null {
  const tabs = getTabState();
  return tabs ? (focused(tabs)?.name ?? '') : null;
}

export const getRouteNameForTab = () => tabHomes[getTabRouteName() ?? ''] ?? 'Home';

export const getRootRouteName = () => getStackRoutes()[0]?.name ?? null;

/** The screen that the customer sees, below any window of the root stack. */
export function getLeafRoute(): StackRoute | null {
  let route = focused(getTabState());
  while (route?.state) route = focused(route.state);
  return route ?? null;
}

export const getLeafRouteName = (): string | null => getLeafRoute()?.name || null;
