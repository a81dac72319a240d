import { NavigationService } from '../../../navigation/NavigationService';
import type { EditorParams } from '../../../navigation/RouteParams';
import { EditCustomerDesignMode } from '../../../products/EditCustomerDesignMode';
import { ProductType, ProductTypeGroup } from '../../../products/ProductType';
import {
  isApparelOrLaterTypeId,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import { WALL_PRINTS } from '../../../products/WALL_PRINTS';
import { setAbstractProduct } from '../../../services/catalogue/appLanding';
import { addDesignBackgrounds } from '../../../services/design/addDesignBackgrounds';
import { moveCalendarToCountry } from '../../../services/design/calendarThunks';
import { loadClipArtCategory } from '../../../services/design/loadClipArtCategory';
import { rememberLoad } from '../../../services/design/loading/latestLoad';
import { loadCustomerDesign } from '../../../services/design/loading/loadCustomerDesign';
import {
  type DesignStructureOptions,
  loadPublicDesign,
} from '../../../services/design/loading/loadPublicDesign';
import { fetchPosterBindings } from '../../../services/design/loading/posterBindings';
import { replaceOvertakenDraft } from '../../../services/design/loading/replaceOvertakenDraft';
import { loadMugLayouts, loadWallArtLayouts } from '../../../services/design/opening/storedLayouts';
import { setUpPhotoPrints } from '../../../services/design/photoPrints';
import { refreshFrameBackgrounds } from '../../../services/design/variants/refreshFrameBackgrounds';
import { abstractProductGet } from '../../../services/products/abstractProductGet';
import { setProductUid } from '../../../state/appLanding';
import {
  abstractBundleGroupSelector,
  abstractProductSelector,
} from '../../../state/appLandingSelectors';
import { setSagaData } from '../../../state/designStructure';
import { pagesSelector } from '../../../state/designStructureSelectors';
import {
  BottomTrayItemKey,
  setBottomTrayItem,
  setCurrentPageIndex,
  setEditedDesignType,
  setSpecializedState,
} from '../../../state/editor';
import { shouldShowChooseDesignTrayItemSelector } from '../../../state/editorCapabilities';
import { editedProductTypeSelector } from '../../../state/editorSelectors';
import type { AppThunk } from '../../../state/types';
import { loadBirthPosterOffers, setUpBirthPosterState } from './setUpBirthPosterState';

/** What the way here knows of the design, and becomes part of it. */
function getDesignOptions(params: EditorParams): DesignStructureOptions {
  const { extraParams, bindings, posterBindingProductId, designName, skipGetStarted } = params;
  return {
    ...params.additionalDesignStructureOptions,
    skipGetStarted: skipGetStarted ?? false,
    ...(extraParams && { extraParams }),
    ...(bindings && { bindings }),
    ...(posterBindingProductId != null && { posterBindingProductId }),
    ...(designName && { title: designName }),
  };
}

/** Without an id, the design is the one that the way here has made. */
const fetchDesign =
  (params: EditorParams): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { customerDesignId, publicDesignId, isPersonalized } = params;
    const quantity = params.quantity ?? undefined;
    const additionalDesignStructureOptions = getDesignOptions(params);
    if (customerDesignId || isPersonalized) {
      await dispatch(
        loadCustomerDesign({
          customerDesignId: (customerDesignId ?? publicDesignId)!,
          reorder: params.reorder,
          newestTimestamp: params.newestTimestamp,
          isPersonalized,
          quantity,
          additionalDesignStructureOptions,
          productTypeId: params.productTypeId ?? undefined,
          photoIndex: params.photoIndex,
          orderItemId: params.orderItemId,
          filterPhotos: params.filterPhotos,
        }),
      );
    } else if (publicDesignId) {
      await dispatch(
        loadPublicDesign({
          encPublicDesignId: publicDesignId,
          categoryId: params.categoryId ?? undefined,
          quantity,
          spotFinishId: params.spotFinishId,
          trimId: params.trimId,
          additionalDesignStructureOptions,
        }),
      );
    }
  };

/** Puts the product around the pages. That is no change of the customer's. */
const showProductAroundPages = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isWanted = rememberLoad();
  const { pages, productUid } = getState().designStructure;
  if (!productUid) return;
  const withScenes = await addDesignBackgrounds(pages, productUid);
  const now = getState().designStructure;
  if (!isWanted() || now.pages !== pages) return;
  dispatch(setSagaData({ pages: withScenes }));
};

/** The product in all its variants, and among them the design's own. */
const loadVariants = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isWanted = rememberLoad();
  const { productId, internalUid, productTypeId } = getState().designStructure;
  if (!productId || !isApparelOrLaterTypeId(productTypeId)) return;
  const { abstractProduct } = await abstractProductGet(productId);
  if (!isWanted()) return;
  const isKnown =
    JSON.stringify(abstractProductSelector(getState())) === JSON.stringify(abstractProduct);
  if (!isKnown) dispatch(setAbstractProduct(abstractProduct));
  if (internalUid) dispatch(setProductUid(internalUid));
};

/** The basket may have given a poster another frame since it was drawn, or taken it away. */
const showFrame = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const frames = abstractBundleGroupSelector(ProductTypeGroup.PosterBinding)(getState());
  if (frames?.items?.length) await dispatch(refreshFrameBackgrounds(true));
};

/** Whoever was faster than the frames on the poster's page is offered them here. */
const loadFrames = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isWanted = rememberLoad();
  const bindings = await fetchPosterBindings(getState().designStructure);
  if (bindings?.length && isWanted()) dispatch(setSagaData({ bindings }));
};

/** The layouts that the app makes itself. */
export const setUpProductLayouts = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const editedType = editedProductTypeSelector(getState());
  const isMadeLikeCanvas =
    getState().designStructure.extraParams?.posterEditorFunnel === 'canvas-editor';
  if (isMadeLikeCanvas || WALL_PRINTS.includes(editedType)) await dispatch(loadWallArtLayouts());
  else if (editedType === ProductType.Mug) await dispatch(loadMugLayouts());
};

/** A template begins with its texts, where it has some. */
const openInitialTextFieldsTray =
  (skipGetStarted: boolean): AppThunk =>
  (dispatch, getState) => {
    if (skipGetStarted) return;
    const editedType = editedProductTypeSelector(getState());
    const hasTexts = pagesSelector(getState()).some((page) => page.frameTextMap?.length > 0);
    if (editedType === ProductType.BirthPoster) {
      dispatch(setBottomTrayItem(BottomTrayItemKey.BIRTH_POSTER_TEXT_FIELDS));
    } else if (editedType === ProductType.Card || (editedType === ProductType.Poster && hasTexts)) {
      dispatch(setBottomTrayItem(BottomTrayItemKey.CARD_TEXT_FIELDS));
    }
  };

const ignore = () => {};

/** A draft opens at once. Where another phone has gone on with it, that work takes its place. */
const refreshDraft =
  (params: EditorParams, isReadAnew = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // The editor is set up for the design that it shows.
    if (await dispatch(replaceOvertakenDraft(isReadAnew))) {
      await dispatch(loadDesign(params, false, true));
    }
  };

/** Call this on return to the app: replaces the open design if another device has saved a newer version. */
export const refreshOpenDesign =
  (params: EditorParams): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    // The open design may be that of another tab's editor.
    const { productType: editedDesignType } = getState().editor;
    const open = { customerDesignId: null, publicDesignId: null, isPersonalized: false };
    return dispatch(refreshDraft({ ...params, ...open, editedDesignType }, true));
  };

/**
 * Opens what the screen was asked for, with all that its product needs. Rejects when it can't be had.
 * With `keepsTypedData` what was written about the babies of a birth poster goes into the next one.
 * `isRefreshed`: the design was just read from the shop, and is not compared with it again.
 */
export const loadDesign =
  (params: EditorParams, keepsTypedData = false, isRefreshed = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { specializedState } = getState().editor;
    const before =
      keepsTypedData && specializedState.type === 'birthPosterState' ? specializedState : undefined;
    dispatch(setCurrentPageIndex(0));
    const loading = dispatch(fetchDesign(params));
    const isWanted = rememberLoad();
    try {
      await loading;
    } catch (failure) {
      // For the next attempt.
      if (before && isWanted()) dispatch(setSpecializedState(before));
      throw failure;
    }
    if (!isWanted()) return;

    const { productTypeId } = getState().designStructure;
    dispatch(setEditedDesignType(params.editedDesignType ?? productTypeFromTypeId(productTypeId)));
    const isTemplate = !!params.publicDesignId && !params.customerDesignId;
    dispatch(setUpBirthPosterState(isTemplate, before));
    if (!keepsTypedData) dispatch(loadBirthPosterOffers());
    if (editedProductTypeSelector(getState()) === ProductType.PhotoPrint) {
      dispatch(setUpPhotoPrints());
    }
    // The editor can do without what comes later.
    dispatch(loadVariants())
      .then(() => {
        const isForWall = params.mode === EditCustomerDesignMode.WALLPAPER;
        const isHere = isWanted() && NavigationService.getLeafRouteName() === 'Editor';
        // What is to be fitted to a wall begins with the wall's size.
        if (isForWall && isHere) NavigationService.navigate('ChooseFormatsModal');
        return isWanted() ? dispatch(showFrame()) : undefined;
      })
      .catch(ignore);
    if (params.bindings?.length === 0) dispatch(loadFrames()).catch(ignore);
    dispatch(setUpProductLayouts()).catch(ignore);
    dispatch(moveCalendarToCountry()).catch(ignore);
    if (shouldShowChooseDesignTrayItemSelector(getState())) {
      dispatch(loadClipArtCategory(undefined, getState().designStructure.categoryId));
      await dispatch(showProductAroundPages()).catch(ignore);
      if (!isWanted()) return;
    }
    if (!params.customerDesignId && !params.publicDesignId && !isRefreshed) {
      dispatch(refreshDraft(params)).catch(ignore);
    }
    if (params.publicDesignId) {
      dispatch(openInitialTextFieldsTray(params.skipGetStarted ?? false));
    }
  };
