import { latestOnly } from '../../helpers/latestOnly';
import type { AbstractProductItem } from '../../products/AbstractProduct';
import * as abstractProductDesign from '../../state/abstractProductDesign';
import { setCurrentProductId, setProducts } from '../../state/abstractProductDesign';
import type { AppThunk } from '../../state/types';
import { abstractProductPageGet, type DesignProductItem } from './studioRequests';

/** The variants of a design, each with the id of its own design. */
export const mapDesignProductItemToAbstractProductProductItem = (
  items: readonly DesignProductItem[],
): AbstractProductItem[] =>
  items.map(({ product, encDesignId, previews }) => ({
    ...product,
    attributes: product?.attributes ?? [],
    designId: encDesignId,
    previews,
  }));

const begin = latestOnly();

/**
 * Loads the variants in which a design is sold. What the slice held stays until they are there, and
 * also after a failure; a reset of the slice or another load ends this one.
 */
export const fetchAbstractProductPage =
  (
    categoryId: number | string | null | undefined,
    designId: string | null | undefined,
    productId?: number | null,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = begin();
    const isWanted = () => isLatest() && getState().abstractProductDesign.isLoading;
    dispatch(abstractProductDesign.setIsLoading(true));
    try {
      const page = await abstractProductPageGet(categoryId, designId);
      if (!page?.designAbstractProduct || !isWanted()) return;
      const { designProductItems } = page.designAbstractProduct;
      dispatch(setProducts(mapDesignProductItemToAbstractProductProductItem(designProductItems)));
      dispatch(setCurrentProductId(productId ?? page.currentProduct?.product?.productId));
    } catch {
      // The slice keeps what it held.
    } finally {
      if (isWanted()) dispatch(abstractProductDesign.setIsLoading(false));
    }
  };
