/*
 * Finds a product by name among the tiles of the Create tab, loads it and opens its page. The
 * search yields each match together with a function that builds the landing around the loaded
 * item, because the item's page is only known after the choice. The voucher of the tile is added
 * before the load, and the landing and product are in the state before the page opens.
 */
import type { AppLanding, CatalogItem } from '../../products/AppLanding';
import { getInitialAbstractProductItem } from '../../products/abstractProductItems';
import { dispatch } from '../../runtime';
import type { ContentVoucher, CreateRowItem } from '../../state/contentfulCreate';
import { cartVoucherAddUnasked } from '../cart/cartVoucherAddUnasked';
import { setAbstractProduct, setAppLanding } from '../catalogue/appLanding';
import { loadCatalogItem } from '../catalogue/contentfulCreate';
import { createTabItems } from './createTabItems';
import type { DeepLink } from './DeepLink';
import { openInPlace } from './openRoute';

interface Found {
  item: CatalogItem;
  voucher?: ContentVoucher | null;
  /** The landing that sells the item, once the item has its page. */
  landingWith: (loaded: CatalogItem) => AppLanding;
}

/**
 * The name must come in lower case: only the values it is compared with are lowered here.
 */
function findInLanding(name: string, { referenceAppLanding, voucher }: CreateRowItem): Found[] {
  const landing = referenceAppLanding;
  if (!landing) return [];
  const isPageOf = (item: CatalogItem) =>
    Boolean(item.productPageLazy?.url.toLowerCase().includes(`productname=${name}`));

  // A landing with content items is searched in these alone; its productItems are looked at only
  // when it has none.
  if (landing.contentItems?.length) {
    const items = landing.contentItems.flatMap(({ catalog }) => catalog?.items ?? []);
    return items
      .filter((item) => {
        // An item that has a name of its own is judged by that alone and must equal it. Only
        // without one does the address of its lazy page decide.
        const ownName = item.productPage?.productNameUrl;
        return ownName ? String(ownName).toLowerCase() === name : isPageOf(item);
      })
      .map((item) => ({
        item,
        voucher,
        // Each level down to the item is copied, so the landing found in the tiles stays as it
        // was. The item is recognised by identity, so it has to be the very object that the search
        // met.
        landingWith: (loaded) => ({
          ...landing,
          contentItems: landing.contentItems?.map((content) => ({
            ...content,
            catalog: content.catalog && {
              ...content.catalog,
              items: content.catalog.items?.map((each) => (each === item ? loaded : each)),
            },
          })),
        }),
      }));
  }

  return (landing.productItems ?? []).flatMap((entry): Found[] => {
    // When the entry's own product matches, the products nested in it are not searched.
    if (entry.appReference && isPageOf(entry.appReference)) {
      return [
        {
          item: entry.appReference,
          voucher,
          // The product page shows a landing's first product.
          landingWith: (loaded) => ({
            ...landing,
            productItems: [{ ...entry, appReference: loaded }],
          }),
        },
      ];
    }
    return (entry.productItems ?? [])
      .flatMap(({ appReference }): CatalogItem[] => (appReference ? [appReference] : []))
      .filter(isPageOf)
      .map((item) => ({
        item,
        voucher,
        // For a nested product the loaded item itself serves as the landing and takes over only
        // the name of the one it was found in.
        landingWith: (loaded) => ({ ...loaded, name: landing.name }),
      }));
  });
}

/** Opens the page of the product that goes by this name in the addresses of the shop's pages. */
export async function openProductByName(link: DeepLink, productName: string) {
  const name = productName.toLowerCase();
  // The last match wins: if the second and the fourth tile both sell the product, the fourth one's
  // landing and voucher are used.
  const found = createTabItems()
    .flatMap((tile) => findInLanding(name, tile))
    .at(-1);
  if (!found) return;
  const { voucher, landingWith } = found;
  await dispatch(cartVoucherAddUnasked(voucher?.code));

  const item = await dispatch(loadCatalogItem(found.item));
  const { productPage, abstractProduct, product, title } = item;
  // An item with neither a page nor an abstract product opens nothing and leaves the landing in
  // the state untouched.
  if (!productPage && !abstractProduct) return;
  dispatch(setAppLanding({ ...landingWith(item), productPage }));
  if (abstractProduct) dispatch(setAbstractProduct(abstractProduct));
  // The initial item of the abstract product comes before the plain product. With neither, both
  // ids are undefined and the page still opens.
  const { productId, paperTypeId } =
    getInitialAbstractProductItem(abstractProduct) ?? product ?? {};
  openInPlace(link, 'ProductDetails', {
    abstractProduct,
    isSelectMyPhotos: false,
    productId,
    paperTypeId,
    formatType: '',
    title,
    voucher,
  });
}
