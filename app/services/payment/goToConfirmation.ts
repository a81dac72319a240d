import { resetNavigationAction } from '../../navigation/actions';
import { getTabRouteName, NavigationService } from '../../navigation/NavigationService';
import { resetCurrentTabNavigation } from '../../navigation/resets';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { setProductCreateMode } from '../../state/global';
import type { AppThunk } from '../../state/types';

/** Thanks for an order, above the basket, wherever the customer is by now. */
export const goToConfirmation =
  (encMerchantReference: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (getTabRouteName() !== 'BasketTab') {
      NavigationService.navigate('BasketTab');
      await whenStackIsMounted();
    }
    NavigationService.dispatch(resetNavigationAction('Basket'));
    const backFunction = () => {
      dispatch(setProductCreateMode());
      // The basket's tab shows the basket again.
      resetCurrentTabNavigation(NavigationService.dispatch);
      NavigationService.navigate('HomeTab');
    };
    NavigationService.navigate('Confirmation', { encMerchantReference, backFunction });
  };
