/*
 * Renders the product page against a local shop and checks the price shown, the choices offered
 * and the design that ends up in the store. Most tests open a product, wait for its price, press
 * through the pickers and then look at the screen reached. Tests about timing or failure wrap a
 * single answer of the shop and leave its other answers as they are. Product types are set once
 * for the whole run, while the key store is emptied after each test.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { findProduct, PRODUCT_TYPES } from '../../../shop/catalogue/products';
import { keyStore } from '../../platform/keyStore';
import { setProductTypes } from '../../products/productTypeTiers';
import { openLocalShop, type ShopAnswers } from '../../start/testing/openLocalShop';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { setProductPage, setProductUid } from '../../state/appLanding';
import { cartSetData } from '../../state/cart';

/**
 * The lookup waits for the price to appear and fails if it doesn't, so the tests also use it to
 * wait until the page is ready.
 */
const priceShown = async () => {
  const price = await screen.findByTestId('product_details.price');
  return price.textContent;
};

beforeAll(() => setProductTypes(PRODUCT_TYPES));
// What one test stores would otherwise still be there when the next one opens the page.
afterEach(async () => {
  await keyStore.removeMany(await keyStore.keys());
});

/**
 * The currency is put in the store because the expected prices are written in pounds.
 */
const open = (productId: number, answers: ShopAnswers) =>
  renderScreen('ProductDetails', {
    params: { productId, paperTypeId: 1 },
    answers,
    actions: [cartSetData({ currency: 'GBP' })],
  });

/**
 * It reads the store when called, so call it only after the editor has opened; a result taken
 * earlier would not show the new design.
 */
const designOf = ({ store }: Awaited<ReturnType<typeof open>>) => store.getState().designStructure;

test.each([
  ['a soft photo book', 2001],
  ['a hard photo book', 2012],
  ['a layflat book', 2021],
  ['a slim canvas', 2101],
  ['a medium canvas', 2141],
  ['a poster', 2203],
  ['an acrylic print', 2301],
  ['a metal print', 2401],
  ['a foam print', 2441],
  ['a wood print', 2465],
  ['wallpaper', 2482],
  ['a mug', 2501],
  ['a wrapped mug', 2502],
  ['a phone case', 2511],
  ['a shirt on sale', 2532],
])('the page of %s says what the basket charges', async (_name, productId) => {
  // The page and the basket requests below are answered by the same shop, so the two prices can be
  // compared.
  const shop = openLocalShop();
  const post = (path: string, body: object) =>
    shop.answer('POST', `/api/customer/${path}`, JSON.stringify(body));
  await open(productId, shop.answers);
  const shown = await priceShown();

  // Of the ids in the table only 2001 and 2012 are below the limit. The layflat book, 2021, is
  // added by its product id like the rest.
  const isBook = productId < 2021;
  if (isBook) {
    // It costs more with more pages: the page speaks of thirty, beside the cover's four.
    const structure = Object.fromEntries(Array.from({ length: 34 }, (_, page) => [page + 1, {}]));
    // The design request takes the product's uid with hyphens in place of underscores.
    const encPublicDesignId = findProduct(productId)!.productUid.replaceAll('_', '-');
    const { data } = await post('design/v2/add', {
      encPublicDesignId,
      productTypeId: 80,
      structure,
    });
    // What the shop answered about the new design is passed on, so the basket line refers to that
    // design.
    await post('cart/v1/design/add', { ...data, quantity: 1 });
  } else {
    await post('cart/v1/product/add', { productId, quantity: 1 });
  }
  const basket = await post('cart/v1/get', {});
  const [line] = basket.data.carts[0].items;
  expect(line.productId).toBe(productId);
  // Two decimals are forced because a price of 9.5 has to be looked for as £9.50. The text may
  // hold more than the price, hence a search within it.
  expect(shown).toContain(`£${line.price.price.toFixed(2)}`);
});

test('a link to a product doesn’t show the one that was open before', async () => {
  const shop = openLocalShop();
  // The landing of product 2522 is fetched first and put in the store below, as if the customer
  // had come from there. The page is then opened for 2501.
  const { data } = await shop.answer(
    'GET',
    '/api/content/app/v1/create/product-page?productId=2522&locale=en-GB',
    '',
  );
  await renderScreen('ProductDetails', {
    params: { productId: 2501, paperTypeId: 1 },
    answers: shop.answers,
    actions: [cartSetData({ currency: 'GBP' }), setProductPage(data.productPage)],
  });
  expect(await priceShown()).toContain('£9.36');
  // The price alone could be right under the wrong heading, so the old title must be gone too.
  expect(screen.queryByText(data.productPage.title)).toBeNull();
});

test('a mug in another size begins a design of that size', async () => {
  const app = await open(2501, openLocalShop().answers);
  expect(await priceShown()).toContain('£9.36');
  await press('Start designing');
  await press('mug_15oz');
  // The price of the first size can still be on screen just after the press, so the check is
  // repeated until the new one is there.
  await waitFor(async () => expect(await priceShown()).toContain('£12.25'));
  await press('Confirm');
  await waitFor(() => expect(app.shown()?.name).toBe('Editor'));
  // The page was opened for 2501, and the design has to carry the id of the size chosen in the
  // picker.
  expect(designOf(app)).toMatchObject({ productId: 2503, productTypeId: 91, quantity: 1 });
});

test('a phone case begins with the format that is chosen above the page', async () => {
  const app = await open(2511, openLocalShop().answers);
  await priceShown();
  await press('Start designing');
  const { name, params } = app.shown()!;
  expect(name).toBe('ChooseFormatsModal');
  await act(async () => {
    // The test plays the part of the format screen: it stores the chosen uid first and then calls
    // onClose, which carries on with the product found in the store.
    app.store.dispatch(setProductUid(findProduct(2514)!.productUid));
    (params as { onClose: () => void }).onClose();
  });
  await waitFor(() => expect(app.shown()?.name).toBe('Editor'));
  expect(designOf(app)).toMatchObject({ productId: 2514, productTypeId: 178 });
});

test('a thick canvas begins a design on a thick canvas', async () => {
  const app = await open(2103, openLocalShop().answers);
  await priceShown();
  await press('Start designing');
  await press('canvas.thickness.premium');
  await press('Confirm');
  await waitFor(() => expect(app.shown()?.name).toBe('Editor'));
  // Opened as 2103, the canvas becomes 2123 through the choice of thickness alone.
  expect(designOf(app)).toMatchObject({ productId: 2123, productTypeId: 89 });
});

test('a thick canvas that was opened by a link stays one', async () => {
  const app = await open(2123, openLocalShop().answers);
  await priceShown();
  expect(screen.getByText('Thickness: Thick')).toBeTruthy();
  await press('Start designing');
  const thick = screen.getByTestId('canvas.thickness.premium');
  // Nothing is pressed in the picker before confirming, so the thick option must already be the
  // one selected.
  expect(thick.getAttribute('aria-checked')).toBe('true');
  await press('Confirm');
  await waitFor(() => expect(app.shown()?.name).toBe('Editor'));
  expect(designOf(app)).toMatchObject({ productId: 2123, productTypeId: 89 });
});

test('a framed poster is begun as soon as its price is there', async () => {
  const shop = openLocalShop();
  let release = () => {};
  // A promise runs its executor at once, so release is the real resolver before any request can
  // wait on it.
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  const answers: ShopAnswers = {
    ...shop.answers,
    async productPriceList(asked) {
      const answer = await shop.answers.productPriceList!(asked);
      // Frames.
      if ((asked.json.productIds as number[]).some((id) => id > 3000)) await held;
      return answer;
    },
  };
  const app = await open(2223, answers);
  await priceShown();
  await press('Start designing');
  await press('Frame: Black');
  await press('Confirm');
  // Confirming while the frame's price is held must leave the customer on the page; the editor may
  // open only after the release.
  expect(app.shown()?.name).toBe('ProductDetails');
  await act(async () => release());
  await waitFor(() => expect(app.shown()?.name).toBe('Editor'));
  expect(designOf(app).posterBindingProductId).toBeGreaterThan(3000);
});

test('a late price of the colour before doesn’t count; what is sold out can’t be begun', async () => {
  const shop = openLocalShop();
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  const answers: ShopAnswers = {
    ...shop.answers,
    async productPriceList(asked) {
      const answer = await shop.answers.productPriceList!(asked);
      // Grey, in M.
      if ((asked.json.productIds as number[]).includes(2532)) await held;
      return answer;
    },
  };
  await open(2522, answers);
  expect(await priceShown()).toContain('£21.21');
  const choose = async (attribute: string, value: string) => {
    await press(`product_details.selector.${attribute}`);
    await press(`${value}_button`);
  };
  await choose('GarmentColor', 'grey');
  // The price of the former colour must not stand beside the new one while the answer is awaited.
  expect(screen.queryByTestId('product_details.price')).toBeNull();
  await choose('GarmentColor', 'navy');
  expect(await priceShown()).toContain('£21.21');
  // The order matters: navy is chosen and priced before grey's answer is let through. The price
  // must then still be navy's.
  await act(async () => release());
  expect(await priceShown()).toContain('£21.21');

  await choose('GarmentSize', 'XL');
  expect(screen.getByText('Out of stock')).toBeTruthy();
  // Going from XL to L shows that the notice belongs to the size and goes away with it.
  await choose('GarmentSize', 'L');
  expect(screen.queryByText('Out of stock')).toBeNull();
});

test('without a price the button asks again', async () => {
  const shop = openLocalShop();
  let isDown = true;
  await open(2301, {
    ...shop.answers,
    productPriceList: (asked) => {
      // React Native's fetch fails with this kind of error when there is no connection. The flag
      // is read at each request, so the same page can fail first and succeed later.
      if (isDown) throw new TypeError('Network request failed');
      return shop.answers.productPriceList!(asked);
    },
  });
  const again = await screen.findByText('Try again');
  isDown = false;
  await act(async () => again.click());
  expect(await priceShown()).toContain('£');
  expect(screen.getByText('Start designing')).toBeTruthy();
});

test('nobody begins a product before it is known what is sold', async () => {
  // The formats never arrive in this test, which keeps the page in the state before it knows what
  // is sold.
  await open(2101, { ...openLocalShop().answers, paperFormat: () => new Promise(() => {}) });
  const button = screen.getByTestId('product_details.create_single_book');
  expect(button).toHaveProperty('disabled', true);
});

test('who begins while a code is asked for its price is not kept', async () => {
  const shop = openLocalShop();
  let isHeld = false;
  const app = await open(2101, {
    ...shop.answers,
    productPriceList: (asked) =>
      isHeld ? new Promise(() => {}) : shop.answers.productPriceList!(asked),
  });
  await priceShown();
  isHeld = true;
  // A new code makes the page ask for prices again, and from here on that question is never
  // answered. The braces-free void keeps act synchronous, since its callback returns nothing.
  act(() => void app.store.dispatch(cartSetData({ vouchers: [{ code: 'WALLS30' }] } as never)));
  expect(screen.queryByTestId('product_details.price')).toBeNull();
  await press('Start designing');
  await press('Confirm');
  // Unlike a frame, a plain canvas doesn't wait for its price: the editor opens although none is
  // shown.
  await waitFor(() => expect(app.shown()?.name).toBe('Editor'));
});

test('a frame joins the price and the design; one without a price is not taken', async () => {
  const shop = openLocalShop();
  const [natural, black] = [3002, 3022];
  const app = await open(2222, {
    ...shop.answers,
    async productPriceList(asked) {
      const { products } = (await shop.answers.productPriceList!(asked)) as {
        products: { productId: number }[];
      };
      // Black is taken out of the shop's answer, so it can be pressed but has no price. Natural
      // keeps its own.
      return { products: products.filter(({ productId }) => productId !== black) };
    },
  });
  const alone = await priceShown();
  await press('Start designing');
  await press('Frame: Natural');
  // The poster's price without a frame may still be showing, so wait for a different one before
  // noting it as the framed price.
  await waitFor(async () => expect(await priceShown()).not.toBe(alone));
  const framed = await priceShown();
  await press('Frame: Black');
  // After the press on black the page has to come back to the price with the natural frame.
  await waitFor(async () => expect(await priceShown()).toBe(framed));
  await press('Confirm');
  await waitFor(() => expect(app.shown()?.name).toBe('Editor'));
  expect(designOf(app)).toMatchObject({ productId: 2222, posterBindingProductId: natural });
});
