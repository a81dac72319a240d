/*
 * Shows the options of one attribute with their prices, and above them, if a grouping attribute
 * has several values, a row of buttons for it. The chosen group filters both the options and the
 * variants; the remaining variants' ids are then used to ask for price lists, and the rows found
 * are joined to the variants for `AttributeOptionList`. A tap on an option or a group ends in
 * `onSelect` with a variant. The choice itself lives with the parent, which passes it back as
 * `product`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { AbstractProduct, AbstractProductItem } from '../../products/AbstractProduct';
import { Attributes } from '../../products/Attributes';
import {
  activeItemForAttribute,
  filterProducts,
  findItemInAbstractProductWithSelector,
  itemsForSelector,
  selectorsForAttribute,
} from '../../products/abstractProductItems';
import { findAttributeValue, isSameProductVariant } from '../../products/attributeOptions';
import { getPriceLists, priceRowOf } from '../../services/prices/priceLists';
import { usePriceAnswer } from '../usePriceAnswer';
import { AttributeOptionList, type AttributeOptionListProps } from './AttributeOptionList';
import { OptionButton } from './OptionButton';

export interface AttributeSelectorProps
  extends Pick<AttributeOptionListProps, 'keyAttribute' | 'isPriceHidden' | 'isProductPage'> {
  attribute: string;
  /** Its options stand above, and cut the others down to those that exist with it. */
  groupingAttribute?: string;
  products: readonly AbstractProductItem[];
  /**
   * Just these three fields are promised by the caller.
   */
  abstractProduct: Pick<AbstractProduct, 'products' | 'productPageSelectors' | 'categoryId'>;
  /** The variant that is chosen now. */
  product: AbstractProductItem;
  onSelect: (product: AbstractProductItem) => void;
  /** Those may change with the choice. */
  attributesToOmit?: readonly string[];
  /** How many the prices are for; as a rule, as many as the shop shows first. */
  quantity?: number;
  /**
   * Gets the height of the whole picker, group buttons and frame note included, whenever its
   * layout changes.
   */
  onLayoutHeightChanged?: (height: number) => void;
  /** Whether a frame is chosen, too, which the prices of the options don't include. */
  hasFrame?: boolean;
}

/** Picks one attribute of a product, and says what each option costs. */
export function AttributeSelector({
  attribute,
  groupingAttribute,
  products,
  abstractProduct,
  product,
  onSelect,
  attributesToOmit = [],
  quantity,
  isProductPage = false,
  onLayoutHeightChanged,
  hasFrame = false,
  ...list
}: AttributeSelectorProps) {
  // The helpers take a whole `AbstractProduct`. The cast adds no data, so a helper called with
  // `whole` can rely on no more than the three fields picked in the props.
  const whole = abstractProduct as AbstractProduct;
  // Without a grouping attribute, or without an active value for it, `group` is falsy and
  // `filters` stays empty, so options and variants aren't narrowed by group.
  const group = groupingAttribute && activeItemForAttribute(whole, product, groupingAttribute);
  const filters = group ? [{ typeName: groupingAttribute, value: group.value }] : [];

  const options = selectorsForAttribute(whole, attribute, filters) ?? [];
  const variants = filterProducts(products, filters);
  // Several variants can share one product id, and the set keeps one of each: 7, 7, 9 become 7, 9.
  const ids = [...new Set(variants.map(({ productId }) => productId))];
  // The joined ids, such as "7,9", identify the request, so another group with other products gets
  // another key. With no ids the key is null. Until there is an answer `prices` is empty and the
  // options are shown without their rows.
  const { result: prices } = usePriceAnswer(ids.length > 0 ? ids.join() : null, () =>
    getPriceLists(abstractProduct.categoryId, ids),
  );
  // This return has to stay below `usePriceAnswer`: a hook that is skipped on some renders breaks
  // React's order of hooks.
  if (variants.length === 0) return null;

  // Attributes that may differ between two variants that still count as the same choice. The
  // grouping attribute is among them. The list serves the comparison below and goes on to
  // `AttributeOptionList`.
  const omitted = [
    Attributes.BmMugColor,
    ...attributesToOmit,
    ...(groupingAttribute ? [groupingAttribute] : []),
  ];
  const { productPageSelectors = [] } = abstractProduct;
  const names = productPageSelectors.map(({ typeName }) => typeName);
  const chosen = findAttributeValue(product, attribute);
  // On the product page every variant of the group stays. Elsewhere a variant must match the
  // current one apart from the omitted attributes and `attribute` itself, which has to be left out
  // because the options differ in just that.  `isSelected` compares the attribute's value, not the
  // variant, so several entries can be selected at once: if the chosen size is M, each variant in
  // M is marked.
  const entries = variants
    .filter(
      (variant) =>
        isProductPage || isSameProductVariant(variant, product, [...omitted, attribute], names),
    )
    .map((variant) => ({
      ...variant,
      isSelected: findAttributeValue(variant, attribute) === chosen,
      prices: priceRowOf(
        prices?.find(({ productId }) => productId === variant.productId),
        quantity,
      ),
    }));
  // Read without `filters`, so that the other groups stay on offer after one is chosen. A single
  // group gives no choice, and its row is left out.
  const groups = groupingAttribute ? (selectorsForAttribute(whole, groupingAttribute) ?? []) : [];

  /** Selects the variant in this group that is most like the current one. */
  function chooseGroup(value: string) {
    // The assertion holds because group buttons exist only when `groupingAttribute` is set;
    // without it `groups` is empty.
    const choice = { typeName: groupingAttribute!, value };
    const ofGroup = itemsForSelector(products, choice);
    const found = findItemInAbstractProductWithSelector(ofGroup, product, choice);
    // If no variant of the group is found, the current choice stays as it is.
    if (found) onSelect(found);
  }

  return (
    <View
      style={styles.picker}
      onLayout={({ nativeEvent }) => onLayoutHeightChanged?.(nativeEvent.layout.height)}
    >
      {groups.length > 1 && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.groups}
          contentContainerStyle={styles.groupRow}
        >
          {groups.map(({ value, name }) => (
            <OptionButton
              key={value}
              title={name}
              selected={!!group && value === group.value}
              onPress={() => chooseGroup(value)}
              testID={`${groupingAttribute}_${value}_button`}
            />
          ))}
        </ScrollView>
      )}
      <AttributeOptionList
        {...list}
        selectors={options}
        items={entries}
        // The page goes on with the variant itself.
        onSelect={({ isSelected, prices: _, ...item }) => onSelect(item as AbstractProductItem)}
        attribute={attribute}
        product={product}
        omitAttributes={omitted}
        productPageSelectors={productPageSelectors}
        products={abstractProduct.products}
        isProductPage={isProductPage}
      />
      {hasFrame ? (
        <ThemeText tiny center color={colors.fontPrimaryLight3}>
          {tr('view_design_family.frame_not_included')}
        </ThemeText>
      ) : null}
    </View>
  );
}

/**
 * `flexGrow: 0` keeps the row of groups from taking spare height in the picker.
 */
const styles = StyleSheet.create({
  picker: { gap: 12 },
  groups: { flexGrow: 0 },
  groupRow: { gap: 10, paddingHorizontal: 20 },
});
