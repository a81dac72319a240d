/*
 * Shows a product as a picture with name, price and, if wanted, a heart to mark it. The tile
 * itself only passes the product back when pressed. `Prices` reads the currency from the store and
 * decides between a plain and a reduced price, while `Heart` reads and changes the favourites
 * there, so tiles with the same SKU agree.
 */
import { memo, type ReactElement } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { BMText } from '../common/designSystem/BMText';
import { colors } from '../common/designSystem/colors';
import { MaterialCommunityIcon } from '../common/icons/MaterialCommunityIcon';
import { PreloadableImage } from '../common/images/PreloadableImage';
import { namesOf } from '../common/namesOf';
import { describeDiscount } from '../common/price/describeDiscount';
import { formatCurrency } from '../common/price/formatCurrency';
import { tr, withColon } from '../localisation/tr';
import { isWallpaperTypeId } from '../products/productTypePredicates';
import { triggerFavourite } from '../services/favourites/triggerFavourite';
import { cartCurrencySelector } from '../state/cartCurrencySelector';
import { type FavouriteProduct, isFavouriteSelector } from '../state/favouritesList';
import { setToastParams } from '../state/globalTemporary';
import { useDispatch, useSelector } from '../state/hooks';
import { DiscountTag } from './product/DiscountTag';

export interface TileProduct {
  productId: number;
  productTypeId: number;
  categoryId: number;
  /** Without one it can't be marked. */
  sku?: string;
  /** Of several pictures the first is shown. */
  previewUrl?: string | readonly string[];
  /** Above the name, smaller. */
  productTier?: string;
  name?: string;
  /** To pay, and before discounts. */
  price?: number;
  /**
   * If it is missing or 0 no price is shown at all, not even `price`.
   */
  priceInitial?: number;
  isPersonalised?: boolean;
}

/**
 * `Product` lets `onPress` hand back the caller's own type. `memo` would lose this parameter,
 * which is why the component is cast to a generic function at its end.
 */
export interface FavouriteProductTileProps<Product extends TileProduct> {
  product?: Product;
  addToFavouritesEnabled?: boolean;
  onPress: (product: Product) => void;
  testID?: string;
  accessibilityLabel?: string;
}

/** A product as search and favourites list it. It is as wide as its place. */
export const FavouriteProductTile = memo(
  ({
    product,
    addToFavouritesEnabled,
    onPress,
    testID,
    accessibilityLabel,
  }: FavouriteProductTileProps<TileProduct>) => {
    const { previewUrl, productTier, name, isPersonalised } = product ?? {};
    // An empty list gives undefined here, and the tile then stays empty like one without a
    // product.
    const uri = typeof previewUrl === 'string' ? previewUrl : previewUrl?.[0];
    // No hook is called in this component, so it may return early; one added later has to go above
    // this line.
    if (!product || !uri) return <View />;
    // `Heart` stands beside the tile's `Pressable`, not inside it, so marking a product doesn't
    // open it as well. It comes last and is placed absolutely, which puts it over the picture. Its
    // cast relies on the check of `sku` just before.
    return (
      <View>
        <Pressable
          role="button"
          {...namesOf(testID, accessibilityLabel)}
          onPress={() => onPress(product)}
          style={styles.tile}
        >
          <View style={styles.box}>
            <PreloadableImage source={{ uri }} resizeMode="contain" style={styles.picture} />
          </View>
          {productTier ? (
            <BMText fontStyle="bodySmall" color={colors.neutral70} numberOfLines={1}>
              {productTier.toUpperCase()}
            </BMText>
          ) : null}
          {name ? (
            <BMText fontStyle="bodyMedium" fontWeight="regular" numberOfLines={1}>
              {name}
            </BMText>
          ) : null}
          <Prices {...product} />
          {isPersonalised ? (
            <BMText fontStyle="labelSmall" fontWeight="regular" style={styles.pill}>
              {tr('search.results.personalised')}
            </BMText>
          ) : null}
        </Pressable>
        {addToFavouritesEnabled && product.sku ? (
          <Heart product={product as TileProduct & FavouriteProduct} />
        ) : null}
      </View>
    );
  },
) as <Product extends TileProduct>(props: FavouriteProductTileProps<Product>) => ReactElement;

function Prices({ price, priceInitial, productTypeId }: TileProduct) {
  const currency = useSelector(cartCurrencySelector);
  // A price of 0 passes, since only undefined is ruled out, but an initial price of 0 doesn't.
  if (price === undefined || !priceInitial || !currency) return null;
  const discount = describeDiscount(price, priceInitial);
  // Follows the amount directly, so the translation has to bring its own space, as in "16,00 kr
  // /m²".
  const unit = isWallpaperTypeId(productTypeId) ? tr('price_per_area') : '';
  const from = (amount: number) =>
    `${withColon(tr('price.from'))} ${formatCurrency(amount, currency)}`;
  // Also taken when the price has risen: 25 instead of 20 reads "From: 25,00 kr", with no hint of
  // the 20.
  if (!discount.isReduced) {
    return (
      <BMText fontStyle="bodySmall" fontWeight="regular" color={colors.neutral80}>
        {from(price) + unit}
      </BMText>
    );
  }
  // For 15 instead of 20 this reads "25% OFF", "From: 20,00 kr" crossed out, then "15,00 kr". The
  // old price is hidden from screen readers, which can't tell that it is crossed out and would
  // read two prices in a row.
  return (
    <View style={styles.prices}>
      <DiscountTag isSmall discount={discount} />
      <BMText fontStyle="bodySmall" fontWeight="regular">
        <BMText
          fontStyle="bodySmall"
          fontWeight="regular"
          color={colors.neutral80}
          crossed
          aria-hidden
        >
          {from(priceInitial)}
        </BMText>{' '}
        <BMText fontStyle="bodySmall" fontWeight="bold" color={colors.destructive70}>
          {formatCurrency(price, currency)}
        </BMText>
        {unit}
      </BMText>
    </View>
  );
}

function Heart({ product }: { product: FavouriteProduct & TileProduct }) {
  const dispatch = useDispatch();
  const isMarked = useSelector(isFavouriteSelector(product.sku));

  function toggle() {
    // The toast goes by what the dispatch did, not by `isMarked`, which is still the value of the
    // last drawing.
    const isAdded = dispatch(triggerFavourite(product));
    const toast = isAdded
      ? { type: 'success', text: tr('favourites_add_toast') }
      : { type: 'info', text: tr('favourites_remove_toast') };
    dispatch(setToastParams({ ...toast, dismissable: true }));
  }

  // The label is the same in both states; `aria-checked` alone tells a screen reader whether the
  // product is marked.
  return (
    <Pressable
      role="checkbox"
      aria-checked={isMarked}
      aria-label={`${tr('favorites.title')}: ${product.name ?? ''}`}
      onPress={toggle}
      style={styles.heart}
    >
      <View style={styles.disc}>
        <MaterialCommunityIcon
          name={isMarked ? 'heart' : 'heart-outline'}
          size={20}
          color={isMarked ? colors.destructive70 : colors.neutral90}
        />
      </View>
    </Pressable>
  );
}

/**
 * iOS draws the shadow from the `shadow` values, Android from `elevation`, so both are needed.
 */
const softly = {
  shadowColor: colors.neutral90,
  shadowOffset: { width: 0, height: 1 },
  shadowRadius: 4,
  shadowOpacity: 0.16,
  elevation: 2,
};

/**
 * The disc measures 20 + 2 × 7 = 34 at the icon's normal size, and its radius of 27 keeps it round
 * until the icon reaches 40. The 44 of `heart` is the area to touch.
 */
const styles = StyleSheet.create({
  tile: { alignItems: 'flex-start', gap: 2, borderRadius: 4 },
  box: {
    width: '100%',
    height: 224,
    marginBottom: 6,
    borderRadius: 4,
    backgroundColor: colors.neutral10,
    ...softly,
  },
  picture: { width: '100%', height: '100%', borderRadius: 4 },
  prices: { alignItems: 'flex-start', gap: 2 },
  pill: {
    marginTop: 2,
    paddingVertical: 1,
    paddingHorizontal: 8,
    borderRadius: 10,
    backgroundColor: colors.primary10,
    overflow: 'hidden',
  },
  // The finger needs more room than the eye.
  heart: {
    position: 'absolute',
    top: 2,
    right: 2,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
  },
  // Round the heart, which may be larger with the customer's letters.
  disc: {
    padding: 7,
    borderRadius: 27,
    backgroundColor: colors.white,
    ...softly,
  },
});
