import { withoutNulls } from '../../helpers/withoutNulls';
import type { RouteParams } from '../../navigation/RouteParams';
import type { AbstractProduct, SelectorChoice } from '../../products/AbstractProduct';
import type { AppLanding, CatalogItem, ProductPage } from '../../products/AppLanding';
import { setLanding, setProductUid, storeAbstractProduct } from '../../state/appLanding';
import { catalogProduct, findItemForSelector } from '../../state/appLandingSelectors';
import type { AppThunk } from '../../state/types';
import { apiRequest } from '../api/apiRequest';
import { getFullUrl } from '../api/getFullUrl';

export const setAppLanding =
  (landing: AppLanding): AppThunk =>
  (dispatch) => {
    dispatch(setLanding({ ...landing }));
  };

/** Opens a product with variants and chooses its base variant. */
export const setAbstractProduct =
  (abstractProduct: AbstractProduct): AppThunk =>
  (dispatch) => {
    dispatch(storeAbstractProduct({ ...abstractProduct }));
  };

/** Chooses the variant of the open product that has this value, and is like the chosen one otherwise. */
export const setAbstractProductAttribute =
  (choice: SelectorChoice): AppThunk =>
  (dispatch, getState) => {
    const variant = findItemForSelector(choice)(getState());
    if (variant) dispatch(setProductUid(variant.internalUid));
  };

/** Opens the landing that sells a product. */
export const setAppLandingProductType =
  (productId: number, paperTypeId: number): AppThunk =>
  (dispatch, getState) => {
    dispatch(setLanding({ ...catalogProduct(productId, paperTypeId)(getState()) }));
  };

const lazyPages = new Map<string, ProductPage>();

/**
 * The product page of an entry, fetched once if the entry has only its address. That names the shop
 * that wrote the content; the customer's own has the page, too.
 */
export async function getProductPage({ productPage, productPageLazy }: CatalogItem) {
  if (productPage || !productPageLazy) return productPage;
  const address = getFullUrl(
    productPageLazy.url.replace(/^https?:\/\/[^/]+(.*?(?=\/api\/))?/i, ''),
  );
  const known = lazyPages.get(address);
  if (known) return known;
  const answer = await apiRequest<Pick<CatalogItem, 'productPage'> | undefined>(address, '', {
    resultKey: 'data',
  }).then(withoutNulls);
  if (answer?.productPage) lazyPages.set(address, answer.productPage);
  return answer?.productPage;
}

/** Opens a landing's product; resolves with what its product page is opened with. */
export const loadAppLandingProductPage =
  (
    landing: AppLanding,
    isSelectMyPhotos = false,
  ): AppThunk<Promise<RouteParams['ProductDetails'] | undefined>> =>
  async (dispatch) => {
    const [item, ...others] = landing.productItems ?? [];
    if (!item) return undefined;
    const { appReference } = item;
    const productPage = appReference && (await getProductPage(appReference));
    const abstractProduct = productPage?.abstractProduct;
    const initialProduct = abstractProduct?.initialProduct;
    if (!abstractProduct || !initialProduct) {
      throw new Error(`Landing ${landing.name} has no product to show`);
    }

    dispatch(setAbstractProduct(abstractProduct));
    dispatch(
      setAppLanding({
        ...landing,
        productItems: [{ ...item, appReference: { ...appReference, productPage } }, ...others],
        abstractProduct,
      }),
    );
    return {
      internalUid: initialProduct.internalUid,
      abstractProduct,
      isSelectMyPhotos,
      productId: initialProduct.productId,
      paperTypeId: initialProduct.productTypeId,
      title: productPage.title,
    };
  };
