import { SubstrateEnum } from '../../products/finishes';
import { ENVELOPE, PAPER_COATING, PAPER_PREMIUM } from '../../products/productTypeIds';
import type { CartItem } from '../../state/cart';
import { isSpotFinishChosenSelector } from '../../state/designOptionSelectors';
import type { AppThunk } from '../../state/types';
import { cartItemEnvelopeUpdate, cartItemSubstrateUpdate } from './cartItemThunks';
import type { CartAnswer } from './cartRequest';

/** A paper or an envelope. Also the name of the shop's list of them. */
export type StationeryType = 'substrate' | 'envelopes';

/** Standard paper is no choice of the customer's. */
const CHILD_TYPES: Record<StationeryType, number[]> = {
  substrate: [PAPER_COATING, PAPER_PREMIUM],
  envelopes: [ENVELOPE],
};

export const getStationeryOf = (type: StationeryType, item: CartItem | undefined) =>
  item?.childItems?.find(({ productTypeId }) => CHILD_TYPES[type].includes(productTypeId));

export const updateStationery =
  (
    type: StationeryType,
    item: CartItem,
    value: number | undefined,
  ): AppThunk<Promise<CartAnswer>> =>
  async (dispatch, getState) => {
    const orderItemId = item.orderItemId as number;
    const answers: CartAnswer[] = [];
    // Foil is printed on standard paper only. The open design says nothing of another's foil.
    const isFoiled =
      type === 'envelopes' &&
      getState().designStructure.customerDesignId === item.customerDesignId &&
      isSpotFinishChosenSelector(getState());
    if (isFoiled && getStationeryOf('substrate', item)) {
      answers.push(await dispatch(cartItemSubstrateUpdate(orderItemId, SubstrateEnum.STANDARD)));
    }
    if (value !== undefined) {
      const change =
        type === 'envelopes'
          ? cartItemEnvelopeUpdate(orderItemId, value)
          : cartItemSubstrateUpdate(orderItemId, value);
      answers.push(await dispatch(change));
    }
    return answers.find((answer) => answer?.error);
  };
