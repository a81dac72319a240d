import { keyOf } from '../../components/designPage/describeDesignPage';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { type DesignPicture, getPreviews } from '../../services/catalogue/designPictures';
import type { FamilyPage } from './useFamilyPage';

type Pictured = Pick<FamilyPage, 'variant' | 'design' | 'frames' | 'productTypeId'>;

/** The design's pictures, then those that customers shared of it. */
function ownPictures(
  { variant, design, frames, productTypeId }: Pictured,
  gallery: readonly string[],
): readonly DesignPicture[] {
  if (variant?.previews?.length) return variant.previews;
  if (isSpreadDesignTypeId(productTypeId)) {
    // Until the variants are there, the picture by which the design was listed.
    const listed = [design.thumbnail].flat()[0];
    return listed ? [listed] : [];
  }
  if (!design.previewId || !keyOf(design)) return gallery;
  return [...getPreviews(design as CatalogueDesign, frames.chosenOption), ...gallery];
}

/** The pictures of the page; with a frame, the first one shows it. */
export function getPagePreviews(page: Pictured, gallery: readonly string[]) {
  const pictures = ownPictures(page, gallery);
  const framed = page.frames.chosenProduct?.previews;
  const first = framed?.[1] ?? framed?.[0];
  return first ? [first, ...pictures.slice(1)] : pictures;
}
