import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import type {
  AbstractProductItem,
  ProductAttribute,
  ProductPageSelector,
  SelectorChoice,
} from '../products/AbstractProduct';
import { formatAttributes } from '../products/Attributes';
import {
  activeItemSelector,
  findItemInAbstractProductWithSelector,
  getAbstractBundleGroup,
  getProductPageSelectorOptions,
} from '../products/abstractProductItems';
import { ProductTypeGroup } from '../products/ProductType';
import type { RootState } from './types';

// What the pages of designs that come in several variants read of them. The factories answer the
// same arguments with the same selector, so that a screen may call them while it draws.

const NONE: readonly never[] = [];

const slice = (state: RootState) => state.abstractProductDesign;

export const productsSelector = (state: RootState) => slice(state).products;
/** The variant that is shown. */
export const currentProduct = (state: RootState) => slice(state).currentProduct;
const selectorsSelector = (state: RootState) => slice(state).productPageSelectors;

export const abstractProductProductPage = createSelector(
  [selectorsSelector, productsSelector],
  (productPageSelectors, products) => ({ productPageSelectors, products }),
);

/** The attribute by which a variant's sizes or formats are told apart. */
export const formatTypeNameOf = (variant: AbstractProductItem | null | undefined) =>
  variant?.attributes.find(({ typeName }) => formatAttributes.includes(typeName))?.typeName;

export const formatAttributeSelectors = (state: RootState) => {
  const variant = currentProduct(state);
  return variant ? formatTypeNameOf(variant) : null;
};

/** The options of a picker that go with all else that is chosen or, on request, all of them. */
export const availableProductPageSelectorOptionsSelector = weakMapMemoize(
  (typeName: string | undefined, allOptions = false) =>
    createSelector(
      [selectorsSelector, productsSelector, currentProduct],
      (selectors, variants, variant) =>
        (typeName &&
          getProductPageSelectorOptions(
            selectors,
            variants ?? NONE,
            variant,
            typeName,
            allOptions,
          )) ||
        NONE,
    ),
);
export const currentProductActiveSelector =
  (typeName: string, allOptions = false) =>
  (state: RootState) =>
    activeItemSelector(
      availableProductPageSelectorOptionsSelector(typeName, allOptions)(state),
      currentProduct(state)?.attributes,
      typeName,
    );

export const formatsSelector = (allOptions: boolean) => (state: RootState) =>
  availableProductPageSelectorOptionsSelector(
    formatTypeNameOf(currentProduct(state)),
    allOptions,
  )(state);
export const currentFormatSelector = (allOptions: boolean) => (state: RootState) => {
  const typeName = formatTypeNameOf(currentProduct(state));
  return typeName ? currentProductActiveSelector(typeName, allOptions)(state) : null;
};

/** The variant to show when the customer makes a choice in one picker. */
export const findItemForSelector = (choice: SelectorChoice) => (state: RootState) =>
  findItemInAbstractProductWithSelector(
    productsSelector(state) ?? NONE,
    currentProduct(state),
    choice,
  );

/** What the pickers call an attribute of a variant. */
export const findSelectorTranslation = (
  selectors: readonly ProductPageSelector[] | null | undefined,
  { typeName, value }: ProductAttribute,
) =>
  selectors
    ?.find((selector) => selector.typeName === typeName)
    ?.options?.find((option) => option.value === value)?.name;

export const currentProductFormatDescriptionSelector = createSelector(
  [selectorsSelector, currentProduct],
  (selectors, variant) =>
    selectors && variant
      ? variant.attributes
          .map((attribute) => findSelectorTranslation(selectors, attribute))
          .join(', ')
      : null,
);

export const currentProductPreviewsSelector = (state: RootState): readonly string[] =>
  currentProduct(state)?.previews ?? NONE;
export const currentProductProductIdSelector = (state: RootState) =>
  currentProduct(state)?.productId;
export const currentProductDesignIdSelector = (state: RootState) =>
  currentProduct(state)?.designId as string | undefined;
export const currentProductProductTypeIdSelector = (state: RootState) =>
  currentProduct(state)?.productTypeId;

export const currentPageContentSelector = (state: RootState) => slice(state).pageContent;
export const currentPageDefaultPreviewsSelector = (state: RootState) =>
  slice(state).defaultPreviews;
/** Of the picture with a table of sizes. */
export const productSizeDetailsImageSelector = (state: RootState) =>
  slice(state).pageContent?.productSizeDetailsImage as string | undefined;

/** The frames and hangers that are offered with the variant. */
export const framesProductsSelectors = (state: RootState) =>
  getAbstractBundleGroup(ProductTypeGroup.PosterBinding, currentProduct(state));
