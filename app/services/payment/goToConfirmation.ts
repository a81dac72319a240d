import { resetNavigationAction } from '../../navigation/actions';
import {
  getStackRoutes,
  getTabRouteName,
  NavigationService,
} from '../../navigation/NavigationService';
import { resetCurrentTabNavigation } from '../../navigation/resets';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { setProductCreateMode } from '../../state/global';
import type { AppThunk } from '../../state/types';

const isBasketInFront = () => getTabRouteName() === 'BasketTab' && getStackRoutes().length > 0;

/** Thanks for an order, above the basket, wherever the customer is by now. */
export const goToConfirmation =
  (encMerchantReference: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Whoever taps a tab meanwhile changes the one that is waited for.
    for (let tries = 0; !isBasketInFront() && tries < 5; tries++) {
      NavigationService.navigate('BasketTab');
      await whenStackIsMounted();
    }
    NavigationService.dispatch(resetNavigationAction('Basket'));
    // Only the time that they stood tells whether they were seen: it may have been meant for the order.
    const backFunction = () => {
      dispatch(setProductCreateMode());
      // The basket's tab shows the basket again.
      resetCurrentTabNavigation(NavigationService.dispatch);
      NavigationService.navigate('HomeTab');
    };
    NavigationService.navigate('Confirmation', { encMerchantReference, backFunction });
  };
