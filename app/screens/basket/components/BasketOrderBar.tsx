/*
 * Places the order button with the basket's sum at the bottom and works out from the cart whether
 * it can be pressed. What a press does is left to the owner.
 */
import { BottomOrderBar } from '../../../components/basket/BottomOrderBar';
import { CartSum } from '../../../components/basket/CartSum';
import { OrderBarMembership } from '../../../components/membership/OrderBarMembership';
import { tr } from '../../../localisation/tr';
import { BasketAccountPlusMode } from '../../../state/BasketAccountPlusMode';
import { bmPlusIsInTheCart, isAddingBmPlusToBasketSelector } from '../../../state/bmPlusSelectors';
import { isCartBusy, isCartNotReady } from '../../../state/cart';
import { useSelector } from '../../../state/hooks';

export function BasketOrderBar({ onPress }: { onPress: () => void }) {
  const includeTax = useSelector(({ cart }) => Boolean(cart.totals.totalVat));
  // The cart is copied because the store's state must not be changed. The new object does no harm
  // here, since the selector returns a boolean and that is what gets compared between draws.
  const isNotReady = useSelector((state) => {
    // Asking for a basket that nobody has changed must not swallow the tap that falls into it.
    const cart = { ...state.cart, isFetching: false };
    // A subscription can be ordered alone, and may be no item.
    return bmPlusIsInTheCart(state) ? isCartBusy(cart) : isCartNotReady(cart);
  });
  // Adding a membership disables the button as well, as an order placed meanwhile could miss it.
  const isAddingPlus = useSelector(isAddingBmPlusToBasketSelector);
  return (
    <BottomOrderBar
      title={tr('basket.order_now')}
      price={<CartSum initial="productInitial" charged="productTotal" />}
      includeTax={includeTax}
      delivery="excluded"
      isDisabled={isNotReady || isAddingPlus}
      onPress={onPress}
      testID={isNotReady ? 'basket.order_now_disabled' : 'basket.order_now_enabled'}
    >
      <OrderBarMembership mode={BasketAccountPlusMode.basket} />
    </BottomOrderBar>
  );
}
