/*
 * Reads the design's current variant from the store and hands out what belongs to it, such as its
 * previews and its poster bindings. Two helpers work without the store: one names the attribute
 * that tells formats apart, the other looks up a value's display name in the pickers. Without a
 * current variant the previews are an empty list and the id is undefined.
 */
import type {
  AbstractProductItem,
  ProductAttribute,
  ProductPageSelector,
} from '../products/AbstractProduct';
import { formatAttributes } from '../products/Attributes';
import { getAbstractBundleGroup } from '../products/abstractProductItems';
import { ProductTypeGroup } from '../products/ProductType';
import type { RootState } from './types';

/**
 * One shared array: a fresh one for each call would look like a change to whoever compares results
 * by reference.
 */
const NONE: readonly never[] = [];

const slice = (state: RootState) => state.abstractProductDesign;

export const currentProduct = (state: RootState) => slice(state).currentProduct;

/** The attribute by which a variant's sizes or formats are told apart. */
export const formatTypeNameOf = (variant: AbstractProductItem | null | undefined) =>
  variant?.attributes.find(({ typeName }) => formatAttributes.includes(typeName))?.typeName;

/** What the pickers call an attribute of a variant. */
export const findSelectorTranslation = (
  selectors: readonly ProductPageSelector[] | null | undefined,
  { typeName, value }: ProductAttribute,
) =>
  selectors
    ?.find((selector) => selector.typeName === typeName)
    ?.options?.find((option) => option.value === value)?.name;

export const currentProductPreviewsSelector = (state: RootState): readonly string[] =>
  currentProduct(state)?.previews ?? NONE;
export const currentProductProductIdSelector = (state: RootState) =>
  currentProduct(state)?.productId;

export const framesProductsSelectors = (state: RootState) =>
  getAbstractBundleGroup(ProductTypeGroup.PosterBinding, currentProduct(state));
