import { type AddToCartRequest, requestAddToCart } from '../../../state/designStructure';

/** Asks for the design being edited to be saved and put into the basket; nobody waits for it. */
export const addDesignToCart = ({
  options = {},
  beginCheckout = false,
  preventNavigateToCheckout = false,
  ...request
}: Partial<AddToCartRequest> = {}) =>
  requestAddToCart({ ...request, options, beginCheckout, preventNavigateToCheckout });
