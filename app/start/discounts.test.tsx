/*
 * Checks that prices, the words about discounts and the basket agree wherever the shop shows them.
 * The first tests draw single components with made-up offers. The later ones open screens against
 * a local shop and follow a price through search, product pages, basket, order and receipt. Their
 * steps build on one another, since the cart, the saved designs and the orders live in one shop
 * for the length of a test. Amounts are mostly read back from the drawn text, so what is compared
 * is what a customer reads.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { addDesignItem, addProductItem } from '../../shop/cart/cartItems';
import { DESIGNS, findDesign } from '../../shop/catalogue/designs/designs';
import { getPublicDesign, getPublicSpreadDesign } from '../../shop/catalogue/getPublicDesign';
import { PRODUCT_TYPES, PRODUCTS } from '../../shop/catalogue/products';
import { setValue } from '../../shop/configuration/values';
import { addDesign, PAGES, SPREADS } from '../../shop/designs/designs';
import { summarizeOrder } from '../../shop/orders/describeOrder';
import { findOrder } from '../../shop/orders/orders';
import { describeDiscount } from '../common/price/describeDiscount';
import { formatCurrency } from '../common/price/formatCurrency';
import { StudioDesignCard } from '../components/catalogue/StudioDesignCard';
import { DesignPrice } from '../components/designPage/DesignPrice';
import { FavouriteProductTile } from '../components/FavouriteProductTile';
import { QuantityOptionRow } from '../components/product/QuantityOptionRow';
import { delay } from '../helpers/delay';
import type { EditorParams } from '../navigation/RouteParams';
import { setProductTypes } from '../products/productTypeTiers';
import { formatItemDescription, sumOfItem } from '../screens/basket/describeItem';
import { loadDesign } from '../screens/editor/loading/loadDesign';
import { ProductPriceBlock } from '../screens/productDetails/components/ProductPriceBlock';
import { CrossSellItemCard } from '../screens/reviewOrder/components/beforeYouGo/CrossSellItemCard';
import { addDesignToCartRequest } from '../services/cart/cartAddRequests';
import * as backendConfig from '../services/configuration/backendConfig';
import { sendDesignToBackend } from '../services/design/saving/sendDesignToBackend';
import type { BmPlusHigherDiscount } from '../services/membership/membershipRequests';
import { describeOrderItem } from '../services/orders/extractOrderInfo';
import { refreshPrices } from '../services/prices/forgetPrices';
import { openShopWith } from '../services/testing/openShopWith';
import { type CartItem, cartSetData, voucherCodesSelector } from '../state/cart';
import { networkStatusChanged } from '../state/offline';
import { openLocalShop } from './testing/openLocalShop';
import { renderScreen } from './testing/renderScreen';
import { ANNA, visitShop } from './testing/visitShop';

const currency = 'GBP';
const money = (value: number) => ({ value, currency, formatted: formatCurrency(value, currency) });
const ids = { productId: 1, productTypeId: 54, categoryId: 2, designId: 'lake' };

/**
 * The price to pay comes first and the usual one second, so [16, 20] is 20% off.
 */
type Offer = [price: number, usual: number, higherDiscount?: BmPlusHigherDiscount];

/** All that say by how much something is reduced. */
const places: Record<string, (...offer: Offer) => ReactNode> = {
  'a tile of search and favourites': (price, priceInitial) => (
    <FavouriteProductTile
      product={{ ...ids, previewUrl: 'https://a.test/a', price, priceInitial }}
      onPress={() => {}}
    />
  ),
  'a card of the studio': (price, usual) => (
    <StudioDesignCard
      design={{
        ...ids,
        thumbnail: 'https://a.test/a',
        initialPrice: money(usual),
        finalPrice: money(price),
      }}
      designIndex={0}
    />
  ),
  'a proposal before the order': (price, priceInitial) => (
    <CrossSellItemCard
      index={0}
      item={{ price: { price, priceInitial, discount: priceInitial - price }, currency } as never}
    />
  ),
  'the sheet of quantities': (price, usual) => (
    <QuantityOptionRow
      label="1 Item"
      priceInitial={usual}
      priceDiscounted={price}
      pricePerCard={usual}
      pricePerCardDiscounted={price}
      currency={currency}
    />
  ),
  'a product’s page': (price, priceInitial, bmPlusHigherDiscount) => (
    <ProductPriceBlock
      {...{ pricesLoaded: true, price, priceInitial, bmPlusHigherDiscount }}
      {...{ productTypeId: 91, currency }}
    />
  ),
};
const designPages = { 'a design’s page': 'Subtotal', 'a studio design’s page': undefined };
for (const [name, caption] of Object.entries(designPages)) {
  // These pages are handed a finished discount, so describeDiscount is tested along with them.
  // They must join `places` before test.each reads its keys, or they would get no tests.
  places[name] = (p, pi, higherDiscount) => {
    const discount = describeDiscount(p, pi, higherDiscount);
    const page = { row: { q: 1, p, pi }, currency, discount, higherDiscount };
    return <DesignPrice page={page as never} caption={caption} />;
  };
}
/**
 * The names must equal the keys of `places` to the letter. A misspelt one would drop its
 * membership cases without any failure.
 */
const FOR_MEMBERS = ['a product’s page', ...Object.keys(designPages)];

/**
 * The flag alone does not decide the words. With it set, 13 of 20 reads "35% off applied", but 10
 * of 20 saves 50%, more than the campaign's 35, and reads as a plain reduction.
 */
const members = (isHigherDiscountApplied: boolean): BmPlusHigherDiscount => ({
  isHigherDiscountEnabled: true,
  isHigherDiscountApplied,
  campaign: { code: 'PLUS35', value: 35 },
});

/**
 * Percentages are expected to be rounded down: 13.33 of 20 saves 33.35% and reads 33%, and 0.05 of
 * 20 saves 99.75% and reads 99%. A penny off 20 is 0.05%, which rounds to nothing, so no words are
 * expected. Members are offered their 35% while it beats the current price: at 16 it does, at 12,
 * already 40% off, it does not.
 */
const CASES: [name: string, offer: Offer, says: string[]][] = [
  ['no discount', [20, 20], []],
  ['a code, or a sale', [16, 20], ['20% OFF']],
  ['a sale that members beat', [16, 20, members(false)], ['20% OFF', 'Or get 35% off with']],
  ['no sale, where members save', [20, 20, members(false)], ['Or get 35% off with']],
  ['the membership', [13, 20, members(true)], ['35% off applied']],
  ['a better code than the members’', [10, 20, members(true)], ['50% OFF']],
  ['a better code than members would have', [12, 20, members(false)], ['40% OFF']],
  ['a gift', [0, 20, members(true)], ['100% OFF']],
  ['a third off', [13.33, 20], ['33% OFF']],
  ['nearly a gift', [0.05, 20], ['99% OFF']],
  ['a penny off', [19.99, 20], []],
  ['sums that differ by nothing', [0.3, 0.1 + 0.2], []],
];

// Six cases carry a membership offer and run in three places; the other six run in all seven,
// which makes 60 tests.
test.each(
  CASES.flatMap(([name, offer, says]) =>
    Object.keys(places)
      .filter((place) => !offer[2] || FOR_MEMBERS.includes(place))
      .map((place) => [name, place, offer, says] as const),
  ),
)('%s: what %s says agrees with its amounts', (_name, place, offer, says) => {
  const { store } = openShopWith({});
  store.dispatch(cartSetData({ currency }));
  const { container } = render(
    <Provider store={store}>
      <NavigationContainer>{places[place]!(...offer)}</NavigationContainer>
    </Provider>,
  );
  const text = container.textContent ?? '';
  const amounts = (text.match(/£[\d.]+/g) ?? []).map((amount) => Number(amount.slice(1)));
  const [price, usual] = offer;
  // The usual one is crossed out beside what is to pay.
  const isReduced = price.toFixed(2) !== usual.toFixed(2);
  // The set keeps the order of first appearance, so repeated amounts collapse, but the usual price
  // must be drawn before the one to pay. A penny off still expects [20, 19.99] although no
  // percentage is named, while 0.3 and 0.1 + 0.2 are the same in pence and expect one amount.
  expect([...new Set(amounts)]).toEqual(isReduced ? [usual, price] : [price]);
  // A match without results is null, hence the fallback. The sheet of quantities shows both prices
  // but no percentage, so nothing is expected there in any case.
  expect(text.match(/(Or get )?\d+% (OFF|off (applied|with))/g) ?? []).toEqual(
    place === 'the sheet of quantities' ? [] : says,
  );
});

const pages = [
  ['ProductDetails', { productId: 2501, paperTypeId: 1 }],
  ['ViewDesignFamily', { categoryId: 2941, designId: 'art-lake-84-125' }],
  ['ViewStudioDesignFamily', { categoryId: 2950, designId: 'art-lake-173-30' }],
] as const;
const CART = '/api/customer/cart/v1';

// Three pages times three rows. The params go last because the title fills its two %s from the
// first two values.
test.each(
  pages.flatMap(([name, params]) =>
    (
      [
        ['gets the discount', undefined, '35% off applied', 'PLUS35'],
        ['keeps a better code', 'PLUS50', '50% OFF', 'PLUS50'],
        ['reads of a discount that is refused', undefined, 'Or get 35% off with', ''],
      ] as const
    ).map((row) => [name, ...row, params] as const),
  ),
)('%s: a member %s', async (name, _title, code, words, inBasket, params) => {
  jest.spyOn(backendConfig, 'isBmPlusHigherDiscountsEnabled').mockResolvedValue(true);
  setProductTypes(PRODUCT_TYPES);
  const shop = openLocalShop();
  for (const key of ['isSold', 'isMember']) setValue(shop.db, 'membership', key, true);
  if (code) await shop.answer('POST', `${CART}/voucher/add`, JSON.stringify({ code }));
  // Read after the voucher is added and given to the store below, so the screen starts with that
  // code in its state.
  const { data: cart } = await shop.answer('POST', `${CART}/get`);
  // Replaces the one answer that adds a voucher. The page must then offer the 35% instead of
  // saying that it is applied.
  const refusal = {
    cartVoucherAdd() {
      throw { code: 'VOUCHER_INVALID' };
    },
  };
  const { store } = await renderScreen(name, {
    params,
    answers: { ...shop.answers, ...(!inBasket && refusal) },
    actions: [networkStatusChanged(true), cartSetData(cart)],
  });
  // Waits for the words before looking at the store, because the code may be added while the page
  // loads and an earlier look could find the old cart.
  expect(await screen.findByText(words)).toBeTruthy();
  expect(voucherCodesSelector(store.getState())).toBe(inBasket);
  // A code of 50% beats the members' 35%, so neither wording of the membership may show beside it,
  // not even as an offer.
  expect(screen.queryByText(/35% off (applied|with)/) !== null).toBe(!code);
});

/**
 * Text that is null gives an empty list, and "£20.00 £16.00" gives [20, 16].
 */
const amountsIn = (text: string | null) =>
  (text?.match(/£[\d.]+/g) ?? []).map((amount) => Number(amount.slice(1)));

/** The last amount is to pay; the usual price is crossed out before it. */
const findPrice = (testId: string | RegExp) =>
  waitFor(() => {
    // getAllByTestId throws while nothing matches, which makes waitFor try again. The space keeps
    // the figures of neighbouring elements from running together.
    const texts = screen.getAllByTestId(testId).map(({ textContent }) => textContent);
    const price = amountsIn(texts.join(' ')).at(-1);
    // An element can be drawn before its amount. Failing here makes waitFor go on until there is
    // one.
    expect(price).toBeDefined();
    return price!;
  });

test.each([
  ['a photo book', 'photobook-soft-14x14', 'BOOKS40', 'softcover', 1],
  ['a poster', 'poster-gallery-125-stone', 'WALLS30', 'gallery poster', 1],
  ['ten thank-you cards', 'thanks-photo-landscape-stone', 'CARDS25', 'thank you', 10],
])('%s: the same price from home, from search, from “Drafts” and reordered', async (...row) => {
  const [, designId, code, searchKeyword, quantity] = row;
  setProductTypes(PRODUCT_TYPES);
  const shop = await visitShop('GB', 'en-GB');
  const { product, categoryIds, name } = findDesign(designId)!;
  const { productId, paperTypeId, productTypeId } = product;
  const [categoryId] = categoryIds;
  const readPage = async () => {
    // Type 79 is opened by product and paper, not by design. For the same reason its search tile
    // is found below by "Softcover" instead of by the design's name.
    if (productTypeId === 79) await shop.open('ProductDetails', { productId, paperTypeId });
    else await shop.open('ViewDesignFamily', { categoryId: categoryId!, designId });
    return findPrice(/^(view_design_family|product_details)\.price$/);
  };
  const readBasket = async () => {
    // Reads the first item alone, so the design in question must stand first in the basket.
    await shop.open('Basket');
    return findPrice(/^basket\.item\.0\.price_/);
  };
  // Called twice, so that the design finished from the drafts is not the one that was ordered.
  const save = () =>
    addDesign(shop.db, ANNA.customerId, {
      format: PAGES,
      encPublicDesignId: designId,
      productTypeId,
      isComplete: true,
      structure: getPublicDesign(designId, shop.request)!.structure,
      details: { productId, categoryId },
    }).customerDesignId;
  /** Finishes a saved design, or a new copy of an ordered one. */
  const finish = async (customerDesignId: number, reorder: boolean) => {
    const { store } = await shop.enter();
    const params = { customerDesignId, productTypeId, reorder } as EditorParams;
    // Loading must be done before the next step, which sends whatever design the store holds.
    await act(() => store.dispatch(loadDesign(params)));
    // The id for the cart is the one that saving returns, since a reorder saves a copy and not the
    // design that was loaded.
    const saved = await store.dispatch(sendDesignToBackend(store.getState().designStructure));
    await addDesignToCartRequest(saved!.customerDesignId, quantity);
    return readBasket();
  };

  const seen: Record<string, number> = {};
  await shop.open('SearchResults', { searchKeyword });
  const tile = (await screen.findAllByTestId(/^search_results\.\d+$/)).find(({ textContent }) =>
    textContent!.includes(productTypeId === 79 ? 'Softcover' : name),
  )!;
  // A tile gives the price of one, while the pages and the basket are compared for the whole
  // quantity: £1.25 on a tile counts as 12.50 for ten cards.
  seen['found by search'] = quantity * amountsIn(tile.textContent).at(-1)!;
  seen['its page from search'] = await readPage();
  // Home brings the campaign's code along. An order takes it off the basket again.
  await shop.ask('voucher/add', { code });
  seen['its page from home'] = await readPage();
  const ordered = save();
  await shop.ask('design/add', { customerDesignId: ordered, quantity });
  seen['in the basket from home'] = await readBasket();
  shop.order();
  seen.reordered = await finish(ordered, true);
  shop.order();
  seen['from “Drafts”'] = await finish(save(), false);

  const price = seen['in the basket from home'];
  // A precision of 1 allows a difference below 0.05, so 12.47 in the basket agrees with 12.50 from
  // the tile, but 12.40 does not.
  expect(seen).toEqual(
    // Ten cards may cost some pence less than ten times the price of one.
    Object.fromEntries(Object.keys(seen).map((way) => [way, expect.closeTo(price!, 1)])),
  );
});

test('two products with different prices never read the same in basket, order and receipt', async () => {
  setProductTypes(PRODUCT_TYPES);
  const shop = await visitShop('GB', 'en-GB');
  const { request } = shop;
  const add = (encPublicDesignId: string, finishes = {}) =>
    addDesignItem(request, ANNA.customerId, { encPublicDesignId, quantity: 1, ...finishes });
  // One design of each name on each product.
  const sold = new Map(DESIGNS.map((each) => [`${each.name} ${each.product.productId}`, each]));
  // The map keeps the last design of a repeated key, so designs that share name and product add
  // one item between them.
  for (const { id } of sold.values()) add(id);
  for (const { productId } of PRODUCTS.filter(({ productTypeId }) =>
    [100, 101].includes(productTypeId),
  )) {
    addProductItem(request, ANNA.customerId, { productId, quantity: 1 });
  }
  for (const card of ['wedding-arch-portrait-sage', 'wedding-arch-square-sage']) {
    for (const [spotFinishId, trimId] of [
      [2, 1],
      [1, 2],
      [2, 2],
    ]) {
      add(card, { spotFinishId, trimId });
    }
  }
  for (const [part, field, value] of [
    ['substrate', 'substrate', 2],
    ['envelope', 'envelope', 3],
  ] as const) {
    // Each change gets a fresh card, so that just one part is altered on it.
    const orderItemId = add('wedding-arch-portrait-sage');
    await shop.ask(`item/${part}/update`, { orderItemId, [field]: value });
  }

  // The customer's own designs cost more with more on them.
  type Document = NonNullable<ReturnType<typeof getPublicSpreadDesign>>['designStructure'];
  // Lets `change` alter a public design's document in place, then saves it as the customer's own
  // and adds it to the cart. The change has to come before addDesign, which is given that same
  // document.
  const addOwn = async (
    id: string,
    change: (made: Document) => void,
    ...size: [pages?: number, wall?: { width: number; height: number }]
  ) => {
    const made = getPublicSpreadDesign(id, request, ...size)!;
    const { designStructure, productId, productTypeId } = made;
    change(designStructure);
    const { customerDesignId } = addDesign(shop.db, ANNA.customerId, {
      format: SPREADS,
      encPublicDesignId: id,
      productTypeId,
      isComplete: true,
      structure: designStructure,
      details: { productId },
    });
    await shop.ask('design/add', { customerDesignId, quantity: 1 });
  };
  const [heart, flowers] = [2000, 3000];
  // One heart against one flowers differs in kind, one heart against two in number. Where the
  // prices differ, the words must tell both apart.
  for (const drawings of [[], [heart], [flowers], [heart, heart], [heart, flowers]]) {
    await addOwn('photo-mug-mug11-simple-photo-20x9', ({ spreads: [front] }) => {
      front!.pages[0]!.groups.media = drawings.map((addonId) => ({ type: 'addon', addonId }));
    });
  }
  // A side is the index of its spread: [0] leaves the first side blank, [1] the second, and []
  // prints on both.
  for (const emptySides of [[0], [1], []]) {
    await addOwn('shirt-white-M-30x40', ({ spreads }) => {
      for (const [side, { pages }] of spreads.entries()) {
        pages[0]!.groups.media = emptySides.includes(side) ? [] : [{ type: 'image' }];
      }
    });
  }
  for (const pages of [28, 40, 60]) await addOwn('photobook-layflat-20x20', () => {}, pages);
  // The undefined holds the place of the page count, and the height stays the same, so the two
  // differ in width alone.
  for (const width of [2000, 4000]) {
    await addOwn('wallpaper-300x250', () => {}, undefined, { width, height: 2500 });
  }

  const { carts, orderId } = shop.order();
  // The names of child items belong to the words, as a part may be all that sets two items apart.
  const basket = carts[0]!.items.map((item) => {
    const parts = item.childItems.map((each) => each.name);
    const { price } = sumOfItem(item as unknown as CartItem);
    return [[item.name, formatItemDescription(item.description), ...parts].join(), price] as const;
  });
  const ordered = findOrder(shop.db, ANNA.customerId, orderId)!;
  const order = summarizeOrder(request, ordered).items.map(
    (item) => [Object.values(describeOrderItem(item as never)).join(), item.totalPrice] as const,
  );
  // Takes two lines of words after "1 × " and then the amount. Everything above was added with a
  // quantity of 1, so no other number needs to match.
  const printed = shop.readReceipt(orderId).matchAll(/1 × (.*\n.*)\n+£([\d.]+)/g);
  const receipt = [...printed].map(([, words, price]) => [words!, Number(price)] as const);
  for (const lines of [basket, order, receipt]) {
    // A receipt line that the pattern missed would otherwise go unnoticed.
    expect(lines).toHaveLength(basket.length);
    const prices = new Map<string, number>();
    // The first price seen for a wording is kept, and later lines that differ from it remain: of A
    // 5, A 5 and A 7, the last is left.
    const same = lines.filter(([words, price]) => {
      const known = prices.get(words) ?? price;
      prices.set(words, known);
      return known !== price;
    });
    expect(same).toEqual([]);
  }
});

test.each([
  ...pages,
  ['SelectDesignFamily', { categoryId: 621 }],
  ['SearchResults', { searchKeyword: 'poster' }],
  ['Favourites', undefined],
] as const)(
  '%s, left open while prices change, shows the new ones on return',
  async (...screenOpened) => {
    setProductTypes(PRODUCT_TYPES);
    const shop = await visitShop('GB', 'en-GB');
    // Gives the favourites screen a price to show; the wait below fails on a screen without
    // amounts.
    await shop.answer('POST', '/api/v1/favourites/add', '{"sku":"art-lake-84-125"}');
    const { store } = await shop.open(...screenOpened);
    // Shipping is left out because doubling the products' prices need not double it.
    const read = () =>
      amountsIn(document.body.textContent.replace(/Estimated shipping:£[\d.]+/, ''));
    // Gives late amounts time to arrive, since the next wait is content with the first one it
    // finds.
    await act(() => delay(500));
    await waitFor(() => expect(read()).not.toEqual([]));
    const before = read();
    // These objects are shared with the other tests in this module, so the finally block must
    // restore them even after a failure. Doubling and then halving a floating-point number gives
    // back exactly the same value.
    for (const product of PRODUCTS) product.price *= 2;
    try {
      await act(() => store.dispatch(refreshPrices()));
      const doubled = before.map((amount) => expect.closeTo(2 * amount, 1));
      // Equality also demands the same number of amounts in the same order, so a price that
      // vanished on return fails too.
      await waitFor(() => expect(read()).toEqual(doubled));
    } finally {
      for (const product of PRODUCTS) product.price /= 2;
    }
  },
);
