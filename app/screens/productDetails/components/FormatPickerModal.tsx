/*
 * Lets a customer choose among the sizes of a mug and see what each costs compared with the
 * current one. The parent owns the selection and the visibility; this component only asks for the
 * prices and works out the differences.
 */
import { OptionListModal } from '../../../common/modals/OptionListModal';
import { useAnswer } from '../../../common/useAnswer';
import { getFormatTitle, getMugImage } from '../../../components/product/mugFormats';
import type { PaperFormatRecord } from '../../../products/paperFormats';
import { getPriceLists } from '../../../services/prices/priceLists';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { useSelector } from '../../../state/hooks';
import { PricedOption } from './PricedOption';

export interface FormatPickerModalProps {
  visible: boolean;
  onRequestClose: () => void;
  onChange: (format: PaperFormatRecord) => void;
  onConfirmButtonPress: () => void;
  /**
   * Without it no row is selected and no difference can be shown.
   */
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
  // Hidden, the picker has a null key; visible, its key is the list of ids, so the question
  // follows the formats passed in.
  const { result } = useAnswer(visible ? ids.join() : null, () => getPriceLists(categoryId, ids));
  const priceOf = (format?: PaperFormatRecord) =>
    result?.find(({ productId }) => productId === format?.productId)?.defaultPrice;
  // Differences are measured from this price, so they all shift when another size is selected.
  const current = priceOf(currentFormat);

  // An empty list shows no dialog at all, even when visible is true. The hooks above still run, as
  // React requires.
  if (formats.length === 0) return null;
  return (
    <OptionListModal
      isVisible={visible}
      title={title}
      items={formats}
      onPress={onRequestClose}
      onApply={onConfirmButtonPress}
      renderItem={(format) => {
        // A cheaper size gets a negative difference: 9.36 against a current 12.25 gives -2.89. The
        // initial prices are subtracted in the same way, pi from pi.
        const price = priceOf(format);
        return (
          <PricedOption
            title={getFormatTitle(format)}
            testID={format.name}
            picture={getMugImage(format)}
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
