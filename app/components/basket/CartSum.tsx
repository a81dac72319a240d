/*
 * Shows one sum of the basket and announces it to screen readers. `CartSum` wraps the visible part
 * and supplies the spoken words, while `Sum` chooses between a spinner, a button that fetches the
 * basket again, and the price. Both read the cart from the store, so they follow its changes
 * without props.
 */
import { Announcement } from '../../common/Announcement';
import { Spinner } from '../../common/loading/Spinner';
import { formatCurrency } from '../../common/price/formatCurrency';
import { Price } from '../../common/price/Price';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { cartGet } from '../../services/cart/cartGet';
import { useDispatch, useSelector } from '../../state/hooks';

interface CartSumProps {
  /** Fields of the basket's `totals`. */
  initial: string;
  /**
   * Also read by the announcement and used in the price's `testID`.
   */
  charged: string;
}

function Sum({ initial, charged }: CartSumProps) {
  const dispatch = useDispatch();
  const totals = useSelector(({ cart }) => cart.totals);
  const currency = useSelector(({ cart }) => cart.currency);
  // An addition still under way counts as waiting too, since the sum is about to change.
  const isWaiting = useSelector(({ cart }) => cart.isFetching || Boolean(cart.adding?.length));
  const isOutdated = useSelector(({ cart }) => cart.isOutdated);
  // Checked before `isOutdated`, so a basket being fetched again shows the spinner and not the
  // button.
  if (isWaiting) return <Spinner color="gray" testID="cart.totals.waiting" />;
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
  // A field that `totals` lacks counts as 0.
  return (
    <Price
      size="base"
      hidePrefix
      price={totals[initial] ?? 0}
      discountPrice={totals[charged] ?? 0}
      showStar={getCountry() === 'DE'}
      currency={currency}
      testID={`cart.totals.${charged}`}
    />
  );
}

/** A sum that the shop will charge, or that it is being asked, or a way to ask it again. */
export function CartSum(props: CartSumProps) {
  // The same field as the price's `discountPrice`, so what is spoken matches what is charged.
  // Until a currency is known, no words are passed.
  const sum = useSelector(({ cart }) => cart.totals[props.charged] ?? 0);
  const currency = useSelector(({ cart }) => cart.currency);
  return (
    <Announcement
      isStanding
      words={currency && formatCurrency(sum, currency)}
      // Two prices stand one above the other where there is no room.
      style={{ flexShrink: 1 }}
    >
      <Sum {...props} />
    </Announcement>
  );
}
