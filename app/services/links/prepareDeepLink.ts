import { PRODUCT_TYPE_MUGS } from '../../products/contentProductNames';
import { dispatch, getState } from '../../runtime';
import { setProductPage } from '../../state/appLanding';
import {
  loadAppLandingProductPage,
  setAbstractProduct,
  setAppLandingProductType,
} from '../catalogue/appLanding';
import { fetchProductPage } from '../catalogue/contentfulCreate';
import { getReferenceAppLanding } from './createTabItems';
import type { DeepLink, LinkParams } from './DeepLink';

/** Opens the landing of a product and gives what its page is opened with, if there is one. */
async function loadLandingPage({ productName }: LinkParams): Promise<LinkParams | undefined> {
  const landing = getReferenceAppLanding(productName as string | undefined, getState());
  return landing ? dispatch(loadAppLandingProductPage(landing)) : undefined;
}

/** Puts the product that a link describes by its values into the state. */
async function loadProductPage({ params, query }: DeepLink): Promise<LinkParams> {
  const { productId, paperTypeId } = params;
  if (productId && paperTypeId) {
    dispatch(setAppLandingProductType(Number(productId), Number(paperTypeId)));
    return { ...params, productId: Number(productId), paperTypeId: Number(paperTypeId) };
  }
  const page = await dispatch(fetchProductPage(query as Record<string, string>));
  const abstractProduct = page?.abstractProduct;
  if (!abstractProduct) return params;
  dispatch(setAbstractProduct(abstractProduct));
  dispatch(setProductPage(page));
  const { productId: id, paperTypeId: paper } = abstractProduct.initialProduct ?? {};
  return { ...params, productId: id, paperTypeId: paper, abstractProduct };
}

/** What some screens need in the state, and in their parameters, before they can open. */
export async function prepareDeepLink(link: DeepLink): Promise<DeepLink> {
  const { word, params } = link;
  if (word === 'SelectDesignFamily' && ['1', 'true'].includes(String(params.isAbstract))) {
    return { ...link, word: 'SelectAbstractDesignFamily' };
  }
  if (word === 'SelectFormat') {
    return {
      ...link,
      word: params.productName === PRODUCT_TYPE_MUGS ? 'ProductDetails' : word,
      params: (await loadLandingPage(params)) ?? params,
    };
  }
  if (word === 'ProductDetails' && params.isSinglePage) {
    return { ...link, params: (await loadLandingPage(params)) ?? params };
  }
  // Links in letters write the word their own way; by its name, a product is found later.
  if (/^product-?details/i.test(word) && !params.productName) {
    return { ...link, word: 'ProductDetails', params: await loadProductPage(link) };
  }
  return link;
}
