/*
 * Runs the loading of the Create tab and of the landings behind it against a stubbed shop, and
 * reads the results from the store. The first tests deal with when content is requested and when
 * an answer is turned down. The others follow products and pages that are given only as an
 * address: they are fetched on opening and written back into the state, where later calls find
 * them. The clock is faked because the age of the content decides whether the shop is asked.
 */
import { HOUR } from '../../helpers/timeUnits';
import { setLocaleLanguage } from '../../localisation/locale';
import type { AppLanding, CatalogItem } from '../../products/AppLanding';
import { ProductType } from '../../products/ProductType';
import * as contentfulCreate from '../../state/contentfulCreate';
import {
  flattenRowItems,
  getContentfulCreateRowWithProductType,
} from '../../state/contentfulCreate';
import { openFakeShop } from '../testing/openFakeShop';
import { openShopWith } from '../testing/openShopWith';
import { loadAppLandingProductPage } from './appLanding';
import { fetchLazyAbstractProduct, refreshContentfulCreate } from './contentfulCreate';

const NOW = 1_800_000_000_000;
beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('the content is asked for every 12 hours, and none of the shop’s slips empties the tab', async () => {
  let rows: unknown = [{ items: [{ name: 'Mugs ' }] }];
  const shop = openShopWith({ contentCreate: () => ({ rows, extra: 1 }) });
  const refresh = (force?: boolean) => shop.store.dispatch(refreshContentfulCreate(force));
  const content = () => shop.store.getState().contentfulCreate;
  // Before the first answer the store already has rows of its own to show.
  expect(flattenRowItems(content().rows).map(({ title }) => title)).toEqual([
    'Christmas cards',
    'Calendars',
  ]);

  await refresh();
  // The field 'extra' from the answer isn't kept, and there are promotions although the answer has
  // none.
  expect(Object.keys(content())).toEqual(['rows', 'promotions', 'updatedAt']);
  expect(content().promotions).toHaveLength(5);
  // The row is found by its product type in spite of the space at the end of its name.
  expect(getContentfulCreateRowWithProductType(ProductType.Mug, content())?.name).toBe('Mugs ');
  // 11 hours are less than 12, so this call ends without a request.
  jest.setSystemTime(NOW + 11 * HOUR);
  await refresh();
  expect(shop.asked('contentCreate')).toHaveLength(1);

  // An answer without rows is turned down even when forced, and the earlier rows stay.
  rows = [];
  await refresh(true);
  expect(content()).toMatchObject({ rows: [{ items: [{ name: 'Mugs ' }] }], updatedAt: NOW });
  // The refused answer left the time of the last update at NOW. Had it been moved to hour 11, only
  // 2 hours would have passed by now and the third request would be missing.
  jest.setSystemTime(NOW + 13 * HOUR);
  await refresh();
  expect(shop.asked('contentCreate')).toHaveLength(3);
});

test('content in a language that was left meanwhile is not taken', async () => {
  const shop = openShopWith({
    contentCreate: ({ query: { locale } }) => {
      // The language changes while the request is under way, so the locale noted before it no
      // longer matches when the answer arrives.
      setLocaleLanguage('fr-FR');
      return { rows: [{ name: locale, items: [] }] };
    },
  });
  const names = () => shop.store.getState().contentfulCreate.rows.map(({ name }) => name);
  await shop.store.dispatch(refreshContentfulCreate());
  expect(names()).not.toContain('en-GB');
  await shop.store.dispatch(refreshContentfulCreate());
  // This time the locale is fr-FR both before and after the request, and the answer is taken.
  expect(names()).toEqual(['fr-FR']);
  // The locale outlives the test, and a later one expects the path of the British shop.
  setLocaleLanguage('en-GB');
});

const abstractProduct = {
  baseInternalUid: 'u1',
  products: [{ internalUid: 'u1', productId: 5, productTypeId: 138, attributes: [] }],
  initialProduct: { internalUid: 'u1', productId: 5, productTypeId: 138, attributes: [] },
};

test('a product is fetched once it is opened, for every landing that sells it', async () => {
  const shop = openFakeShop(({ url }) => ({
    data: url.endsWith('product') ? { abstractProduct } : { productPage: { title: 'Wood' } },
  }));
  const lazy: CatalogItem = {
    name: 'Wood Print',
    abstractProductLazy: { url: 'https://shop.example/product' },
    productPageLazy: { url: 'https://shop.example/page' },
  };
  // The same landing hangs in two rows, and its first content item has no catalog, so the update
  // has to reach both places and step over the gap.
  const landing: AppLanding = { contentItems: [{}, { catalog: { items: [{ name: 'x' }, lazy] } }] };
  const tile = { name: 'Wall art', referenceAppLanding: landing };
  shop.store.dispatch(
    contentfulCreate.setData({ rows: [{ items: [tile] }, { items: [tile, { name: 'Bare' }] }] }),
  );

  expect(await shop.store.dispatch(fetchLazyAbstractProduct(lazy))).toEqual(abstractProduct);
  const { rows } = shop.store.getState().contentfulCreate;
  const items = rows.map(
    (row) => row.items?.[0]?.referenceAppLanding?.contentItems?.[1]?.catalog?.items,
  );
  const stored = { ...lazy, abstractProduct, productPage: { title: 'Wood' } };
  expect(items).toEqual([
    [{ name: 'x' }, stored],
    [{ name: 'x' }, stored],
  ]);
  // An item that has its product is answered from itself, which keeps the count at two requests.
  await shop.store.dispatch(fetchLazyAbstractProduct(stored));
  expect(shop.asked).toHaveLength(2);
});

test.each(['https://www.shop.example', 'https://www.shop.example/be/fr'])(
  'a landing’s page at %s is asked for at the customer’s own shop',
  async (origin) => {
    const shop = openShopWith({
      productPage: () => ({ productPage: { title: 'Wood', abstractProduct } }),
    });
    // The id differs between the two cases, 24 and 30, and must come through unchanged in the
    // query.
    const url = `${origin}/api/content/app/v1/create/product-page?id=${origin.length}`;
    // Frozen at each level down to the reference, so filling in the page has to make copies
    // instead of writing into the landing.
    const landing: AppLanding = Object.freeze({
      name: 'Wood Print',
      productItems: [Object.freeze({ appReference: Object.freeze({ productPageLazy: { url } }) })],
    });
    const params = await shop.store.dispatch(loadAppLandingProductPage(landing, true));
    expect(params).toMatchObject({
      internalUid: 'u1',
      productId: 5,
      paperTypeId: 138,
      title: 'Wood',
      isSelectMyPhotos: true,
    });
    // Host and country path are replaced by those of the customer's shop, so '/be/fr' gives way to
    // '/gb'; the rest of the address stays.
    expect(new URL(shop.asked('productPage')[0]!.url)).toMatchObject({
      host: location.host,
      pathname: '/gb/api/content/app/v1/create/product-page',
      search: `?id=${origin.length}`,
    });
    expect(shop.store.getState().appLanding).toMatchObject({
      internalUid: 'u1',
      abstractProduct,
      productItems: [{ appReference: { productPage: { title: 'Wood' } } }],
    });
  },
);

test('a landing without a product to show changes nothing', async () => {
  const shop = openShopWith({});
  const load = (landing: AppLanding) => shop.store.dispatch(loadAppLandingProductPage(landing));
  expect(await load({ productItems: [] })).toBeUndefined();
  // No items at all end quietly with undefined, but an item whose reference leads to no product is
  // an error. Neither touches the stored landing.
  await expect(load({ productItems: [{ appReference: {} }] })).rejects.toThrow('no product');
  expect(shop.store.getState().appLanding).toBeNull();
});
