/*
 * Requests the variants of one design and the illustrations for birth posters, passing on the
 * shop's answers as they come, without caching or reshaping.
 */
import type { BirthPosterIllustration } from '../../design/birthPoster/babiesOnPage';
import { getLocale } from '../../localisation/locale';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { getShopData } from '../api/shopData';

/** A design in its colours and formats, with what the shop writes of each. */
export const fetchDesignFamilyList = (categoryId: number | string, encPublicDesignId: string) =>
  getShopData<{
    /**
     * Both added fields may be absent, so callers have to manage without them.
     */
    designs?: (CatalogueDesign & { designDescriptions?: string[]; orientationId?: number })[];
  }>('categoryDesignFamilyList', { categoryId, encPublicDesignId, returnUrls: true });

export const fetchIllustrationList = () =>
  getShopData<{ illustrations?: BirthPosterIllustration[] }>('birthPosterIllustrationList', {
    locale: getLocale(),
  });
