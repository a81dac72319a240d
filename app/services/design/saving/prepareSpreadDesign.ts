import type { SpreadDocument } from '../../../design/formats/spread/SpreadDocument';
import { normalizeInnerPagesCount } from '../../../design/structure/pages/innerPages';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { getFilledInnerPages } from '../../../design/structure/record/photoIdentity';
import { isLayflatTypeId, type ProductTypeIdLike } from '../../../products/productTypePredicates';
import { changePhotobookPageCount } from '../changePhotobookPageCount';
import { fetchTemplatePage } from '../fetchTemplatePage';

/**
 * A layflat book as it is printed: without its empty spreads, in a number that can be bound. The
 * customer's own copy keeps them.
 */
export async function prepareLayflatDesign(design: DesignStructure): Promise<DesignStructure> {
  const { pages, pageCountLimit, encPublicDesignId, publicDesignId, pageCount } = design;
  const [first, last] = [pages[0], pages.at(-1)];
  if (!isLayflatTypeId(design.productTypeId) || !first || !last) return design;
  const templatePage = await fetchTemplatePage(
    encPublicDesignId ?? publicDesignId,
    pageCount,
    pages.length,
  );
  const innerPages = normalizeInnerPagesCount(
    getFilledInnerPages(pages),
    templatePage,
    pageCountLimit?.max,
    pageCountLimit?.increment,
  );
  return changePhotobookPageCount({ ...design, pages: [first, ...innerPages, last] });
}

/** A design of spreads as the shop is to get it. Rejects when that can't be made. */
export const prepareSpreadDesign = async (
  design: DesignStructure,
  productTypeId: ProductTypeIdLike,
) => (isLayflatTypeId(productTypeId) ? prepareLayflatDesign(design) : design);

/** Where a save of spreads takes its document and its product from. */
export const resolveSpreadDesignForSave = async (
  _state: unknown,
  designStructure: SpreadDocument,
  _productTypeId: ProductTypeIdLike,
  productId: number | string | undefined,
) => ({ designStructure, productId });
