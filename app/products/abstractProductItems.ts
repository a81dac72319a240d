import type {
  AbstractProduct,
  AbstractProductItem,
  ProductAttribute,
  ProductPageSelector,
  SelectorChoice,
  SelectorOption,
} from './AbstractProduct';
import {
  Attributes,
  attributeIconFor,
  FinishType,
  GarmentPrint,
  selectorAttributesFor,
} from './Attributes';
import type { ProductTypeGroup } from './ProductType';

type Maybe<T> = T | null | undefined;
type Items = readonly AbstractProductItem[];
type Selectors = Maybe<readonly ProductPageSelector[]>;

export const findAbstractProductItem = (
  abstractProduct: Maybe<AbstractProduct>,
  internalUid: Maybe<string>,
) => abstractProduct?.products?.find((item) => item.internalUid === internalUid);

export const getInitialAbstractProductItem = (abstractProduct: Maybe<AbstractProduct>) =>
  abstractProduct?.initialProduct ||
  findAbstractProductItem(abstractProduct, abstractProduct?.baseInternalUid);

export const getAbstractBundleGroup = (group: ProductTypeGroup, item: Maybe<AbstractProductItem>) =>
  item?.bundleGroups?.find(({ productTypeGroup }) => productTypeGroup === group);

export const itemAttributeValue = (
  attributes: Maybe<readonly ProductAttribute[]>,
  typeName: string,
) => attributes?.find((attribute) => attribute.typeName === typeName);

/** The variant that is printed on the given sides and otherwise equals the named one. */
export function findProductByGarmentPrint(
  abstractProduct: Maybe<AbstractProduct>,
  internalUid: Maybe<string>,
  garmentPrint: string = GarmentPrint.frontBackPage,
) {
  const item = findAbstractProductItem(abstractProduct, internalUid);
  if (!item) return undefined;
  const wanted = JSON.stringify(
    item.attributes.map((attribute) =>
      attribute.typeName === Attributes.GarmentPrint
        ? { ...attribute, value: garmentPrint }
        : attribute,
    ),
  );
  return (
    abstractProduct?.products.find(({ attributes }) => JSON.stringify(attributes) === wanted) ??
    item
  );
}

/** The variants that have the choice's value. */
export const itemsForSelector = (items: Items, { typeName, value }: SelectorChoice) =>
  items.filter(({ attributes }) =>
    attributes.some((attribute) => attribute.typeName === typeName && attribute.value === value),
  );

/** The variants that fit every choice; choices without a value filter nothing. */
export const filterProducts = (items: Items, choices: readonly Maybe<SelectorChoice>[] = []) =>
  choices.reduce<AbstractProductItem[]>(
    (left, choice) =>
      choice?.value === undefined || choice.value === null ? left : itemsForSelector(left, choice),
    [...items],
  );

/**
 * The variant to show after the customer changed one picker. It keeps as many of the other choices
 * as exist together with the new one.
 */
export function findItemInAbstractProductWithSelector(
  items: Items,
  current: Maybe<AbstractProductItem>,
  { typeName, value }: SelectorChoice,
) {
  const attributes = current?.attributes ?? [];
  const changed = attributes.filter((attribute) => attribute.typeName === typeName);
  const others = attributes.filter((attribute) => attribute.typeName !== typeName);
  const wanted: SelectorChoice[] = [...changed.map(() => ({ typeName, value })), ...others];
  return wanted.reduce<Items>((left, choice) => {
    const narrowed = itemsForSelector(left, choice);
    return narrowed.length > 0 ? narrowed : left;
  }, items)[0];
}

/** The options of a picker that occur among the variants, in display order. */
export function getSelectorsForProducts(selectors: Selectors, items: Items, typeName: string) {
  if (!selectors) return undefined;
  const values = new Set<string>();
  for (const { attributes } of items) {
    for (const attribute of attributes) {
      if (attribute.typeName === typeName) values.add(attribute.value);
    }
  }
  const selector = selectors.find((each) => each.typeName === typeName);
  return (selector?.options ?? [])
    .filter(({ value }) => values.has(value))
    .map((option): SelectorOption => ({ ...option, typeName }))
    .sort((a, b) => a.order - b.order);
}

/** All options of a picker in the shop's order or, with choices, those that go with them. */
export function selectorsForAttribute(
  abstractProduct: Maybe<AbstractProduct>,
  typeName: string,
  choices: readonly Maybe<SelectorChoice>[] = [],
) {
  const selectors = abstractProduct?.productPageSelectors;
  if (choices.length === 0) {
    return selectors?.find((selector) => selector.typeName === typeName)?.options;
  }
  const items = filterProducts(abstractProduct?.products ?? [], choices);
  return getSelectorsForProducts(selectors, items, typeName);
}

/** What a variant has been chosen for in all pickers but one, as a text to compare. */
const contextOf = ({ attributes }: AbstractProductItem, typeNames: ReadonlySet<string>) =>
  attributes
    .filter(({ typeName }) => typeNames.has(typeName))
    .sort((a, b) => (a.typeName < b.typeName ? -1 : Number(a.typeName > b.typeName)))
    .map((attribute) => JSON.stringify(attribute))
    .join();

/**
 * The options of a picker that exist together with everything else that the customer has chosen
 * or, on request, all of them.
 */
export function getProductPageSelectorOptions(
  selectors: Selectors,
  items: Items,
  current: Maybe<AbstractProductItem>,
  typeName: string,
  allOptions = false,
) {
  if (!current) return [];
  const own = allOptions && selectors?.find((selector) => selector.typeName === typeName)?.options;
  if (own) return own;
  const others = new Set(selectors?.map((selector) => selector.typeName));
  others.delete(typeName);
  const context = contextOf(current, others);
  const alike = items.filter((item) => contextOf(item, others) === context);
  return getSelectorsForProducts(selectors, alike, typeName);
}

/** The option that a variant's attributes stand for. */
export function activeItemSelector(
  options: Maybe<readonly SelectorOption[]>,
  attributes: Maybe<readonly ProductAttribute[]>,
  typeName: string,
) {
  const attribute = itemAttributeValue(attributes, typeName);
  return attribute && options?.find(({ value }) => value === attribute.value);
}

export const activeItemForAttribute = (
  abstractProduct: Maybe<AbstractProduct>,
  item: Maybe<AbstractProductItem>,
  typeName: Maybe<string>,
) =>
  typeName
    ? activeItemSelector(
        getSelectorsForProducts(
          abstractProduct?.productPageSelectors,
          abstractProduct?.products ?? [],
          typeName,
        ),
        item?.attributes,
        typeName,
      )
    : undefined;

export interface ProductPicker {
  items: SelectorOption[];
  /** The attribute that it picks. */
  type: string;
  /** Key of its picture in the icon table. */
  icon?: string;
  name: string;
}

/** The pickers of the product page: those with a choice, without the excluded options' own. */
export function getProductSelectors(
  abstractProduct: Maybe<AbstractProduct>,
  item: Maybe<AbstractProductItem>,
  excluded: readonly SelectorOption[] = [],
): ProductPicker[] | undefined {
  const typeNames = selectorAttributesFor(item?.productTypeId);
  if (!abstractProduct || !item || typeNames.length === 0) return undefined;
  const selectors = (abstractProduct.productPageSelectors ?? []).filter(
    ({ isHidden, typeName }) =>
      !isHidden && !excluded.some((option) => option.typeName === typeName),
  );
  return typeNames.flatMap((typeName) => {
    const selector = selectors.find((each) => each.typeName === typeName);
    const items = getSelectorsForProducts(selectors, abstractProduct.products, typeName) ?? [];
    return selector && items.length > 1
      ? [{ items, type: typeName, icon: attributeIconFor(typeName), name: selector.name }]
      : [];
  });
}

/** Metal finishes have pictures of the app's own; other options stay as they are. */
export const assignFinishTypeIcons = (typeName: string, options: readonly SelectorOption[]) =>
  typeName === Attributes.FinishType
    ? options.map((option) => ({
        ...option,
        localIconUrl: option.value === FinishType.brushed ? 'aluminiumBrushed' : 'aluminiumPlain',
      }))
    : [...options];
