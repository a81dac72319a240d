import { type RouteFacts, routeTable, type ScreenName } from '../navigation/routeTable';
import { type Screen, screens } from './screens';

export interface RouteEntry extends RouteFacts {
  screen: Screen;
}

/** Every route of the tabs: the plain facts about it, with its screen. */
export const ROUTES = Object.fromEntries(
  (Object.keys(routeTable) as ScreenName[]).map((name) => [
    name,
    { ...routeTable[name], screen: screens[name] },
  ]),
) as Record<ScreenName, RouteEntry>;
