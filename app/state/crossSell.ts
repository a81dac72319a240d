/*
 * Holds the proposals made to the customer, as two separate parts: a list for the checkout with a
 * count of loaded pictures, and a single item. Each part has its own loading flag, and setting its
 * content also ends its loading. The checkout part is changed field by field, while the single
 * item part is replaced at every change. The selectors at the end read the slice from the root
 * state and hand out the stored objects themselves.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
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

export enum CrossSellAction {
  ADD_TO_BASKET = 1,
  PERSONALIZE = 2,
  SAVE_FOR_LATER = 3,
}

export interface CrossSellItem {
  publicDesignId: number | string;
  encPublicDesignId: string;
  previewUrl?: string;
  name: string;
  price?: { price: number; priceInitial: number; discount: number };
  currency?: string;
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

export interface CrossSellState {
  /** The proposals before the order are made once a run. */
  isVisible: boolean;
  /**
   * Set and cleared by the same action: `undefined` as payload means that no item is being added.
   */
  itemGettingAddedToBasket?: CrossSellItem;
  checkout: {
    isLoading: boolean;
    /** How many of the pictures have come since the list was asked for. */
    loadedPreviewCount: number;
    items?: CrossSellItem[];
  };
  singleItem: { isLoading: boolean; item?: CrossSellItem };
}

/**
 * `items` is left out on purpose of telling states apart: `undefined` is no list at all, an empty
 * array is a list with nothing in it.
 */
export const defaultState: CrossSellState = {
  isVisible: true,
  checkout: { isLoading: false, loadedPreviewCount: 0 },
  singleItem: { isLoading: false },
};

export const setIsCrossSellVisible = createAction<boolean>('crossSell/SET_IS_CROSS_SELL_VISIBLE');
export const setItemGettingAddedToBasket = createAction<CrossSellItem | undefined>(
  'crosssell/SET_ITEM_GETTING_ADDED_TO_BASKET',
);
export const setIsCrossSellCheckoutLoading = createAction<boolean>(
  'crossSell/SET_IS_CROSS_SELL_CHECKOUT_LOADING',
);
export const setCrossSellCheckoutItems = createAction<CrossSellItem[] | undefined>(
  'crossSell/SET_CROSS_SELL_CHECKOUT_ITEMS',
);
export const incrementLoadedCheckoutPreviewCount = createAction(
  'crosssell/INCREMENT_LOADED_CHECKOUT_PREVIEW_COUNT',
);
/**
 * The count has to be reset by its own action: neither a new list nor the loading flag touches it.
 * Without that, the pictures of a second list would be counted on top of those of the first, so 3
 * and then 2 would give 5.
 */
export const resetLoadedCheckoutPreviewCount = createAction(
  'crosssell/RESET_LOADED_CHECKOUT_PREVIEW_COUNT',
);
export const setIsCrossSellSingleItemLoading = createAction<boolean>(
  'crossSell/SET_IS_CROSS_SELL_SINGLE_ITEM_LOADING',
);
export const setCrossSellSingleItem = createAction<CrossSellItem | undefined>(
  'crossSell/SET_CROSS_SELL_SINGLE_ITEM',
);

export const crossSellReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setIsCrossSellVisible, (state, { payload }) => {
      state.isVisible = payload;
    })
    .addCase(setItemGettingAddedToBasket, (state, { payload }) => {
      state.itemGettingAddedToBasket = payload;
    })
    .addCase(setIsCrossSellCheckoutLoading, (state, { payload }) => {
      // The list from before stays readable while a new one is loading.
      state.checkout.isLoading = payload;
    })
    .addCase(setCrossSellCheckoutItems, (state, { payload }) => {
      // Assigning onto `checkout` keeps `loadedPreviewCount`; a payload of `undefined` removes the
      // list but still ends the loading.
      Object.assign(state.checkout, { items: payload, isLoading: false });
    })
    .addCase(incrementLoadedCheckoutPreviewCount, (state) => {
      state.checkout.loadedPreviewCount += 1;
    })
    .addCase(resetLoadedCheckoutPreviewCount, (state) => {
      state.checkout.loadedPreviewCount = 0;
    })
    .addCase(setIsCrossSellSingleItemLoading, (state, { payload }) => {
      // The new object has no `item`, so the previous proposal is gone as soon as this is
      // dispatched, with `false` as well as with `true`. To end the loading and keep an item,
      // dispatch `setCrossSellSingleItem` instead.
      state.singleItem = { isLoading: payload };
    })
    .addCase(setCrossSellSingleItem, (state, { payload }) => {
      state.singleItem = { isLoading: false, item: payload };
    }),
);

export const isCrossSellVisible = ({ crossSell }: RootState) => crossSell.isVisible;
export const getItemBeingAddedToBasket = ({ crossSell }: RootState) =>
  crossSell.itemGettingAddedToBasket;
export const isCrossSellCheckoutLoading = ({ crossSell }: RootState) =>
  crossSell.checkout.isLoading;
export const getCrossSellCheckoutItems = ({ crossSell }: RootState) => crossSell.checkout.items;
export const getLoadedCheckoutPreviewCount = ({ crossSell }: RootState) =>
  crossSell.checkout.loadedPreviewCount;
export const isLoadingSingleItem = ({ crossSell }: RootState) => crossSell.singleItem.isLoading;
export const singleCrossSellItemSelector = ({ crossSell }: RootState) => crossSell.singleItem.item;
