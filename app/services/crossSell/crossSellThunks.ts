import { cacheGet } from '../../cache/expiringCache';
import { HOUR } from '../../cache/timeUnits';
import { getLocale } from '../../localisation/locale';
import {
  CrossSellContext,
  type CrossSellItem,
  isCrossSellHomeLoading,
  resetLoadedCheckoutPreviewCount,
  resetLoadedHomePreviewCount,
  setCrossSellCheckoutItems,
  setCrossSellHomeItems,
  setCrossSellSingleItem,
  setCrossSellSingleItemFetchError,
  setIsCrossSellCheckoutLoading,
  setIsCrossSellHomeLoading,
  setIsCrossSellSingleItemLoading,
} from '../../state/crossSell';
import type { AppThunk } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';
import { apiRequest } from '../api/apiRequest';
import { type EndpointKey, endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { getLastCustomerDesignIdAddedToBasket } from './lastDesignInBasket';

type Answer = { items?: CrossSellItem[] } | undefined;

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

/** Of answers that show the customer's photos on other products. */
export const CROSS_SELL_CACHE_PREFIX = 'cross-fetch-';

export const fetchHomeCrossSellItems =
  (context: CrossSellContext): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (isCrossSellHomeLoading(getState())) return;
    dispatch(setIsCrossSellHomeLoading(true));
    dispatch(resetLoadedHomePreviewCount());
    try {
      const key = `${CROSS_SELL_CACHE_PREFIX}${context}-live-${getLocale()}`;
      const answer = await cacheGet(key, HOUR, () => crosssellFetchRequest(context));
      dispatch(setCrossSellHomeItems(answer?.items));
    } catch (error) {
      dispatch(setIsCrossSellHomeLoading(false));
      throw error;
    }
  };

export const fetchCheckoutCrossSellItems =
  (context: CrossSellContext, customerDesignId?: number | null): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setIsCrossSellCheckoutLoading(true));
    dispatch(resetLoadedCheckoutPreviewCount());
    try {
      const answer = await crosssellFetchRequest(context, customerDesignId);
      dispatch(setCrossSellCheckoutItems(answer?.items));
    } catch (error) {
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
  } catch (error) {
    dispatch(setCrossSellSingleItemFetchError(error));
    return false;
  }
};

/** After a login or an order other things may go with what the customer has. */
export const refreshHomeCrossSell = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const state = getState();
  if (!getLastCustomerDesignIdAddedToBasket(state) && !userSelectors.isLogged(state)) return;
  dispatch(setCrossSellHomeItems([]));
  await dispatch(fetchHomeCrossSellItems(CrossSellContext.NATIVE_APP_HOME)).catch(() => {});
};
