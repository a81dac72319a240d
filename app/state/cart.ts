import { createAction, createReducer, original } from '@reduxjs/toolkit';
import { mergeKnownFields } from './mergeKnownFields';
import { sameRecord } from './sameRecord';

/** An item of an order, as the shop sends it. */
export interface CartItem {
  orderItemId?: number;
  customerDesignId?: number;
  productTypeId: number;
  quantity: number;
  [field: string]: unknown;
}

export interface CartOrder {
  orderId: number;
  items: CartItem[];
  [field: string]: unknown;
}

/** The shop's last answer about the basket. */
export interface CartState {
  orderId: number;
  quantity: number;
  shipmentAddress: { countryId?: string | null; [field: string]: unknown } | null;
  shipmentMethod: Record<string, unknown> | null;
  product: Record<string, unknown> | null;
  priceDiscount: number;
  priceShipment: number;
  priceVatTotal: number;
  priceTotal: number;
  coupon: string;
  canProceedToCheckout: boolean;
  warningCode: string | null;
  /** A cart request is running. */
  isFetching: boolean;
  encMerchantReference: string;
  cardReference: string;
  /** Of all prices in the basket. */
  /** Empty until the shop has answered: no price can be shown before. */
  currency: string;
  hasFreeShippingForOptedInInNativeApp: boolean;
  shipmentMethods: Record<string, unknown>[];
  carts: CartOrder[];
  vouchers: { id: number; code: string; [field: string]: unknown }[];
  totals: Record<string, number>;
  /** Designs that are being added right now; -1 while a design has no id yet. */
  adding: { customerDesignId: number }[] | null;
  isRefreshing: boolean;
}

export const defaultState: CartState = {
  orderId: 0,
  quantity: 0,
  shipmentAddress: null,
  shipmentMethod: null,
  product: null,
  priceDiscount: 0,
  priceShipment: 0,
  priceVatTotal: 0,
  priceTotal: 0,
  coupon: '',
  canProceedToCheckout: true,
  warningCode: null,
  isFetching: false,
  encMerchantReference: '',
  cardReference: '',
  currency: '',
  hasFreeShippingForOptedInInNativeApp: false,
  shipmentMethods: [],
  carts: [],
  vouchers: [],
  totals: {
    productInitial: 0,
    productDiscount: 0,
    productTotal: 0,
    shippingInitial: 0,
    shippingDiscount: 0,
    shippingTotal: 0,
    total: 0,
    totalInitial: 0,
    totalDiscount: 0,
    totalVat: 0,
  },
  adding: null,
  isRefreshing: false,
};

/** Takes over the fields that the cart knows; others of the shop's answer are dropped. */
export const cartSetData = createAction<Partial<CartState>>('cart/SET_DATA');
export const cartReset = createAction('cart/RESET');
/** Drops what a login or a restart made stale. */
export const cartRelogin = createAction('cart/RELOGIN');
export const setCartRefreshing = createAction<boolean>('cart/SET_CART_REFRESHING');

export const cartReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(cartSetData, (state, { payload }) => {
      // An equal answer leaves the record as it is, so that no screen draws again.
      const before = original(state)!;
      const changes = Object.entries(payload).filter(
        ([field, value]) => !sameRecord(before[field as keyof CartState], value),
      );
      mergeKnownFields(state, { payload: Object.fromEntries(changes) });
    })
    .addCase(cartReset, ({ product, currency }) => ({ ...defaultState, product, currency }))
    .addCase(cartRelogin, (state) => {
      state.adding = null;
    })
    .addCase(setCartRefreshing, (state, { payload }) => {
      state.isRefreshing = payload;
    }),
);

export const cartStateSelector = (state: { cart: CartState }) => state.cart;
/** The items of all orders. */
export const flattenCartItems = (cart?: Partial<Pick<CartState, 'carts'>> | null) =>
  cart?.carts?.flatMap(({ items }) => items) ?? [];

/** The line of the basket that holds one of the customer's designs. */
export const findCartItemByCustomerDesignId = (
  cart: Partial<Pick<CartState, 'carts'>> | null | undefined,
  customerDesignId: number | undefined,
) => flattenCartItems(cart).find((item) => item.customerDesignId === customerDesignId);
export const findOrderItemIdByCustomerDesignId = (
  ...wanted: Parameters<typeof findCartItemByCustomerDesignId>
) => findCartItemByCustomerDesignId(...wanted)?.orderItemId;
