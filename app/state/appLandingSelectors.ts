/*
 * Answers what the product page and the pickers show, from the open landing, its abstract product
 * and the Create tab's tiles. The uid in the state picks the variant, and the variant's attributes
 * then decide which options fit and which are active. Catalog lookups take a product id and a
 * paper type id and fall back to the landing itself where it has no catalog. Selectors that build
 * new arrays or objects are mostly memoized, so that an unchanged input gives the same object.
 */
import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { BLACK_COLOR, WHITE_COLOR } from '../design/structure/record/textDefaults';
import { tr, withColon } from '../localisation/tr';
import type { SelectorChoice, SelectorOption } from '../products/AbstractProduct';
import type { AppLanding, Catalog, CatalogItem } from '../products/AppLanding';
import {
  Attributes,
  colorAttributes,
  preEditorAttributeFor,
  selectorAttributesFor,
  sizeAttributes,
} from '../products/Attributes';
import {
  activeItemSelector,
  assignFinishTypeIcons,
  filterProducts,
  findAbstractProductItem,
  findItemInAbstractProductWithSelector,
  getAbstractBundleGroup,
  getProductPageSelectorOptions,
  getProductSelectors,
  getSelectorsForProducts,
} from '../products/abstractProductItems';
import {
  ALL_PRODUCT_TYPES_NEW_POSTERS,
  PRODUCT_TYPE_APPAREL,
  PRODUCT_TYPE_NEW_POSTERS,
  PRODUCT_TYPE_POSTERS_CUSTOM_POSTER,
} from '../products/contentProductNames';
import type { ProductTypeGroup } from '../products/ProductType';
import { isApparelOrLaterTypeId, isApparelTypeId } from '../products/productTypePredicates';
import { type CreateRow, flattenRowItems } from './contentfulCreate';
import { mediaContentImages } from './pixlee';
import type { RootState } from './types';

// The factories below answer the same arguments with the same selector, so that a screen may call
// them while it draws and still profits from what the last drawing worked out.

const NONE: readonly never[] = [];

export const abstractProductSelector = (state: RootState) => state.appLanding?.abstractProduct;
/**
 * All variants of the open product as they are stored; nothing is filtered out here.
 */
export const inStockProductSelector = (state: RootState) =>
  abstractProductSelector(state)?.products;
export const productUidSelector = (state: RootState) => state.appLanding?.internalUid;

/**
 * Depends on both the product and the uid: a new uid alone moves every selector built on this one
 * to another variant.
 */
export const productItemSelector = createSelector(
  [abstractProductSelector, productUidSelector],
  findAbstractProductItem,
);
export const productPreviewsSelector = (state: RootState) => productItemSelector(state)?.previews;

export const abstractBundleGroupSelector = (group: ProductTypeGroup) => (state: RootState) =>
  getAbstractBundleGroup(group, productItemSelector(state));
/**
 * A group with a single entry offers no choice, so it takes two to show it. A missing group counts
 * as 0.
 */
export const shouldDisplayBundleGroupSelector =
  (group: ProductTypeGroup) =>
  (state: RootState): boolean =>
    (abstractBundleGroupSelector(group)(state)?.items?.length ?? 0) > 1;

// The open landing and the catalog item of one of its products

const catalogOf = (landing: AppLanding | null | undefined) => landing?.contentItems?.[0]?.catalog;

/**
 * Looks at the first content item only; a catalog further down the landing isn't found.
 */
export const catalog = (state: RootState) => catalogOf(state.appLanding);

/**
 * Compares strictly and without conversion: the ids 5 and 2 don't match 5 and '2'.
 */
const isPlainProduct = ({ product }: CatalogItem, productId: unknown, paperTypeId: unknown) =>
  product?.productId === productId && product?.paperTypeId === paperTypeId;

/**
 * Flattened once for each `rows` object and shared by the lookups below. They read the tiles
 * without a null check, so they rely on the flattening to drop the empty entries that rows may
 * hold.
 */
const tilesSelector = createSelector(
  [(state: RootState) => state.contentfulCreate.rows],
  flattenRowItems,
);

/** The landing behind the Create-tab tile that sells a product. */
export const catalogProduct = weakMapMemoize((productId: unknown, paperTypeId: unknown) =>
  createSelector(
    [tilesSelector],
    (tiles) =>
      tiles.find(({ referenceAppLanding }) =>
        referenceAppLanding?.contentItems?.some((content) =>
          content.catalog?.items?.some((item) => isPlainProduct(item, productId, paperTypeId)),
        ),
      )?.referenceAppLanding,
  ),
);

/**
 * An item with an abstract product matches through any of its variants, and the paper type plays
 * no part then. Other items need both ids to match.
 */
const itemOfOpenCatalog = weakMapMemoize((productId: unknown, paperTypeId: unknown) =>
  createSelector([catalog], (open) =>
    open?.items?.find((item) =>
      item.abstractProduct
        ? item.abstractProduct.products.some((variant) => variant.productId === productId)
        : isPlainProduct(item, productId, paperTypeId),
    ),
  ),
);

/** A landing without a catalog sells one product, and clothing's is the product itself. */
const catalogItem =
  (productId: unknown, paperTypeId: unknown) =>
  (state: RootState): CatalogItem | null | undefined => {
    // Once there is a catalog its answer is final: an id that it doesn't have gives undefined, not
    // the landing.
    if (catalog(state)) return itemOfOpenCatalog(productId, paperTypeId)(state);
    const landing = state.appLanding;
    // False for clothing, so that the next line takes the landing itself even if it lists product
    // items.
    const item = landing?.name !== PRODUCT_TYPE_APPAREL && landing?.productItems?.[0]?.appReference;
    // The landing stands in for an item because it can carry a `productPage` of its own. Before
    // the first landing this is null.
    return item || (landing as CatalogItem | null);
  };

/**
 * The ids are unknown here because they are merely compared, so callers may pass whatever they
 * hold.
 */
type CatalogItemSelector<T> = (productId: unknown, paperTypeId: unknown) => (state: RootState) => T;

const page: CatalogItemSelector<CatalogItem['productPage']> = (productId, paperTypeId) => (state) =>
  catalogItem(productId, paperTypeId)(state)?.productPage;

export const catalogItemProductTypeId: CatalogItemSelector<number> =
  (productId, paperTypeId) => (state) => {
    const item = catalogItem(productId, paperTypeId)(state);
    const { product, abstractProduct } = item?.productPage ?? {};
    // The open product's type counts only if an item was found; otherwise an id that the catalog
    // lacks would get the type of whatever is open.
    const open = item && abstractProductSelector(state);
    // The page's plain product goes first, then its abstract one, then the open one. `??` lets a
    // type id of 0 stand, and -1 means that none is known.
    return product?.productTypeId ?? abstractProduct?.productTypeId ?? open?.productTypeId ?? -1;
  };
export const catalogItemPaperFormatId: CatalogItemSelector<number> =
  (productId, paperTypeId) => (state) => {
    const { product, abstractProduct } = page(productId, paperTypeId)(state) ?? {};
    // Unlike the type, the paper format has no fallback to the open product: -1 follows directly
    // after the page's own two.
    return product?.paperFormatId ?? abstractProduct?.paperFormatId ?? -1;
  };

export const catalogItemProductPageTitle: CatalogItemSelector<string> =
  (productId, paperTypeId) => (state) =>
    page(productId, paperTypeId)(state)?.title ?? '';
export const catalogItemProductPageDescription: CatalogItemSelector<string> =
  (productId, paperTypeId) => (state) =>
    page(productId, paperTypeId)(state)?.description ?? '';
export const catalogItemProductPageDetails: CatalogItemSelector<string> =
  (productId, paperTypeId) => (state) =>
    page(productId, paperTypeId)(state)?.details ?? '';
export const catalogItemProductPageMainButtonLabel: CatalogItemSelector<string> =
  (productId, paperTypeId) => (state) =>
    page(productId, paperTypeId)(state)?.mainButtonLabel ?? '';
/**
 * The shared empty list matters here: this is an input of the memoized picture list below, which a
 * fresh array would make recompute.
 */
export const catalogItemProductPageImages: CatalogItemSelector<readonly string[]> =
  (productId, paperTypeId) => (state) =>
    page(productId, paperTypeId)(state)?.images ?? NONE;

/** All pictures of a product: the chosen variant's, the page's, and those that customers took. */
export const pixleeEnhancedCatalogItemProductPageImages = weakMapMemoize(
  (productId: unknown, paperTypeId: unknown) =>
    createSelector(
      [
        productPreviewsSelector,
        catalogItemProductPageImages(productId, paperTypeId),
        mediaContentImages,
      ],
      (previews, images, photos) => [...(previews ?? []), ...images, ...photos],
    ),
);

// Landings by their content name. Where there is none, these give an empty list.

const rowsSelector = (state: RootState) => state.contentfulCreate.rows;

/** The tiles of the row that has the landing. */
const tilesBeside = (landing: string, rows: readonly CreateRow[]) =>
  rows
    .map((row) => flattenRowItems([row]))
    .find((tiles) => tiles.some((tile) => tile.referenceAppLanding?.name === landing));

/**
 * An empty array typed as a landing and a catalog: reading a field such as `name` gives undefined
 * instead of failing. It is truthy, so a test for presence has to look at a field.
 */
const nothing = NONE as unknown as AppLanding & Catalog;

export const contentfulAppLangingByProductName = weakMapMemoize((name: string) =>
  createSelector([rowsSelector, tilesSelector], (rows, tiles) => {
    // An empty name must not match a tile or landing whose name is empty too.
    if (!name) return nothing;
    if (name === PRODUCT_TYPE_POSTERS_CUSTOM_POSTER) {
      // Takes the first tile of the row that holds the landing, whichever tile that is, and from
      // it the first group of product items.
      const group = tilesBeside(name, rows)?.[0]?.referenceAppLanding?.productItems?.[0];
      return (group?.productItems?.[0] as AppLanding | undefined) ?? nothing;
    }
    // Compares the tile's own name, not that of the landing behind it; the catalog lookup below
    // accepts both.
    return tiles.find((item) => item.name === name)?.referenceAppLanding ?? nothing;
  }),
);

export const contentfulCatalogByProductName = weakMapMemoize((name: string) =>
  createSelector([rowsSelector, tilesSelector], (rows, tiles) => {
    if (!name) return nothing;
    if (name === PRODUCT_TYPE_POSTERS_CUSTOM_POSTER) {
      // The custom poster has its catalog in another row: the one with the new posters' landing,
      // where the first tile with one of the known poster names is taken.
      const tile = tilesBeside(PRODUCT_TYPE_NEW_POSTERS, rows)?.find((item) =>
        ALL_PRODUCT_TYPES_NEW_POSTERS.includes(item.name),
      );
      return catalogOf(tile?.referenceAppLanding) ?? nothing;
    }
    // One pass with both conditions: the earliest tile that matches in either way wins, so a match
    // by landing name can come before one by tile name.
    const tile = tiles.find(
      (item) => item.name === name || item.referenceAppLanding?.name === name,
    );
    return catalogOf(tile?.referenceAppLanding) ?? nothing;
  }),
);

// Pickers of the open abstract product

const productPageSelectorsOf = (state: RootState) =>
  abstractProductSelector(state)?.productPageSelectors;
/**
 * The shared empty list keeps this input the same while no product is open, so the memoized
 * selectors below don't recompute.
 */
const variantsSelector = (state: RootState) => inStockProductSelector(state) ?? NONE;
/** It follows from the shop's product types, which may arrive later. */
const pickersSelector = (state: RootState) =>
  selectorAttributesFor(productItemSelector(state)?.productTypeId);

/**
 * Offers what occurs in any variant, whatever else is chosen. `catalogItemProductAttributes` is
 * the narrower list, which also respects the open variant's other choices.
 */
export const catalogItemProductOptions = weakMapMemoize((typeName: string) =>
  createSelector([productPageSelectorsOf, variantsSelector], (selectors, variants) =>
    getSelectorsForProducts(selectors, variants, typeName),
  ),
);
/**
 * Searches the options of all variants, so the current value is found independently of how the
 * other pickers are set.
 */
export const catalogItemActiveSelector = (typeName: string) => (state: RootState) =>
  activeItemSelector(
    catalogItemProductOptions(typeName)(state),
    productItemSelector(state)?.attributes,
    typeName,
  );

/** The colour in which a new text can be read: white on a dark page or dark cloth, otherwise black. */
export function letterColorSelector(state: RootState, pageColor = '') {
  // Whether the text goes on cloth follows from the design being edited, but the cloth's colour
  // from the open product. A missing colour leaves the text empty.
  const { hexColor = '' } = isApparelTypeId(state.designStructure.productTypeId)
    ? (catalogItemActiveSelector(Attributes.GarmentColor)(state) ?? {})
    : { hexColor: pageColor };
  // Without a match the three defaults apply, so an unknown colour counts as white and gets black
  // letters.
  const [red = 255, green = 255, blue = 255] =
    /^#(..)(..)(..)/
      .exec(hexColor)
      ?.slice(1)
      .map((part) => Number.parseInt(part, 16)) ?? [];
  // The weights add up to 1, so brightness runs from 0 to 255 and 128 is the middle. #336699 gives
  // 0.3 × 51 + 0.6 × 102 + 0.1 × 153 = 91.8, hence white letters.
  return 0.3 * red + 0.6 * green + 0.1 * blue < 128 ? WHITE_COLOR : BLACK_COLOR;
}

export const catalogItemProductAttributes = weakMapMemoize((typeName: string) =>
  createSelector(
    [productPageSelectorsOf, variantsSelector, productItemSelector],
    (selectors, variants, current) => {
      const options = getProductPageSelectorOptions(selectors, variants, current, typeName);
      // An empty list becomes undefined, so that callers have one case for nothing to offer.
      return options?.length ? options : undefined;
    },
  ),
);
export const activeItemSelectorAttribute = (typeName: string) => (state: RootState) =>
  activeItemSelector(
    catalogItemProductAttributes(typeName)(state),
    productItemSelector(state)?.attributes,
    typeName,
  );

/** The variant to show when the customer makes a choice in one picker. */
export const findItemForSelector = (choice: SelectorChoice) => (state: RootState) =>
  findItemInAbstractProductWithSelector(
    variantsSelector(state),
    productItemSelector(state),
    choice,
  );

/** The variants that the options of a picker lead to, of those that fit every filter. */
export const allItemsForSelector = weakMapMemoize(
  (typeName: string, filters: readonly SelectorChoice[] = NONE) =>
    createSelector(
      [productPageSelectorsOf, variantsSelector, productItemSelector],
      (selectors, variants, current) => {
        // Takes the options as the picker lists them, including those that no variant has.
        const options = selectors?.find((selector) => selector.typeName === typeName)?.options;
        // Each option is tried as if the customer had chosen it now. Options that lead nowhere
        // drop out through the empty array, but two options may lead to the same variant, which
        // then appears twice.
        const reached = (options ?? []).flatMap(
          ({ value }) =>
            findItemInAbstractProductWithSelector(variants, current, { typeName, value }) ?? [],
        );
        // Filtering comes after the search, so an option whose variant doesn't fit is dropped
        // rather than led to another one.
        return filterProducts(reached, filters);
      },
    ),
);
/**
 * Filters are remembered by reference: a caller that passes a new array each time gets a new
 * selector and loses the cached result.
 */
export const allItemsProductIdsForSelector = weakMapMemoize(
  (typeName: string, filters: readonly SelectorChoice[] = NONE) =>
    createSelector([allItemsForSelector(typeName, filters)], (items) =>
      items.map(({ productId }) => productId),
    ),
);

// The picker between the product page and the editor

const preEditorAttributeSelector = (state: RootState) =>
  preEditorAttributeFor(productItemSelector(state)?.productTypeId);

/**
 * Undefined for a product type without such a picker; an empty list if it has one but no options
 * are found.
 */
export const preEditorItemsSelector = createSelector(
  [productPageSelectorsOf, variantsSelector, preEditorAttributeSelector],
  (selectors, variants, typeName) =>
    typeName &&
    assignFinishTypeIcons(typeName, getSelectorsForProducts(selectors, variants, typeName) ?? []),
);
export function preEditorActiveItemSelector(state: RootState) {
  const typeName = preEditorAttributeSelector(state);
  const { attributes } = productItemSelector(state) ?? {};
  // The active option is sought among the items with icons, so it is one of the entries that the
  // picker shows.
  return typeName && activeItemSelector(preEditorItemsSelector(state), attributes, typeName);
}
export function preEditorPickerTitleSelector(state: RootState) {
  const typeName = preEditorAttributeSelector(state);
  return productPageSelectorsOf(state)?.find((selector) => selector.typeName === typeName)?.name;
}

// The product page

export const productPageSelectors = createSelector(
  [abstractProductSelector, productItemSelector, preEditorItemsSelector, pickersSelector],
  (abstractProduct, item, preEditorItems) =>
    getProductSelectors(abstractProduct, item, preEditorItems),
);

/** What the chosen variant has in each picker. */
export const productPageSelectorsValue = createSelector(
  [productPageSelectorsOf, variantsSelector, productItemSelector, pickersSelector],
  (selectors, variants, item, typeNames) => {
    // A type without pickers, or one whose types haven't arrived, gives undefined, which the
    // subtitle tells from an empty record.
    if (typeNames.length === 0) return undefined;
    const values: Record<string, SelectorOption> = {};
    for (const typeName of typeNames) {
      const options = getSelectorsForProducts(selectors, variants, typeName);
      const option = activeItemSelector(options, item?.attributes, typeName);
      // A picker in which the variant has no value is left out instead of being stored as
      // undefined.
      if (option) values[typeName] = option;
    }
    return values;
  },
);

/** "Size: M, Color: Black" */
export function productPageSubtitleSelector(state: RootState) {
  const values = productPageSelectorsValue(state);
  // Both conditions are needed: other product types may have pickers as well, but get no subtitle.
  if (!values || !isApparelOrLaterTypeId(productItemSelector(state)?.productTypeId)) {
    return undefined;
  }
  // The entries keep the order of the pickers, so the first picker whose attribute is in the list
  // supplies the name.
  const among = (typeNames: readonly string[]) =>
    Object.entries(values).find(([typeName]) => typeNames.includes(typeName))?.[1].name;
  const color = among(colorAttributes);
  const size = among(sizeAttributes);
  // The colour is required and the size is optional: a size alone gives no subtitle, a colour
  // alone gives "Color: BLUE".
  if (!color) return undefined;
  return `${size ? `${withColon(tr('editor.size'))} ${size}, ` : ''}${withColon(tr('card_editor.color'))} ${color}`;
}
