/*
 * Sends the customer from a basket item to one of two frame screens. Items that can be described
 * by public design, product and category ids go there directly. The others first have their
 * customer design reloaded into the store, which may fail or outlast the visit to the basket.
 */
import type { Navigation } from '../../navigation/ScreenProps';
import { isApparelOrLaterTypeId } from '../../products/productTypePredicates';
import { alertFailedChange } from '../../services/cart/alertFailedChange';
import { reloadDesignForCart } from '../../services/cart/reloadDesignForCart';
import type { CartItem } from '../../state/cart';
import type { AppThunk } from '../../state/types';

/** Lets the customer choose a frame for an item, or another one than `frame`. */
export const openFrameChoice =
  (navigation: Navigation, item: CartItem, frame?: CartItem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { customerDesignId, encPublicDesignId, productId, categoryId, quantity } = item;
    const { orderItemId, productTypeId } = item;
    const isByDesign = isApparelOrLaterTypeId(productTypeId) || !customerDesignId;
    // An item with a customer design still takes this way if its type is apparel or later. With
    // any of the three ids missing, it falls through to the reload.
    if (isByDesign && encPublicDesignId && productId && categoryId) {
      navigation.navigate('AbstractFramesUpsell', {
        categoryId,
        productId,
        designId: encPublicDesignId,
        orderItemId,
        quantity,
        bindingOrderItemId: frame?.orderItemId,
        posterBindingProductId: frame?.productId,
      });
      return;
    }
    // Without a customer design there is nothing to reload, so the call ends with no screen
    // opened.
    if (!customerDesignId) return;
    const design = { customerDesignId, reorder: false, productTypeId };
    if (alertFailedChange(await dispatch(reloadDesignForCart(design)))) return;
    // The reload takes time, and the customer may have gone elsewhere meanwhile; navigating then
    // would pull them off the screen they chose.
    if (!navigation.isFocused()) return;
    navigation.navigate('FrameUpsell', {
      shouldBeginCheckout: false,
      hideNextButton: true,
      customerDesignId,
      bindingOrderItemId: frame?.orderItemId,
    });
  };
