/*
 * Puts together the pictures of a design page from the variant, the design's previews, the listed
 * thumbnail and the customers' gallery. An effect requests the gallery for the category and
 * family, and it comes back through the store, so the list can grow after the first render.
 */
import { useEffect, useMemo } from 'react';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { type DesignPicture, getPreviews } from '../../services/catalogue/designPictures';
import { fetchPixleeContent, getSkuFromCategoryId } from '../../services/catalogue/pixlee';
import { useDispatch, useSelector } from '../../state/hooks';
import { mediaContentImages } from '../../state/pixlee';
import { keyOf } from './describeDesignPage';
import type { DesignPage } from './useDesignPage';

type Pictured = Pick<DesignPage, 'variant' | 'design' | 'frames' | 'productTypeId'>;

function ownPictures(
  { variant, design, frames, productTypeId }: Pictured,
  gallery: readonly string[],
): readonly DesignPicture[] {
  // A variant's own previews win outright, and the gallery is then left out.
  if (variant?.previews?.length) return variant.previews;
  if (isSpreadDesignTypeId(productTypeId)) {
    // Until the variants are there, the picture by which the design was listed.
    const listed = [design.thumbnail].flat()[0];
    return listed ? [listed] : [];
  }
  // Without a preview id and a key no previews are built, which leaves the gallery alone.
  if (!design.previewId || !keyOf(design)) return gallery;
  return [...getPreviews(design as CatalogueDesign, frames.chosenOption), ...gallery];
}

/** The design's pictures, the first one in the chosen frame; then those that customers shared of it. */
export function usePagePictures(
  { categoryId, variant, design, frames, productTypeId }: DesignPage,
  familyId = 0,
) {
  const dispatch = useDispatch();
  const gallery = useSelector(mediaContentImages);
  useEffect(() => {
    dispatch(fetchPixleeContent(getSkuFromCategoryId(categoryId, familyId)));
  }, [dispatch, categoryId, familyId]);
  return useMemo(() => {
    const pictures = ownPictures({ variant, design, frames, productTypeId }, gallery);
    // The framed picture replaces the first one rather than being put before it: previews [a, b]
    // and pictures [x, y] give [b, y]. With one preview, a is used, and an empty list of pictures
    // becomes just the framed one.
    const framed = frames.chosenProduct?.previews;
    const first = framed?.[1] ?? framed?.[0];
    return first ? [first, ...pictures.slice(1)] : pictures;
  }, [variant, design, frames, productTypeId, gallery]);
}
