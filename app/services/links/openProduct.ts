import type { RouteParams } from '../../navigation/RouteParams';
import { dispatch, getState } from '../../runtime';
import { setProductPage } from '../../state/appLanding';
import {
  loadAppLandingProductPage,
  setAbstractProduct,
  setAppLanding,
  setAppLandingProductType,
} from '../catalogue/appLanding';
import { fetchProductPage } from '../catalogue/contentfulCreate';
import { getReferenceAppLanding, itemWithLanding } from './createTabItems';
import type { DeepLink, LinkParams } from './DeepLink';
import { openProductByName } from './openProductByName';
import { openInPlace, showOnTop } from './openRoute';
import { flag, number, readParams, text } from './readParams';

type ProductParams = RouteParams['ProductDetails'];

/** The page of the one product that a landing has. */
export async function openLandingProduct(link: DeepLink) {
  const landing = getReferenceAppLanding(text(link.params.productName), getState());
  const page = landing && (await dispatch(loadAppLandingProductPage(landing)));
  if (page) openInPlace(link, 'ProductDetails', page);
  return Boolean(page);
}

/** The choice of a landing's formats. Says whether there is such a landing. */
export function openLandingFormats(productName: string | undefined) {
  const landing = productName && itemWithLanding(productName)?.referenceAppLanding;
  if (!landing) return false;
  dispatch(setAppLanding(landing));
  showOnTop('SelectFormat', { isSelectMyPhotos: false, productName, isFromDeepLink: true });
  return true;
}

/** Puts the product that a link describes by its values into the state. */
async function loadProduct(link: LinkParams): Promise<ProductParams> {
  const productId = number(link.productId);
  const paperTypeId = number(link.paperTypeId);
  if (productId && paperTypeId) {
    dispatch(setAppLandingProductType(productId, paperTypeId));
    return readParams('ProductDetails', link);
  }
  const page = await dispatch(fetchProductPage(link as Record<string, string>));
  const abstractProduct = page?.abstractProduct;
  if (!abstractProduct) return readParams('ProductDetails', link);
  dispatch(setAbstractProduct(abstractProduct));
  dispatch(setProductPage(page));
  const { initialProduct } = abstractProduct;
  return {
    productId: initialProduct?.productId,
    paperTypeId: initialProduct?.paperTypeId,
    abstractProduct,
  };
}

export async function openProduct(link: DeepLink) {
  const { productName, isSinglePage } = link.params;
  const name = text(productName);
  // Some shops sell several kinds of it.
  if (flag(isSinglePage) && ((await openLandingProduct(link)) || openLandingFormats(name))) return;
  if (name) await openProductByName(link, name);
  else openInPlace(link, 'ProductDetails', await loadProduct(link.params));
}
