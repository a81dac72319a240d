/** The app-analytics service's own names of shop events. */
export const FirebaseEcommerceEvent = {
  AddToCart: 'add_to_cart',
  ViewSearchResults: 'view_search_results',
  SelectContent: 'select_content',
  ViewItem: 'view_item',
  RemoveFromCart: 'remove_from_cart',
  BeginCheckout: 'begin_checkout',
  CheckoutProgress: 'checkout_progress',
  EcommercePurchase: 'ecommerce_purchase',
} as const;
