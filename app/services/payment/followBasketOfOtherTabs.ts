import { paymentSettled } from '../../state/paymentUnderWay';
import type { AppThunk } from '../../state/types';
import { cartGet } from '../cart/cartGet';
import { cartNews } from '../cart/cartNews';
import { isPaying } from './payOnce';

/** For the whole run: the basket that another tab changes or pays is this one's, too. */
export const followBasketOfOtherTabs = (): AppThunk => (dispatch, getState) =>
  cartNews.listen(({ paid }) => {
    const { paymentUnderWay, globalTemporary } = getState();
    const { payment } = paymentUnderWay;
    // Stored by the other tab, which has thanked for the order.
    if (paid && paid === payment?.encMerchantReference && !isPaying()) dispatch(paymentSettled());
    // A start asks by itself.
    if (globalTemporary.isPersistentLoaded) dispatch(cartGet());
  });
