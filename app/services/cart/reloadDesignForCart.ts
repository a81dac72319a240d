import { setCartRefreshing } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { loadCustomerDesign } from '../design/loading/loadCustomerDesign';

type CustomerDesignToLoad = Parameters<typeof loadCustomerDesign>[0];

/** Opens the design of an item of the basket. Resolves with whether it is the open one now. */
export const reloadDesignForCart =
  (design: CustomerDesignToLoad): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    dispatch(setCartRefreshing(true));
    try {
      await dispatch(loadCustomerDesign(design));
      // Something else may have been opened meanwhile.
      return getState().designStructure.customerDesignId === Number(design.customerDesignId);
    } catch {
      return false;
    } finally {
      dispatch(setCartRefreshing(false));
    }
  };
