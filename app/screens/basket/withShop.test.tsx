/*
 * Runs the basket and its neighbouring screens against a test shop with a database of its own.
 * Each test prepares the shop by direct requests or database writes, opens a screen, acts as the
 * customer would, and then checks the page or the shop's rows. The preparation has to come before
 * `open`, so that the screen finds it on its first load.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { addAddress } from '../../../shop/accounts/addresses';
import { getCart } from '../../../shop/cart/getCart';
import { setValue } from '../../../shop/configuration/values';
import { findPlusItem } from '../../../shop/membership/memberships';
import { addPlusItem } from '../../../shop/membership/plusItems';
import { rowsOf } from '../../../shop/server/rowsOf';
import { tr } from '../../localisation/tr';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import { addDesignToCartRequest } from '../../services/cart/cartAddRequests';
import { cartItemRemove } from '../../services/cart/cartItemRemove';
import { loadPublicDesign } from '../../services/design/loading/loadPublicDesign';
import { saveCurrentDraft } from '../../services/design/saving/drafts';
import { saveDesignToBackendSaga } from '../../services/design/saving/saveDesignToBackendSaga';
import { getPriceLists } from '../../services/prices/priceLists';
import { press } from '../../start/testing/renderScreen';
import { ANNA, NAMES, visitShop } from '../../start/testing/visitShop';
import { setTextFieldContent } from '../../state/designStructure';
import { save } from '../../state/draft';

// The design is saved and put in the basket first, then changed only in the app. Duplicating must
// therefore bring the newer draft to the shop before it copies.
test('a design that was just changed is duplicated as it is now', async () => {
  const shop = await visitShop('GB', 'en-GB');
  const { store } = await shop.enter();
  const encPublicDesignId = 'wedding-arch-portrait-sage';
  await act(() => store.dispatch(loadPublicDesign({ encPublicDesignId, categoryId: 621 })));
  store.dispatch(saveCurrentDraft());
  await addDesignToCartRequest((await store.dispatch(saveDesignToBackendSaga()))!, 10);
  // From here the draft and the stored design differ: the shop still has the old text.
  store.dispatch(setTextFieldContent(0, 0, 'Just changed'));
  store.dispatch(saveCurrentDraft());
  // The drafts are carried over by hand, because the basket opened next is given them through its
  // own store.
  const drafts = Object.values(store.getState().draft);

  const app = await shop.open('Basket');
  await act(async () => {
    for (const draft of drafts) app.store.dispatch(save({ draft: draft! }));
  });
  await press('basket.item.0.options');
  await press('Duplicate');
  await screen.findByTestId('basket.item.1');
  // Expects exactly two designs, the original and its copy, both with the new text. A copy made
  // from the stale design would give false for at least one of them.
  await waitFor(() => {
    const designs = rowsOf<{ structure: string }>(shop.db, 'SELECT * FROM customerDesigns');
    expect(designs.map(({ structure }) => structure.includes('Just changed'))).toEqual([
      true,
      true,
    ]);
  });
});

// The same code is in the basket twice over: first added by a request, when it must stay hidden,
// then typed by the customer, when it must appear.
test('a code that saves nothing is shown only to those who typed it', async () => {
  const shop = await visitShop('GB', 'en-GB');
  await shop.ask('public-design/add', { encPublicDesignId: 'shirt-sea-sage-white-M' });
  // As the app does by itself.
  await shop.ask('voucher/add', { code: 'WALLS30' });
  await shop.open('Basket');
  // Waits for the item first; on a page still loading, the check that the code is absent would
  // pass without proving anything.
  await screen.findByText('Out to sea');
  expect(screen.queryByText('WALLS30')).toBeNull();
  await press('basket.have_a_discount_code');
  // Typed in small letters, yet looked for in capitals below, so the case of the input must not
  // matter.
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'walls30' } });
  await press('OK');
  expect(await screen.findByText('WALLS30')).toBeTruthy();
});

test.each([
  ['GB', 'en-GB', false],
  ['DE', 'de-DE', true],
  ['BR', 'pt-BR', false],
] as const)('in %s, a star behind a price has its note on the same screen', async (...row) => {
  const [country, locale, hasStars] = row;
  const shop = await visitShop(country, locale);
  await shop.ask('public-design/add', { encPublicDesignId: 'shirt-sea-sage-white-M' });
  // Removes placeholders such as `{name}`, which the page doesn't show literally. The match is
  // lazy: from `{a}text{b}` it leaves `text`, where a greedy one would leave nothing.
  const note = tr('products.flipbook.excl_delivery.link').replace(/{.*?}/g, '');
  const readPage = async () => {
    // Waits for a price such as 12.50 or 12,50. Before that, no star could be on the page, and the
    // countries without stars would pass too early.
    await waitFor(() => expect(document.body.textContent).toMatch(/\d[.,]\d\d/));
    const text = document.body.textContent!;
    // Checked both ways: a star must be there in the country that has them, and absent in the
    // others.
    expect(text.includes(' *')).toBe(hasStars);
    if (hasStars) expect(text).toContain(note);
  };
  await shop.open('Basket');
  await readPage();
  await shop.open('SelectAbstractDesignFamily', { categoryId: 1531 });
  await readPage();
});

// Compares the price of one piece with the membership in the basket and after its removal, first
// in the quantity sheet and then in a freshly requested price list.
test('a code that goes with the membership takes its prices along', async () => {
  const shop = await visitShop('GB', 'en-GB');
  setValue(shop.db, 'membership', 'isSold', true);
  await shop.ask('public-design/add', { encPublicDesignId: 'shirt-sea-sage-white-M', quantity: 1 });
  // The membership goes in before the code that depends on it.
  addPlusItem(shop.request);
  await shop.ask('voucher/add', { code: 'PLUS50' });
  const { store } = await shop.open('Basket');
  const readSheet = async () => {
    // Opens the sheet, takes the first two pound amounts from the row for one piece, and closes it
    // again so that it can be read repeatedly. A row with £20.00 and £10.00 gives those two in
    // that order.
    await press('basket.item.0.quantity');
    const { textContent } = await screen.findByTestId('quantity.1');
    await press('Close');
    return textContent!.match(/£[\d.]+/g)!.slice(0, 2);
  };
  const [usual, half] = await readSheet();
  expect(half).not.toBe(usual);
  await act(async () => {
    // Goes through the app's own store, so that the open basket learns of the removal, too.
    await store.dispatch(cartItemRemove(findPlusItem(shop.db, ANNA.customerId)!.orderItemId));
  });
  // Of all pieces, and of one.
  await waitFor(async () => expect(await readSheet()).toEqual([usual, usual]));
  // Every other page that asks now, too.
  const { categoryId, productId } = store.getState().cart.carts[0]!.items[0]!;
  const [list] = (await getPriceLists(categoryId, [productId!]))!;
  expect(list!.prices[0]!.p).toBe(list!.prices[0]!.pi);
});

test('while the membership is free, the empty basket adds it for nothing, and asks for the newsletter', async () => {
  // Has to be in place before the basket reads its configuration. The path of the code is tested
  // first; the visibility and free-membership paths answer with the visitor's country, and all
  // others with null.
  jest.spyOn(realtimeDatabase, 'read').mockImplementation(async (path) => {
    if (path.endsWith('voucher_code')) return 'FREEPLUS';
    return /_visible|is_free_bm_plus/.test(path) ? 'GB' : null;
  });
  const shop = await visitShop('GB', 'en-GB');
  setValue(shop.db, 'membership', 'isSold', true);
  await shop.open('Basket');
  await screen.findByText('Learn more');
  await press('empty_state_basket.empty_button');
  // The button alone adds nothing: the membership may come only after the customer has agreed to
  // the newsletter.
  expect(findPlusItem(shop.db, ANNA.customerId)).toBeUndefined();
  await press('Opt-in');
  await waitFor(() => expect(findPlusItem(shop.db, ANNA.customerId)).toBeTruthy());
  // The membership is the only item, so a total of zero shows that the code was applied along with
  // it.
  expect(getCart(shop.request).totals.total).toBe(0);
});

test('a code that pays for everything pays for papers and envelopes, too', async () => {
  const shop = await visitShop('GB', 'en-GB');
  const encPublicDesignId = 'wedding-arch-portrait-sage';
  // The id of the new item is needed to give that same item an envelope in the next request.
  const { orderItemId } = await shop.ask('public-design/add', { encPublicDesignId, quantity: 10 });
  await shop.ask('item/envelope/update', { orderItemId, envelope: 3 });
  await shop.ask('voucher/add', { code: 'GIFT100' });
  await shop.open('Basket');
  // Zero is possible only if the code covers the chosen envelope as well as the cards.
  const total = await screen.findByTestId('cart.totals.productTotal_discounted');
  expect(total.textContent).toBe('£0.00');
});

test.each([
  ['an address that was given on another phone', 'ReviewOrder', [NAMES], true],
  ['an address that the shop doesn’t name now', 'ReviewOrder', [NAMES], false],
  ['no address', 'EditAddress', [], true],
])('with %s, "Checkout" opens %s', async (_, name, addresses, isAnswered) => {
  const shop = await visitShop('GB', 'en-GB');
  // An empty list adds no address, which is the case that must lead to the form.
  for (const names of addresses) {
    addAddress(shop.db, ANNA.customerId, { ...names, countryId: 'GB' });
  }
  // Takes away the shop's answer to the address list while the address stays in its database.
  // Checkout must not mistake the missing answer for having no address.
  if (!isAnswered) delete shop.answers.shipmentAddressList;
  await shop.ask('public-design/add', { encPublicDesignId: 'art-lake-84-125', quantity: 1 });
  const app = await shop.open('Basket');
  await press('basket.order_now_enabled');
  await waitFor(() => expect(app.shown()?.name).toBe(name));
});
