import { setCartRefreshing } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { loadCustomerDesign } from '../design/loading/loadCustomerDesign';
import type { CartAnswer, CartFailure } from './cartRequest';

type CustomerDesignToLoad = Parameters<typeof loadCustomerDesign>[0];

/** Opens the design of an item of the basket, unless something else is opened meanwhile. */
export const reloadDesignForCart =
  (design: CustomerDesignToLoad): AppThunk<Promise<CartAnswer>> =>
  async (dispatch) => {
    dispatch(setCartRefreshing(true));
    try {
      await dispatch(loadCustomerDesign(design));
      return {};
    } catch (error) {
      return { error } as CartFailure;
    } finally {
      dispatch(setCartRefreshing(false));
    }
  };
