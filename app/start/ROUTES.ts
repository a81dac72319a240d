import type { RouteName } from '../navigation/RouteParams';
import { type RouteFacts, routeTable } from '../navigation/routeTable';
import { type Screen, screens } from './screens';

export interface RouteEntry extends RouteFacts {
  screen: Screen;
  initialParams?: Record<string, unknown>;
}

const initialParams: Partial<Record<RouteName, Record<string, unknown>>> = {
  Intro: { onboardingIndex: 0 },
};

/** Every route that can be shown: the plain facts about it, with its screen. */
export const ROUTES = Object.fromEntries(
  (Object.keys(routeTable) as (keyof typeof routeTable)[]).flatMap((name) => {
    const screen = screens[name] as Screen | undefined;
    return screen
      ? [[name, { ...routeTable[name], screen, initialParams: initialParams[name] }]]
      : [];
  }),
) as Partial<Record<RouteName, RouteEntry>>;
