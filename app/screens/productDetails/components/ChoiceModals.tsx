/*
 * Holds the dialogs in which a customer finishes choosing a product, all driven by the page state
 * passed in. The modal value of that state says which dialog is visible, and closing clears it.
 * Choices go back through the page's own functions or to the store, and the new state comes down
 * again as props. The dialogs for options, thickness and mug size hand over to openEditor when
 * confirmed; the frame picker first waits for a price.
 */
import { useEffect, useState } from 'react';
import { Spinner } from '../../../common/loading/Spinner';
import { OptionListModal } from '../../../common/modals/OptionListModal';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { AbstractFramesPicker } from '../../../components/product/AbstractFramesPicker';
import { AttributeOptionModal } from '../../../components/product/AttributeOptionModal';
import { getFormatTitle, getMugImage } from '../../../components/product/mugFormats';
import { usePriceAnswer } from '../../../components/usePriceAnswer';
import { useLatest } from '../../../helpers/useLatest';
import { tr } from '../../../localisation/tr';
import type { SelectorOption } from '../../../products/AbstractProduct';
import type { PaperFormatRecord } from '../../../products/paperFormats';
import { isCanvasTypeId } from '../../../products/productTypePredicates';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { setAbstractProductAttribute } from '../../../services/catalogue/appLanding';
import { getPriceLists } from '../../../services/prices/priceLists';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { useDispatch, useSelector } from '../../../state/hooks';
import { selectPaperFormat } from '../../../state/paperFormats';
import { CanvasThickness, thicknessOptionFor } from '../canvasThickness';
import { optionsOf } from '../readProduct';
import type { ProductPageState } from '../useProductPage';
import { CanvasThicknessModal } from './CanvasThicknessModal';
import { PricedOption } from './PricedOption';

interface FormatPickerModalProps {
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
function FormatPickerModal({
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
  // The key is null while the picker is hidden. Once visible it is the joined ids, such as
  // "2501,2503", so another set of sizes is another question.
  const { result } = usePriceAnswer(visible ? ids.join() : null, () =>
    getPriceLists(categoryId, ids),
  );
  // Gives undefined until the answer is there, and also for a size that the answer leaves out.
  const priceOf = (format?: PaperFormatRecord) =>
    result?.find(({ productId }) => productId === format?.productId)?.defaultPrice;
  const current = priceOf(currentFormat);

  // This return has to stay below the hooks, which React needs to run in the same order on every
  // render.
  if (formats.length === 0) return null;
  return (
    <OptionListModal
      isVisible={visible}
      title={title}
      items={formats}
      onPress={onRequestClose}
      onApply={onConfirmButtonPress}
      renderItem={(format) => {
        // With 9.36 for the current size and 12.25 for this one, the row gets 2.89. If either
        // price is missing, no difference is passed, rather than one reckoned from zero.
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

type ModalProps = { page: ProductPageState };

function ThicknessModal({ page }: ModalProps) {
  const { product, isPlain, formats, categoryId, currency, modal, setModal } = page;
  const dispatch = useDispatch();
  // The order counts: slim comes first and thick second, in both lists. The prices below and the
  // formats in change are picked by that position.
  const ids = isPlain ? formats.map(({ productId }) => productId) : product.thicknessProductIds;
  const { result } = usePriceAnswer(modal === 'pickThickness' ? ids.join() : null, () =>
    getPriceLists(categoryId, ids, undefined, false),
  );
  // Prices are matched by id and not by their place in the answer, so the answer may come in
  // another order or lack one.
  const [slim, premium] = ids.map(
    (id) => result?.find(({ productId }) => productId === id)?.defaultPrice,
  );

  function change(thickness: CanvasThickness) {
    const isSlim = thickness === CanvasThickness.SLIM;
    // A product with selector options changes its thickness through an attribute in the store. It
    // returns before the formats and the analytics event, which belong to plain products.
    if (!isPlain) {
      const option = thicknessOptionFor(thickness, product.thicknesses);
      // If the product has no option for this thickness, the press changes nothing.
      if (option) dispatch(setAbstractProductAttribute(option as Required<SelectorOption>));
      return;
    }
    const format = formats[isSlim ? 0 : 1];
    // With only one format there is nothing at index 1, and the current choice stays.
    if (format) page.chooseFormat(format.productId);
    trackAnalyticsEvent(
      isSlim ? AnalyticsEvent.CREATE_MY_CANVAS_SLIM : AnalyticsEvent.CREATE_MY_CANVAS_PREMIUM,
    );
  }

  return (
    <CanvasThicknessModal
      visible={modal === 'pickThickness'}
      onRequestClose={() => setModal(undefined)}
      onChangeThickness={change}
      onConfirmButtonPress={page.openEditor}
      difference={slim && premium && { price: premium.p - slim.p, initial: premium.pi - slim.pi }}
      currency={currency}
      selected={page.thickness}
    />
  );
}

/** Nobody buys a frame whose price they haven't seen: until it is there, the tick waits for it. */
function FramePicker({ page }: ModalProps) {
  const { product, currency, price, isPriceAwaited, openEditor, modal, setModal } = page;
  // True from the tick until the price has been settled, or until the customer picks another frame
  // or closes the picker.
  const [isApplied, setIsApplied] = useState(false);
  // The effect below doesn't run again when openEditor changes. Through this ref it still calls
  // the latest one, which knows the frame chosen last.
  const latestOpenEditor = useLatest(openEditor);
  useEffect(() => {
    // After a tick with the price still awaited, the effect stops here and runs again once
    // isPriceAwaited turns false. If the price is already there, it goes on at once.
    if (!isApplied || isPriceAwaited) return;
    // Cleared before opening, so one tick opens the editor once. If the wait ended without a
    // price, the picker stays open and the spinner gives way to the button's text.
    setIsApplied(false);
    if (price) latestOpenEditor.current();
  }, [isApplied, isPriceAwaited, price]);
  return (
    <AbstractFramesPicker
      isVisible={modal === 'pickFrame'}
      bundleGroup={product.frames}
      currentBindingProductId={page.frameId}
      onSelectBinding={(id) => {
        // A tick was meant for the frame before. Without this, the price of the new one would open
        // the editor unasked.
        setIsApplied(false);
        page.chooseFrame(id);
      }}
      onPress={() => {
        // Closing also withdraws the tick, or a late price would open the editor after the
        // customer had left the picker.
        setIsApplied(false);
        setModal(undefined);
      }}
      onApply={() => setIsApplied(true)}
      renderBottomItem={() =>
        isApplied ? (
          <Spinner color={colors.primary} />
        ) : (
          <ThemeText base bold center>
            {price ? formatCurrency(price.p, currency) : ' '}
          </ThemeText>
        )
      }
    />
  );
}

/** What is still to be chosen of a product. */
export function ChoiceModals({ page }: ModalProps) {
  const { product, formats, format, modal, setModal } = page;
  const dispatch = useDispatch();
  const close = () => setModal(undefined);
  // Choosing only sets the attribute. The dialogs then show the new choice because currentOption
  // comes from the page state.
  const choose = (option: SelectorOption) =>
    dispatch(setAbstractProductAttribute(option as Required<SelectorOption>));

  return (
    <>
      {product.pickers?.map(({ type, name }) => (
        <AttributeOptionModal
          key={type}
          isVisible={modal === type}
          title={name}
          items={optionsOf(product, type)}
          currentOption={product.chosenOptions?.[type]}
          abstractProduct={product.abstractProduct}
          onSelect={choose}
          onPress={close}
        />
      ))}
      <AttributeOptionModal
        isVisible={modal === 'pickOption'}
        title={product.preEditorTitle}
        items={product.preEditorOptions || null}
        currentOption={product.preEditorOption || null}
        onSelect={choose}
        onPress={close}
        onApply={page.openEditor}
      />
      <FramePicker page={page} />
      {isCanvasTypeId(product.productTypeId) ? (
        <ThicknessModal page={page} />
      ) : (
        <FormatPickerModal
          visible={modal === 'pickFormat'}
          title={tr('choose_your_mug_size')}
          formats={formats}
          currentFormat={format}
          categoryId={page.categoryId}
          onChange={({ productId, productTypeId, paperFormatId }) => {
            // The page and the store's paper formats each keep the chosen size, so both are told.
            page.chooseFormat(productId);
            dispatch(selectPaperFormat({ productTypeId, paperFormatId }));
          }}
          onRequestClose={close}
          onConfirmButtonPress={page.openEditor}
        />
      )}
    </>
  );
}
