import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useAnswer } from '../../common/useAnswer';
import { useHigherDiscount } from '../../components/product/useHigherDiscount';
import { latestOnly } from '../../helpers/latestOnly';
import { useLatest } from '../../helpers/useLatest';
import { PATIENCE, within } from '../../helpers/within';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import type { BundleItem } from '../../products/AbstractProduct';
import { findMatchingFrameProduct } from '../../products/frames';
import {
  isApparelOrLaterTypeId,
  isCanvasTypeId,
  isMugTypeId,
  isPosterTypeId,
} from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { describeFailure } from '../../services/api/describeFailure';
import { showGallery } from '../../services/catalogue/pixlee';
import { resetDesignEditing } from '../../services/design/opening/openLaidOutEditor';
import { trackProductView } from '../../services/marketing/marketing';
import { getFormatChoices } from '../../services/paperFormats/formatChoices';
import {
  canvasCreateEventName,
  mugCreateEventName,
} from '../../services/productPages/createEvents';
import { productItemSelector } from '../../state/appLandingSelectors';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import * as designStructure from '../../state/designStructure';
import { setToastParams } from '../../state/globalTemporary';
import { useSelector, useStore } from '../../state/hooks';
import type { AppThunk } from '../../state/types';
import type { TextKey } from '../../translations/en-XX';
import { isSoldOut } from './isSoldOut';
import { nextStep } from './nextStep';
import { openFormatEditor, openSpreadEditor } from './openEditors';
import type { OpenProduct } from './readProduct';
import { trackPricedView } from './trackPricedView';
import { useOpenProduct } from './useOpenProduct';
import { usePrice } from './usePrice';

/** While the next screen slides in, the page stays as it was. */
const TRANSITION = 400;

type Params = ScreenProps<'ProductDetails'>['route']['params'];

function nameOf({ productTypeId, title }: OpenProduct, params: Params) {
  const { abstractProduct, title: chosen, formatType } = params;
  return abstractProduct && !isPosterTypeId(productTypeId) && chosen && formatType
    ? `${chosen} - ${tr(formatType as TextKey)}`
    : title;
}

/** The product of the page, what it costs, and how the customer's choices lead to an editor. */
export function useProductPage({ navigation, route: { params } }: ScreenProps<'ProductDetails'>) {
  const { isSelectMyPhotos = false, voucher } = params;
  const { dispatch, getState } = useStore();
  const currency = useSelector(cartCurrencySelector);
  const product = useOpenProduct(params);
  const { productTypeId, abstractProduct, variant } = product;
  const [round, setRound] = useState(0);
  const [modal, setModal] = useState<string>();
  const [isOpening, setIsOpening] = useState(false);

  // Products without variants have formats instead, some of them a few to choose from.
  const isPlain = !isApparelOrLaterTypeId(productTypeId);
  const [formatAttempt, setFormatAttempt] = useState(0);
  const { productId: firstId } = params;
  const found = useAnswer(isPlain && firstId ? `${firstId} ${formatAttempt}` : null, () =>
    within(PATIENCE, getFormatChoices(firstId!, productTypeId)),
  );
  const formats = found.result ?? [];
  const [formatId, setFormatId] = useState(firstId);
  const format = formats.find(({ productId }) => productId === formatId);

  const categoryId = isPlain ? format?.categoryId : abstractProduct?.categoryId;
  const sold = isPlain ? format : variant;
  const productId = sold?.productId;
  // Another variant has frames of its own: the one that looks like the chosen one.
  const [chosenFrame, setChosenFrame] = useState<BundleItem>();
  const frames = product.frames?.items ?? [];
  const frame =
    chosenFrame &&
    (frames.find((each) => each.productId === chosenFrame.productId) ??
      findMatchingFrameProduct(chosenFrame, frames));
  const frameId = frame?.productId ?? 0;
  const { price, isLoading, error } = usePrice(
    sold && { categoryId, productId: sold.productId, productTypeId: sold.productTypeId },
    frameId,
    round,
  );
  const higherDiscount = useHigherDiscount(productId, price, voucher);
  const isPriceAwaited = isLoading || found.loading;

  // A frame that has no price can't be sold: the one before stays.
  const pricedFrame = useRef<BundleItem>(undefined);
  useEffect(() => {
    if (isPriceAwaited) return;
    if (price) pricedFrame.current = chosenFrame;
    else if (chosenFrame !== pricedFrame.current) {
      setChosenFrame(pricedFrame.current);
      dispatch(setToastParams({ text: describeFailure(error), type: 'error' }));
    }
  }, [dispatch, isPriceAwaited, price, chosenFrame, error]);

  const retry = useCallback(() => {
    setFormatAttempt((count) => (found.error ? count + 1 : count));
    setRound((count) => count + 1);
  }, [found.error]);
  const latestRetry = useLatest(retry);
  const isFirstVisit = useRef(true);
  useFocusEffect(
    useCallback(() => {
      if (!isFirstVisit.current) latestRetry.current();
      isFirstVisit.current = false;
    }, []),
  );

  const encPublicDesignId = format?.encPublicDesignId ?? '';
  useFocusEffect(
    useCallback(() => {
      dispatch(showGallery(encPublicDesignId));
    }, [dispatch, encPublicDesignId]),
  );

  const opened = useRef({ title: product.title, variant });
  useEffect(() => {
    const { title, variant: first } = opened.current;
    dispatch(designStructure.resetState());
    trackAnalyticsEvent(AnalyticsEvent.PRODUCT_PAGE, { productName: title }, [
      AnalyticsProvider.FIREBASE,
    ]);
    if (first) {
      const { sku, categoryId: soldIn } = first as { sku?: string; categoryId?: number };
      trackProductView({ sku, categoryId: soldIn }, false);
    }
  }, [dispatch]);
  const view = { productId, categoryId, encPublicDesignId, currency, price: price?.p };
  const latestView = useLatest(view);
  const isPriced = price !== undefined;
  useEffect(() => {
    const { price: amount, ...seen } = latestView.current;
    if (isPriced && isPlain && productId && amount) {
      trackPricedView({ ...seen, productId, title: opened.current.title, price: amount });
    }
  }, [isPriced, isPlain, productId]);

  // An editor that comes after the customer left, or after its time, doesn't open any more.
  const [beginOpening] = useState(latestOnly);
  useEffect(() => () => void beginOpening(), [beginOpening]);

  async function open(makeEditor: (isAwaited: () => boolean) => AppThunk<Promise<void>>) {
    const isAwaited = beginOpening();
    setModal(undefined);
    setIsOpening(true);
    try {
      await within(PATIENCE, dispatch(makeEditor(isAwaited)));
    } catch (failure) {
      if (!isAwaited()) return;
      beginOpening();
      BMAlert(describeFailure(failure));
      setIsOpening(false);
      return;
    }
    setTimeout(() => setIsOpening(false), TRANSITION);
  }

  function openEditor() {
    if (isPlain && format) open(() => openFormatEditor(format, isSelectMyPhotos));
    // The choice of a format above the page may have changed it since the page was drawn.
    const chosen = productItemSelector(getState()) ?? variant;
    if (isPlain || !abstractProduct || !chosen) return;
    open((isAwaited) =>
      openSpreadEditor({
        abstractProduct,
        internalUid: chosen.internalUid,
        productId: chosen.productId,
        posterBindingProductId: frameId || undefined,
        productName: nameOf(product, params),
        isSelectMyPhotos,
        isAwaited,
      }),
    );
  }

  // It opens with what the customer has chosen by then.
  const latestOpenEditor = useLatest(openEditor);

  function goOn() {
    if (found.result?.length === 0) {
      BMAlert(
        tr('unsupported_format.choose_different_one_title'),
        tr('unsupported_format.choose_different_one_description'),
      );
      return;
    }
    if (!price) return retry();
    if (isPlain && isMugTypeId(productTypeId)) {
      trackAnalyticsEvent(mugCreateEventName(productTypeId, true));
    }
    if (isPlain && isCanvasTypeId(productTypeId)) {
      trackAnalyticsEvent(canvasCreateEventName(product.paperFormatId, true));
    }
    const step = nextStep({
      productTypeId,
      preEditorOptions: product.preEditorOptions?.length ?? 0,
      frames: product.frames?.items?.length ?? 0,
      thicknesses: product.thicknesses?.length ?? 0,
      formats: formats.length,
    });
    if (step === 'openEditor') openEditor();
    else if (step === 'chooseFormat') {
      // The design of an earlier visit stays as it is.
      dispatch(resetDesignEditing());
      navigation.navigate('ChooseFormatsModal', {
        onClose: () => latestOpenEditor.current(),
      });
    } else setModal(step);
  }

  return {
    product,
    name: nameOf(product, params),
    isPlain,
    formats,
    format,
    chooseFormat: setFormatId,
    categoryId,
    productId,
    currency,
    price,
    isPriceAwaited,
    higherDiscount,
    frameId,
    chooseFrame: (id: number) => setChosenFrame(frames.find((each) => each.productId === id)),
    isSoldOut: isSoldOut(product),
    isOpening,
    modal,
    setModal,
    goOn,
    openEditor,
    retry,
  };
}

export type ProductPageState = ReturnType<typeof useProductPage>;
