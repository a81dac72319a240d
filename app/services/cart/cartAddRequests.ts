import { postShopData } from '../api/shopData';
import { clientFields } from '../design/saving/customerDesignRequests';

export interface AddedItem {
  orderItemId: number;
  encPublicDesignId?: string;
  customerDesignId?: number;
  /** JSON with `CartAnalyticsData`. */
  analyticsData?: string;
}

type Id = number | string;

/** An answer can come without a word of an error, and without an item: then nothing was added. */
function expectItem(answer: AddedItem | undefined) {
  if (!answer?.orderItemId) throw new TypeError('The shop put nothing into the basket');
  return answer;
}

/** A design of the customer's own. Asked once only, like all that would lie in the basket twice. */
export const addDesignToCartRequest = (customerDesignId: number, quantity: number) =>
  postShopData<AddedItem>(
    'cartDesignAdd',
    { quantity, customerDesignId, includeAnalytics: true },
    1,
  ).then(expectItem);

export interface PublicDesignToAdd {
  encPublicDesignId: string;
  categoryId: Id | undefined;
  quantity: number;
  spotFinishId?: Id | null;
  trimId?: Id | null;
  extraParams?: Record<string, unknown> | null;
  /** The variant, for designs that are sold on several products. */
  productId?: number | null;
}

/**
 * A design as the shop made it. Asked once only: of a question that is asked again because its
 * answer got lost, the basket would have two.
 */
export const addPublicDesignToCart = ({
  spotFinishId = null,
  trimId = null,
  extraParams = null,
  productId = null,
  ...design
}: PublicDesignToAdd) =>
  postShopData<AddedItem>(
    'cartPublicDesignAdd',
    {
      ...design,
      includeAnalytics: false,
      ...clientFields(),
      spotFinishId,
      trimId,
      extraParams,
      productId,
    },
    1,
  ).then(expectItem);

export interface ProductToAdd {
  productId: number;
  categoryId: Id | undefined;
  quantity: number;
  /** The item that it belongs to, as a frame does. It takes the place of the frame before. */
  bundleOwnerOrderItemId?: number;
}

export const addProductToCart = ({ bundleOwnerOrderItemId, ...product }: ProductToAdd) =>
  postShopData<AddedItem>(
    'productAdd',
    {
      ...product,
      ...clientFields(),
      ...(bundleOwnerOrderItemId && { bundleOwnerOrderItemId }),
    },
    bundleOwnerOrderItemId ? undefined : 1,
  ).then(expectItem);
