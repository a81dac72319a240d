/*
 * Asks the shop for the products that go with a design and reduces them to one for each product
 * type, judged by color and paper format. The survivors are ordered by type and given a preview
 * id.
 */
import { getLocale } from '../../localisation/locale';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { previewIdOf } from '../../products/previewIdOf';
import { getShopData } from '../api/shopData';
import { sameId } from './sameId';

export interface MatchingProduct {
  categoryId: number | string;
  productTypeId: number;
  color?: number | string | null;
  paperFormatId?: number | string;
  thumbnail?: string[] | string | null;
  /**
   * Worked out here from the thumbnail, replacing any such field in the answer.
   */
  previewId: string;
  [field: string]: unknown;
}

/** What else the shop makes with a design: of each product type, the one that is most like it. */
export async function getDesignMatchingProducts(
  categoryId: number | string,
  design: Pick<CatalogueDesign, 'designId' | 'designIdEncrypted' | 'color' | 'paperFormatId'>,
): Promise<MatchingProduct[]> {
  const answer = await getShopData<{ matchingProducts?: MatchingProduct[] }>(
    'categoryMatchingProductsList',
    {
      categoryId,
      locale: getLocale(),
      designId: design.designIdEncrypted || design.designId,
      isMobile: true,
    },
  );
  // Gives 0, 1 or 2, with color and format weighing the same. For a red design in format 3, a red
  // product in format 9 scores 1.
  const likeness = (product: MatchingProduct) =>
    Number(sameId(product.color, design.color)) +
    Number(sameId(product.paperFormatId, design.paperFormatId));

  const best = new Map<number, MatchingProduct>();
  for (const product of answer?.matchingProducts ?? []) {
    // A type found only in the given category is therefore missing from the result.
    if (sameId(product.categoryId, categoryId)) continue;
    const known = best.get(product.productTypeId);
    // Only a higher score replaces the known product, so on a tie the earlier one stays.
    if (!known || likeness(product) > likeness(known)) best.set(product.productTypeId, product);
  }
  return [...best.values()]
    .sort((a, b) => a.productTypeId - b.productTypeId)
    .map((product) => ({ ...product, previewId: previewIdOf(product.thumbnail) }));
}
