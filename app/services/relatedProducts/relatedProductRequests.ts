import { getLocale } from '../../localisation/locale';
import type { RelatedProductItem } from '../../state/relatedProducts';
import { getShopData, postShopData } from '../api/shopData';

interface Recommended {
  categoryId: number | string;
  /** The design by its encrypted id, or by its own. */
  encPublicDesignId?: string | number;
  designId?: string | number;
  slotName: string;
}

/** What the shop recommends beside a design. */
export const productDesigns = (params: Recommended) =>
  postShopData<{ items?: RelatedProductItem[] }>('relatedProducts', {
    ...params,
    locale: getLocale(),
    isMobile: true,
  });

/** The products on which the same design is offered. */
export const categoryMatchingProductsListV2 = (
  categoryId: number | string,
  designIdEncrypted: string | number,
) =>
  getShopData<{ matchingProducts?: (RelatedProductItem & Record<string, unknown>)[] }>(
    'categoryMatchingProductsListV2',
    { categoryId, designIdEncrypted, locale: getLocale(), isMobile: true },
  );

export interface DeliveryDetail {
  displayedName: string;
  minDeliveryDay: string;
  maxDeliveryDay: string;
}

interface ShipmentPriceAnswer {
  products?: {
    productId: number;
    details?: { delivery?: DeliveryDetail[] };
    [field: string]: unknown;
  }[];
}

/** What delivery costs and when it comes, in detail. */
export const shipmentPriceRequest = (body: object) =>
  postShopData<ShipmentPriceAnswer>('shipmentPrice', body);
