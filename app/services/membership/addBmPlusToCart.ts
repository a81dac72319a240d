import { NavigationService } from '../../navigation/NavigationService';
import {
  BmPlusType,
  bmPlusAddSetData,
  bmPlusAddSetError,
  bmPlusAddSetIsLoading,
} from '../../state/bmPlus';
import {
  bmPlusIsInTheCart,
  bmPlusTypeSelector,
  isBmPlusInTheBasketSelector,
} from '../../state/bmPlusSelectors';
import { setCartRefreshing } from '../../state/cart';
import { CommunicationLevel, communicationLevelSelector } from '../../state/customerProfile';
import type { AppThunk } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';
import { alertFailedAdd } from '../cart/alertFailedAdd';
import { alertFailedChange } from '../cart/alertFailedChange';
import { cartGet } from '../cart/cartGet';
import type { CartAnswer } from '../cart/cartRequest';
import { cartVoucherAdd } from '../cart/cartVoucherAdd';
import { changeCart } from '../cart/changeCart';
import { loadCustomerProfile } from '../customerProfile/loadCustomerProfile';
import { showFreeDeliveryOptInAlert } from '../customerProfile/showFreeDeliveryOptInAlert';
import { fetchBmPlusDetails } from './fetchBmPlusDetails';
import { bmPlusCartAddRequest, plusAccountAddRequest } from './membershipRequests';
import { refreshBmPlusStatus } from './refreshBmPlusStatus';
import { getFreeBmPlusVoucherCode } from './useFreeBmPlusEnabled';

/** Asks for what a free membership costs: customers take the newsletter, and guests log in first. */
const agreeToNewsletter = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (!userSelectors.isLogged(getState())) {
    NavigationService.navigate('Login', { redirect: { routeName: 'Basket' } });
    return false;
  }
  if (getState().customerProfile.status === 'initial') await dispatch(loadCustomerProfile());
  const level = communicationLevelSelector(getState());
  if (level && level !== CommunicationLevel.NOTHING) return true;
  return new Promise((choose) => dispatch(showFreeDeliveryOptInAlert(choose)));
};

/**
 * Puts the membership into the basket for its current price, free if it is given away. Resolves with
 * nothing if the customer must log in first or declines the newsletter, and calls `onAgreed` otherwise.
 * Errors have been shown: not every caller waits.
 */
export const addBmPlusToCart =
  (onAgreed?: () => void): AppThunk<Promise<CartAnswer>> =>
  async (dispatch, getState) => {
    const isOneTime = bmPlusTypeSelector(getState()) === BmPlusType.ONE_TIME_PAYMENT;
    dispatch(bmPlusAddSetIsLoading(true));
    try {
      const freeCode = await getFreeBmPlusVoucherCode();
      if (freeCode && !(await dispatch(agreeToNewsletter()))) return;
      onAgreed?.();
      dispatch(setCartRefreshing(true));
      if (freeCode) {
        const redemption = await dispatch(cartVoucherAdd(freeCode));
        if (alertFailedChange(redemption)) return redemption;
      }
      const add = isOneTime ? plusAccountAddRequest : bmPlusCartAddRequest;
      const { data, error } = (await dispatch(
        changeCart<CartAnswer<{ data?: unknown }>>(async () => ({ data: await add() })),
      ))!;
      const fetched = dispatch(cartGet());
      if (isOneTime) await dispatch(refreshBmPlusStatus());
      else await dispatch(fetchBmPlusDetails(true));
      if (!error) {
        dispatch(bmPlusAddSetData(data));
        return {};
      }
      // Where only the answer got lost, it is there all the same.
      await fetched;
      const isThere = isOneTime ? isBmPlusInTheBasketSelector : bmPlusIsInTheCart;
      if (isThere(getState())) return {};
      dispatch(bmPlusAddSetError(error));
      alertFailedAdd(error);
      return { error };
    } finally {
      dispatch(setCartRefreshing(false));
      dispatch(bmPlusAddSetIsLoading(false));
    }
  };
