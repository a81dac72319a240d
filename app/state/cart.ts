import { createAction, createReducer, createSelector, original } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import { BM_PLUS_PRODUCT_TYPE_ID, BM_PLUS_SUBSCRIPTION_TYPE_ID } from '../products/productTypeIds';
import { mergeChanged } from './mergeChanged';

export interface CartPrice {
  /** What is charged. */
  price: number;
  priceInitial: number;
  discount?: number;
}

export interface CartItem {
  /** Missing on a copy that the shop has not made yet. */
  orderItemId?: number;
  customerDesignId?: number | null;
  encPublicDesignId?: string | null;
  productTypeId: number;
  productId?: number;
  productUid?: string;
  categoryId?: number;
  quantity: number;
  price?: CartPrice;
  /** What was bought for this item: envelope, paper, foil, trim, a frame or a hanger. */
  childItems?: CartItem[];
  /** Of a child item: which envelope, paper, foil or trim. */
  optionValue?: number | null;
  /** Of a child item: the customer can choose another, or none. */
  hasOptions?: boolean;
  name?: string;
  description?: string;
  previewUrl?: string;
  thumbnailUrl?: string;
  /** Of the customer's own design, by which the shop says what it costs. */
  encryptedDesignId?: string;
  /** When the shop's copy of the design changed last, in epoch seconds. */
  designUpdatedAt?: number;
  designTotalpages?: number;
  designExtraParams?: { isPublicNonPersonalized?: boolean; [field: string]: unknown } | null;
  foldingType?: string | number;
  /** 1 lies, 2 stands. */
  orientationId?: number;
  trimId?: number;
  /** False: sold out. */
  inStock?: boolean;
  /** False: the shop takes no more changes of the design. */
  isEditable?: boolean;
  bundledOrderItemIds?: number[];
  /** Product types that can be sold along with it. */
  availableTypesToBundle?: number[];
  /** Only here: changed by the customer, and its price not yet known. */
  isChanging?: boolean;
  [field: string]: unknown;
}

export interface ShippingMethod {
  id: number;
  name?: string;
  /** "normal" or "express". */
  serviceType?: string;
  /** The courier has to call. */
  isPhoneRequired?: boolean;
  price?: Partial<CartPrice>;
  /** ISO texts, or days: "2026-12-01". */
  minDeliveryDate?: string;
  maxDeliveryDate?: string;
  logoUrl?: string | null;
  showMessageAboutCustomsAndFees?: boolean;
  lastOrderDateStatus?: number | null;
  [field: string]: unknown;
}

export interface CartOrder {
  orderId: number;
  items: CartItem[];
  shippingAddressId?: number | null;
  billingAddressId?: number | null;
  shippingMethodId?: number | null;
  /** Only where the basket was fetched with them. */
  shippingMethods?: ShippingMethod[];
  [field: string]: unknown;
}

export interface CartVoucher {
  id: number;
  code: string;
  /** On its way out of the basket, or into it: the shop's prices are those with the code. */
  isHidden?: boolean;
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
  /** The shop is being asked: the sums may change. */
  isFetching: boolean;
  /** The shop did not answer since the last change or question: the sums may be others by now. */
  isOutdated: boolean;
  /** The order is given an address, a way to be sent and a card. */
  isBeingSetUp: boolean;
  encMerchantReference: string;
  cardReference: string;
  /** Of all prices in the basket. Empty until the shop has answered: no price can be shown before. */
  currency: string;
  hasFreeShippingForOptedInInNativeApp: boolean;
  shipmentMethods: Record<string, unknown>[];
  carts: CartOrder[];
  vouchers: CartVoucher[];
  totals: Record<string, number>;
  /** Designs that are being added right now; -1 while a design has no id yet. */
  adding: { customerDesignId: number }[] | null;
  isRefreshing: boolean;
  /** When prices were last requested again, because the customer had been away. */
  pricedAt: number;
}

/** All that the shop says of a basket, when there is nothing in it. */
export const emptyCart = {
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
  encMerchantReference: '',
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
} satisfies Partial<CartState>;

export const defaultState: CartState = {
  ...emptyCart,
  isFetching: false,
  isOutdated: false,
  isBeingSetUp: false,
  cardReference: '',
  currency: '',
  adding: null,
  isRefreshing: false,
  pricedAt: 0,
};

/** Takes over the fields that the cart knows; others of the shop's answer are dropped. */
export const cartSetData = createAction<Partial<CartState>>('cart/SET_DATA');
export const cartReset = createAction('cart/RESET');
/** Drops what a login or a restart made stale. */
export const cartRelogin = createAction('cart/RELOGIN');
export const setCartRefreshing = createAction<boolean>('cart/SET_CART_REFRESHING');

/** Items that say the same as before stay the same records, so that only changed rows draw again. */
function keepEqualItems(before: CartOrder[], after: CartOrder[]): CartOrder[] {
  const known = new Map(
    flattenCartItems({ carts: before }).map((item) => [item.orderItemId, item]),
  );
  return after.map((order) => ({
    ...order,
    items: order.items.map((item) => {
      const old = known.get(item.orderItemId);
      return old && isEqual(old, item) ? old : item;
    }),
  }));
}

export const cartReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(cartSetData, (state, { payload }) => {
      const before = original(state)!;
      const known = Object.entries(payload).filter(([field]) => field in before);
      const after = mergeChanged(before, Object.fromEntries(known));
      return after.carts === before.carts
        ? after
        : { ...after, carts: keepEqualItems(before.carts, after.carts ?? []) };
    })
    .addCase(cartReset, ({ product, currency }) => ({ ...defaultState, product, currency }))
    .addCase(cartRelogin, (state) => {
      state.adding = null;
      state.isBeingSetUp = false;
    })
    .addCase(setCartRefreshing, (state, { payload }) => {
      state.isRefreshing = payload;
    }),
);

export const cartStateSelector = (state: { cart: CartState }) => state.cart;
export const flattenCartItems = (cart?: Partial<Pick<CartState, 'carts'>> | null) =>
  cart?.carts?.flatMap(({ items }) => items) ?? [];

export const findCartItemByOrderItemId = (carts: CartOrder[], orderItemId: number | undefined) =>
  orderItemId
    ? flattenCartItems({ carts }).find((item) => item.orderItemId === orderItemId)
    : undefined;

/** With other codes in the basket, everything costs something else. */
export const voucherCodesSelector = ({ cart }: { cart: Pick<CartState, 'vouchers'> }) =>
  cart.vouchers.map(({ code }) => code).join();

export const isCartEmptySelector = ({ cart }: { cart: CartState }) => !cart.carts?.length;
/** The membership, where it lies in the basket like other products. */
export const findBmPlusProduct = createSelector(cartStateSelector, (cart) =>
  flattenCartItems(cart).find(({ productTypeId }) => productTypeId === BM_PLUS_PRODUCT_TYPE_ID),
);
/** A membership alone: no way of delivery is better than another. */
export const isNothingSent = ({ items }: { items: readonly Pick<CartItem, 'productTypeId'>[] }) =>
  items.every(({ productTypeId }) =>
    [BM_PLUS_PRODUCT_TYPE_ID, BM_PLUS_SUBSCRIPTION_TYPE_ID].includes(productTypeId),
  );
/** What the shop will charge is not known now: the basket is changing, or the shop doesn't answer. */
export const isCartBusy = ({ isFetching, isOutdated, adding }: CartState) =>
  isFetching || isOutdated || Boolean(adding?.length);
/** Nothing can be ordered now. */
export const isCartNotReady = (cart: CartState) =>
  flattenCartItems(cart).length === 0 || isCartBusy(cart);

export const findCartItemByCustomerDesignId = (
  cart: Partial<Pick<CartState, 'carts'>> | null | undefined,
  customerDesignId: number | undefined,
) =>
  // Many items have no design of the customer's.
  customerDesignId
    ? flattenCartItems(cart).find((item) => item.customerDesignId === customerDesignId)
    : undefined;
export const findOrderItemIdByCustomerDesignId = (
  ...wanted: Parameters<typeof findCartItemByCustomerDesignId>
) => findCartItemByCustomerDesignId(...wanted)?.orderItemId;
