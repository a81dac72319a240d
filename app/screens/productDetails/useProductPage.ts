/*
 * Holds the state of the product page and decides what happens when the customer goes on. The open
 * product is kept for this page, useSoldProduct turns it into something with a price, and goOn
 * asks nextStep whether to open an editor, choose a format or show a modal. Functions that outlive
 * a render are called through useLatest refs, so they work with the newest choices.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useEditorOpening } from '../../components/useEditorOpening';
import { useKept } from '../../helpers/useKept';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import type { RouteParams } from '../../navigation/RouteParams';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import { isCanvasTypeId, isMugTypeId, isPosterTypeId } from '../../products/productTypePredicates';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { setAppLanding } from '../../services/catalogue/appLanding';
import { resetDesignEditing } from '../../services/design/opening/openLaidOutEditor';
import {
  canvasCreateEventName,
  mugCreateEventName,
} from '../../services/productPages/createEvents';
import type { AppLandingState } from '../../state/appLanding';
import { productItemSelector } from '../../state/appLandingSelectors';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { shallowEqual, useSelector, useStore } from '../../state/hooks';
import type { TextKey } from '../../translations/en-XX';
import { thicknessOf } from './canvasThickness';
import { isSoldOut } from './isSoldOut';
import { nextStep } from './nextStep';
import { openFormatEditor, openSpreadEditor } from './openEditors';
import { type OpenProduct, readProduct } from './readProduct';
import { useProductReports } from './useProductReports';
import { useSoldProduct } from './useSoldProduct';

/**
 * Compares by reference and leaves internalUid out, so another variant of the same product still
 * counts as the same. Two missing states are equal, too.
 */
const isOfSameProduct = (a: AppLandingState, b: AppLandingState) =>
  a?.abstractProduct === b?.abstractProduct &&
  a?.productPage === b?.productPage &&
  a?.productItems === b?.productItems &&
  a?.contentItems === b?.contentItems;

/**
 * The product that was open when the page opened, as it is chosen now. Screens above or in other
 * tabs open products of their own in the state: with the page, its own is back there.
 */
function useOpenProduct(params: RouteParams['ProductDetails']) {
  const { dispatch, getState } = useStore();
  const open = useSelector(({ appLanding }) => appLanding);
  const own = useKept(open, (kept) => isOfSameProduct(open, kept));
  const latestOwn = useLatest(own);

  useFocusEffect(
    useCallback(() => {
      // Read from the ref at the moment of focus: with own as a dependency, the effect would also
      // run on a change of product while the page is in view.
      const landing = latestOwn.current;
      if (!landing || isOfSameProduct(getState().appLanding, landing)) return;
      // These come first in the spread, so what landing has wins, and what it lacks is sent as
      // undefined rather than left out.
      const others = { contentItems: undefined, productItems: undefined, productPage: undefined };
      dispatch(setAppLanding({ ...others, ...landing }));
    }, [dispatch, getState]),
  );

  // The uid from the route is a fallback for when the state names no variant. The memo keeps the
  // object the same until one of the two changes.
  const appLanding = useMemo(
    () => ({ ...own, internalUid: own?.internalUid ?? params.internalUid }),
    [own, params.internalUid],
  );
  return useSelector((state) => readProduct({ ...state, appLanding }, params), shallowEqual);
}

type Params = ScreenProps<'ProductDetails'>['route']['params'];

/**
 * A chosen title "Cotton" with a format that translates to "Large" gives "Cotton - Large".
 * Posters, and products that lack one of these params, go by their own title.
 */
function nameOf({ productTypeId, title }: OpenProduct, params: Params) {
  const { abstractProduct, title: chosen, formatType } = params;
  return abstractProduct && !isPosterTypeId(productTypeId) && chosen && formatType
    ? `${chosen} - ${tr(formatType as TextKey)}`
    : title;
}

/** The product of the page, what it costs, and how the customer's choices lead to an editor. */
export function useProductPage({ navigation, route: { params } }: ScreenProps<'ProductDetails'>) {
  const { isSelectMyPhotos = false } = params;
  const { dispatch, getState } = useStore();
  const currency = useSelector(cartCurrencySelector);
  const product = useOpenProduct(params);
  const { productTypeId, abstractProduct, variant } = product;
  const sold = useSoldProduct(product, params);
  const { isPlain, format, price, retry } = sold;
  const [modal, setModal] = useState<string>();
  const { isOpening, open } = useEditorOpening();

  useEffect(() => {
    dispatch(resetDesignEditing());
  }, [dispatch]);
  useProductReports(product, sold, currency);

  // Prices may have changed meanwhile.
  const latestRetry = useLatest(retry);
  // The first focus comes with the opening of the page, when the price is being asked for anyway;
  // later ones ask again. The flag has to be cleared after the check, or the first visit would
  // retry as well.
  const isFirstVisit = useRef(true);
  useFocusEffect(
    useCallback(() => {
      if (!isFirstVisit.current) latestRetry.current();
      isFirstVisit.current = false;
    }, []),
  );

  function openEditor() {
    setModal(undefined);
    if (isPlain && format) open(() => openFormatEditor(format, isSelectMyPhotos));
    // The choice of a format above the page may have changed it since the page was drawn.
    const chosen = productItemSelector(getState()) ?? variant;
    // Plain products end here, whether or not they had a format to open. The others need both an
    // abstract product and a variant; without them nothing opens.
    if (isPlain || !abstractProduct || !chosen) return;
    // A frameId of 0 stands for no frame and is passed on as undefined.
    open((isAwaited) =>
      openSpreadEditor({
        abstractProduct,
        internalUid: chosen.internalUid,
        productId: chosen.productId,
        posterBindingProductId: sold.frameId || undefined,
        productName: nameOf(product, params),
        isSelectMyPhotos,
        isAwaited,
      }),
    );
  }

  // It opens with what the customer has chosen by then.
  const latestOpenEditor = useLatest(openEditor);

  function goOn() {
    if (sold.isUnsupported) {
      BMAlert(
        tr('unsupported_format.choose_different_one_title'),
        tr('unsupported_format.choose_different_one_description'),
      );
      return;
    }
    // With no price and none on its way, the tap asks for the price again instead of going on. A
    // price still awaited doesn't stop it here.
    if (!price && !sold.isPriceAwaited) return retry();
    if (isPlain && isMugTypeId(productTypeId)) {
      trackAnalyticsEvent(mugCreateEventName(productTypeId, true));
    }
    if (isPlain && isCanvasTypeId(productTypeId)) {
      trackAnalyticsEvent(canvasCreateEventName(product.paperFormatId, true));
    }
    // Lists that are missing count as empty, so nextStep gets numbers in any case.
    const step = nextStep({
      productTypeId,
      preEditorOptions: product.preEditorOptions?.length ?? 0,
      frames: product.frames?.items?.length ?? 0,
      thicknesses: product.thicknesses?.length ?? 0,
      formats: sold.formats.length,
    });
    // Steps other than these two are the names of modals and go straight into the modal state.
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
    ...sold,
    product,
    name: nameOf(product, params),
    currency,
    thickness: thicknessOf(format?.productTypeId, product.thickness),
    isSoldOut: isSoldOut(product),
    isOpening,
    modal,
    setModal,
    goOn,
    openEditor,
  };
}

export type ProductPageState = ReturnType<typeof useProductPage>;
