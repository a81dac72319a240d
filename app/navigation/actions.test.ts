/*
 * Checks which navigation action the helpers build for a given stack, without mounting a
 * navigator. `show` puts a hand-made container into `NavigationService`, whose state the helpers
 * read and whose `dispatch` only records. The tests then compare the returned or recorded actions.
 * Since the container is shared, a test has to set it, or clear it, before it asks for anything.
 */
import type { NavigationAction } from '@react-navigation/native';
import { analytics } from '../platform/analytics';
import { openShopWith } from '../services/testing/openShopWith';
import {
  androidBackHandler,
  backAction,
  replaceOrNavigate,
  resetNavigationAction,
} from './actions';
import {
  getLeafRoute,
  getPrevRouteName,
  getRouteNameForTab,
  getStackRoutes,
  getTabRouteName,
  NavigationService,
} from './NavigationService';
import type { ScreenProps } from './ScreenProps';

const { store } = openShopWith({});
let dispatched: NavigationAction[] = [];

interface Shown {
  params?: object;
  windows?: string[];
}

/** The customer sees the last of these screens of the home tab, below any windows. */
function show(stack: string[], { params, windows = [] }: Shown = {}) {
  // Emptied on each call, so a test that shows two stacks in turn sees only the actions since the
  // latest.
  dispatched = [];
  // The key holds name and position, as in `ProductDetails-1`, which tells two routes of the same
  // name apart.
  const routes = stack.map((name, at) => ({
    name,
    key: `${name}-${at}`,
    params: at === stack.length - 1 ? params : undefined,
  }));
  // No state here lists `routeNames`, so `canShow` answers false for every name.
  const tab = { name: 'HomeTab', state: { key: 'stack', index: stack.length - 1, routes } };
  const tabs = { name: 'TabBarScreen', state: { index: 0, routes: [tab] } };
  NavigationService.instance = {
    // The tabs stay at position 0, where `getTabState` looks for them. One window makes the index
    // 1, and `isWindowOpen` then answers true.
    getRootState: () => ({
      index: windows.length,
      routes: [tabs, ...windows.map((name) => ({ name }))],
    }),
    // Home alone gives 1 and can't go back; home below one window gives 2 and can.
    canGoBack: () => stack.length + windows.length > 1,
    dispatch: (action: NavigationAction) => dispatched.push(action),
  } as never;
}

test('without a container there is nothing to find, and nowhere to go', () => {
  NavigationService.instance = null;
  expect([getStackRoutes(), getTabRouteName(), getLeafRoute()]).toEqual([[], null, null]);
  expect([getPrevRouteName(), getRouteNameForTab()]).toEqual(['', 'Home']);
  expect(NavigationService.dispatch(backAction())).toBeUndefined();
});

// Each row holds a label, the arguments of `backAction` and the outcome. `ViewDesignFamily` is at
// position 2 and the top at 3, so one screen is popped; back to `Home` takes three.
test.each<[string, Parameters<typeof backAction>, object]>([
  ['the highest of several', [['ViewDesignFamily', 'SelectCategory']], { pop: 1 }],
  ['the one on top', ['ProductDetails'], { pop: 0 }],
  ['the first', ['Home'], { pop: 3 }],
  ['the first alone', ['Home', null, true], { only: ['Home'] }],
  ['one that is not there', ['WebView', { link: 'x' }], { to: 'WebView', params: { link: 'x' } }],
  ['none of several', [['Basket', 'ReviewOrder']], { back: true }],
  ['nowhere in particular', [], { back: true }],
])('back to %s', (_, target, expected) => {
  show(['Home', 'SelectCategory', 'ViewDesignFamily', 'ProductDetails']);
  jest.spyOn(analytics, 'logEvent').mockReturnValue();
  const { type, payload } = backAction(...target) as { type: string; payload: never };
  const { count, name, params, routes } = (payload ?? {}) as Record<string, never>;
  // Brings the four action types into one short form, picked by `type`. Another type would give
  // undefined and fail the comparison.
  const told = {
    GO_BACK: { back: true },
    POP: { pop: count },
    NAVIGATE: { to: name, params },
    RESET: { only: (routes as { name: string }[] | undefined)?.map((route) => route.name) },
  }[type];
  expect(told).toEqual(expected);
});

test('a reset keeps the names that the stack knows, unless it is forced', () => {
  show(['Home', 'ProductDetails']);
  expect(resetNavigationAction('Basket')).toBeUndefined();
  // The third argument forces the reset. The parameters go to the first route, the last route is
  // in front, and the target is the key of the tab's stack.
  expect(resetNavigationAction(['Drafts', 'Editor'], { hasBackButton: true }, true)).toMatchObject({
    target: 'stack',
    payload: {
      index: 1,
      routes: [{ name: 'Drafts', params: { hasBackButton: true } }, { name: 'Editor' }],
    },
  });
});

test('a screen is replaced only where it is on top and not lower as well', () => {
  show(['Home', 'ProductDetails']);
  // `source` is the key of the route on top, so exactly that one is replaced.
  expect(replaceOrNavigate('ProductDetails')).toMatchObject({
    type: 'REPLACE',
    source: 'ProductDetails-1',
  });
  // The same screen lies at positions 1 and 3 here.
  show(['Home', 'ProductDetails', 'Editor', 'ProductDetails']);
  expect(replaceOrNavigate('ProductDetails')).toMatchObject({ type: 'NAVIGATE' });
});

describe("the phone's back button", () => {
  // True tells Android that the press was dealt with; false leaves it to the system, which closes
  // the app.
  const press = () => androidBackHandler(store.dispatch);

  test('goes back, or the way that the screen has for itself', () => {
    show(['Home', 'ProductDetails']);
    expect(press()).toBe(true);
    expect(dispatched).toMatchObject([{ type: 'GO_BACK' }]);

    // The top screen's own `backFunction` takes the place of the action, so nothing may be
    // dispatched beside it.
    const backFunction = jest.fn();
    show(['Home', 'Editor'], { params: { backFunction } });
    expect(press()).toBe(true);
    expect(backFunction).toHaveBeenCalledTimes(1);
    expect(dispatched).toEqual([]);
  });

  test('leaves the app from home, but first closes what lies above it', () => {
    // The leaf route is `Home` in both halves; only the window decides between going back and
    // leaving.
    show(['Home'], { windows: ['ChooseFormatsModal'] });
    expect(press()).toBe(true);
    expect(dispatched).toMatchObject([{ type: 'GO_BACK' }]);

    show(['Home']);
    expect(press()).toBe(false);
    expect(dispatched).toEqual([]);
  });
});

/** The type check fails when one of these lines is right after all. */
test('a misspelt route or parameter does not compile', () => {
  // With no container, the wrongly typed calls go nowhere and return undefined.
  NavigationService.instance = null;
  const openDetails = ({ navigation, route }: ScreenProps<'OrderDetails'>) => {
    // @ts-expect-error: no such route
    navigation.navigate('SelectMyPhotos');
    // @ts-expect-error: not among the screen's parameters
    return route.params.order;
  };
  // Six entries: four navigations, one reset and the screen's missing parameter. A line added here
  // needs the count below raised.
  expect([
    // @ts-expect-error: no such route
    NavigationService.navigate('TermsAndCondition'),
    // @ts-expect-error: no such parameter
    NavigationService.navigate('WebView', { uri: 'https://shop.example' }),
    // @ts-expect-error: a parameter is missing
    NavigationService.navigate('OrderDetails'),
    // @ts-expect-error: a text for a number
    NavigationService.navigate('SelectDesignFamily', { categoryId: '5' }),
    // @ts-expect-error: no such route
    resetNavigationAction('PhotoBookEditor'),
    openDetails({ navigation: { navigate() {} }, route: { params: {} } } as never),
  ]).toEqual(Array(6).fill(undefined));
});
