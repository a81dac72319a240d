/*
 * Gives the events of install attribution their wire names, and passes a name with its values
 * straight on to the platform's attribution; the name may be any string, not just one from the
 * table.
 */
import { attribution } from '../../platform/attribution';

/** What the install attribution counts. */
export const appsFlyerEvents = {
  PURCHASE: 'af_purchase',
  PURCHASE_NET: 'af_purchase_net',
  FIRST_PURCHASE: 'af_first_purchase',
  ADD_TO_CART: 'af_add_to_cart',
  REMOVE_FROM_CART: 'af_remove_from_cart',
  INITIATED_CHECKOUT: 'af_initiated_checkout',
  CONTENT_VIEW: 'af_content_view',
  CREATED_DRAFT: 'af_created_draft',
  COMPLETE_REGISTRATION: 'af_complete_registration',
  LOGIN: 'af_login',
  ADD_TO_WISHLIST: 'af_add_to_wishlist',
} as const;

export const appsFlyerTrackEvent = (name: string, values: Record<string, unknown>) =>
  attribution.logEvent(name, values);
