import { CommonActions, StackActions } from '@react-navigation/native';
import { backAction } from '../../navigation/actions';
import {
  getFocusedStackKey,
  getRouteNameForTab,
  getStackRoutes,
  getTabRouteName,
  NavigationService,
} from '../../navigation/NavigationService';
import type { LoginParams, RouteName } from '../../navigation/RouteParams';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { localPush } from '../../platform/localPush';
import {
  appsFlyerEvents,
  appsFlyerTrackEvent,
} from '../../services/attribution/appsFlyerTrackEvent';
import { cartSetupShippingAddressAndPaymentMethod } from '../../services/cart/proceedToCheckout';
import { type CartItem, type CartState, flattenCartItems } from '../../state/cart';
import { update } from '../../state/global';
import type { AppThunk } from '../../state/types';

type Way = 'login' | 'registration' | 'newPassword';

interface Circumstances {
  way: Way;
  /** The customer's addresses; nothing when the shop could not be asked. */
  addresses?: readonly unknown[];
}

const report: Record<Way, () => void> = {
  login: () => appsFlyerTrackEvent(appsFlyerEvents.LOGIN, {}),
  registration: () =>
    appsFlyerTrackEvent(appsFlyerEvents.COMPLETE_REGISTRATION, { af_registration_method: 'email' }),
  newPassword: () => {},
};

/** An order needs an address: whoever has one goes on to the order, all others to the form. */
function chooseTarget(wanted: RouteName, { way, addresses }: Circumstances): RouteName {
  if (!addresses) return wanted;
  if (addresses.length > 0) return wanted === 'EditAddress' ? 'ReviewOrder' : wanted;
  const isListEmpty = way === 'registration' && wanted === 'ListAddresses';
  return wanted === 'ReviewOrder' || isListEmpty ? 'EditAddress' : wanted;
}

/** The way back must not lead to a form that asks a customer to log in. */
const leaveForms = () =>
  NavigationService.dispatch({
    ...StackActions.popTo(getRouteNameForTab()),
    target: getFocusedStackKey(),
  });

async function openTab(tab: 'HomeTab' | 'MyAccountTab' | 'BasketTab') {
  if (getTabRouteName() === tab) return;
  NavigationService.navigate(tab);
  await whenStackIsMounted();
  leaveForms();
}

const BASKET_SCREENS: RouteName[] = ['Basket', 'ReviewOrder', 'ListAddresses', 'EditAddress'];

type Redirect = NonNullable<LoginParams['redirect']>;

const countProduct = (items: readonly CartItem[], id: number | undefined) =>
  items.reduce((sum, { productId, quantity }) => sum + (productId === id ? quantity : 0), 0);

/**
 * Whether the account's basket may contain more than the guest saw. Compares products, as the shop
 * may give items new IDs when it merges the two baskets.
 */
function hasUnseenItems(cart: CartState, seenItems: readonly CartItem[] = []) {
  // While a welcome code is being added, the basket is outdated, too, but its items are known.
  const hasFailed = cart.isOutdated && !cart.isFetching;
  const items = flattenCartItems(cart);
  return (
    hasFailed ||
    items.some(({ productId: id }) => countProduct(items, id) > countProduct(seenItems, id))
  );
}

const follow =
  (redirect: Redirect, circumstances: Circumstances): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const target = chooseTarget(redirect.routeName!, circumstances);
    const isOrdering = BASKET_SCREENS.includes(target);
    // Nobody should pay for forgotten products: the order shows only small pictures of them.
    const isBasketFirst = isOrdering && hasUnseenItems(getState().cart, redirect.seenItems);
    const routeName = isBasketFirst ? 'Basket' : target;
    const isNew = circumstances.way === 'registration';
    leaveForms();
    if (isOrdering) await openTab('BasketTab');
    const params = { ...redirect.params, ...(isNew && { fromRouteName: 'Registration' }) };
    NavigationService.dispatch(CommonActions.navigate(routeName, params));
    if (routeName === 'ReviewOrder') dispatch(cartSetupShippingAddressAndPaymentMethod());
  };

/** Takes somebody who is a customer now to where the login was asked for. */
export const goOnAfterLogin =
  (
    { redirect, introScreen }: LoginParams = {},
    circumstances: Circumstances,
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { way } = circumstances;
    if (introScreen) {
      if (way !== 'login' && localPush.isAskedInIntro) {
        // Alone, or the way back would lead to the form.
        NavigationService.dispatch(
          CommonActions.reset({ routes: [{ name: 'AllowNotifications' }] }),
        );
      } else dispatch(update({ name: 'seenIntro', value: true }));
      return;
    }
    report[way]();
    const { routeName, backRouteName, useGoBackOnSuccess } = redirect ?? {};
    if (routeName) return dispatch(follow(redirect!, circumstances));
    if (backRouteName && useGoBackOnSuccess) {
      if (!getStackRoutes().some(({ name }) => name === backRouteName)) leaveForms();
      NavigationService.dispatch(backAction(backRouteName));
      return;
    }
    leaveForms();
    if (way === 'login') await openTab('HomeTab');
    if (way === 'registration') await openTab('MyAccountTab');
  };
