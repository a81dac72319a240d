/** The places where the membership is offered. */
export enum BasketAccountPlusMode {
  /** The bar below the basket. */
  basket = 0,
  review = 1,
  learn_more = 2,
  upsell = 3,
  basket_item = 4,
  review_item = 5,
}

export const basketAccountPlusModeListModes = [
  BasketAccountPlusMode.basket_item,
  BasketAccountPlusMode.review_item,
];

const SWITCHES: Partial<Record<BasketAccountPlusMode, string>> = {
  [BasketAccountPlusMode.basket]: 'is_bm_plus_basket_visible',
  [BasketAccountPlusMode.basket_item]: 'is_bm_plus_basket_visible',
  [BasketAccountPlusMode.review]: 'is_bm_plus_review_visible',
  [BasketAccountPlusMode.review_item]: 'is_bm_plus_review_visible',
};

/** The live switch that lists the countries in which a place has the membership. */
export const configNameForAccountPlusMode = (mode: BasketAccountPlusMode) => SWITCHES[mode];
