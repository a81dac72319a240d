import { HOUR } from '../../helpers/timeUnits';
import { withoutNulls } from '../../helpers/withoutNulls';
import { getLocale } from '../../localisation/locale';
import type { AbstractDesign } from '../../products/AbstractDesign';
import type { AbstractProductItem, ProductPageSelector } from '../../products/AbstractProduct';
import { apiRequest } from '../api/apiRequest';
import { cachedAnswer } from '../api/cachedAnswer';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { getShopData } from '../api/shopData';

export interface StudioCollection {
  title: string;
  thumbnailUrl?: string;
  designs?: AbstractDesign[];
}

export interface StudioPageSection {
  /** "premium_designs", "designs", "categories", "collection", "videos" */
  type: string;
  title?: string;
  viewAllText?: string;
  designs?: AbstractDesign[];
  items?: StudioCollection[];
}

/** One tab of the studio's page. */
export interface StudioLandingPage {
  name: string;
  iconActive?: string;
  iconDefault?: string;
  sections?: StudioPageSection[];
}

export interface StudioPage {
  title?: string;
  description?: string;
  topBanner?: { url?: string };
  landingPages?: StudioLandingPage[];
}

/** A variant of a public design, as its product page gets it. */
export interface DesignProductItem {
  encDesignId: string;
  product: AbstractProductItem;
  previews?: string[];
  [field: string]: unknown;
}

export interface AbstractProductPage {
  designAbstractProduct: {
    previewsDefault?: string[];
    designProductItems: DesignProductItem[];
    productPageSelectors: ProductPageSelector[];
  };
  content: Record<string, unknown>;
  /** The variant to show first. */
  currentProduct: { product: { productId: number } };
}

type CategoryId = number | string | null | undefined;

const getStudioPage = (force: boolean) =>
  cachedAnswer(
    'studio_selection_key',
    HOUR,
    () =>
      getShopData<StudioPage | undefined>('studioGet', {
        locale: getLocale(),
        isNativeAppRequest: true,
      }).then(withoutNulls),
    force,
  );

/** Requests the studio's page again; rejects after a failure. */
export const refreshStudioPage = () => getStudioPage(true);

/** The studio's page; nothing after a failure. */
export const studioGetPageRequest = () => getStudioPage(false).catch(() => undefined);

/**
 * Whether a product can be delivered with a frame or hanger already on it; nothing after a failure.
 * One answer is kept for all products, so callers force.
 */
export const readyToHangRequest = (force: boolean, productUid: string, bundledProductUid: string) =>
  cachedAnswer(
    'studio_selection_ready_to_hang_key',
    HOUR,
    () =>
      getShopData<{ mountable?: boolean }>('readyToHang', { productUid, bundledProductUid }).catch(
        () => undefined,
      ),
    force,
  );

const designParams = (categoryId: CategoryId, encPublicDesignId: string) => ({
  categoryId,
  encPublicDesignId,
  locale: getLocale(),
  isMobile: true,
});

export const abstractProductDesignGet = (categoryId: CategoryId, encPublicDesignId: string) =>
  getShopData<Pick<AbstractProductPage, 'designAbstractProduct'>>(
    'abstractProductDesignGet',
    designParams(categoryId, encPublicDesignId),
  ).then(withoutNulls);

/**
 * Null when there is no category or no design to ask for. Who gets nothing else would take the design
 * for one without variants.
 */
export async function abstractProductPageGet(
  categoryId: CategoryId,
  encPublicDesignId: string | null | undefined,
) {
  if (!(Number(categoryId) > 0) || !encPublicDesignId) return null;
  return apiRequest<AbstractProductPage>(
    getFullUrl(endpoints.abstractProductPage),
    designParams(categoryId, encPublicDesignId),
    { resultKey: 'data', checkStatus: true },
  ).then(withoutNulls);
}
