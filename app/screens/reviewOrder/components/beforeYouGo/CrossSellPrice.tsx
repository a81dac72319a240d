/*
 * Draws the price of a proposed item, or nothing when the item carries none. The initial price
 * goes in as price and the current one as discountPrice; the star is asked for when getCountry
 * gives 'DE'.
 */
import { Price } from '../../../../common/price/Price';
import { getCountry } from '../../../../localisation/locale';
import type { CrossSellItem } from '../../../../state/crossSell';
import { countryIdSelector } from '../../../../state/globalSelectors';
import { useSelector } from '../../../../state/hooks';

export function CrossSellPrice({ item, testID }: { item: CrossSellItem; testID: string }) {
  const countryId = useSelector(countryIdSelector);
  const { price, currency } = item;
  return price ? (
    <Price
      size="small"
      price={price.priceInitial}
      discountPrice={price.price}
      currency={currency}
      showStar={getCountry() === 'DE'}
      showVat
      countryId={countryId}
      testID={testID}
    />
  ) : null;
}
