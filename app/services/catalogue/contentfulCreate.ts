import { HOUR } from '../../helpers/timeUnits';
import { withoutNulls } from '../../helpers/withoutNulls';
import { getLocale } from '../../localisation/locale';
import { device } from '../../platform/device';
import type { AbstractProduct } from '../../products/AbstractProduct';
import type { CatalogItem, ProductPage } from '../../products/AppLanding';
import * as contentfulCreate from '../../state/contentfulCreate';
import { type ContentfulCreateState, setItem } from '../../state/contentfulCreate';
import type { AppThunk } from '../../state/types';
import { apiRequest } from '../api/apiRequest';
import { getShopData } from '../api/shopData';

const contentParams = () => ({ locale: getLocale(), clientVersion: device.readableVersion });

/** Asks for the Create tab's content, unless that was done in the last 12 hours. Tells whether it is there. */
export const refreshContentfulCreate =
  (force = false): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!force && getState().contentfulCreate.updatedAt + 12 * HOUR >= Date.now()) return true;
    const locale = getLocale();
    // After a failure the content that is there stays.
    const content = await getShopData<Partial<ContentfulCreateState>>('contentCreate', {
      ...contentParams(),
      lazy: 1,
    }).then(withoutNulls, () => undefined);
    // Whoever changed the language meanwhile has already asked for the content anew.
    if (!content?.rows?.length || locale !== getLocale()) return false;
    dispatch(contentfulCreate.setData({ ...content, updatedAt: Date.now() }));
    return true;
  };

/** What a lazy address of the shop's own content leads to. */
const fetchLazy = <T>(url: string) =>
  apiRequest<T | undefined>(url, '', { resultKey: 'data' }).then(withoutNulls);

/** The product with variants behind a catalog item, fetched when it is needed for the first time. */
export const fetchLazyAbstractProduct =
  (item: CatalogItem): AppThunk<Promise<AbstractProduct | null | undefined>> =>
  async (dispatch) => {
    if (item.abstractProduct || !item.abstractProductLazy) return item.abstractProduct;
    const [product, page] = await Promise.all([
      fetchLazy<Pick<CatalogItem, 'abstractProduct'>>(item.abstractProductLazy.url),
      item.productPage || !item.productPageLazy
        ? item
        : fetchLazy<Pick<CatalogItem, 'productPage'>>(item.productPageLazy.url),
    ]);
    const abstractProduct = product?.abstractProduct;
    dispatch(setItem({ ...item, abstractProduct, productPage: page?.productPage }));
    return abstractProduct;
  };

export const fetchLazyProductPage =
  (item: CatalogItem): AppThunk<Promise<CatalogItem['productPage']>> =>
  async (dispatch) => {
    if (!item.productPageLazy) return undefined;
    const answer = await fetchLazy<Pick<CatalogItem, 'productPage'>>(item.productPageLazy.url);
    dispatch(setItem({ ...item, productPage: answer?.productPage }));
    return answer?.productPage;
  };

/** An item of a catalog with its page and its variants, fetched where they are missing. */
export const loadCatalogItem =
  (item: CatalogItem): AppThunk<Promise<CatalogItem>> =>
  async (dispatch) => {
    const productPage = item.productPage ?? (await dispatch(fetchLazyProductPage(item)));
    const abstractProduct =
      (await dispatch(fetchLazyAbstractProduct({ ...item, productPage }))) ??
      productPage?.abstractProduct;
    return { ...item, productPage, abstractProduct };
  };

/** The page of the product that a link names by its values. */
export const fetchProductPage =
  (params: Record<string, string | number>): AppThunk<Promise<ProductPage | null | undefined>> =>
  async (dispatch) => {
    const answer = await getShopData<Pick<CatalogItem, 'productPage'>>('productPage', {
      ...contentParams(),
      ...params,
    }).then(withoutNulls);
    dispatch(setItem({ ...params, productPage: answer?.productPage }));
    return answer?.productPage;
  };
