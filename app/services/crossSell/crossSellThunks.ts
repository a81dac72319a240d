/*
 * Asks the shop for cross-sell proposals and puts the answers into the state, either as a list or
 * as a single item. Both thunks raise a loading flag before they ask, but they differ in failure:
 * the list rethrows to its caller, while the single item turns an error into "there is none".
 */
import {
  type CrossSellContext,
  type CrossSellItem,
  resetLoadedCheckoutPreviewCount,
  setCrossSellCheckoutItems,
  setCrossSellSingleItem,
  setIsCrossSellCheckoutLoading,
  setIsCrossSellSingleItemLoading,
} from '../../state/crossSell';
import type { AppThunk } from '../../state/types';
import { apiRequest } from '../api/apiRequest';
import { type EndpointKey, endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

type Answer = { items?: CrossSellItem[] } | undefined;

/**
 * Makes one attempt without an auth check, so a failure reaches the caller without a second try. A
 * design id of null or 0 is left out of the body by the list request.
 */
const ask = <T>(endpoint: EndpointKey, body: object): Promise<T> =>
  apiRequest(getFullUrl(endpoints[endpoint]), JSON.stringify(body), {
    method: 'POST',
    resultKey: 'data',
    checkAuth: false,
    maxAttempts: 1,
  });

/** What the shop proposes; with a design, what goes with that. */
export const crosssellFetchRequest = (
  context: CrossSellContext,
  customerDesignId?: number | null,
): Promise<Answer> =>
  ask('crossSellList', { context, ...(customerDesignId && { customerDesignId }) });

/** The one thing that goes with this very basket, if there is one. */
export const crosssellSingleItemRequest = () =>
  ask<{ item?: CrossSellItem } | undefined>('crossSellSingleItem', {});

export const fetchCheckoutCrossSellItems =
  (context: CrossSellContext, customerDesignId?: number | null): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setIsCrossSellCheckoutLoading(true));
    dispatch(resetLoadedCheckoutPreviewCount());
    try {
      const answer = await crosssellFetchRequest(context, customerDesignId);
      dispatch(setCrossSellCheckoutItems(answer?.items));
    } catch (error) {
      // No items are dispatched on this path, so the flag has to be lowered here before the error
      // goes on.
      dispatch(setIsCrossSellCheckoutLoading(false));
      throw error;
    }
  };

/** Resolves with whether there is one. */
export const fetchSingleCrossSellItem = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  dispatch(setIsCrossSellSingleItemLoading(true));
  try {
    const item = (await crosssellSingleItemRequest())?.item;
    dispatch(setCrossSellSingleItem(item));
    return Boolean(item);
  } catch {
    // Clears an item left from an earlier basket; the false lets loadBeforeYouGoCrossSell go on to
    // the list.
    dispatch(setCrossSellSingleItem(undefined));
    return false;
  }
};
