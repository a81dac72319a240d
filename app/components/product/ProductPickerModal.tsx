import { StyleSheet, View } from 'react-native';
import { ChoiceSheet } from '../../common/modals/OptionListModal';
import { AttributeSelector, type AttributeSelectorProps } from './AttributeSelector';

export interface ProductPickerModalProps
  extends Pick<
    AttributeSelectorProps,
    'attribute' | 'groupingAttribute' | 'abstractProduct' | 'hasFrame'
  > {
  isVisible: boolean;
  title: string;
  /** The sheet wants to be closed. */
  onPress: () => void;
  products?: AttributeSelectorProps['products'] | null;
  product?: AttributeSelectorProps['product'] | null;
  /** At once, with every tap. */
  onSelectProduct: AttributeSelectorProps['onSelect'];
  /** Offers every product of the chosen group. */
  isStudioSelection?: boolean;
}

/** Chooses a product by one attribute, such as a canvas's thickness. */
export const ProductPickerModal = ({
  isVisible,
  title,
  onPress,
  products,
  product,
  onSelectProduct,
  isStudioSelection = false,
  ...picked
}: ProductPickerModalProps) => (
  <ChoiceSheet isVisible={isVisible} title={title} onPress={onPress}>
    <View style={styles.picker}>
      {product && products ? (
        <AttributeSelector
          {...picked}
          products={products}
          product={product}
          onSelect={onSelectProduct}
          isProductPage={isStudioSelection}
        />
      ) : null}
    </View>
  </ChoiceSheet>
);

const styles = StyleSheet.create({ picker: { paddingBottom: 20 } });
