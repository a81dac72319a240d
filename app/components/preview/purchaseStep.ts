import { toAbsoluteUrl } from '../../helpers/toAbsoluteUrl';
import { PATIENCE, within } from '../../helpers/within';
import { resetAndGoToPurchaseFlow } from '../../navigation/resets';
import type { Navigation } from '../../navigation/ScreenProps';
import { pictures } from '../../platform/pictures';
import { SpotFinishEnum } from '../../products/finishes';
import { ProductTypeGroup } from '../../products/ProductType';
import { isFamilyPlannerTypeId, isWallCalendarTypeId } from '../../products/productTypePredicates';
import { addDesignToCart } from '../../services/design/loading/addDesignToCart';
import { actionUpsellFetch } from '../../services/upsell/actionUpsellFetch';
import { abstractBundleGroupSelector, productItemSelector } from '../../state/appLandingSelectors';
import {
  designBindingsSelector,
  isCardUpsellEnabledSelector,
  isFoilBlockedByTrimSelector,
  isFoilSelectionEnabledSelector,
  isSpotFinishChosenSelector,
  isTrimBlockedByFoilSelector,
  isTrimChosenSelector,
  isTrimSelectionEnabledSelector,
  orderQuantitySelector,
  posterBindingProductIdSelector,
} from '../../state/designOptionSelectors';
import { requestSaveToBackend } from '../../state/designStructure';
import { isPresentInCartSelector } from '../../state/designStructureSelectors';
import type { AppThunk, RootState } from '../../state/types';
import type { DesignUpsell } from '../../state/upsell';

// What is offered between a finished design's preview and the basket.

export const shouldShowCardUpsellScreenSelector = (state: RootState) =>
  isCardUpsellEnabledSelector(state) &&
  !isSpotFinishChosenSelector(state) &&
  !isFoilBlockedByTrimSelector(state) &&
  isFoilSelectionEnabledSelector(state);

export const shouldShowTrimUpsellScreenSelector = (state: RootState) =>
  isCardUpsellEnabledSelector(state) &&
  !isTrimChosenSelector(state) &&
  !isTrimBlockedByFoilSelector(state) &&
  isTrimSelectionEnabledSelector(state);

const frameVariantsSelector = abstractBundleGroupSelector(ProductTypeGroup.PosterBinding);

/** The product page that was opened last may be another product's. */
const hasFramesOnProductPage = (state: RootState) =>
  productItemSelector(state)?.productId === state.designStructure.productId &&
  !!frameVariantsSelector(state)?.items?.length;

export const shouldShowFrameUpsellScreenSelector = (state: RootState) =>
  !posterBindingProductIdSelector(state) &&
  (!!designBindingsSelector(state)?.length || hasFramesOnProductPage(state));

/** The pictures of papers and envelopes are there when their screens open. */
export function prefetchUpsellImages(upsell: Partial<DesignUpsell> | undefined) {
  const options = [...(upsell?.substrate ?? []), ...(upsell?.envelopes ?? [])];
  pictures.preload(
    options
      .flatMap(({ imageUrl, thumbnailUrl }) => [imageUrl, thumbnailUrl])
      .flatMap((url) => (url ? [{ uri: toAbsoluteUrl(url) }] : [])),
  );
}

/** Puts the open design into the basket without waiting for it. The caller opens the next screen. */
export const buyDesign =
  (shouldBeginCheckout?: boolean): AppThunk =>
  (dispatch, getState) => {
    const { posterBindingProductId, categoryId } = getState().designStructure;
    dispatch(
      addDesignToCart({
        quantity: orderQuantitySelector(getState()),
        beginCheckout: shouldBeginCheckout,
        preventNavigateToCheckout: true,
        posterBindingProductId,
        categoryId,
      }),
    );
  };

/** Paper, envelope, or, where the design has neither, the basket; with a checkout, the order. */
export const goToNextPurchaseStep =
  (navigation: Navigation, shouldBeginCheckout?: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { encPublicDesignId, spotFinishId, productTypeId } = getState().designStructure;
    // Foil needs a paper of its own. Calendars know no foil.
    const isPaperFree =
      isWallCalendarTypeId(productTypeId) ||
      isFamilyPlannerTypeId(productTypeId) ||
      Number(spotFinishId) === SpotFinishEnum.UNDEFINED;
    const isMissing = () => !isPresentInCartSelector(getState()) && !getState().cart.adding?.length;
    // It could not be added before, which the customer has read; whoever goes on wants it still.
    if (isMissing()) dispatch(buyDesign(shouldBeginCheckout));
    if (encPublicDesignId) {
      const fetched = dispatch(actionUpsellFetch({ encPublicDesignId }));
      const upsell = await within(PATIENCE, fetched).catch(() => undefined);
      dispatch(requestSaveToBackend({ fetchCart: true }));
      const hasPapers = upsell?.substrate?.length && isPaperFree;
      if (hasPapers || upsell?.envelopes?.length) {
        // Nor could it be now: what does not lie there gets no paper, and they can try again here.
        if (isMissing() && !getState().cart.isOutdated) return;
        return navigation.navigate(hasPapers ? 'ChoosePaperType' : 'ChooseEnvelope', {
          shouldBeginCheckout,
        });
      }
    }
    await dispatch(resetAndGoToPurchaseFlow(navigation, shouldBeginCheckout));
  };
