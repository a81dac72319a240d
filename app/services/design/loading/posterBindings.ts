import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { ProductType } from '../../../products/ProductType';
import {
  BIRTH_POSTER_PRODUCT_TYPE_ID,
  POSTER_ARTISTIC_PRODUCT_TYPE_ID,
  POSTER_BUSINESS_PRODUCT_TYPE_ID,
  POSTER_LARGE_PRODUCT_TYPE_ID,
  POSTER_PRODUCT_TYPE_ID,
} from '../../../products/productTypeIds';
import { isFrameTypeId, type ProductTypeIdLike } from '../../../products/productTypePredicates';
import { productTypeSelectorStatic } from '../../../products/productTypeTiers';
import { type CartItem, type CartState, flattenCartItems } from '../../../state/cart';
import { isDesignInCart } from '../../../state/designStructureSelectors';
import { getProductUpsellList } from '../../prices/upsellLists';

/** Posters that can be bought with a frame or a hanger. */
export const FRAMES_SUPPORTED_PRODUCT_IDS: readonly number[] = [
  POSTER_PRODUCT_TYPE_ID,
  POSTER_BUSINESS_PRODUCT_TYPE_ID,
  POSTER_LARGE_PRODUCT_TYPE_ID,
  POSTER_ARTISTIC_PRODUCT_TYPE_ID,
  BIRTH_POSTER_PRODUCT_TYPE_ID,
];

export const isFramesSupportedProductType = (productTypeId: ProductTypeIdLike) =>
  FRAMES_SUPPORTED_PRODUCT_IDS.includes(Number(productTypeId)) ||
  productTypeSelectorStatic(productTypeId) === ProductType.Poster;

type Poster = Pick<DesignStructure, 'productId' | 'categoryId' | 'bindings' | 'productTypeId'>;

/** The frames and hangers offered with a design; nothing when there are none. Never rejects. */
export async function fetchPosterBindings(
  { productId, categoryId, bindings, productTypeId }: Poster,
  refresh = false,
): Promise<DesignStructure['bindings']> {
  if (bindings?.length && !refresh) return bindings;
  if (!isFramesSupportedProductType(productTypeId)) return undefined;
  const products = await getProductUpsellList(
    Number(categoryId),
    [productId as number],
    refresh,
  ).catch(() => []);
  return products[0]?.posterBindings as DesignStructure['bindings'];
}

interface BoughtFrame extends CartItem {
  productId: number;
}

/** The frame or hanger with which the design lies in the basket. */
export const findCartFrameItem =
  (customerDesignId: number | string | null | undefined) =>
  ({ cart }: { cart: CartState }): BoughtFrame | undefined => {
    const item = flattenCartItems(cart).find((each) => each.customerDesignId === customerDesignId);
    const children = (item?.childItems ?? []) as BoughtFrame[];
    return children.find(
      ({ productTypeId, orderItemId }) => isFrameTypeId(productTypeId) && Number(orderItemId) > -1,
    );
  };

/** The frame that a design has: in the basket it is the one that lies there with it. */
export const findFrameId =
  ({
    customerDesignId,
    posterBindingProductId,
  }: Pick<DesignStructure, 'customerDesignId' | 'posterBindingProductId'>) =>
  ({ cart }: { cart: CartState }) =>
    isDesignInCart(customerDesignId, cart.carts)
      ? findCartFrameItem(customerDesignId)({ cart })?.productId
      : posterBindingProductId;
