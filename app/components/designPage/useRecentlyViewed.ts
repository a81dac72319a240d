import { useEffect } from 'react';
import { formatCurrency } from '../../common/price/formatCurrency';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { recordRecentStudioProduct } from '../../services/studio/recordRecentStudioProduct';
import { useDispatch } from '../../state/hooks';
import type { DesignPage } from './useDesignPage';

/** As the cards of the studio show a price. */
export const priceFor = (value: number, currency: string) => ({
  value,
  currency,
  formatted: formatCurrency(value, currency),
});
const firstOf = (pictures: unknown) => [pictures].flat()[0] as string | undefined;

/** Remembers the design with its price, for the day when the customer looks for it again. */
export function useRecentlyViewed(
  page: DesignPage,
  isWanted: boolean,
  sameBy?: Parameters<typeof recordRecentStudioProduct>[1],
) {
  const dispatch = useDispatch();
  const { author, categoryId, currency, design, designName, productId, productTypeId, row } = page;
  const { designAuthorName } = author;
  const { defaultPreviews } = page.page;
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
          initialPrice: priceFor(row.pi, currency),
          finalPrice: priceFor(row.p, currency),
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
    currency,
    defaultPreviews,
    design,
    designName,
    productId,
    productTypeId,
    row,
  ]);
}
