import { act, screen } from '@testing-library/react';
import { forgetPrices } from '../../services/prices/forgetPrices';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { cartSetData } from '../../state/cart';

const frame = (productId: number, name: string) => ({ productId, name, previews: [] });
const variant = {
  productId: 7,
  productTypeId: 173,
  attributes: [],
  bundleGroups: [
    {
      productTypeGroup: 'poster_binding',
      items: [frame(0, 'None'), frame(501, 'Oak'), frame(502, 'Black')],
    },
  ],
};
/**
 * One price step for the quantity 3, matching the `quantity` parameter; its `p` of 27 is what
 * appears as £27.00.
 */
const priced = (productId: number) => ({ productId, prices: [{ q: 3, pi: 30, p: 27 }] });

/**
 * Offers the two real frames; the 'None' entry with id 0 exists only in the poster's bundle group.
 */
const offer = () => ({
  items: [501, 502].map((productId) => ({ productId, categoryId: 9 })),
});

const refuse = () => {
  throw new Error('refused');
};
const sell = () => ({ products: [priced(501), priced(502)] });

/**
 * The optional answers let a test refuse the offer or the prices while the rest stays the same.
 */
async function open(removal: object, upsellScreen: () => object = offer, productPriceList = sell) {
  const told: unknown[] = [];
  const app = await renderScreen('AbstractFramesUpsell', {
    params: {
      categoryId: 5,
      productId: 7,
      designId: 'lake',
      orderItemId: 900,
      bindingOrderItemId: 901,
      posterBindingProductId: 501,
      quantity: 3,
      // Both callbacks write to one list, so the assertions also check their order.
      onChoosePosterBindingId: (id) => told.push(id),
      onCloseAbstractFrames: (isAnswered) => told.push(isAnswered),
    },
    answers: {
      abstractProductPage: () => ({
        designAbstractProduct: {
          designProductItems: [{ encDesignId: 'lake', product: variant }],
          productPageSelectors: [],
        },
        content: {},
        currentProduct: { product: variant },
      }),
      upsellScreen,
      productPriceList,
      productAdd: () => ({ orderItemId: 902 }),
      cartItemRemove: () => removal,
      cartGet: () => ({ vouchers: [] }),
    },
    actions: [cartSetData({ currency: 'GBP' })],
  });
  // Waits until the frame from `posterBindingProductId` is shown as chosen, so no test presses a
  // button on a half-loaded screen.
  await screen.findByRole('radio', { name: 'Oak', checked: true });
  return { ...app, told };
}

test('the frame that the poster has is chosen; without it, its line leaves the basket', async () => {
  const app = await open({});
  await press('abstract_frames.continue');
  expect(app.asked('cartItemRemove')[0]?.json).toMatchObject({ orderItemId: 901 });
  // The undefined says that no frame is left, and the true that the screen closed with an answer.
  expect(app.told).toEqual([undefined, true]);
});

test('another frame is added to the poster’s line, as often as the poster', async () => {
  const app = await open({});
  await press('Black');
  await press('abstract_frames.checkout');
  expect(app.asked('productAdd')[0]?.json).toMatchObject({
    productId: 502,
    quantity: 3,
    bundleOwnerOrderItemId: 900,
  });
  expect(app.told).toEqual([502, 502, true]);
});

test('the cross changes nothing', async () => {
  const app = await open({});
  await press('Close');
  // Only the closing callback runs, with false, so the caller keeps the frame it had.
  expect(app.told).toEqual([false]);
  expect(app.asked('cartItemRemove')).toEqual([]);
});

test('an offer that the shop refused is asked for again', async () => {
  jest.useFakeTimers();
  const upsellScreen = jest.fn<object, []>(refuse);
  await open({}, upsellScreen);
  // The reset also clears the calls counted so far, so the single call expected below is the
  // repeated request.
  upsellScreen.mockReset().mockImplementation(offer);
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  expect(upsellScreen).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('a frame can’t be bought before its price is shown', async () => {
  // Prices remembered from earlier tests could otherwise appear although the list is refused here.
  await forgetPrices();
  jest.useFakeTimers();
  // Wrapping `sell` gives the mock its return type, while the implementation that runs at first is
  // the refusal.
  const prices = jest.fn(sell).mockImplementation(refuse);
  const app = await open({}, offer, prices);
  expect(document.body.textContent).not.toContain('£');
  await press('abstract_frames.checkout');
  // The first press of the checkout button sends nothing while no price is shown; the same press
  // after the retry adds the frame once.
  expect(app.asked('productAdd')).toEqual([]);
  prices.mockImplementation(sell);
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  expect(document.body.textContent).toContain('£27.00');
  await press('abstract_frames.checkout');
  expect(app.asked('productAdd')).toHaveLength(1);
  jest.useRealTimers();
});
