/*
 * Dispatches a record of the viewed design, with its pictures and prices, if the product counts as
 * wall decoration. An effect does this after rendering, once there is a price row, a product id
 * and a product type, and repeats it whenever a value that goes into the record changes.
 */
import { useEffect } from 'react';
import { formatCurrency } from '../../common/price/formatCurrency';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { ARTISTIC_POSTERS_CATEGORY_ID, isBirthPosterCategoryId } from '../../products/categoryIds';
import {
  isActivityPosterTypeId,
  isBirthPosterTypeId,
  isCanvasTypeId,
  isPosterTypeId,
  isStudioSelectionTypeId,
  isWallArtTypeId,
  isWallpaperTypeId,
} from '../../products/productTypePredicates';
import { recordRecentStudioProduct } from '../../services/studio/recordRecentStudioProduct';
import { useDispatch } from '../../state/hooks';
import type { FamilyPage } from './useFamilyPage';

const FOR_WALLS = [
  isPosterTypeId,
  isWallArtTypeId,
  isWallpaperTypeId,
  isBirthPosterTypeId,
  isActivityPosterTypeId,
  isStudioSelectionTypeId,
  isCanvasTypeId,
];

/** Remembers what hangs on walls: the studio shows it again. */
export function useRecentlyViewed(
  { categoryId, currency, design, productId, productTypeId, row }: FamilyPage,
  designName: string,
  author: string | undefined,
) {
  const dispatch = useDispatch();
  const isForWalls =
    FOR_WALLS.some((test) => test(productTypeId)) ||
    isBirthPosterCategoryId(categoryId) ||
    categoryId === ARTISTIC_POSTERS_CATEGORY_ID;
  useEffect(() => {
    if (!isForWalls || !row || !productId || !productTypeId) return;
    const { designId, designIdEncrypted, thumbnail, previews, largePreview } =
      design as AbstractDesign;
    // `previews` may be one string, a list or missing, and wrapping with `flat` handles all three:
    // 'a.jpg' gives ['a.jpg'], and undefined gives [undefined], so `first` is undefined.
    const [first] = [previews].flat() as (string | undefined)[];
    const money = (value: number) => ({
      value,
      currency,
      formatted: formatCurrency(value, currency),
    });
    // Both sizes fall back to the first preview. With previews ['a.jpg', 'b.jpg'], no thumbnail
    // and a large picture 'c.jpg', the record gets a.jpg and c.jpg. If either is still missing,
    // nothing is recorded.
    const picture = [thumbnail].flat()[0] ?? first;
    const large = [largePreview].flat()[0] ?? first;
    if (!picture || !large) return;
    dispatch(
      recordRecentStudioProduct(
        {
          designId,
          designIdEncrypted,
          categoryId,
          productId,
          productTypeId,
          designName,
          designAuthorName: author,
          thumbnail: picture,
          largePreview: large,
          initialPrice: money(row.pi),
          finalPrice: money(row.p),
        },
        'thumbnail',
      ),
    );
  }, [
    dispatch,
    isForWalls,
    row,
    productId,
    productTypeId,
    design,
    currency,
    categoryId,
    designName,
    author,
  ]);
}
