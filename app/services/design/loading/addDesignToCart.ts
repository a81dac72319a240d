import { requestAddToCart } from '../../../state/designStructure';
import type { AppThunk } from '../../../state/types';

/** Asks for the design being edited to be saved and put into the basket; nobody waits for it. */
export const addDesignToCart =
  (
    quantity = 1,
    options: Record<string, unknown> = {},
    beginCheckout = false,
    preventNavigateToCheckout = false,
    posterBindingProductId?: number | null,
    categoryId?: number | null,
  ): AppThunk<ReturnType<typeof requestAddToCart>> =>
  (dispatch) =>
    dispatch(
      requestAddToCart(
        quantity,
        options,
        beginCheckout,
        preventNavigateToCheckout,
        posterBindingProductId,
        categoryId,
      ),
    );
