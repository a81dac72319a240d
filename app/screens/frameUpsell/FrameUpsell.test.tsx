/*
 * Checks the frame offer from both sides: what is sent to the basket on each way out of the
 * screen, and what the customer is told. The first tests run on canned answers with a poster that
 * is already in the basket, and read the productAdd requests that were made. The last one runs
 * against the shop's own code, so that the price on the screen can be compared with the price in
 * the basket.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { listItems } from '../../../shop/cart/cartItems';
import { vouchersOf } from '../../../shop/cart/vouchersOfCart';
import { DESIGNS } from '../../../shop/catalogue/designs/designs';
import { PRODUCT_TYPES } from '../../../shop/catalogue/products';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { setProductTypes } from '../../products/productTypeTiers';
import { addDesignToCartRequest } from '../../services/cart/cartAddRequests';
import { loadCustomerDesign } from '../../services/design/loading/loadCustomerDesign';
import { loadPublicDesign } from '../../services/design/loading/loadPublicDesign';
import { sendDesignToBackend } from '../../services/design/saving/sendDesignToBackend';
import { press, renderScreen, showScreen } from '../../start/testing/renderScreen';
import { visitShop } from '../../start/testing/visitShop';
import { cartSetData } from '../../state/cart';
import * as designStructure from '../../state/designStructure';

const frames = [
  { id: 0, name: 'None' },
  { id: 501, name: 'Oak' },
  { id: 502, name: 'Black' },
];
/**
 * Its customerDesignId matches that of the basket's item 900. The screen needs this match, as it
 * shows no frames for a design that is not in the basket.
 */
const poster = {
  productTypeId: 54,
  customerDesignId: 7,
  quantity: 2,
  bindings: frames,
  pages: [
    {
      uuid: 'p',
      images: [],
      frameImageMap: [],
      frameTextMap: [],
      layout: { frames: [], width: 500, height: 700 },
      format: { visible_width: 500, visible_height: 700, bleed: 0 },
    },
  ],
} as never as DesignStructure;
const basket = { carts: [{ items: [{ orderItemId: 900, customerDesignId: 7, quantity: 2 }] }] };

/**
 * Throws as a failed fetch does, so that the request fails without any answer.
 */
const refuse = () => {
  throw new TypeError('Network request failed');
};

/**
 * Answers given by a test are spread last and so replace the defaults, as refuse does for
 * productAdd. Waiting for the tile of frame 502 makes sure the loading screen is gone before a
 * test taps.
 */
async function open(hideNextButton: boolean, answers = {}) {
  const app = await renderScreen('FrameUpsell', {
    params: { hideNextButton },
    answers: {
      upsellEditorScreen: () => ({}),
      productAdd: () => ({ orderItemId: 901 }),
      cartGet: () => basket,
      ...answers,
    },
    actions: [cartSetData(basket as never), designStructure.setData(poster)],
  });
  await screen.findByTestId('editor_tray_frame.502');
  return app;
}
/**
 * Reduces each add request to the frame and the basket item it belongs to: frame 502 for item 900
 * gives [502, 900].
 */
const added = (app: Awaited<ReturnType<typeof open>>) =>
  app.asked('productAdd').map(({ json }) => [json.productId, json.bundleOwnerOrderItemId]);

// Without a next button, leaving is what confirms the choice, so a tap must lead to one request
// and no tap to none.
test.each<[string, string[], [number, number][]]>([
  ['nothing was tapped', [], []],
  ['a frame was tapped', ['editor_tray_frame.502'], [[502, 900]]],
])('back to the basket when %s', async (_name, taps, expected) => {
  const app = await open(true);
  for (const tap of taps) await press(tap);
  await press('Back');
  // Lets pending promises settle first; otherwise the case that expects no request could pass
  // merely because it looked too early.
  await act(async () => {});
  expect(added(app)).toEqual(expected);
});

test('the frame goes into the basket once, and then comes the basket', async () => {
  const app = await open(false);
  await press('editor_tray_frame.501');
  await act(async () => {
    // Both clicks fall into one act, before the screen can be drawn as busy, so the guard against
    // a second press has to work without a new render.
    for (const _ of [1, 2]) fireEvent.click(screen.getByText('Next'));
  });
  await waitFor(() => expect(app.shown()?.name).toBe('Basket'));
  expect(added(app)).toEqual([[501, 900]]);
});

test('a frame that the shop refuses is said to be missing, and the screen stays', async () => {
  const app = await open(false, { productAdd: refuse });
  await press('editor_tray_frame.501');
  await press('Next');
  expect(await screen.findByText('Can not add to basket', { exact: false })).toBeTruthy();
  expect(app.shown()?.name).toBe('FrameUpsell');
  // The frame was set before the request went out, so this proves that the refusal put the earlier
  // value back.
  expect(app.store.getState().designStructure.posterBindingProductId).toBeUndefined();
});

test('a frame costs the price shown, less the discount code that the offer adds', async () => {
  setProductTypes(PRODUCT_TYPES);
  const shop = await visitShop('GB', 'en-GB');
  const { dispatch, getState } = (await shop.enter()).store;
  const { id, categoryIds } = DESIGNS.find(({ product }) => product.productTypeId === 54)!;
  const template = { encPublicDesignId: id, categoryId: categoryIds[0]! };
  await act(() => dispatch(loadPublicDesign(template)));
  // The design must be saved first: its id is what the basket and the second visit refer to.
  const { customerDesignId } = (await dispatch(sendDesignToBackend(getState().designStructure)))!;
  await addDesignToCartRequest(customerDesignId, 1);

  // A second visit gets its store from a new enter, and the design is loaded into it by its id, as
  // for a customer who comes back from the basket.
  const { store } = await shop.enter();
  const saved = { customerDesignId, productTypeId: 54, reorder: false };
  await act(() => store.dispatch(loadCustomerDesign(saved)));
  await showScreen(store, 'FrameUpsell', { hideNextButton: true, customerDesignId });
  // The first tile is skipped and the second one is tapped.
  const [, frame] = await screen.findAllByTestId(/^editor_tray_frame/);
  await press(frame!.dataset.testid!);
  const said = await screen.findByTestId('frame.price');
  await press('Back');
  await waitFor(() => {
    const [bought] = listItems(shop.request, vouchersOf(shop.request))[0]!.childItems;
    // The amount is compared as text with two decimals, so 12.5 is looked for as "£12.50 ". The
    // closing space ties the match to the end of the amount.
    expect(said.textContent).toContain(`£${bought!.price.price.toFixed(2)} `);
  });
});
