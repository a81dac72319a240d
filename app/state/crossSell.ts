import {
  type ActionCreatorWithoutPayload,
  type ActionCreatorWithPayload,
  createAction,
  createReducer,
} from '@reduxjs/toolkit';
import type { RootState } from './types';

/** Where a proposal is made. The shop chooses by it, and designs made from one carry it. */
export enum CrossSellContext {
  UNDEFINED = 0,
  AFTER_EDITOR_BEFORE_BASKET = 1,
  BASKET = 2,
  NATIVE_APP_HOME = 3,
  INSERT = 4,
  POST_PURCHASE = 5,
}

/** What the customer did with a proposal. */
export enum CrossSellAction {
  ADD_TO_BASKET = 1,
  PERSONALIZE = 2,
  SAVE_FOR_LATER = 3,
}

/** Another product that the shop proposes. */
export interface CrossSellItem {
  publicDesignId: number | string;
  encPublicDesignId: string;
  previewUrl?: string;
  name: string;
  price?: { price: number; priceInitial: number; discount: number };
  currency?: string;
  discountPercent?: number;
  productTypeId: number;
  categoryId?: number;
  paperFormatId?: number;
  spotFinishId?: number | null;
  trimId?: number | null;
  quantity?: number;
  /** The shop fills the design with the customer's photos. */
  isPersonalized?: boolean;
  canBeAddedToBasketDirectly?: boolean;
  /** Of products that come in variants: what the filled design is asked for with. */
  internalUid?: string;
  abstractProductId?: number;
  photoIndex?: number;
  orderItemId?: number;
  filterPhotos?: unknown;
}

interface ListState {
  isLoading: boolean;
  /** How many of the pictures have come since the list was asked for. */
  loadedPreviewCount: number;
  items?: CrossSellItem[];
  fetchError?: unknown;
}

export interface CrossSellState {
  /** The proposals before the order are made once a run. */
  isVisible: boolean;
  itemGettingAddedToBasket?: CrossSellItem;
  isCardCrossSellEnabled: boolean;
  home: ListState;
  checkout: ListState;
  singleItem: { isLoading: boolean; item?: CrossSellItem; fetchError?: unknown };
}

const emptyList: ListState = { isLoading: false, loadedPreviewCount: 0 };

export const defaultState: CrossSellState = {
  isVisible: true,
  isCardCrossSellEnabled: false,
  home: emptyList,
  checkout: emptyList,
  singleItem: { isLoading: false },
};

type Items = CrossSellItem[] | undefined;

export const setIsCrossSellVisible = createAction<boolean>('crossSell/SET_IS_CROSS_SELL_VISIBLE');
export const setItemGettingAddedToBasket = createAction<CrossSellItem | undefined>(
  'crosssell/SET_ITEM_GETTING_ADDED_TO_BASKET',
);
export const setIsCrossSellHomeLoading = createAction<boolean>(
  'crossSell/SET_IS_CROSS_SELL_HOME_LOADING',
);
export const setCrossSellHomeItems = createAction<Items>('crossSell/SET_CROSS_SELL_HOME_ITEMS');
export const setCrossSellHomeFetchError = createAction<unknown>(
  'crossSell/SET_CROSS_HOME_FETCH_ERROR',
);
export const incrementLoadedHomePreviewCount = createAction(
  'crosssell/INCREMENT_LOADED_HOME_PREVIEW_COUNT',
);
export const resetLoadedHomePreviewCount = createAction(
  'crosssell/RESET_LOADED_HOME_PREVIEW_COUNT',
);
export const setIsCrossSellCheckoutLoading = createAction<boolean>(
  'crossSell/SET_IS_CROSS_SELL_CHECKOUT_LOADING',
);
export const setCrossSellCheckoutItems = createAction<Items>(
  'crossSell/SET_CROSS_SELL_CHECKOUT_ITEMS',
);
export const setCrossSellCheckoutFetchError = createAction<unknown>(
  'crossSell/SET_CROSS_CHECKOUT_FETCH_ERROR',
);
export const incrementLoadedCheckoutPreviewCount = createAction(
  'crosssell/INCREMENT_LOADED_CHECKOUT_PREVIEW_COUNT',
);
export const resetLoadedCheckoutPreviewCount = createAction(
  'crosssell/RESET_LOADED_CHECKOUT_PREVIEW_COUNT',
);
export const setIsCardCrosselEnabled = createAction<boolean>(
  'crossSell/SET_IS_CARD_CROSSELL_ENABLED',
);
export const setIsCrossSellSingleItemLoading = createAction<boolean>(
  'crossSell/SET_IS_CROSS_SELL_SINGLE_ITEM_LOADING',
);
export const setCrossSellSingleItem = createAction<CrossSellItem | undefined>(
  'crossSell/SET_CROSS_SELL_SINGLE_ITEM',
);
export const setCrossSellSingleItemFetchError = createAction<unknown>(
  'crossSell/SET_CROSS_SELL_SINGLE_ITEM_FETCH_ERROR',
);
export const reset = createAction('crossSell/reset');

export const crossSellReducer = createReducer(defaultState, (builder) => {
  builder
    .addCase(setIsCrossSellVisible, (state, { payload }) => {
      state.isVisible = payload;
    })
    .addCase(setItemGettingAddedToBasket, (state, { payload }) => {
      state.itemGettingAddedToBasket = payload;
    })
    .addCase(setIsCardCrosselEnabled, (state, { payload }) => {
      state.isCardCrossSellEnabled = payload;
    })
    .addCase(setIsCrossSellSingleItemLoading, (state, { payload }) => {
      state.singleItem = { isLoading: payload };
    })
    .addCase(setCrossSellSingleItem, (state, { payload }) => {
      state.singleItem = { isLoading: false, item: payload };
    })
    .addCase(setCrossSellSingleItemFetchError, (state, { payload }) => {
      state.singleItem = { isLoading: false, fetchError: payload };
    })
    .addCase(reset, () => defaultState);

  const addList = (
    list: 'home' | 'checkout',
    setIsLoading: ActionCreatorWithPayload<boolean>,
    setItems: ActionCreatorWithPayload<Items>,
    setError: ActionCreatorWithPayload<unknown>,
    increment: ActionCreatorWithoutPayload,
    resetCount: ActionCreatorWithoutPayload,
  ) =>
    builder
      .addCase(setIsLoading, (state, { payload }) => {
        state[list].isLoading = payload;
      })
      .addCase(setItems, (state, { payload }) => {
        Object.assign(state[list], { items: payload, isLoading: false });
      })
      .addCase(setError, (state, { payload }) => {
        Object.assign(state[list], { fetchError: payload, isLoading: false });
      })
      .addCase(increment, (state) => {
        state[list].loadedPreviewCount += 1;
      })
      .addCase(resetCount, (state) => {
        state[list].loadedPreviewCount = 0;
      });
  addList(
    'home',
    setIsCrossSellHomeLoading,
    setCrossSellHomeItems,
    setCrossSellHomeFetchError,
    incrementLoadedHomePreviewCount,
    resetLoadedHomePreviewCount,
  );
  addList(
    'checkout',
    setIsCrossSellCheckoutLoading,
    setCrossSellCheckoutItems,
    setCrossSellCheckoutFetchError,
    incrementLoadedCheckoutPreviewCount,
    resetLoadedCheckoutPreviewCount,
  );
});

const isWaiting = ({ items, isLoading }: ListState) => !items?.length && isLoading;

export const isCrossSellVisible = ({ crossSell }: RootState) => crossSell.isVisible;
export const getItemBeingAddedToBasket = ({ crossSell }: RootState) =>
  crossSell.itemGettingAddedToBasket;
export const isCrossSellHomeLoading = ({ crossSell }: RootState) => crossSell.home.isLoading;
export const getCrossSellHomeItems = ({ crossSell }: RootState) => crossSell.home.items;
export const displayCrossSellHomeLoading = ({ crossSell }: RootState) => isWaiting(crossSell.home);
export const getLoadedHomePreviewCount = ({ crossSell }: RootState) =>
  crossSell.home.loadedPreviewCount;
export const isCrossSellCheckoutLoading = ({ crossSell }: RootState) =>
  crossSell.checkout.isLoading;
export const getCrossSellCheckoutItems = ({ crossSell }: RootState) => crossSell.checkout.items;
export const displayCrossSellCheckoutLoading = ({ crossSell }: RootState) =>
  isWaiting(crossSell.checkout);
export const getLoadedCheckoutPreviewCount = ({ crossSell }: RootState) =>
  crossSell.checkout.loadedPreviewCount;
export const isCardCrossSellEnabledSelector = ({ crossSell }: RootState) =>
  crossSell.isCardCrossSellEnabled;
export const isLoadingSingleItem = ({ crossSell }: RootState) => crossSell.singleItem.isLoading;
export const singleCrossSellItemSelector = ({ crossSell }: RootState) => crossSell.singleItem.item;
