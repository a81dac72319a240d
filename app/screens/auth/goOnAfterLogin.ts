import { CommonActions, StackActions } from '@react-navigation/native';
import { backAction } from '../../navigation/actions';
import {
  getFocusedStackKey,
  getRouteNameForTab,
  getStackRoutes,
  getTabRouteName,
  NavigationService,
} from '../../navigation/NavigationService';
import type { Destination, LoginParams, RouteName } from '../../navigation/RouteParams';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { localPush } from '../../platform/localPush';
import {
  appsFlyerEvents,
  appsFlyerTrackEvent,
} from '../../services/attribution/appsFlyerTrackEvent';
import { cartSetupShippingAddressAndPaymentMethod } from '../../services/cart/proceedToCheckout';
import { update } from '../../state/global';
import type { AppThunk } from '../../state/types';

/** By what somebody became a customer here. */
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

const follow =
  (redirect: Destination, circumstances: Circumstances): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const routeName = chooseTarget(redirect.routeName, circumstances);
    const isNew = circumstances.way === 'registration';
    leaveForms();
    if (BASKET_SCREENS.includes(routeName)) await openTab('BasketTab');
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
    if (routeName) return dispatch(follow(redirect as Destination, circumstances));
    if (backRouteName && useGoBackOnSuccess) {
      if (!getStackRoutes().some(({ name }) => name === backRouteName)) leaveForms();
      NavigationService.dispatch(backAction(backRouteName));
      return;
    }
    leaveForms();
    if (way === 'login') await openTab('HomeTab');
    if (way === 'registration') await openTab('MyAccountTab');
  };
