import { StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { BottomSheet } from '../../common/modals/BottomSheet';
import { CloseButton } from '../../common/theme/CloseButton';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';
import { AttributeSelector, type AttributeSelectorProps } from './AttributeSelector';

export interface ProductPickerModalProps
  extends Pick<AttributeSelectorProps, 'attribute' | 'groupingAttribute' | 'abstractProduct'> {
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
  <BottomSheet
    isVisible={isVisible}
    onClose={onPress}
    dimming={0.2}
    title={title}
    left={<CloseButton onPress={onPress} />}
    right={
      <NavBarButton
        accessibilityLabel={tr('common.confirm')}
        onPress={onPress}
        iconMaterial={<MaterialIcon name="check" size={24} color={colors.fontPrimaryLight2} />}
      />
    }
  >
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
  </BottomSheet>
);

const styles = StyleSheet.create({ picker: { paddingBottom: 20 } });
