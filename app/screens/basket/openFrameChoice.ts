import type { Navigation } from '../../navigation/ScreenProps';
import { isApparelOrLaterTypeId } from '../../products/productTypePredicates';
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
    if (!customerDesignId) return;
    // The choice is made for the open design: with another one, the frame would go to that.
    const isOpen = await dispatch(
      reloadDesignForCart({ customerDesignId, reorder: false, productTypeId }),
    );
    if (!isOpen) return;
    navigation.navigate('FrameUpsell', {
      shouldBeginCheckout: false,
      hideNextButton: true,
      customerDesignId,
      bindingOrderItemId: frame?.orderItemId,
    });
  };
