/*
 * Leads links to a product's page or to the choice of a landing's formats. Both entry points wait
 * for the tiles first, because landings are looked up among them. What a screen shows is put into
 * the state before the screen opens. The helpers for landings answer with a boolean, so that the
 * caller can go on to another way when nothing was found.
 */
import type { RouteParams } from '../../navigation/RouteParams';
import { PRODUCT_TYPE_MUGS } from '../../products/contentProductNames';
import { dispatch, getState } from '../../runtime';
import { setProductPage } from '../../state/appLanding';
import {
  loadAppLandingProductPage,
  setAbstractProduct,
  setAppLanding,
  setAppLandingProductType,
} from '../catalogue/appLanding';
import { fetchProductPage } from '../catalogue/contentfulCreate';
import { getReferenceAppLanding, itemWithLanding, whenTilesAreKnown } from './createTabItems';
import type { DeepLink, LinkParams } from './DeepLink';
import { flag, needed, number, text } from './linkValues';
import { openProductByName } from './openProductByName';
import { openInPlace, showOnTop } from './openRoute';

type ProductParams = RouteParams['ProductDetails'];

/** The page of the one product that a landing has. */
async function openLandingProduct(link: DeepLink) {
  const landing = getReferenceAppLanding(text(link.params.productName), getState());
  // Without a landing, or without a page for it, nothing opens and the result is false.
  const page = landing && (await dispatch(loadAppLandingProductPage(landing)));
  if (page) openInPlace(link, 'ProductDetails', page);
  return Boolean(page);
}

/** The choice of a landing's formats. Says whether there is such a landing. */
function openLandingFormats(productName: string | undefined, productTypeId?: number) {
  const landing = productName && itemWithLanding(productName)?.referenceAppLanding;
  if (!landing) return false;
  dispatch(setAppLanding(landing));
  showOnTop('SelectFormat', {
    isSelectMyPhotos: false,
    productName,
    productTypeId,
    isFromDeepLink: true,
  });
  return true;
}

/** The formats of a product, by the name of its landing. */
export async function openFormats(link: DeepLink, productName = text(link.params.productName)) {
  await whenTilesAreKnown();
  // Mugs go to their product page at once. When their landing has none, they get the choice of
  // formats like the rest.
  if (productName === PRODUCT_TYPE_MUGS && (await openLandingProduct(link))) return;
  openLandingFormats(productName, number(link.params.productTypeId));
}

/** What the page takes from the link itself. */
const readProduct = (link: LinkParams): ProductParams => ({
  productId: needed(number(link.productId)),
  paperTypeId: number(link.paperTypeId),
  internalUid: text(link.internalUid),
  title: text(link.title),
  isSelectMyPhotos: flag(link.isSelectMyPhotos),
});

/** Puts the product that a link describes by its values into the state. */
async function loadProduct(link: LinkParams): Promise<ProductParams> {
  // With both ids the page needs no request: productId=12 and paperTypeId=3 go into the state as
  // they are. If either is missing or 0, the product is fetched by the link's values.
  const productId = number(link.productId);
  const paperTypeId = number(link.paperTypeId);
  if (productId && paperTypeId) {
    dispatch(setAppLandingProductType(productId, paperTypeId));
    return readProduct(link);
  }
  const page = await dispatch(fetchProductPage(link as Record<string, string>));
  const abstractProduct = page?.abstractProduct;
  // When the request brings no product, the link has to name one itself: readProduct throws
  // IncompleteLink without a productId.
  if (!abstractProduct) return readProduct(link);
  dispatch(setAbstractProduct(abstractProduct));
  dispatch(setProductPage(page));
  // From here on the ids of the fetched product count, not those in the link.
  const { initialProduct } = abstractProduct;
  return {
    productId: initialProduct?.productId,
    paperTypeId: initialProduct?.paperTypeId,
    abstractProduct,
  };
}

export async function openProduct(link: DeepLink) {
  await whenTilesAreKnown();
  // A single page is tried first as the landing's product, then as its formats, and the first that
  // succeeds ends the search. After that a name decides, and only a link without one is read by
  // its ids.
  const { productName, isSinglePage } = link.params;
  const name = text(productName);
  // Some shops sell several kinds of it.
  if (flag(isSinglePage) && ((await openLandingProduct(link)) || openLandingFormats(name))) return;
  if (name) await openProductByName(link, name);
  else openInPlace(link, 'ProductDetails', await loadProduct(link.params));
}
