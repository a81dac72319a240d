/*
 * Runs the order screen against a store that is filled by actions and a shop whose answers each
 * test can replace. The basket, its draft and the upload states share one design and the photos a,
 * b and c, so a test only names what differs: upload states, totals, items or answers. Most of
 * what is checked is what the customer sees or what the shop was asked; a few tests also look at
 * the screen that is shown afterwards.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { act, screen, waitFor, within } from '@testing-library/react';
import { makeUploadKey } from '../../design/structure/record/uploadSize';
import { setLocaleCountry } from '../../localisation/locale';
import { cartNews } from '../../services/cart/cartNews';
import { cartSetupShippingAddressAndPaymentMethod } from '../../services/cart/proceedToCheckout';
import { followBasketOfOtherTabs } from '../../services/payment/followBasketOfOtherTabs';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { backgroundUploadStateUpdate, type UploadTaskState } from '../../state/backgroundUpload';
import { cartSetData } from '../../state/cart';
import { setIsCrossSellVisible } from '../../state/crossSell';
import { type DraftRecord, save } from '../../state/draft';
import { setIsPersistentLoaded } from '../../state/globalTemporary';
import { networkStatusChanged } from '../../state/offline';
import { type PaymentUnderWay, paymentBegun } from '../../state/paymentUnderWay';

// The table of costs changes the country, which would otherwise carry over into the tests after
// it.
beforeEach(() => setLocaleCountry('GB'));
afterEach(() => jest.restoreAllMocks());

/**
 * The 40 and 30 repeat the width and height of the draft's images. Both sides have to agree, or an
 * upload state would belong to no photo of the draft.
 */
const keyOf = (uri: string) => makeUploadKey(uri, 40, 30);

/** A card with a photo on each page but the first. */
const draft = {
  ts: 1,
  designStructure: {
    draftId: 'draft-1',
    customerDesignId: 7,
    productTypeId: 5,
    categoryId: 3,
    pages: [...' abc'].map((uri) => ({
      type: 'cover',
      images: uri === ' ' ? [] : [{ uri, width: 40, height: 30, storageType: 'local' }],
      frameImageMap: uri === ' ' ? [] : [{ imageIdx: 0 }],
      frameTextMap: [],
      layout: { frames: [] },
    })),
  },
} as unknown as DraftRecord;

/**
 * The sums fit together: 30 + 4 = 34 before discounts, 5 + 1 = 6 off, which leaves 28 to pay. A
 * test that overrides one of them does not adjust the rest.
 */
const totals = {
  productInitial: 30,
  productDiscount: 5,
  shippingInitial: 4,
  shippingDiscount: 1,
  total: 28,
  totalInitial: 34,
  totalDiscount: 6,
  totalVat: 3,
};
/**
 * Design 7 is the one of the draft above, which is how the photos of the draft become photos of
 * this basket.
 */
const item = { orderItemId: 1, customerDesignId: 7, productTypeId: 5, quantity: 1 };
const shippingMethods = [{ id: 1, name: 'Standard' }];
const cart = { currency: 'GBP', totals, carts: [{ orderId: 1, items: [item], shippingMethods }] };

/**
 * States go to the photos by position: the first is that of a, the second that of b. With fewer
 * than three states the remaining photos have no task at all, and only a completed one carries a
 * result.
 */
const uploads = (states: UploadTaskState[]) =>
  backgroundUploadStateUpdate({
    activeTasks: 0,
    queuedTasks: 0,
    uncompletedTasks: 0,
    tasks: Object.fromEntries(
      states.map((state, index) => {
        const uri = 'abc'[index]!;
        const result = { id: index + 1, url: `/${uri}` };
        return [keyOf(uri), { state, uri, ...(state === 'completed' && { result }) }];
      }),
    ),
  });

/**
 * What is passed as `more` changes the basket in the store only; the answer to cartGet stays the
 * plain basket unless `answers` replaces it too. The extra actions come last, so they find the
 * basket, the draft and the uploads in place.
 */
const open = (
  states: UploadTaskState[] = [],
  more = {},
  answers = {},
  actions: UnknownAction[] = [],
) =>
  renderScreen('ReviewOrder', {
    login: { customerId: 1, roleId: 2 },
    answers: { cartGet: () => cart, ...answers },
    actions: [
      networkStatusChanged(true),
      // What the shop proposes was turned down before.
      setIsCrossSellVisible(false),
      cartSetData({ ...cart, ...more }),
      save({ draft }),
      uploads(states),
      ...actions,
    ],
  });

test('an order waits for its photos, and says how far they are', async () => {
  // One photo is done, one is on its way and c has no task yet, but it still counts towards the
  // three.
  const app = await open(['completed', 'uploading']);
  expect(screen.getByText('Uploading 2 of 3 photos')).toBeTruthy();
  expect(screen.getByTestId('common.place_order_disabled')).toBeTruthy();
  act(() => {
    app.store.dispatch(uploads(['completed', 'completed', 'completed']));
  });
  expect(screen.queryByText(/^Uploading/)).toBeNull();
  expect(screen.getByTestId('common.place_order_enabled')).toBeTruthy();
});

test('a photo that can’t be uploaded is told once no other is on its way, and leads to its page', async () => {
  // While c is uploading, the failure of b is held back; it is told when c is done.
  const app = await open(['completed', 'failed', 'uploading']);
  expect(screen.queryByText('Failed photo upload')).toBeNull();
  act(() => {
    app.store.dispatch(uploads(['completed', 'failed', 'completed']));
  });
  expect(screen.getByText('Failed photo upload')).toBeTruthy();
  await press('card_preview.design_issues_modal.fix');
  // The pages are counted from 0 and the first has no photo, so a is on page 1 and b, the failed
  // one, on page 2.
  expect(app.shown()).toMatchObject({
    name: 'Editor',
    params: { customerDesignId: 7, pageNumber: 2, categoryId: 3 },
  });
});

test.each([
  ['GB', {}, 'Products£30.00Delivery£4.00Product discount-£5.00Delivery discount-£1.00'],
  ['DE', {}, /incl 16% VAT:£3.00$/],
  ['CA', {}, /incl 19% VAT:£3.00$/],
  ['US', {}, /Incl. VAT£3.00$/],
  ['GB', { shippingInitial: 0, shippingDiscount: 0 }, /Delivery£0.00.*Delivery discount£0.00$/],
])('what an order costs in %s %j', async (country, more, text) => {
  // Set before the screen is opened, since the country decides whether and how VAT is named. The
  // patterns that end in $ also prove that nothing follows: in GB the delivery discount comes
  // last, without a line for VAT.
  setLocaleCountry(country);
  await open([], { totals: { ...totals, ...more } });
  expect(screen.getByTestId('review_order.totals').textContent).toMatch(text);
});

test('with Plus, delivery is free in words', async () => {
  const plus = { ...item, orderItemId: 2, customerDesignId: null, productTypeId: 145 };
  const carts = [{ orderId: 1, items: [item, plus] }];
  // The delivery discount of 1 is kept on purpose: its line has to vanish because of the Plus
  // item, not because there is no discount. Without Plus even a discount of 0 has its line, as the
  // table above shows.
  await open([], { carts, totals: { ...totals, shippingInitial: 0 } });
  const sums = within(screen.getByTestId('review_order.totals'));
  expect(sums.getByText('Free with Plus')).toBeTruthy();
  expect(sums.queryByText('Delivery discount')).toBeNull();
});

test('who is quick pays with the card that the shop has: the button waits once, for all answers', async () => {
  // Replaced at once by the resolver of the promise below, as a promise runs its executor while it
  // is being constructed. Addresses and cards both wait for it, so one call releases both answers.
  let answer = () => {};
  const late = new Promise<void>((done) => {
    answer = done;
  });
  const card = { cardReference: 'card-1', cardType: 'visa', number: '1111' };
  const answers = {
    shipmentAddressList: () => late.then(() => []),
    cartShipmentMethodUpdate: () => ({}),
    paymentCreditCardList: () => late.then(() => [card]),
  };
  const uploaded: UploadTaskState[] = ['completed', 'completed', 'completed'];
  // As the basket's button does.
  const begin = cartSetupShippingAddressAndPaymentMethod() as never;
  const app = await open(uploaded, {}, answers, [begin]);
  // Once the cards have been asked for, their answer is still held back, so the button has to be
  // disabled at this point and not merely not yet drawn.
  await waitFor(() => expect(app.asked('paymentCreditCardList')).toHaveLength(1));
  expect(screen.getByTestId('common.place_order_disabled')).toBeTruthy();
  answer();
  expect(await screen.findByTestId('common.place_order_enabled')).toBeTruthy();
  expect(screen.getByText('Place order')).toBeTruthy();
});

test('a membership alone is not sent: express, chosen for an earlier order, neither drives it out nor is paid', async () => {
  const membership = { orderItemId: 3, productTypeId: 179, quantity: 1 };
  // Method 2, express for 12, is still set on the order although a membership is all it holds.
  const order = {
    orderId: 1,
    items: [membership],
    shippingMethodId: 2,
    shippingMethods: [
      { id: 1, serviceType: 'normal', price: { price: 0 } },
      { id: 2, serviceType: 'express', price: { price: 12 } },
    ],
  };
  const answers = {
    cartGet: () => ({ ...cart, carts: [order] }),
    cartItemRemove: () => ({}),
    cartShipmentMethodUpdate: () => ({}),
    shipmentAddressList: () => [],
    paymentCreditCardList: () => [],
  };
  const begin = cartSetupShippingAddressAndPaymentMethod() as never;
  const app = await open([], { carts: [order] }, answers, [begin]);
  await waitFor(() => expect(app.asked('paymentCreditCardList')).toHaveLength(1));
  // One request is expected, and it moves the order from method 2 to the normal method 1, which
  // costs nothing.
  const chosen = app.asked('cartShipmentMethodUpdate').map(({ json }) => json.carts);
  expect(chosen).toEqual([[{ orderId: 1, shippingMethodId: 1 }]]);
  expect(app.asked('cartItemRemove')).toEqual([]);
  // An order in which nothing is sent is no parcel, so no delivery methods are offered for it.
  expect(screen.queryByRole('radio')).toBeNull();
});

test('who has nothing to pay is asked once, however often they tap', async () => {
  await open(['completed', 'completed', 'completed'], { totals: { ...totals, total: 0 } });
  const button = screen.getByTestId('common.place_order_enabled');
  // Both taps fall into one act, so the second comes before the screen has been drawn anew for the
  // first.
  act(() => {
    button.click();
    button.click();
  });
  // One OK has to be enough: a second question would still be there after it.
  await press('OK');
  expect(screen.queryByText('You will not be charged')).toBeNull();
});

test.each([
  ['left_handed_mug_1', 'right', 1],
  ['right_handed_mug_1', 'left', 0],
])('of a mug, only the half with the photo: with %s the %s one', async (layoutName, _, shifted) => {
  // Design 8 has no draft, as the one in the store is for design 7. The layout name therefore
  // comes from the answer to customerDesignGet.
  const mug = { orderItemId: 2, customerDesignId: 8, productTypeId: 91, thumbnailUrl: '/mug.png' };
  const carts = [{ orderId: 1, items: [mug], shippingMethods }];
  await open(
    [],
    { carts },
    {
      customerDesignGet: () => ({ structure: { 0: { layoutName } } }),
    },
  );
  // The preview is 78 wide, so a left margin of -78 moves the picture by one half and shows the
  // right one. The left half needs no shift, hence 0.
  expect(document.querySelectorAll('[style*="margin-left: -78px"]')).toHaveLength(shifted);
});

test('what was ordered in another tab can’t be ordered here: the basket shows that it is empty', async () => {
  // Read anew at each request, so the basket can become empty in the middle of the test.
  let shops: object | undefined = cart;
  // The spy has to be in place before the following begins, because the listener is taken from its
  // last call below.
  const listen = jest.spyOn(cartNews, 'listen');
  const app = await open([], {}, { cartGet: () => shops });
  app.store.dispatch(followBasketOfOtherTabs());
  app.store.dispatch(setIsPersistentLoaded());
  expect(app.shown()?.name).toBe('ReviewOrder');

  const payment = { encMerchantReference: 'paid there' } as PaymentUnderWay;
  app.store.dispatch(paymentBegun(payment)); // as it was stored when this tab began
  shops = undefined;
  // Plays the message of the other tab. Its reference equals that of the payment stored here, and
  // the shop by now answers without a basket.
  await act(async () => listen.mock.lastCall![0]({ paid: 'paid there' }));
  await waitFor(() => expect(app.shown()?.name).toBe('Basket'));
  expect(app.store.getState().paymentUnderWay.payment).toBeNull();
});
