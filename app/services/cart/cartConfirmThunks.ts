import * as cartConfirm from '../../state/cartConfirm';
import type { AppThunk } from '../../state/types';

/** Keeps the basket as it is being bought. Nobody changes records in place, so it stays so. */
export const actionInitCart = (): AppThunk => (dispatch, getState) => {
  dispatch(cartConfirm.copyCart(getState().cart));
};

export const actionInitPostPurchase = (postPurchase: Record<string, unknown> | null) =>
  cartConfirm.actionSetData({ postPurchase });
