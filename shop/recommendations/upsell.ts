/*
 * Offers something better in place of the product named by productUid. A shirt of type 108 gets
 * all products of type 109, with selectors to choose among them; anything else gets the next
 * dearer product of its type and shape. Prices are worked out for both sides with the customer's
 * country and vouchers, so the answer can state what the change costs on top.
 */
import { vouchersOf } from '../cart/vouchersOfCart.ts';
import { attributesOf, selectorsFor } from '../catalogue/abstractProducts.ts';
import { startingDesign } from '../catalogue/designs/designs.ts';
import { previewAddress } from '../catalogue/previews.ts';
import {
  describeVariant,
  PRODUCTS,
  type Product,
  priceRows,
  productsOfType,
} from '../catalogue/products.ts';
import { wordOf } from '../catalogue/words.ts';
import type { ShopRequest } from '../types.ts';

const SHIRT = 108;
/**
 * The search's KINDS don't list this type, so its designs aren't found there.
 */
const ORGANIC_SHIRT = 109;

const attributeKeysOf = (product: Product) =>
  attributesOf(product).map(({ typeName, value }) => ({ key: typeName, value }));

/** The same in the next larger size of its shape. */
const nextLarger = (own: Product) =>
  productsOfType(own.productTypeId)
    .filter(({ shape, price }) => shape === own.shape && price > own.price)
    .sort((a, b) => a.price - b.price)[0];

/** What a customer could take in place of a product that is about to be designed. */
export function getUpsell(request: ShopRequest) {
  const { query, origin, locale, country } = request;
  const own = PRODUCTS.find(({ productUid }) => productUid === query.get('productUid'));
  const isShirt = own?.productTypeId === SHIRT;
  // Larger is judged by price: among 10, 15 and 20 in the same shape, 10 leads to 15 and 20 to
  // undefined, which means no offer.
  const larger = own && !isShirt ? nextLarger(own) : undefined;
  const offered = isShirt ? productsOfType(ORGANIC_SHIRT) : larger ? [larger] : [];
  // An unknown or missing productUid ends here too, with nothing offered. Checking own as well
  // lets TypeScript treat it as present from here on.
  if (!own || offered.length === 0) return { data: { config: { isAvailable: false } } };

  const say = (word: Parameters<typeof wordOf>[0]) => wordOf(word, locale);
  const vouchers = vouchersOf(request);
  const priceOf = (product: Product) => {
    // Just the first price row counts; without one both prices are 0.
    const [row] = priceRows(product, country, vouchers);
    return { p: row?.p ?? 0, pi: row?.pi ?? 0 };
  };
  const before = priceOf(own);
  // Rounds to cents, since differences of floats carry a tail: 0.3 - 0.1 gives
  // 0.19999999999999998, which becomes 0.2.
  const value = (amount: number) => ({ value: Math.round(amount * 100) / 100 });
  // The upgrade prices are differences from the own product: 24.9 against 19.9 gives 5.
  const products = offered.map((product) => {
    const { p, pi } = priceOf(product);
    return {
      productId: product.productId,
      productUid: product.productUid,
      attributes: attributeKeysOf(product),
      previewUrl: previewAddress(origin, startingDesign(product), 'medium_3d', locale),
      price: value(p),
      initialPrice: value(pi),
      upgradePrice: value(p - before.p),
      upgradeInitialPrice: value(pi - before.pi),
    };
  });
  // A larger size is a single product, so there is nothing left to choose.
  const options = isShirt
    ? selectorsFor(offered, request).map(({ typeName, name, options: values }) => ({
        attribute: typeName,
        name,
        values,
      }))
    : [];
  const label = isShirt ? say('organicShirt') : describeVariant(offered[0] as Product, locale);
  return {
    data: {
      config: {
        isAvailable: true,
        type: isShirt ? 'product' : 'attribute',
        imageUrl: products[0]?.previewUrl,
        translations: {
          header: say('offer'),
          subHeader: isShirt ? say('offerSay') : label,
          rawPriceLine: say('offerPrice'),
          primaryActionButton: say('offerYes'),
          secondaryActionButton: say('offerNo'),
        },
      },
      selectedProduct: { attributes: attributeKeysOf(own) },
      suggestions: [{ products, options, translations: { label, perItem: '' } }],
    },
  };
}
