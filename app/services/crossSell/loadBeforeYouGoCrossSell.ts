import { CrossSellContext } from '../../state/crossSell';
import type { AppThunk } from '../../state/types';
import { fetchCheckoutCrossSellItems, fetchSingleCrossSellItem } from './crossSellThunks';
import { getFromBasketLastCustomerDesignIdWithPhoto } from './lastDesignInBasket';

/** What the shop proposes before an order is placed: one thing, else a list. */
export const loadBeforeYouGoCrossSell =
  (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    if (await dispatch(fetchSingleCrossSellItem())) return;
    const designId = getFromBasketLastCustomerDesignIdWithPhoto(getState());
    const context = CrossSellContext.AFTER_EDITOR_BEFORE_BASKET;
    await dispatch(fetchCheckoutCrossSellItems(context, designId)).catch(() => {});
  };
