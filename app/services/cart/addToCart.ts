import { type CartState, cartSetData, findCartItemByCustomerDesignId } from '../../state/cart';
import { setItemGettingAddedToBasket } from '../../state/crossSell';
import type { AddToCartRequest } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import type { CartAnalyticsData } from '../analytics/ecommerce';
import { forgetShopCopy } from '../design/saving/forgetShopCopy';
import { saveDesignToBackendSaga } from '../design/saving/saveDesignToBackendSaga';
import { trackAddToCart } from '../marketing/marketing';
import { addOnce } from './addOnce';
import { alertFailedAdd } from './alertFailedAdd';
import { alertFailedChange } from './alertFailedChange';
import { type AddedItem, addDesignToCartRequest, addProductToCart } from './cartAddRequests';
import {
  cartAddressUpdate,
  cartShipmentMethodUpdate,
  findCheapestMethod,
} from './cartDeliveryThunks';
import { cartGet } from './cartGet';
import type { CartAnswer } from './cartRequest';
import { proceedToCheckout } from './proceedToCheckout';
import { reportAddToCartAnalytics } from './reportAddToCartAnalytics';

/** Stands for a design whose id is not known yet. */
const UNSAVED = -1;

type Marker = NonNullable<CartState['adding']>[number];

/** Screens show the basket as busy while a design is on its way into it. */
const mark =
  (marker: Marker): AppThunk =>
  (dispatch, getState) => {
    dispatch(cartSetData({ adding: [...(getState().cart.adding ?? []), marker] }));
  };

const unmark =
  (marker: Marker): AppThunk =>
  (dispatch, getState) => {
    const left = (getState().cart.adding ?? []).filter((each) => each !== marker);
    dispatch(cartSetData({ adding: left.length > 0 ? left : null }));
    if (left.length === 0) dispatch(setItemGettingAddedToBasket(undefined));
  };

function reportAdded({ analyticsData }: AddedItem, quantity: number) {
  try {
    const data = JSON.parse(analyticsData!) as CartAnalyticsData;
    reportAddToCartAnalytics(data);
    trackAddToCart({ quantity, sku: data.ecommerce.add?.products[0]?.designIdEncLocale }, false);
  } catch {
    // It lies in the basket without a report, too.
  }
}

interface Delivery {
  shippingAddressId?: number;
  shippingMethodId?: number;
}

const setDelivery =
  ({ shippingAddressId, shippingMethodId }: Delivery): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(cartGet());
    alertFailedChange(await dispatch(cartAddressUpdate(shippingAddressId)));
    if (!shippingMethodId) return;
    const sent = await dispatch(
      cartShipmentMethodUpdate(
        ((await dispatch(cartGet())).carts ?? []).map(({ orderId, shippingMethods }) => {
          const isOffered = shippingMethods?.some(({ id }) => id === shippingMethodId);
          const method = isOffered ? shippingMethodId : findCheapestMethod(shippingMethods)?.id;
          return { orderId, shippingMethodId: method ?? shippingMethodId };
        }),
      ),
    );
    alertFailedChange(sent);
  };

/**
 * Where the design lies already: whoever went back to its editor from what is offered on the way to the
 * basket, and comes by again, has bought it once. How many is decided in the basket.
 */
const findInBasket =
  (
    customerDesignId: number,
  ): AppThunk<Promise<{ orderItemId: number; quantity: number } | undefined>> =>
  async (dispatch, getState) => {
    if (!findCartItemByCustomerDesignId(getState().cart, customerDesignId)) return undefined;
    // It may have been removed on another phone.
    const cart = await dispatch(cartGet());
    if (cart.error) throw cart.error;
    const item = findCartItemByCustomerDesignId(cart, customerDesignId);
    return item?.orderItemId
      ? { orderItemId: item.orderItemId, quantity: item.quantity }
      : undefined;
  };

/**
 * Saves the open design as it is now, and puts it into the basket. Tells what went wrong. One that was
 * deleted on another phone becomes a new one, once.
 */
const addOpenDesign =
  (request: AddToCartRequest, isNew = false): AppThunk<Promise<CartAnswer>> =>
  async (dispatch, getState) => {
    const { draftId } = getState().designStructure;
    const { quantity, posterBindingProductId, categoryId, options } = request;
    let marker: Marker = { customerDesignId: UNSAVED };
    dispatch(mark(marker));
    try {
      const customerDesignId = await dispatch(saveDesignToBackendSaga());
      if (!customerDesignId) throw new Error('A design without pages can not be bought');
      const saving = marker;
      marker = { customerDesignId };
      dispatch(mark(marker));
      dispatch(unmark(saving));
      const known = await dispatch(findInBasket(customerDesignId));
      const added =
        known ??
        (await dispatch(
          addOnce(
            () => addDesignToCartRequest(customerDesignId, quantity),
            (item) => item.customerDesignId === customerDesignId,
          ),
        ));
      if (!known) reportAdded(added, quantity);
      if (posterBindingProductId) {
        await addProductToCart({
          quantity: known?.quantity ?? quantity,
          productId: posterBindingProductId,
          categoryId: categoryId ?? undefined,
          bundleOwnerOrderItemId: added.orderItemId,
        });
      }
      const delivery = (options ?? {}) as Delivery;
      if (delivery.shippingAddressId) await dispatch(setDelivery(delivery));
      return {};
    } catch (failure) {
      const isGone = (failure as { code?: string } | null)?.code === 'DESIGN_NOT_FOUND';
      if (isGone && !isNew && draftId && getState().designStructure.draftId === draftId) {
        dispatch(forgetShopCopy(draftId));
        return await dispatch(addOpenDesign(request, true));
      }
      // Deleted here meanwhile: there is nothing to say about it.
      if (!isGone) alertFailedAdd(failure, { isDraft: true });
      return { error: failure as Error };
    } finally {
      await dispatch(cartGet());
      dispatch(unmark(marker));
    }
  };

/** By draft: what is on its way into the basket. */
const underWay = new Map<string, Promise<CartAnswer>>();

/**
 * Puts the open design into the basket, and goes on to the order when asked to. A second tap while
 * the first is at work adds nothing. What went wrong has been told: not every caller waits.
 */
export const addToCart =
  (request: AddToCartRequest): AppThunk<Promise<CartAnswer>> =>
  async (dispatch, getState) => {
    const draftId = getState().designStructure.draftId ?? '';
    const known = underWay.get(draftId);
    const adding = known ?? dispatch(addOpenDesign(request));
    underWay.set(draftId, adding);
    const answer = await adding.finally(() => underWay.delete(draftId));
    if (request.beginCheckout && !known) {
      dispatch(proceedToCheckout(!request.preventNavigateToCheckout));
    }
    return answer;
  };
