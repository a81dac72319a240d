/*
 * Runs the delivery section against the real code of the shop, with a basket that is sent in
 * several parcels. Each row sets up a membership, a membership item in the basket, both or
 * neither, then switches the first order to another method and back. After each switch the basket
 * as charged is compared with the one before, so a side effect on items or on another order shows
 * up.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { addAddress } from '../../../../shop/accounts/addresses';
import { getCart } from '../../../../shop/cart/getCart';
import { DESIGNS } from '../../../../shop/catalogue/designs/designs';
import { setValue } from '../../../../shop/configuration/values';
import { addMembership } from '../../../../shop/membership/memberships';
import { addPlusItem } from '../../../../shop/membership/plusItems';
import { cartSetupShippingAddressAndPaymentMethod } from '../../../services/cart/proceedToCheckout';
import { press } from '../../../start/testing/renderScreen';
import { ANNA, NAMES, visitShop } from '../../../start/testing/visitShop';

/** A poster and a mug, which the shop sends on their own. */
const PRODUCTS = [84, 91].map(
  (type) => DESIGNS.find(({ product }) => product.productTypeId === type)!.id,
);

test.each([
  ['no member', undefined, false],
  ['a member', { credit: 5 }, false],
  ['a new member', undefined, true],
  ['a renewal that had failed', { daysLeft: -3, failedDaysAgo: 3 }, true],
])('%s: a delivery method changes nothing but the price of its delivery', async (...row) => {
  // The name of the row is skipped; it only serves the title.
  const [, membership, isBought] = row;
  const shop = await visitShop('GB', 'en-GB');
  setValue(shop.db, 'membership', 'isSold', true);
  setValue(shop.db, 'delivery', 'inParcels', true);
  // Added one after the other, so the poster is in the basket before the mug.
  for (const encPublicDesignId of PRODUCTS) {
    await shop.ask('public-design/add', { encPublicDesignId, quantity: 1 });
  }
  if (membership) addMembership(shop.db, ANNA.customerId, membership);
  if (isBought) addPlusItem(shop.request);
  addAddress(shop.db, ANNA.customerId, { ...NAMES, countryId: 'GB' });
  const { store } = await shop.open('ReviewOrder');
  await act(() => store.dispatch(cartSetupShippingAddressAndPaymentMethod(true)));

  /** The basket as it would be charged, once the screen shows its total. */
  const read = async (method: number) => {
    // Waits until the shop has the method and the screen shows the shop's total, so nothing is
    // compared halfway through a change.
    await waitFor(async () => {
      const { carts, totals } = await shop.ask('get');
      expect(carts[0].shippingMethodId).toBe(method);
      const shown = screen.getAllByTestId(/^cart.totals.total_/).at(-1)!.textContent;
      expect(shown).toBe(`£${totals.total.toFixed(2)}`);
    });
    const { carts } = getCart(shop.request);
    return carts.map(({ items, totals }) => ({ items, price: totals.shippingTotal }));
  };
  const choose = (method: number) =>
    press(`review_order.delivery.0.shipment_method.${method}_unchecked`);
  const [first, ...others] = await read(1);
  await choose(2);
  // Only the delivery price of the first order may differ; its items and all other orders have to
  // be equal.
  expect(await read(2)).toEqual([{ ...first, price: 11.01 }, ...others]);
  await choose(1);
  // Switching back must restore the very same basket, with nothing left over from the other
  // method.
  expect(await read(1)).toEqual([first, ...others]);
});
