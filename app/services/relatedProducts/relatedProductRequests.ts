import { getLocale } from '../../localisation/locale';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { previewIdOf } from '../../products/previewIdOf';
import { getShopData, postShopData } from '../api/shopData';

export interface RelatedProductItem extends CatalogueDesign {
  categoryId: number;
  name?: string;
  thumbnail?: string;
  /** The design's page in the web shop; ends with its encrypted id. */
  url?: string;
}

interface Recommended {
  categoryId: number | string;
  /** The design by its encrypted id, or by its own. */
  encPublicDesignId?: string | number;
  designId?: string | number;
  slotName: string;
}

type Recommendation = Omit<RelatedProductItem, 'spotFinishes' | 'previewId'>;

/** The address of a design's page in the web shop ends with its encrypted id. */
const encryptedIdOf = (url: string | undefined) =>
  url
    ?.replace(/[?#].*/, '')
    .split('/')
    .filter(Boolean)
    .at(-1);

/** What the shop recommends beside a design, as the lists of designs take it. */
export async function productDesigns(
  params: Recommended,
): Promise<{ items: RelatedProductItem[] }> {
  const answer = await postShopData<{ items?: Recommendation[] }>('relatedProducts', {
    ...params,
    locale: getLocale(),
    isMobile: true,
  });
  const items = (answer?.items ?? []).map((item) => ({
    spotFinishes: [],
    previewId: previewIdOf(item.thumbnail),
    designIdEncrypted: encryptedIdOf(item.url),
    ...item,
  }));
  return { items };
}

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
