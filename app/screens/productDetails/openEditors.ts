/*
 * Leads from the product page into an editor by two routes: one starts from a chosen variant, the
 * other from a paper format. The variant route may stop at an upsell page, and checks after
 * waiting for the offer that the customer is still there. The format route picks an editor by
 * product type. Apart from photobooks, the create mode is set in the store before an editor opens.
 */
import { delay } from '../../helpers/delay';
import { NavigationService } from '../../navigation/NavigationService';
import type { AbstractProduct } from '../../products/AbstractProduct';
import type { PaperFormatRecord } from '../../products/paperFormats';
import {
  isCanvasTypeId,
  isMugTypeId,
  isPhotobookTypeId,
  isWallpaperTypeId,
} from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import {
  FacebookAnalyticsEvent,
  FacebookEventParameter,
  logFacebookEvents,
} from '../../services/analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { isCountryEnabledInRealtimeConfig } from '../../services/configuration/isCountryEnabledInRealtimeConfig';
import { openEditorFromDesign } from '../../services/design/opening/openEditorFromDesign';
import {
  openCanvasEditor,
  openMugEditor,
  openPosterEditor,
} from '../../services/design/opening/openLaidOutEditor';
import { goToFlipbookCreator } from '../../services/design/opening/photoSelection';
import { fetchProductUpsell } from '../../services/upsell/fetchProductUpsell';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { setProductCreateMode } from '../../state/global';
import { selectPaperFormat } from '../../state/paperFormats';
import type { AppThunk } from '../../state/types';

/** Countries where the shop may offer something better before the editor opens. */
export const UPSELL_CONFIG_CAME = 'is_product_upsell_enabled';
/** Nobody waits longer for an offer. */
const OFFER_PATIENCE = 3000;

export interface ChosenVariant {
  abstractProduct: AbstractProduct;
  internalUid: string;
  productId: number;
  posterBindingProductId?: number;
  productName: string;
  isSelectMyPhotos: boolean;
  /** The customer hasn't left the page. */
  isAwaited: () => boolean;
}

/** Begins a design of a variant, or shows first what the shop has to offer instead. */
export const openSpreadEditor =
  ({ isAwaited, ...chosen }: ChosenVariant): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // The binding's id is split off because the editor takes it among the additional options. The
    // upsell page gets it within chosen, from which the function isAwaited has already been
    // removed, so that it stays out of the navigation params.
    const { posterBindingProductId, ...design } = chosen;
    const { categoryId, productTypeId } = chosen.abstractProduct;
    dispatch(setProductCreateMode());
    // Requested before the country check, so that the two waits overlap. The catch turns a failure
    // into "no offer", and also covers the case where the check says no and nobody awaits this
    // promise.
    const offer = fetchProductUpsell({
      categoryId: categoryId as number,
      productUid: chosen.internalUid,
      currency: cartCurrencySelector(getState()),
    }).catch(() => undefined);
    if (await isCountryEnabledInRealtimeConfig(UPSELL_CONFIG_CAME)) {
      // Whichever settles first ends the wait. If the delay does, a later offer is ignored and the
      // editor opens.
      const upsellData = await Promise.race([offer, delay(OFFER_PATIENCE)]);
      // Without this, a customer who left during the wait would be pulled to another screen.
      if (!isAwaited()) return;
      if (upsellData?.config?.isAvailable) {
        NavigationService.navigate('ProductPageUpsell', { ...chosen, upsellData });
        return;
      }
    }
    // isAwaited is handed on, since opening the design takes time too.
    await dispatch(
      openEditorFromDesign({
        ...design,
        isAwaited,
        additionalDesignStructureOptions: { posterBindingProductId },
        choosesFormatFirst: isWallpaperTypeId(productTypeId),
      }),
    );
  };

/** Begins a design of a product that has one format. */
export const openFormatEditor =
  (format: PaperFormatRecord, isSelectMyPhotos: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { productId, productTypeId, paperFormatId, categoryId } = format;
    // Photobooks get their format as an argument and return early, so neither the create mode nor
    // the selected format is set here for them.
    if (isPhotobookTypeId(productTypeId)) {
      dispatch(
        goToFlipbookCreator({ productTypeId, paperFormatId, startsFromMyPhotos: isSelectMyPhotos }),
      );
      logFacebookEvents([FacebookAnalyticsEvent.FB_CONTENT_VIEW], {
        [FacebookEventParameter.CONTENT_TYPE]: 'product',
        [FacebookEventParameter.CONTENT_ID]: categoryId,
        [FacebookEventParameter.CURRENCY]: cartCurrencySelector(getState()),
      });
      return;
    }
    dispatch(setProductCreateMode());
    // The start object below has no paperFormatId, so the format has to be in the store before an
    // editor is opened.
    dispatch(selectPaperFormat({ productTypeId, paperFormatId }));
    const start = { productId, productTypeId, addMorePhotosMode: isSelectMyPhotos };
    if (isMugTypeId(productTypeId)) return dispatch(openMugEditor(start));
    if (isCanvasTypeId(productTypeId)) {
      trackAnalyticsEvent(AnalyticsEvent.PRODUCT_CANVAS);
      return dispatch(openCanvasEditor(start));
    }
    // What is neither photobook, mug nor canvas is treated as a poster.
    trackAnalyticsEvent(AnalyticsEvent.CREATE_OWN_POSTER);
    return dispatch(openPosterEditor(start));
  };
