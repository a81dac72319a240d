import isEqual from 'fast-deep-equal';
import type { AbstractProductItem, SelectorOption } from './AbstractProduct';
import { formatAttributes } from './Attributes';
import { itemAttributeValue } from './abstractProductItems';

type Variant = Pick<AbstractProductItem, 'attributes'>;

export const findAttributeValue = ({ attributes }: Variant, typeName: string) =>
  itemAttributeValue(attributes, typeName)?.value;

/** Also when neither has that attribute. */
export const isTheSameAttributeValue = (a: Variant, b: Variant, typeName: string) =>
  findAttributeValue(a, typeName) === findAttributeValue(b, typeName);

/** Whether two variants agree in the named attributes, apart from the omitted ones. */
export function isSameProductVariant(
  a: Variant | null | undefined,
  b: Variant | null | undefined,
  omitted: readonly string[],
  typeNames: readonly string[],
) {
  if (!a || !b) return false;
  const compared = ({ attributes }: Variant) =>
    Object.fromEntries(
      attributes
        .filter(({ typeName }) => typeNames.includes(typeName) && !omitted.includes(typeName))
        .map((attribute) => [attribute.typeName, attribute]),
    );
  return isEqual(compared(a), compared(b));
}

interface Resolving {
  attribute: string;
  /** The variant that is chosen now. */
  product: AbstractProductItem;
  /** All attributes that the customer can choose. */
  selectorNames: readonly string[];
  omitted?: readonly string[];
  /** Of several variants, the one that keeps this attribute. */
  keyAttribute?: string;
  /** A product page offers every option, and changes other attributes where it must. */
  isProductPage?: boolean;
}

/** Of a size, whichever attribute carries it for that kind of product. */
const formatOf = ({ attributes }: Variant) =>
  attributes.find(({ typeName }) => formatAttributes.includes(typeName))?.value;

const orAll = <T>(some: T[], all: T[]) => (some.length > 0 ? some : all);

/** The variant to which each option leads; options that lead to none are left out. */
export function resolveOptions<Item extends AbstractProductItem>(
  options: readonly SelectorOption[],
  items: readonly Item[],
  {
    attribute,
    product,
    selectorNames,
    omitted = [],
    keyAttribute,
    isProductPage = false,
  }: Resolving,
): { option: SelectorOption; item: Item }[] {
  const ignored = [...omitted, attribute];
  const own = product.attributes.map(({ typeName }) => typeName);

  function resolve({ value }: SelectorOption) {
    const withValue = items.filter((item) => findAttributeValue(item, attribute) === value);
    let fitting = withValue.filter((item) =>
      isSameProductVariant(item, product, ignored, selectorNames),
    );
    if (isProductPage) {
      if (!formatAttributes.includes(attribute)) {
        const ofFormat = fitting.filter((item) => formatOf(item) === formatOf(product));
        fitting = orAll(ofFormat, fitting);
      }
      const alike = fitting.filter((item) => isSameProductVariant(item, product, ignored, own));
      fitting = orAll(alike, fitting);
    }
    const kept =
      keyAttribute && fitting.find((item) => isTheSameAttributeValue(item, product, keyAttribute));
    return kept || fitting[0] || (isProductPage ? withValue[0] : undefined);
  }

  return [...options]
    .sort((a, b) => a.order - b.order)
    .flatMap((option) => {
      const item = resolve(option);
      return item ? [{ option, item }] : [];
    });
}
