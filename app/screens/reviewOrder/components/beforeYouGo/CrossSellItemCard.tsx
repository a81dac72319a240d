import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { describeDiscount } from '../../../../common/price/describeDiscount';
import { Price } from '../../../../common/price/Price';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { getCountry } from '../../../../localisation/locale';
import { tr } from '../../../../localisation/tr';
import {
  type CrossSellItem,
  getItemBeingAddedToBasket,
  incrementLoadedCheckoutPreviewCount,
} from '../../../../state/crossSell';
import { countryIdSelector } from '../../../../state/globalSelectors';
import { useDispatch, useSelector } from '../../../../state/hooks';
import { CrossSellAddToBasketButton } from './CrossSellAddToBasketButton';
import { CrossSellPersonaliseButton } from './CrossSellPersonaliseButton';
import { CrossSellSaveForLaterButton } from './CrossSellSaveForLaterButton';
import { SalesTag } from './SalesTag';

/** A product that the shop proposes, and what can be done with it. */
export const CrossSellItemCard = memo(({ item, index }: { item: CrossSellItem; index: number }) => {
  const dispatch = useDispatch();
  const countryId = useSelector(countryIdSelector);
  const isAdding = useSelector((state) => Boolean(getItemBeingAddedToBasket(state)));
  const isItself = useSelector(
    (state) => getItemBeingAddedToBasket(state)?.encPublicDesignId === item.encPublicDesignId,
  );
  const { name, previewUrl, price, currency } = item;
  const { percent } = describeDiscount(price?.price, price?.priceInitial);
  return (
    <View style={styles.card} testID={`cross_sell.${index}`}>
      {percent > 0 ? (
        <SalesTag
          title={tr('sales_tag_value', { value: percent })}
          backgroundColor={colors.orange2}
          testID={`${index}.crossell_sales_tag`}
        />
      ) : null}
      <View style={styles.left}>
        <Image
          source={{ uri: previewUrl }}
          alt=""
          resizeMode="contain"
          onLoadEnd={() => dispatch(incrementLoadedCheckoutPreviewCount())}
          style={styles.picture}
        />
        <CrossSellSaveForLaterButton item={item} testID={`${index}.crossell_save_for_later`} />
      </View>
      <View style={styles.right}>
        <ThemeText base bold>
          {name}
        </ThemeText>
        {price ? (
          <Price
            size="small"
            price={price.priceInitial}
            discountPrice={price.price}
            currency={currency}
            showStar={getCountry() === 'DE'}
            showVat
            countryId={countryId}
            testID={`${index}.crossell_price`}
          />
        ) : null}
        <CrossSellPersonaliseButton item={item} isDisabled={isAdding} />
        <CrossSellAddToBasketButton
          item={item}
          isLoading={isItself}
          isDisabled={isAdding}
          testID={`${index}.addToBasketButton`}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 6,
  },
  left: { width: '38%', alignItems: 'center', gap: 4 },
  picture: { width: '100%', aspectRatio: 1 },
  right: { flex: 1, gap: 8 },
});
