/*
 * Picks the design on which proposals are based, in three steps: the last editable item whose
 * draft has photos, else the last editable item, else the design last added according to the
 * global state.
 */
import { NOT_EDITABLE_PRODUCT_TYPE_IDS } from '../../products/productTypeIds';
import { flattenCartItems } from '../../state/cart';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import type { RootState } from '../../state/types';

/** The last design in the basket from whose photos the shop could make something else. */
export function getFromBasketLastCustomerDesignIdWithPhoto({ cart, draft, global }: RootState) {
  const items = flattenCartItems(cart).filter(
    ({ productTypeId }) => !NOT_EDITABLE_PRODUCT_TYPE_IDS.includes(productTypeId),
  );
  const withPhotos = items.findLast(({ customerDesignId }) => {
    const photos = draftOfCustomerDesign(draft, customerDesignId)?.designStructure.photos;
    return Array.isArray(photos) && photos.length > 0;
  });
  const item = withPhotos ?? items.at(-1);
  // With || an item whose design id is null falls through to the global id, just as an empty
  // basket does.
  return item?.customerDesignId || global.lastCustomerDesignIdAddedToBasket;
}
