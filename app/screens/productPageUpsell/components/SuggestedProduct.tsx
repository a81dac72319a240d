/*
 * Shows one suggestion of the upsell: a picture of the chosen product, a button for each option,
 * its name and its price. The choice itself lives in the parent. A button opens the modal of its
 * attribute, and picking a value there looks up the product that has it and passes it to onChoose,
 * after which the new product comes back as a prop.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ICONS } from '../../../common/images/ICONS';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { Price } from '../../../common/price/Price';
import { ThemeText } from '../../../common/theme/ThemeText';
import { AttributeOptionModal } from '../../../components/product/AttributeOptionModal';
import { OptionSelectorButton } from '../../../components/product/OptionSelectorButton';
import { attributeIconFor } from '../../../products/Attributes';
import type { UpsellOption, UpsellProduct } from '../../../products/PersonalizedUpsell';
import { attributeValueOf, isAlike, type Suggestion } from '../preselectUpsellProduct';

interface SuggestedProductProps {
  suggestion: Suggestion;
  /** As it is chosen now. */
  product: UpsellProduct | undefined;
  /**
   * Gets a whole product out of the suggestion, not just the value that was picked.
   */
  onChoose: (product: UpsellProduct) => void;
  currency: string;
}

export function SuggestedProduct({
  suggestion,
  product,
  onChoose,
  currency,
}: SuggestedProductProps) {
  const { products, options = [], translations } = suggestion;
  const { width } = useWindowDimensions();
  // The attribute whose modal is open. One value for all of them means that two modals can't be
  // open at once.
  const [open, setOpen] = useState<string>();
  // Has to stay below the hooks, which must run in the same order on every render.
  if (!product) return null;

  const renderButton = ({ attribute, name, values }: UpsellOption) => {
    // Undefined if the product has a value that the option doesn't list; the button is drawn all
    // the same.
    const option = values.find(({ value }) => value === attributeValueOf(product, attribute));
    return (
      <OptionSelectorButton
        key={attribute}
        item={option}
        title={name}
        source={ICONS[attributeIconFor(attribute) as 'colour'] as number | undefined}
        onPress={() => setOpen(attribute)}
        testID={`product_details.selector.${attribute}`}
      />
    );
  };
  // Without an initial price the upgrade price serves as both, so 5 is shown as 5 with no
  // difference between the two.
  const { upgradePrice, upgradeInitialPrice = upgradePrice } = product;

  // Options alternate between the two groups: of three, the first and third go left, the second
  // right.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <PreloadableImage
        source={{ uri: product.previewUrl }}
        resizeMode="contain"
        style={{ width, height: (width * 2) / 3 }}
      />
      <View style={styles.options}>
        <View style={styles.group}>{options.filter((_, i) => i % 2 === 0).map(renderButton)}</View>
        <View style={styles.group}>{options.filter((_, i) => i % 2 === 1).map(renderButton)}</View>
      </View>
      <ThemeText base bold center style={styles.name}>
        {[translations?.label, product.label].filter(Boolean).join(', ')}
      </ThemeText>
      {upgradePrice && upgradeInitialPrice ? (
        <Price
          size="base"
          prefix="+"
          price={upgradeInitialPrice.value}
          discountPrice={upgradePrice.value}
          suffix={translations?.perItem}
          currency={currency}
        />
      ) : null}
      {options.map(({ attribute, values }) => {
        // The products a tap in this modal can lead to, judged against the one chosen now. Values
        // that none of them has are left out of the list, so a combination that isn't on offer
        // can't be picked. The filter also makes a new array, so sorting leaves the suggestion's
        // own values in their order.
        const candidates = products.filter((each) => isAlike(each, product, attribute));
        const find = (value: string) =>
          candidates.find((each) => attributeValueOf(each, attribute) === value);
        return (
          <AttributeOptionModal
            key={attribute}
            type="upsell"
            isVisible={open === attribute}
            items={values.filter(({ value }) => find(value)).sort((a, b) => a.order - b.order)}
            currentOption={{ value: attributeValueOf(product, attribute) ?? '' }}
            onSelect={({ value }) => {
              // Looked up again by value, since the modal hands back an item and not a product.
              const found = find(value);
              if (found) onChoose(found);
            }}
            onPress={() => setOpen(undefined)}
          />
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingBottom: 24 },
  options: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    marginTop: 8,
  },
  group: { flexDirection: 'row' },
  name: { paddingHorizontal: 20, marginVertical: 8 },
});
