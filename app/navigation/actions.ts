import { CommonActions, type NavigationAction, StackActions } from '@react-navigation/native';
import { AnalyticsEvent } from '../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../services/analytics/trackAnalyticsEvent';
import { setProductCreateMode } from '../state/global';
import type { AppDispatch } from '../state/types';
import {
  getFocusedStackKey,
  getLeafRoute,
  getStackRoutes,
  isWindowOpen,
  NavigationService,
} from './NavigationService';
import type { RouteName, RouteParams } from './RouteParams';

type Params<Name extends RouteName> = RouteParams[Name] | null;

const listed = <T>(one: T | T[]) => (Array.isArray(one) ? one : [one]);

/**
 * The focused stack becomes the named routes, the last one on top. Unless forced, only names that
 * the stack already holds count; when none does, there is no action.
 */
export function resetNavigationAction<Name extends RouteName>(
  names: Name | Name[],
  params: Params<Name> | Params<Name>[] = null,
  force = false,
): NavigationAction | undefined {
  const stack = getStackRoutes();
  const kept = listed(names).filter((name) => force || stack.some((entry) => entry.name === name));
  if (kept.length === 0) return undefined;
  const paramsList = listed(params);
  const action = CommonActions.reset({
    index: kept.length - 1,
    routes: kept.map((name, index) => ({ name, params: paramsList[index] ?? undefined })),
  });
  const isTab = kept.some((name) => name.endsWith('Tab'));
  return isTab ? action : { ...action, target: getFocusedStackKey() };
}

/** Back to a route of the focused stack: the highest of a list of names, else forward to it. */
export function backAction<Name extends RouteName>(
  target?: Name | Name[] | null,
  params: Params<Name> = null,
  resetIfFirst = false,
): NavigationAction | undefined {
  const stack = getStackRoutes();
  const name = Array.isArray(target)
    ? stack.map((entry) => entry.name as Name).findLast((entry) => target.includes(entry))
    : target;
  const position = stack.findIndex((entry) => entry.name === name);
  if (name && resetIfFirst && position === 0) return resetNavigationAction(name, params);
  if (!name) return CommonActions.goBack();
  if (position >= 0) {
    trackAnalyticsEvent(
      AnalyticsEvent.BACK_ACTION_BACK,
      // Names alone: params may hold addresses, and some can't be written as JSON.
      { routeName: name, actions: JSON.stringify(stack.map((entry) => entry.name)) },
      [AnalyticsProvider.FIREBASE],
    );
    return StackActions.pop(stack.length - position - 1);
  }
  trackAnalyticsEvent(AnalyticsEvent.BACK_ACTION_FORWARD, { routeName: name });
  return CommonActions.navigate(name, params ?? undefined);
}

export function replaceOrNavigate<Name extends RouteName>(
  name: Name,
  params: Params<Name> = null,
): NavigationAction {
  const stack = getStackRoutes();
  const lowest = stack.find((entry) => entry.name === name);
  if (lowest && lowest === stack.at(-1)) {
    return { ...StackActions.replace(name, params ?? undefined), source: lowest.key };
  }
  return CommonActions.navigate(name, params ?? undefined);
}

export function setParams<Name extends RouteName>(
  name: Name,
  params: Partial<RouteParams[Name]> | null = null,
) {
  const lowest = getStackRoutes().find((entry) => entry.name === name);
  if (lowest) {
    NavigationService.dispatch({ ...CommonActions.setParams(params ?? {}), source: lowest.key });
  }
}

/** Decides a press of the phone's back button; an unhandled one closes the app. */
export function androidBackHandler(dispatch: AppDispatch): boolean {
  const leaf = isWindowOpen() ? null : getLeafRoute();
  if (leaf?.name === 'Intro' || leaf?.name === 'Home') return false;
  const { backFunction } = leaf?.params ?? {};
  if (typeof backFunction === 'function') {
    backFunction();
    return true;
  }
  if (leaf?.name === 'ReviewOrder') dispatch(setProductCreateMode());
  const canGoBack = NavigationService.instance?.canGoBack() ?? false;
  NavigationService.dispatch(CommonActions.goBack());
  return canGoBack;
}
