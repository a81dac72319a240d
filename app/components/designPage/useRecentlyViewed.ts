/*
 * Dispatches a small record of the viewed design once the page has a price row, a product and a
 * product type. The pictures come from the design where it has them, and otherwise from the page's
 * default previews.
 */
import { useEffect } from 'react';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { recordRecentStudioProduct } from '../../services/studio/recordRecentStudioProduct';
import { useDispatch } from '../../state/hooks';
import type { DesignPage } from './useDesignPage';

/**
 * Takes a single picture or a list alike: 'a' and ['a', 'b'] both give 'a', and undefined stays
 * undefined.
 */
const firstOf = (pictures: unknown) => [pictures].flat()[0] as string | undefined;

/** Records the design as recently viewed, without its price, which may change before the next visit. */
export function useRecentlyViewed(
  page: DesignPage,
  isWanted: boolean,
  sameBy?: Parameters<typeof recordRecentStudioProduct>[1],
) {
  const dispatch = useDispatch();
  const { author, categoryId, design, designName, productId, productTypeId, row } = page;
  const { designAuthorName } = author;
  const { defaultPreviews } = page.page;
  // A sameBy that is a new function on each render would make the effect record again each time,
  // so callers should keep it stable.
  useEffect(() => {
    if (!isWanted || !row || !productId || !productTypeId) return;
    const plain = defaultPreviews.find((uri) => !uri.includes('preview_on_wall_medium'));
    const { designId, designIdEncrypted, thumbnail, previews, largePreview } =
      design as AbstractDesign;
    const first = firstOf(previews);
    dispatch(
      recordRecentStudioProduct(
        {
          designId,
          designIdEncrypted,
          categoryId,
          productId,
          productTypeId,
          designName,
          designAuthorName,
          thumbnail: firstOf(thumbnail) ?? first ?? defaultPreviews[0],
          largePreview: firstOf(largePreview) ?? first ?? plain ?? defaultPreviews[0],
        },
        sameBy,
      ),
    );
  }, [
    dispatch,
    isWanted,
    sameBy,
    designAuthorName,
    categoryId,
    defaultPreviews,
    design,
    designName,
    productId,
    productTypeId,
    row,
  ]);
}
