/*
 * Fetches what one recommendation slot holds, and shows such items as a horizontal row of designs
 * with prices. The component doesn't call the hook: its items arrive as a prop. It asks for their
 * prices itself, and renders nothing unless there are items and the slot has a title.
 */
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { ThemeText } from '../../../common/theme/ThemeText';
import { usePriceAnswer } from '../../../components/usePriceAnswer';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { tr } from '../../../localisation/tr';
import { getPrices } from '../../../services/catalogue/cataloguePrices';
import {
  fetchRelatedProducts,
  titleKeyByRelatedProductType,
} from '../../../services/relatedProducts/fetchRelatedProducts';
import type { RelatedProductItem } from '../../../services/relatedProducts/relatedProductRequests';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { useSelector } from '../../../state/hooks';
import { DesignFamilyList, type DesignFamilyListProps } from './DesignFamilyList';

export interface RelatedProductsBlockProps
  extends Pick<
    DesignFamilyListProps,
    'design' | 'categoryId' | 'isSelectMyPhotos' | 'categoryAnalyticsName'
  > {
  /** The slot: `OTHERS_ALSO_BOUGHT_SLOT` and the like. */
  productType: string;
  /** What the slot has. */
  items?: readonly RelatedProductItem[] | null;
}

/** What the shop recommends beside a design in one slot. */
export function useRelatedProducts(
  categoryId: number,
  encPublicDesignId: string | number,
  slot: string,
) {
  return useShopAnswer(JSON.stringify([categoryId, encPublicDesignId, slot]), () =>
    fetchRelatedProducts(categoryId, encPublicDesignId, slot),
  );
}

/** The recommendations of one slot in a row; nothing where the shop has none. */
export function RelatedProductsBlock({ productType, items, ...list }: RelatedProductsBlockProps) {
  const currency = useSelector(cartCurrencySelector);
  // Read from `list` and not taken out of it, because the rest is spread into `DesignFamilyList`
  // below and must still hold the category.
  const { categoryId } = list;
  // The list and the price request work on families, so each item becomes a family of one: A and B
  // turn into [[A], [B]].
  const families = (items ?? []).map((item) => [item]);
  // Without items the key is null, as there is nothing to price.
  const { result: prices } = usePriceAnswer(
    items?.length ? JSON.stringify([currency, items.map(({ productId }) => productId)]) : null,
    () => getPrices(families, categoryId),
  );
  const title = titleKeyByRelatedProductType(productType);
  // Stays below the hooks, which have to run on every render. A slot without a title key is left
  // out even if it has items.
  if (!items?.length || !title) return null;
  return (
    <View style={styles.block}>
      <ThemeText
        base
        bold
        role="heading"
        {...namesOf(`view_design_family.list.${title}`)}
        style={styles.title}
      >
        {tr(title)}
      </ThemeText>
      <DesignFamilyList
        {...list}
        list={families}
        prices={prices}
        currency={currency}
        showPrices
        isHorizontal
        testIDPrefix={`related_designs_list_${productType}`}
        tapEvent={`upsell_art_prints_${title}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 20 },
  title: { paddingHorizontal: 20, marginBottom: 10 },
});
