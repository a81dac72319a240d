import { requestAddToCart } from '../../state/designStructure';
import type { StartAppListening } from '../../state/listeners';
import { addToCart } from './addToCart';

/** Puts designs into the basket that a screen asks for and doesn't wait for. */
export function addToCartWatcher(startListening: StartAppListening) {
  startListening({
    actionCreator: requestAddToCart,
    effect: async ({ payload }, { dispatch }) => {
      await dispatch(addToCart(payload));
    },
  });
}
