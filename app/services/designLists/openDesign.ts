/*
 * Turns a reference to a saved design into a navigation call. The design itself isn't loaded here:
 * the ids, the mode and the derived flags travel as route parameters to the screen that opens. For
 * books the store is prepared first, so that the screen finds the right create flag and no old
 * pages. The product type decides the route, and the mode decides the flags.
 */
import { NavigationService } from '../../navigation/NavigationService';
import { EditCustomerDesignMode } from '../../products/EditCustomerDesignMode';
import {
  isLayflatTypeId,
  isPhotobookTypeId,
  productTypeFromTypeId,
} from '../../products/productTypePredicates';
import * as designStructure from '../../state/designStructure';
import { actionGlobalSetData } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { editorOf } from '../design/opening/editorOf';

interface CustomerDesignToOpen {
  customerDesignId?: number | null;
  productTypeId?: number | null;
  /**
   * Without a mode, `reorder`, `isPersonalized` and `skipGetStarted` all come out false.
   */
  mode?: EditCustomerDesignMode | null;
  /** When the shop saved the design last, as far as the caller knows. */
  newestTimestamp?: number | null;
  pageNumber?: number | null;
  shouldBeginCheckout?: boolean;
  quantity?: number | null;
  additionalDesignStructureOptions?: Record<string, unknown>;
  applyCaptionLayoutIssueFixes?: boolean;
  categoryId?: number | null;
  publicDesignId?: string | null;
  photoIndex?: number | null;
  orderItemId?: number | null;
  filterPhotos?: unknown;
  productName?: string | null;
}

/** Opens a design that the shop keeps for the customer in the editor for its kind of product. */
export const openDesign =
  ({
    shouldBeginCheckout = false,
    additionalDesignStructureOptions,
    applyCaptionLayoutIssueFixes = false,
    ...design
  }: CustomerDesignToOpen): AppThunk =>
  (dispatch) => {
    const { customerDesignId, productTypeId, mode } = design;
    trackAnalyticsEvent(AnalyticsEvent.CLICKED_DRAFT, { productTypeId, customerDesignId });

    const { FROM_CART, FROM_DRAFTS, REORDER, PERSONALIZED } = EditCustomerDesignMode;
    // Either predicate is enough: layflat books share the viewer and the preparation below with
    // the other books.
    const isPhotobook = isPhotobookTypeId(productTypeId) || isLayflatTypeId(productTypeId);
    if (isPhotobook) {
      // A book from the basket sets this to false, while a reordered one or one from the drafts
      // sets it to true.
      dispatch(actionGlobalSetData({ isProductCreate: mode === REORDER || mode === FROM_DRAFTS }));
      // The book that was open last must not show until this one is loaded.
      dispatch(designStructure.setData({ pages: [] }));
    }
    // Unlike `isProductCreate`, this is true for the basket as well.
    const skipGetStarted = mode === REORDER || mode === FROM_CART || mode === FROM_DRAFTS;
    const editedDesignType = productTypeFromTypeId(productTypeId);
    // The spread comes first, so the computed values win over fields of the same name. In the
    // nested options, too, `skipGetStarted` comes last and replaces one that the caller passed.
    NavigationService.navigate(isPhotobook ? 'ViewPhotobook' : editorOf(editedDesignType), {
      ...design,
      shouldBeginCheckout,
      applyCaptionLayoutIssueFixes,
      editedDesignType,
      reorder: mode === REORDER,
      isPersonalized: mode === PERSONALIZED,
      skipGetStarted,
      additionalDesignStructureOptions: { ...additionalDesignStructureOptions, skipGetStarted },
    });
  };
