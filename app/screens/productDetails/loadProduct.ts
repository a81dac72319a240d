import type { RouteParams } from '../../navigation/RouteParams';
import { isApparelOrLaterTypeId } from '../../products/productTypePredicates';
import { setAbstractProduct, setAppLanding } from '../../services/catalogue/appLanding';
import { fetchProductPage } from '../../services/catalogue/contentfulCreate';
import { abstractProductGet } from '../../services/products/abstractProductGet';
import type { AppThunk } from '../../state/types';

/** Opens the product that a link names by its numbers. */
export const loadProduct =
  ({ productId, paperTypeId }: RouteParams['ProductDetails']): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (!productId) throw new Error('No product');
    const product = { productId, paperTypeId: paperTypeId as number };
    const productPage = await dispatch(fetchProductPage({ productId }));
    if (!productPage) throw new Error(`Product ${productId} has no page`);
    // Its variants are part of the page, or the shop has them at an address of their own.
    const isAbstract = isApparelOrLaterTypeId(productPage.product?.productTypeId);
    const { abstractProduct } =
      productPage.abstractProduct || !isAbstract
        ? productPage
        : await abstractProductGet(productId);
    const items = [{ product, productPage, abstractProduct }];
    dispatch(setAppLanding({ contentItems: [{ catalog: { items } }] }));
    if (abstractProduct) dispatch(setAbstractProduct(abstractProduct));
  };
