/*
 * Joins a fixed prefix, the product's tier name or "other", and the lower-cased key of the button
 * into one event name.
 */
import { getProductTierName } from '../payment/getProductTierName';

/**
 * Has to stay a numeric enum, because the event name reads the key back from the number; renaming
 * a member renames its event.
 */
export enum CrossSellButtonType {
  PERSONALISE = 0,
  ADD_TO_BASKET = 1,
  SAVE_FOR_LATER = 2,
}

/** "cross_sell_checkout_mug_add_to_basket" */
export const buildCrossSellEventName = (productTypeId: number, button: CrossSellButtonType) =>
  [
    'cross_sell_checkout',
    getProductTierName(productTypeId) ?? 'other',
    CrossSellButtonType[button].toLowerCase(),
  ].join('_');
