/*
 * Gathers the suggestions below a design: the same drawing on other products, similar designs, and
 * two lists of related products. The related lists are requested first, because the similar
 * designs wait to see whether the bought-together list has something to show. The matching designs
 * are fetched in their own component, followed by a second request for their prices. Sections
 * without content disappear along with their titles.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { ThemeText } from '../../../common/theme/ThemeText';
import { keyOf, type SoldDesign } from '../../../components/designPage/describeDesignPage';
import { usePriceAnswer } from '../../../components/usePriceAnswer';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { tr } from '../../../localisation/tr';
import type { CatalogueDesign, DesignFamily } from '../../../products/CatalogueDesign';
import {
  isApparelOrLaterTypeId,
  isApparelTypeId,
  isBookTypeId,
  isPosterTypeId,
} from '../../../products/productTypePredicates';
import { getPrices, type PricesBundle } from '../../../services/catalogue/cataloguePrices';
import { getDesignMatchingProducts } from '../../../services/catalogue/getDesignMatchingProducts';
import {
  ALSO_AVAILABLE_ON_PRODUCTS_SLOT,
  OTHERS_ALSO_BOUGHT_SLOT,
} from '../../../services/relatedProducts/fetchRelatedProducts';
import { categoryMatchingProductsListV2 } from '../../../services/relatedProducts/relatedProductRequests';
import type { TextKey } from '../../../translations/en-XX';
import { DesignFamilyList } from './DesignFamilyList';
import { RelatedProductsBlock, useRelatedProducts } from './RelatedProductsBlock';

/**
 * What the page knows of the design and passes through to the sections; SameSuite takes exactly
 * this.
 */
interface Shown {
  categoryId: number;
  design: SoldDesign;
  productTypeId?: number;
  currency: string;
  isSelectMyPhotos?: boolean;
  categoryAnalyticsName?: string | null;
}

const Titled = ({ title, children }: { title: TextKey; children: ReactNode }) => (
  <View style={styles.section}>
    <ThemeText base bold role="heading" {...namesOf(title)} style={styles.title}>
      {tr(title)}
    </ThemeText>
    {children}
  </View>
);

/**
 * Brings two sources to one shape. Clothes and later types are asked through the newer request,
 * the others, and an unknown type, through the older search.
 */
async function findMatching(categoryId: number, design: SoldDesign, productTypeId?: number) {
  if (!isApparelOrLaterTypeId(productTypeId)) {
    return getDesignMatchingProducts(categoryId, design);
  }
  const answer = await categoryMatchingProductsListV2(categoryId, keyOf(design));
  // The newer answer calls the title name, while the cards work with designs that have designName,
  // so it is copied over after the spread. No answer gives an empty list.
  return (answer?.matchingProducts ?? []).map((each) => ({ ...each, designName: each.name }));
}

/** What else the shop makes with the same drawing. */
function SameSuite({ categoryId, design, productTypeId, currency, ...list }: Shown) {
  // Keyed by category and design, so the answer for one design is not taken for that of another.
  const { result: matching } = useShopAnswer(`${categoryId}/${keyOf(design)}`, () =>
    findMatching(categoryId, design, productTypeId),
  );
  // Each match becomes a family of one, because both the price request and the list below expect
  // families.
  const families = (matching ?? []).map((each) => [each as CatalogueDesign]);
  // The key stays null until there are designs to price. Currency is part of it, as amounts in one
  // currency are no use in another.
  const { result: prices } = usePriceAnswer(
    families.length > 0 ? `${keyOf(design)}/${currency}` : null,
    () => getPrices(families, categoryId),
  );
  // Covers both the wait and an empty result, so the title never stands above nothing.
  if (families.length === 0) return null;
  return (
    <Titled title="view_design_family.list.same_suit">
      <DesignFamilyList
        {...list}
        design={{ productTypeId: productTypeId! }}
        categoryId={categoryId}
        list={families}
        prices={prices}
        currency={currency}
        showPrices
        isHorizontal
        testIDPrefix="view_design_family.list.same_suit"
      />
    </Titled>
  );
}

export interface OtherDesignsProps extends Shown {
  /** The one that the page was opened with. */
  openedId: number | string;
  /**
   * Also decides, when empty, that the also-like section is left out.
   */
  similarDesigns: DesignFamily[];
  prices?: PricesBundle | null;
  isStudio: boolean;
}

/** The designs to which people go on from here. */
export const OtherDesigns = memo(
  ({ openedId, similarDesigns, prices, isStudio, ...shown }: OtherDesignsProps) => {
    const { categoryId, design, productTypeId, currency } = shown;
    // Both lists are asked for by the design the page was opened with, not the one chosen now, so
    // a change of format does not swap them.
    const bought = useRelatedProducts(categoryId, openedId, OTHERS_ALSO_BOUGHT_SLOT);
    const available = useRelatedProducts(categoryId, openedId, ALSO_AVAILABLE_ON_PRODUCTS_SLOT);
    const isBook = isBookTypeId(productTypeId);
    // When this is false SameSuite is not mounted at all, so its requests are not made either.
    const hasSuite = !isStudio && !isBook && !isPosterTypeId(productTypeId);
    // Waiting for the bought list avoids showing this section and then taking it away. With 4
    // similar designs and 3 bought ones it stays hidden, except for clothes, which show both; with
    // 4 and none it appears.
    const isAlsoLikeShown =
      similarDesigns.length > 0 &&
      !bought.loading &&
      (!bought.result?.length || isApparelTypeId(productTypeId));
    // The part that the also-like list and both related blocks have in common.
    const list = {
      categoryId,
      design: design as CatalogueDesign,
      isSelectMyPhotos: shown.isSelectMyPhotos,
      categoryAnalyticsName: shown.categoryAnalyticsName,
    };
    // Similar designs show prices only for books. The related blocks receive their result as it
    // is, even while it is still undefined.
    return (
      <View>
        {hasSuite && <SameSuite {...shown} />}
        {isAlsoLikeShown && (
          <Titled title="view_design_family.list.also_like">
            <DesignFamilyList
              {...list}
              list={similarDesigns}
              prices={prices}
              currency={currency}
              showPrices={isBook}
              testIDPrefix="view_design_family.list.also_like"
            />
          </Titled>
        )}
        <RelatedProductsBlock
          {...list}
          productType={OTHERS_ALSO_BOUGHT_SLOT}
          items={bought.result}
        />
        <RelatedProductsBlock
          {...list}
          productType={ALSO_AVAILABLE_ON_PRODUCTS_SLOT}
          items={available.result}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  section: { marginTop: 24 },
  title: { paddingHorizontal: 20, marginBottom: 10 },
});
