import { ICONS } from '../../common/images/ICONS';
import { OptionListModal } from '../../common/modals/OptionListModal';
import type { AbstractProduct, SelectorOption } from '../../products/AbstractProduct';
import { isApparelTypeId } from '../../products/productTypePredicates';
import { ColorSwatch } from '../catalogue/ColorSwatch';
import { isOutOfStock } from './FormatOptionItem';
import { OptionButton } from './OptionButton';

export interface AttributeOptionModalProps {
  isVisible: boolean;
  items?: readonly SelectorOption[] | null;
  currentOption?: Pick<SelectorOption, 'value'> | null;
  /** The sheet wants to be closed. */
  onPress: () => void;
  onSelect: (option: SelectorOption) => void;
  onApply?: () => void;
  title?: string;
  /** Tells what is sold out. */
  abstractProduct?: AbstractProduct | null;
  /** An offer of the shop has only what there is. */
  type?: 'upsell';
}

/** The options of one attribute, such as the colours of a shirt. */
export function AttributeOptionModal({
  isVisible,
  items,
  currentOption,
  onPress,
  onSelect,
  onApply,
  title = '',
  abstractProduct,
  type,
}: AttributeOptionModalProps) {
  if (!items?.length) return null;
  const variants = abstractProduct?.products ?? [];
  // Here the shop's word is needed: a variant of which it says nothing isn't sold.
  const inStock = variants.filter(
    (variant) => variant.avalilabilityStatus?.status && !isOutOfStock(variant),
  );
  const isEveryOptionSold = type === 'upsell' || !isApparelTypeId(variants[0]?.productTypeId);
  const isSold = ({ value }: SelectorOption) =>
    isEveryOptionSold ||
    inStock.some(({ attributes }) => attributes.some((attribute) => attribute.value === value));

  return (
    <OptionListModal
      isVisible={isVisible}
      title={title}
      items={items}
      onPress={onPress}
      onApply={onApply}
      description={items.find(({ value }) => value === currentOption?.value)?.name}
      renderItem={(option) => {
        const { value, name, hexColor, hexColor2, iconUrl, localIconUrl } = option;
        const choice = {
          selected: value === currentOption?.value,
          disabled: !isSold(option),
          onPress: () => onSelect(option),
          testID: `${value}_button`,
        };
        return hexColor ? (
          <ColorSwatch {...choice} color={hexColor} color2={hexColor2} text={name} isTitleHidden />
        ) : (
          <OptionButton
            {...choice}
            title={name}
            iconUrl={iconUrl}
            iconLocal={ICONS[localIconUrl as 'aluminiumPlain'] as number | undefined}
          />
        );
      }}
    />
  );
}
