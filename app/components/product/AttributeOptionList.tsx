/*
 * Turns the selectors of one attribute into tappable options, each tied to the variant that
 * `onSelect` receives. `resolveOptions` makes the pairs of option and variant, and `renderChoice`
 * draws a pair the same way in both layouts: a plain column for a few attributes, a horizontal
 * list for the rest. Prices and the selected state come in with `items`; the list keeps no state
 * of its own.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import type {
  AbstractProductItem,
  ProductPageSelector,
  SelectorOption,
} from '../../products/AbstractProduct';
import { Attributes } from '../../products/Attributes';
import { resolveOptions } from '../../products/attributeOptions';
import { isPhoneCaseTypeId } from '../../products/productTypePredicates';
import { FormatOptionItem, isOutOfStock, type OptionEntry } from './FormatOptionItem';

export interface AttributeOptionListProps {
  selectors: readonly SelectorOption[];
  items: readonly OptionEntry[];
  onSelect: (item: OptionEntry) => void;
  attribute: string;
  /** The variant that is chosen now. */
  product: AbstractProductItem;
  omitAttributes?: readonly string[];
  /** Of several variants, the one that keeps this attribute. */
  keyAttribute?: string;
  productPageSelectors?: readonly ProductPageSelector[];
  /** Every variant there is: in one of them an option may be in stock. */
  products?: readonly AbstractProductItem[];
  isPriceHidden?: boolean;
  isProductPage?: boolean;
}

/** The options of one attribute; each stands for the variant to which it leads. */
export function AttributeOptionList({
  selectors,
  items,
  onSelect,
  attribute,
  product,
  omitAttributes,
  keyAttribute,
  productPageSelectors = [],
  products = items,
  isPriceHidden,
  isProductPage,
}: AttributeOptionListProps) {
  // Each choice holds an `option`, which gives the label and key, and an `item`, the variant
  // handed back on a tap. The selector names come from the product page's selectors, an empty list
  // if none are given.
  const choices = resolveOptions(selectors, items, {
    attribute,
    product,
    selectorNames: productPageSelectors.map(({ typeName }) => typeName),
    omitted: omitAttributes,
    keyAttribute,
    isProductPage,
  });
  const isPhoneCase = isPhoneCaseTypeId(product.productTypeId);
  // Paper types stand in a column for any product, the substrate only for phone cases. The same
  // flag makes the items horizontal, so layout and item shape change together.
  const isColumn =
    attribute === Attributes.UnifiedPaperType ||
    (isPhoneCase && attribute === Attributes.PhonecaseSubstrate);
  // Outside phone cases this check lets every option through. For a phone case, the value `red`
  // needs a variant in stock whose `internalUid` contains `_red_`; the underscores keep it from
  // matching `_darkred_`. The search runs over `products`, not just the resolved choices, so an
  // option can be available through another variant.
  const isAvailable = ({ value }: SelectorOption) =>
    !isPhoneCase ||
    products.some((item) => !isOutOfStock(item) && item.internalUid.includes(`_${value}_`));

  const renderChoice = ({ option, item }: (typeof choices)[number]) => (
    <FormatOptionItem
      key={option.value}
      item={option}
      product={item}
      onSelect={() => onSelect(item)}
      attribute={attribute}
      isHorizontal={isColumn}
      isPriceHidden={isPriceHidden}
      isAvailable={isAvailable(option)}
    />
  );

  if (isColumn) return <View style={styles.column}>{choices.map(renderChoice)}</View>;
  // With nothing selected this is -1, and the list below first renders max(10, 2) = 10 options.
  // With index 12 it renders 15, so the selected option and two after it are in the first batch.
  const selected = choices.findIndex(({ item }) => item.isSelected);
  return (
    <FlatList
      horizontal
      data={choices}
      keyExtractor={({ option }) => option.value}
      renderItem={({ item }) => renderChoice(item)}
      // The chosen one is in view when the list appears.
      initialNumToRender={Math.max(10, selected + 3)}
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.row}
    />
  );
}

/**
 * A horizontal list grows along its parent by default; `flexGrow: 0` keeps it as high as its
 * options.
 */
const styles = StyleSheet.create({
  column: { gap: 8, paddingHorizontal: 20 },
  list: { flexGrow: 0 },
  row: { gap: 10, paddingHorizontal: 20 },
});
