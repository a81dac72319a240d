/*
 * Runs the confirmation and its follow-ups against a shop from `visitShop`, with a database and
 * requests of its own. The first test follows a cart holding nothing but a membership from the
 * thanks to the order's details; the second takes the voucher code out of the thanks and redeems
 * it.
 */
import { act, screen } from '@testing-library/react';
import { addAddress } from '../../../shop/accounts/addresses';
import { setValue } from '../../../shop/configuration/values';
import { addPlusItem } from '../../../shop/membership/plusItems';
import { thankYou } from '../../../shop/orders/thankYou';
import { ANNA, NAMES, visitShop } from '../../start/testing/visitShop';
import { copyCart } from '../../state/cartConfirm';

test('a membership alone is neither printed nor sent: thanks and order say so', async () => {
  const shop = await visitShop('GB', 'en-GB');
  setValue(shop.db, 'membership', 'isSold', true);
  // The cart gets a delivery address although nothing is sent, so the later check shows that the
  // address is left out and not merely absent.
  const shippingAddressId = addAddress(shop.db, ANNA.customerId, { ...NAMES, countryId: 'GB' });
  await shop.ask('address/update', { carts: [{ shippingAddressId }] });
  addPlusItem(shop.request);
  const { store } = await shop.open('Confirmation');
  // Copies the cart into the state for the confirmation while it still holds the membership; `act`
  // lets the screen draw the copy before it is read.
  act(() => {
    store.dispatch(copyCart(store.getState().cart));
  });
  const line = screen.getByTestId('confirmation.delivery.0');
  // Anchored at the start, so no other words can stand before the heading and the item's name.
  expect(line.textContent).toMatch(/^MembershipsBrightmoor Plus/);

  // Ordered only now, as the details screen needs a real `orderId`.
  const { orderId } = shop.order();
  await shop.open('OrderDetails', { orderId });
  expect((await screen.findByTestId('order-details.status')).textContent).toBe('Active');
  // Looks at the whole document, so neither text may appear anywhere on the page.
  expect(document.body.textContent).not.toMatch(/Estimated delivery|Delivery address/);
});

test('the code for the next order reduces what "See ideas" leads to', async () => {
  const shop = await visitShop('GB', 'en-GB');
  const { h2Text, referenceUrl } = thankYou(shop.request);
  expect(referenceUrl).toBe('brightmoor://select-apparel');
  const encPublicDesignId = 'shirt-white-M-30x40';
  // Something the code applies to has to be in the cart before the voucher is added.
  await shop.ask('public-design/add', { encPublicDesignId, quantity: 1 });
  // The code is known only from the text of the thanks, where it stands in bold; the pattern takes
  // the word after the tag.
  await shop.ask('voucher/add', { code: /<b>(\w+)/.exec(h2Text)![1] });
  // Exactly one voucher is expected, while its other fields are left open.
  expect((await shop.ask('get')).vouchers).toMatchObject([{ discount: 15 }]);
});
