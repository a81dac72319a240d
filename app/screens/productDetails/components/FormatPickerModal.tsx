import type { ImageSourcePropType } from 'react-native';
import { OptionListModal } from '../../../common/modals/OptionListModal';
import { useAnswer } from '../../../common/useAnswer';
import { tr } from '../../../localisation/tr';
import type { PaperFormatRecord } from '../../../products/paperFormats';
import { getPriceLists } from '../../../services/prices/priceLists';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { useSelector } from '../../../state/hooks';
import type { TextKey } from '../../../translations/en-XX';
import { PricedOption } from './PricedOption';

/** By the format's name and the kind of mug. */
export const MUG_IMAGES: Record<string, ImageSourcePropType | undefined> = {
  mug_15oz_91: require('../../../../image/mug/mug_15oz_91.png'),
  mug_15oz_92: require('../../../../image/mug/mug_15oz_92.png'),
  mug_200x96_91: require('../../../../image/mug/mug_200x96_91.png'),
  mug_200x96_92: require('../../../../image/mug/mug_200x96_92.png'),
};

const keyOf = ({ name, productTypeId }: PaperFormatRecord) => `${name}_${productTypeId}`;
const titleOf = (format: PaperFormatRecord) =>
  tr(keyOf(format) as TextKey) || tr(format.name as TextKey) || format.name;

export interface FormatPickerModalProps {
  visible: boolean;
  onRequestClose: () => void;
  onChange: (format: PaperFormatRecord) => void;
  onConfirmButtonPress: () => void;
  currentFormat?: PaperFormatRecord;
  formats: readonly PaperFormatRecord[];
  title: string;
  categoryId?: number;
}

/** The sizes of a mug, with what each costs more or less. */
export function FormatPickerModal({
  visible,
  onRequestClose,
  onChange,
  onConfirmButtonPress,
  currentFormat,
  formats,
  title,
  categoryId,
}: FormatPickerModalProps) {
  const currency = useSelector(cartCurrencySelector);
  const ids = formats.map(({ productId }) => productId);
  const { result } = useAnswer(visible ? ids.join() : null, () => getPriceLists(categoryId, ids));
  const priceOf = (format?: PaperFormatRecord) =>
    result?.find(({ productId }) => productId === format?.productId)?.defaultPrice;
  const current = priceOf(currentFormat);

  if (formats.length === 0) return null;
  return (
    <OptionListModal
      isVisible={visible}
      title={title}
      items={formats}
      onPress={onRequestClose}
      onApply={onConfirmButtonPress}
      renderItem={(format) => {
        const price = priceOf(format);
        return (
          <PricedOption
            title={titleOf(format)}
            testID={format.name}
            picture={MUG_IMAGES[keyOf(format)]}
            isSelected={format.productId === currentFormat?.productId}
            difference={
              price && current
                ? { price: price.p - current.p, initial: price.pi - current.pi }
                : undefined
            }
            currency={currency}
            onPress={() => onChange(format)}
          />
        );
      }}
    />
  );
}
