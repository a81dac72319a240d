/*
 * Holds what the basket can do with an item or with a part bought for it, and turns that into
 * entries for an action sheet. The builders of the entries only bind thunks, which run when an
 * entry is pressed. Most changes end by handing the answer of the service to one alert function,
 * so failures reach the customer from here and need no handling in the components. Viewing is the
 * exception in shape: it either navigates to a review screen or returns a picture for the caller
 * to show.
 */
import type { SheetAction } from '../../common/modals/ActionSheet';
import { getUploadItemsFromPages } from '../../design/structure/record/getUploadItemsFromPages';
import { tr } from '../../localisation/tr';
import type { Navigation } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import { EditCustomerDesignMode } from '../../products/EditCustomerDesignMode';
import { EnvelopeEnum, SubstrateEnum } from '../../products/finishes';
import type { PriceRow } from '../../products/PriceList';
import { ENVELOPE, PAPER_STANDARD } from '../../products/productTypeIds';
import { isFrameTypeId, isNotEditableTypeId } from '../../products/productTypePredicates';
import { alertFailedChange } from '../../services/cart/alertFailedChange';
import { cartItemRemove } from '../../services/cart/cartItemRemove';
import {
  cartItemDuplicate,
  cartItemEnvelopeUpdate,
  cartItemQuantityUpdate,
  cartItemSubstrateUpdate,
} from '../../services/cart/cartItemThunks';
import { fetchItemQuantities } from '../../services/cart/fetchItemQuantities';
import { updateFrameBinding } from '../../services/cart/updateFrameBinding';
import { loadCustomerDesign } from '../../services/design/loading/loadCustomerDesign';
import { getImageSize } from '../../services/design/requests/loadCustomerClipArts';
import { saveDraftToBackend } from '../../services/design/saving/saveDraftToBackend';
import { needsSave } from '../../services/design/saving/saveUnsyncedBasketDesignsStep';
import { refreshDrafts } from '../../services/designLists/fetchDesignList';
import { openDesign } from '../../services/designLists/openDesign';
import type { CartItem } from '../../state/cart';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import { setShouldShowErrorTrayOnBack } from '../../state/errorTray';
import type { AppDispatch, AppThunk } from '../../state/types';
import { countNotUploadedImages } from '../../state/uploadSelectors';
import { actionsOfItem, isPublicNonPersonalized } from './describeItem';
import { openFrameChoice } from './openFrameChoice';
import { reviewRouteOf } from './reviewRouteOf';

/**
 * Null stands for nothing to show: either the item has no preview, which stays silent, or its size
 * could not be read, which raises the alert. The size is needed up front because it is part of the
 * result.
 */
export async function loadPicture({ previewUrl: uri, productTypeId }: CartItem) {
  if (!uri) return null;
  const size = await getImageSize(uri).catch(() => null);
  if (!size) alertFailedChange({ error: {} });
  return size && { uri, size, backgroundColor: isFrameTypeId(productTypeId) ? 'white' : 'black' };
}
export type Picture = NonNullable<Awaited<ReturnType<typeof loadPicture>>>;

/** Shows the design of an item in its own screen. Answers the picture of what has none. */
export const previewItem =
  (item: CartItem, navigation: Navigation): AppThunk<Promise<Picture | null>> =>
  async (dispatch, getState) => {
    const { customerDesignId, productTypeId, designUpdatedAt: newestTimestamp } = item;
    // These have no design the customer could open for review, so the preview picture stands in.
    // Frames take the same path below, even with a design of their own.
    const isPicture =
      !customerDesignId || isNotEditableTypeId(productTypeId) || isPublicNonPersonalized(item);
    if (isPicture || isFrameTypeId(productTypeId)) return loadPicture(item);
    try {
      const design = { customerDesignId, productTypeId, newestTimestamp };
      // The review screen works from the design in the store, so loading has to finish before
      // navigating. A failure is alerted and answered with null, like a successful navigation, so
      // the caller shows no picture in either case.
      await dispatch(loadCustomerDesign({ ...design, reorder: false }));
    } catch (error) {
      alertFailedChange({ error: error as Error });
      return null;
    }
    // The customer may have gone on, or opened something else.
    const isOpen = getState().designStructure.customerDesignId === customerDesignId;
    // Loading takes time, so both are checked afterwards: the store must still hold this very
    // design and the basket must still be in front. Otherwise the late answer would pull the
    // customer away from another screen.
    if (!isOpen || !navigation.isFocused()) return null;
    const params = { customerDesignId, productTypeId, preview: true, fromBasket: true };
    const route = reviewRouteOf(productTypeId);
    if (route === 'ReviewPhotobook') navigation.navigate(route, { ...params, isLoaded: true });
    else navigation.navigate(route, params);
    return null;
  };

/**
 * Never rejects because of a failed request: the customer sees the alert and the caller gets an
 * empty list.
 */
export const loadQuantities = (item: CartItem): Promise<PriceRow[]> =>
  fetchItemQuantities(item).catch((error) => {
    alertFailedChange({ error });
    return [];
  });

export const chooseQuantity =
  ({ orderItemId, quantity }: CartItem, chosen: number): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Picking the quantity the item already has sends no request.
    if (chosen === quantity) return;
    alertFailedChange(await dispatch(cartItemQuantityUpdate(orderItemId!, chosen)));
  };

/**
 * Opens the design in cart mode, passing the time of its last update along with the quantity and
 * category of the item. Nothing is awaited here.
 */
const editItem =
  (item: CartItem): AppThunk =>
  (dispatch) => {
    const { customerDesignId, productTypeId, quantity, categoryId } = item;
    dispatch(setShouldShowErrorTrayOnBack(true));
    dispatch(
      openDesign({
        customerDesignId,
        productTypeId,
        mode: EditCustomerDesignMode.FROM_CART,
        newestTimestamp: item.designUpdatedAt,
        pageNumber: 0,
        quantity,
        categoryId,
        publicDesignId: item.encPublicDesignId,
        productName: item.name,
      }),
    );
  };

/**
 * Works in three steps whose order matters: refuse while photos are missing, save the local draft,
 * then ask the server for the copy. Without a local draft there are no photos to count and nothing
 * to save, so it goes straight to the copy.
 */
const duplicateItem =
  ({ orderItemId, customerDesignId }: CartItem): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const design = draftOfCustomerDesign(getState().draft, customerDesignId)?.designStructure;
    const photos = getUploadItemsFromPages(design?.pages ?? []);
    // Even one photo that has not been uploaded stops the duplicate before anything is sent.
    if (countNotUploadedImages(photos, getState()) > 0) {
      BMAlert('', tr('basket.error.duplicate_incompleted_design'), [{ text: tr('common.ok') }]);
      return;
    }
    // Awaited, so that the copy includes the latest changes. If saving fails the duplicate is
    // given up, as it would be made from an older state.
    try {
      // The shop copies what it has.
      if (design) await dispatch(saveDraftToBackend(design.draftId!, needsSave));
    } catch (error) {
      alertFailedChange({ error: error as Error });
      return;
    }
    alertFailedChange(await dispatch(cartItemDuplicate(orderItemId!)));
  };

const removeItem =
  ({ orderItemId }: CartItem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // The answer is kept until the list of drafts has been told to refresh; the alert comes last
    // and does not hold the refresh back.
    const answer = await dispatch(cartItemRemove(orderItemId!));
    // It is a draft again.
    dispatch(refreshDrafts());
    alertFailedChange(answer);
  };

/**
 * Prepares all three entries, then picks those the item allows, in the order the rules give them.
 * A frame yields duplicate and remove, with no edit.
 */
export function offersOfItem(item: CartItem, dispatch: AppDispatch): SheetAction[] {
  const offers = {
    edit: { title: tr('common.edit'), onPress: () => dispatch(editItem(item)) },
    duplicate: { title: tr('common.duplicate'), onPress: () => dispatch(duplicateItem(item)) },
    remove: {
      title: tr('basket.remove_from_cart'),
      isDestructive: true,
      onPress: () => dispatch(removeItem(item)),
      testID: 'basket.remove_from_cart',
    },
  };
  return actionsOfItem(item).map((name) => offers[name]);
}

/**
 * Each kind of part has its own chooser: envelopes and frames are told apart by type, and whatever
 * remains is treated as paper. The envelope and paper screens receive the whole item, not the
 * part.
 */
const editSubItem =
  (item: CartItem, subItem: CartItem, navigation: Navigation): AppThunk =>
  (dispatch) => {
    const params = { item, fromBasket: true };
    const { productTypeId } = subItem;
    if (productTypeId === ENVELOPE) navigation.navigate('ChooseEnvelope', params);
    else if (isFrameTypeId(productTypeId)) dispatch(openFrameChoice(navigation, item, subItem));
    else navigation.navigate('ChoosePaperType', params);
  };

/**
 * The frame is a cart entry of its own, so two ids are sent: that of the item and, as the binding,
 * that of the frame.
 */
const removeFrame =
  ({ orderItemId, quantity, categoryId }: CartItem, frame: CartItem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const bindingOrderItemId = frame.orderItemId;
    const binding = { orderItemId: orderItemId!, quantity, categoryId, bindingOrderItemId };
    alertFailedChange(await dispatch(updateFrameBinding(binding)));
  };

/** An envelope or a paper gives way to the usual one. */
const removeSubItem =
  (item: CartItem, subItem: CartItem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Frames alone ask for confirmation. The thunk ends once the question is on screen, and the
    // removal is dispatched only from the destructive button.
    if (isFrameTypeId(subItem.productTypeId)) {
      const remove = () => dispatch(removeFrame(item, subItem));
      BMAlert(tr('remove.frame.confirmation.title'), tr('remove.frame.confirmation.message'), [
        { text: tr('common.cancel'), style: 'cancel' },
        { text: tr('common.remove'), style: 'destructive', onPress: remove },
      ]);
      return;
    }
    // No entry is deleted here: the item is updated to no envelope or to standard paper, so this
    // is addressed by the item's id and not the part's.
    const change =
      subItem.productTypeId === ENVELOPE
        ? cartItemEnvelopeUpdate(item.orderItemId!, EnvelopeEnum.NONE)
        : cartItemSubstrateUpdate(item.orderItemId!, SubstrateEnum.STANDARD);
    alertFailedChange(await dispatch(change));
  };

/**
 * Entries for a part of an item, with viewing left to the caller's callback. Edit is there in any
 * case, the other two depend on the part.
 */
export function offersOfSubItem(
  item: CartItem,
  subItem: CartItem,
  navigation: Navigation,
  dispatch: AppDispatch,
  view: () => void,
): SheetAction[] {
  const canView = isFrameTypeId(subItem.productTypeId) && subItem.previewUrl;
  // A part already at its default has nothing to fall back to, so the remove entry is left out.
  // Standard paper therefore offers edit alone, while a chosen envelope offers edit and remove.
  const isUsual =
    subItem.productTypeId === PAPER_STANDARD || subItem.optionValue === EnvelopeEnum.NONE;
  const edit = () => dispatch(editSubItem(item, subItem, navigation));
  const remove = () => dispatch(removeSubItem(item, subItem));
  return [
    ...(canView ? [{ title: tr('common.view'), onPress: view }] : []),
    { title: tr('common.edit'), onPress: edit },
    ...(isUsual ? [] : [{ title: tr('common.remove'), isDestructive: true, onPress: remove }]),
  ];
}
