import type { RouteName } from '../navigation/RouteParams';
import { type RouteFacts, routeTable, type ScreenName } from '../navigation/routeTable';
import { type Screen, screens } from './screens';

export interface RouteEntry extends RouteFacts {
  screen: Screen;
  initialParams?: Record<string, unknown>;
}

const initialParams: Partial<Record<RouteName, Record<string, unknown>>> = {
  Intro: { onboardingIndex: 0 },
};

/** Every route of the tabs: the plain facts about it, with its screen. */
export const ROUTES = Object.fromEntries(
  (Object.keys(routeTable) as ScreenName[]).map((name) => [
    name,
    { ...routeTable[name], screen: screens[name], initialParams: initialParams[name] },
  ]),
) as Record<ScreenName, RouteEntry>;
