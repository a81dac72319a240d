import type { Store, UnknownAction } from '@reduxjs/toolkit';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Dimensions } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { NavigationService } from '../../navigation/NavigationService';
import type { RouteName, RouteParams } from '../../navigation/RouteParams';
import { routeTable, type ScreenName } from '../../navigation/routeTable';
import { openShopWith } from '../../services/testing/openShopWith';
import type { Customer } from '../../state/user';
import { inFront } from '../inFront';
import { RootOverlays } from '../overlays/RootOverlays';
import { ROUTES } from '../ROUTES';
import { type Screen, screens } from '../screens';
import { TabNavigator } from '../TabNavigator';
import { windowScreens } from '../windowScreens';

interface Circumstances<Name extends RouteName> {
  params?: RouteParams[Name];
  /** What the shop answers, by endpoint; everything else it refuses. */
  answers?: Parameters<typeof openShopWith>[0];
  /** Who is logged in; without it, a guest. */
  login?: Partial<Customer>;
  /** Fill the state before the screen is there. */
  actions?: UnknownAction[];
}

const registered = screens as Partial<Record<RouteName, Screen>>;
const own = { ...registered };
const StandIn = () => null;

/**
 * Replaces the other routes' screens with empty ones, which send no requests. The sheet of formats stays:
 * it opens above the page that it belongs to.
 */
function registerAlone(name: RouteName) {
  const choose = (each: RouteName) =>
    (each === name || each === 'ChooseFormatsModal' ? own[each] : StandIn) as Screen;
  for (const each of Object.keys(routeTable) as ScreenName[]) {
    ROUTES[each] = { ...routeTable[each], screen: choose(each) };
  }
  for (const each of Object.keys(windowScreens) as RouteName[]) registered[each] = choose(each);
}

/** Else they are measured, which takes jsdom as long as many a screen. */
const NO_EDGES = { top: 0, right: 0, bottom: 0, left: 0 };
const WINDOW = { x: 0, y: 0, ...Dimensions.get('window') };

let pressed = 0;

/** Presses what has this test id, name or text, and waits for what follows at once. */
export async function press(name: string) {
  // Outside of `act`: React forgets what is to be drawn when that fails, and `waitFor` would wait in vain.
  const element =
    screen.queryByTestId(name) ?? screen.queryByLabelText(name) ?? screen.getByText(name);
  await act(async () => {
    // Each at a place of its own: nobody means a double tap.
    fireEvent.click(element, { clientX: 100 * ++pressed });
  });
}

/** For tests: the state of a customer, and a shop of its own, without any screen. */
export function openState({
  answers = {},
  login = { customerId: 1, roleId: 1 },
  actions = [],
}: Omit<Circumstances<RouteName>, 'params'> = {}) {
  cleanup();
  const shop = openShopWith(answers);
  shop.login(login);
  for (const action of actions) shop.store.dispatch(action);
  return shop;
}

/**
 * For tests: the app with this screen in front, its header, tab bar, toasts and alerts included, and
 * a shop of its own. `shown()` tells the name and the parameters of the screen to which a way led.
 */
export async function renderScreen<Name extends RouteName>(
  name: Name,
  { params, ...circumstances }: Circumstances<Name> = {},
) {
  const shop = openState(circumstances);
  return { ...shop, ...(await showScreen(shop.store, name, params)) };
}

/** The same app with this screen in front, as after a way there that the test doesn't go. */
export async function showScreen<Name extends RouteName>(
  store: Store,
  name: Name,
  params?: RouteParams[Name],
) {
  if (!own[name]) throw new Error(`${name} has no line in app/start/screens.tsx`);
  cleanup();
  registerAlone(name);
  await act(async () => {
    render(
      <Provider store={store}>
        <SafeAreaInsetsContext.Provider value={NO_EDGES}>
          <SafeAreaFrameContext.Provider value={WINDOW}>
            <TabNavigator initialState={inFront(name, params)} />
            <RootOverlays />
          </SafeAreaFrameContext.Provider>
        </SafeAreaInsetsContext.Provider>
      </Provider>,
    );
  });
  return {
    shown() {
      const route = NavigationService.instance?.getCurrentRoute();
      return route && { name: route.name, params: route.params };
    },
  };
}
