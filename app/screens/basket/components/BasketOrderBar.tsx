import { ActivityIndicator } from 'react-native';
import { Price } from '../../../common/price/Price';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { BottomOrderBar } from '../../../components/cart/BottomOrderBar';
import { OrderBarMembership } from '../../../components/membership/OrderBarMembership';
import { getCountry } from '../../../localisation/locale';
import { tr } from '../../../localisation/tr';
import { INCLUDE_VAT_COUNTRIES } from '../../../localisation/vat';
import { cartGet } from '../../../services/cart/cartGet';
import { BasketAccountPlusMode } from '../../../state/BasketAccountPlusMode';
import { isAddingBmPlusToBasketSelector } from '../../../state/bmPlusSelectors';
import { isCartNotReady } from '../../../state/cart';
import { useDispatch, useSelector } from '../../../state/hooks';

/** The sum that the shop will charge, or that it is being asked, or a way to ask it again. */
function ProductTotal() {
  const dispatch = useDispatch();
  const totals = useSelector(({ cart }) => cart.totals);
  const currency = useSelector(({ cart }) => cart.currency);
  const isFetching = useSelector(({ cart }) => cart.isFetching);
  const isOutdated = useSelector(({ cart }) => cart.isOutdated);
  if (isFetching) return <ActivityIndicator color="gray" testID="cart.totals.waiting" />;
  if (isOutdated) {
    return (
      <ThemeButton
        secondary
        shrink
        title={tr('common.try_again')}
        onPress={() => dispatch(cartGet())}
        buttonStyle={{ minHeight: 44, borderWidth: 1 }}
        testID="cart.totals.try_again"
      />
    );
  }
  const { productInitial = 0, productTotal = 0, productDiscount } = totals;
  return (
    <Price
      size="base"
      hidePrefix
      price={productInitial}
      discountPrice={productTotal}
      showDiscount={Boolean(productDiscount)}
      showStar={INCLUDE_VAT_COUNTRIES.includes(getCountry())}
      currency={currency}
      testID="cart.totals.productTotal"
    />
  );
}

/** What the basket costs, and the way to the order. */
export function BasketOrderBar({ onPress }: { onPress: () => void }) {
  const includeTax = useSelector(({ cart }) => Boolean(cart.totals.totalVat));
  const isNotReady = useSelector(({ cart }) => isCartNotReady(cart) || cart.isOutdated);
  const isAddingPlus = useSelector(isAddingBmPlusToBasketSelector);
  return (
    <BottomOrderBar
      title={tr('basket.order_now')}
      price={<ProductTotal />}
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
