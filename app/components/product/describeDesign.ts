/*
 * Decides whether a kind of product has a description and which text it gets. The type is checked
 * first and can end the matter; after that the first text that isn't empty wins: that of the page,
 * the design's own lines, then a stock text for artistic posters.
 */
import { tr } from '../../localisation/tr';
import {
  isApparelOrLaterTypeId,
  isArtisticPosterTypeId,
  isBirthPosterTypeId,
  isBookTypeId,
  isFrameTypeId,
  isNotebookTypeId,
  type ProductTypeIdLike,
} from '../../products/productTypePredicates';

/**
 * One match is enough to be described, so a new kind of product shows no description until a
 * predicate here accepts it.
 */
const DESCRIBED = [
  isFrameTypeId,
  isBookTypeId,
  isNotebookTypeId,
  isBirthPosterTypeId,
  isArtisticPosterTypeId,
  isApparelOrLaterTypeId,
];

export const isDescriptionHiddenForProductType = (id: ProductTypeIdLike) =>
  !DESCRIBED.some((test) => test(id));

export interface DescribedDesign {
  productTypeId?: number;
  designDescriptions?: readonly string[] | null;
}

/** The HTML that describes a design on its page; nothing for products that have none. */
export function describeDesign(
  { productTypeId, designDescriptions }: DescribedDesign,
  productDescription?: string | null,
) {
  // A missing type, or 0, skips this check, so nothing is hidden then.
  if (productTypeId && isDescriptionHiddenForProductType(productTypeId)) return undefined;
  // With "||" an empty text counts as none: a page text of '' and the lines ['a', 'b'] give
  // 'a<br>b', and an empty array joins to '' and falls through too.
  return (
    productDescription ||
    designDescriptions?.join('<br>') ||
    (isArtisticPosterTypeId(productTypeId) ? tr('artistic_poster_description') : undefined)
  );
}
