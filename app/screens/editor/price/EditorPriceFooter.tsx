/*
 * Shows what the design costs in a strip, or a spinner until that is known. All that the price is
 * asked by is packed into one string, which serves as the key of the answer and from which the
 * request is read back. A key that starts with "waits " holds the request back until the design is
 * saved, and meanwhile a price kept for the same key still shows.
 */
import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../../common/loading/Spinner';
import { Price } from '../../../common/price/Price';
import { colors } from '../../../common/theme/colors';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { useKept } from '../../../helpers/useKept';
import { tr } from '../../../localisation/tr';
import { isWallpaperTypeId } from '../../../products/productTypePredicates';
import { describePricedDesign, fetchDesignPrice } from '../../../services/prices/fetchDesignPrice';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { orderQuantitySelector } from '../../../state/designOptionSelectors';
import { shouldShowPriceFooterSelector } from '../../../state/editorCapabilities';
import { useSelector } from '../../../state/hooks';
import type { RootState } from '../../../state/types';

/** Names the price, and whether the shop can say it already. */
function getPriceKey(state: RootState) {
  const { designStructure: design, cart } = state;
  const { width, height } = design.dimensions ?? {};
  const isCutToWall = isWallpaperTypeId(design.productTypeId) && !!design.encryptedDesignId;
  const vouchers = cart.vouchers.map(({ code }) => code);
  const priced = { ...describePricedDesign(design), quantity: orderQuantitySelector(state) };
  // A string compares by value, so the selector reports no change when equal parts are put
  // together again. The priced design must stay first, because the footer reads it back from
  // there. Missing dimensions become null in the JSON.
  const key = JSON.stringify([priced, width, height, vouchers]);
  // The shop measures the design that it has.
  return isCutToWall && !isSavedInShop(design) ? `waits ${key}` : key;
}

function Footer() {
  const key = useSelector(getPriceKey);
  const currency = useSelector(cartCurrencySelector);
  // Never true together with isCutToWall: both ask for a wallpaper, but this one without an
  // encryptedDesignId.
  const isPriceBySquare = useSelector(
    ({ designStructure: { productTypeId, encryptedDesignId } }) =>
      isWallpaperTypeId(productTypeId) && !encryptedDesignId,
  );
  const isWaiting = key.startsWith('waits ');
  // A waiting key is no valid JSON because of its prefix, so it must not reach the parsing; null
  // is passed instead.
  const { result } = useShopAnswer(isWaiting ? null : key, () =>
    fetchDesignPrice(JSON.parse(key)[0]),
  );
  // While the same thing is saved again, it still costs what it did.
  const known = useKept({ key, price: result }, () => !!result);
  // With a price kept for [a], the key "waits [a]" still shows it, but "waits [b]" gives false and
  // so the spinner.
  const price = result ?? (`waits ${known.key}` === key && known.price);

  return (
    <View style={styles.strip}>
      {price && currency ? (
        <Price
          size="small"
          prefix={tr('price_prefix')}
          price={price.priceInitial}
          discountPrice={price.priceDiscounted}
          currency={currency}
          isPriceBySquare={isPriceBySquare}
          testID="order-details.breakdown.product-subtotal"
        />
      ) : (
        <Spinner size="small" color={colors.primary} />
      )}
    </View>
  );
}

/**
 * Asked outside the footer, so that a hidden one is not mounted and requests no price.
 */
export const EditorPriceFooter = () =>
  useSelector(shouldShowPriceFooterSelector) ? <Footer /> : null;

/**
 * The strip takes no touches, so they reach what lies below it.
 */
const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    minHeight: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.32)',
    pointerEvents: 'none',
  },
});
