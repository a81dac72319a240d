import { turns } from '../../helpers/turns';
import { EditCustomerDesignMode } from '../../products/EditCustomerDesignMode';
import { isPhotobookTypeId } from '../../products/productTypePredicates';
import {
  CrossSellAction,
  CrossSellContext,
  type CrossSellItem,
  setItemGettingAddedToBasket,
} from '../../state/crossSell';
import { requestSaveToBackend } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { addToCart } from '../cart/addToCart';
import { loadCustomerDesign } from '../design/loading/loadCustomerDesign';
import { editPublicDesignFromScratch } from '../design/opening/editPublicDesign';
import { saveCurrentDraft } from '../design/saving/drafts';
import { reportFailedSave } from '../design/saving/reportFailedSave';
import { saveDesignToBackendSaga } from '../design/saving/saveDesignToBackendSaga';
import { openDesign } from '../designLists/openDesign';
import { fetchPersonalizedDesignV3 } from '../links/deepLinkRequests';

const optionsOf = (crossSellAction: CrossSellAction) => ({
  crossSellContext: CrossSellContext.BASKET,
  crossSellAction,
});

/** There is one open design: the next proposal is opened when this one has been sent. */
const inTurn = turns();

/** Opens the proposal, filled with the customer's photos, as a new design of the customer's. */
const openItem =
  (
    { encPublicDesignId, productTypeId }: CrossSellItem,
    action: CrossSellAction,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(
      loadCustomerDesign({
        customerDesignId: encPublicDesignId,
        isPersonalized: true,
        productTypeId,
        additionalDesignStructureOptions: optionsOf(action),
      }),
    );
    const opened = getState().designStructure;
    // Whoever opened another design meanwhile must not find that one in the basket.
    if (opened.encPublicDesignId !== encPublicDesignId || opened.crossSellAction !== action) {
      throw new Error('Another design was opened');
    }
    dispatch(saveCurrentDraft());
  };

/**
 * Puts a proposal into the basket while the customer stays on the order. Rejects when its design can't
 * be had; what goes wrong afterwards is told on the way, and the answer is false.
 */
export const addCrossSellItemToBasket =
  (item: CrossSellItem): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    dispatch(setItemGettingAddedToBasket(item));
    try {
      return await inTurn(async () => {
        await dispatch(openItem(item, CrossSellAction.ADD_TO_BASKET));
        const request = { quantity: 1, options: {}, beginCheckout: true };
        const answer = await dispatch(addToCart({ ...request, preventNavigateToCheckout: true }));
        return !answer?.error;
      });
    } finally {
      dispatch(setItemGettingAddedToBasket(undefined));
    }
  };

/** Keeps a proposal among the customer's designs. */
export const saveCrossSellItemForLater =
  (item: CrossSellItem): AppThunk<Promise<void>> =>
  (dispatch) =>
    inTurn(async () => {
      await dispatch(openItem(item, CrossSellAction.SAVE_FOR_LATER));
      // The draft stays, and is sent again when the shop can be reached.
      await dispatch(saveDesignToBackendSaga(false, requestSaveToBackend())).catch(
        reportFailedSave,
      );
    });

/** Opens the editor on a proposal: with the customer's photos in it, where the shop can do that. */
export const openEditorFromCrossSellItem =
  (
    item: CrossSellItem,
    shouldBeginCheckout: boolean,
    additionalDesignStructureOptions: Record<string, unknown>,
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await inTurn(async () => {});
    const { encPublicDesignId, productTypeId, categoryId, internalUid } = item;
    const { photoIndex, orderItemId, filterPhotos, quantity = 1 } = item;
    const start = { shouldBeginCheckout, additionalDesignStructureOptions, quantity };
    let mode = EditCustomerDesignMode.PERSONALIZED;
    let designId: number | string = encPublicDesignId;
    let { isPersonalized } = item;
    if (internalUid) {
      const { abstractProductId } = item;
      const design = await fetchPersonalizedDesignV3({
        internalUid,
        photoIndex,
        orderItemId,
        filterPhotos,
        categoryId,
        abstractProductId,
      });
      mode = EditCustomerDesignMode.FROM_DRAFTS;
      designId = design.customerDesignId;
      isPersonalized = true;
    }
    if (isPersonalized && !isPhotobookTypeId(productTypeId)) {
      dispatch(
        openDesign({
          ...start,
          // A template goes by its own id until it is the customer's.
          customerDesignId: designId as number,
          productTypeId,
          mode,
          photoIndex,
          orderItemId,
          filterPhotos,
        }),
      );
      return;
    }
    const { spotFinishId, trimId, paperFormatId } = item;
    await dispatch(
      editPublicDesignFromScratch({
        ...start,
        publicDesignId: encPublicDesignId,
        productTypeId,
        categoryId,
        spotFinishId,
        trimId,
        paperFormatId,
      }),
    );
  };
