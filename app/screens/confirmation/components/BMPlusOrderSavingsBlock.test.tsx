/*
 * Places orders in a test shop and checks what the confirmation screen says of membership savings.
 * Each row prepares the customer, the cart and the delivery, and names the phrases and amounts
 * expected, in the order they stand on the screen. For customers who hold the membership after the
 * order, the total on the account screen must agree with the second amount.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { COMMUNICATION } from '../../../../shop/accounts/customers';
import { DESIGNS } from '../../../../shop/catalogue/designs/designs';
import { setValue } from '../../../../shop/configuration/values';
import { addMembership, hasPlus } from '../../../../shop/membership/memberships';
import { addPlusItem } from '../../../../shop/membership/plusItems';
import { ANNA, type ShopVisit, visitShop } from '../../../start/testing/visitShop';

const POSTER = 'art-lake-84-125';
/** Mugs are sent separately from posters. */
const MUG = DESIGNS.find(({ product }) => product.productTypeId === 91)!.id;

interface Order {
  /** Without any, the membership is ordered alone. */
  posters?: number;
  /**
   * A mug adds a second delivery beside the poster's, so a member saves twice: 2 × £4.21 = £8.42.
   */
  hasMug?: boolean;
  isExpress?: boolean;
}

const join = ({ request }: ShopVisit) => addPlusItem(request);
const beMember =
  (membership = {}) =>
  ({ db }: ShopVisit) =>
    addMembership(db, ANNA.customerId, { savings: 0, ...membership });
/**
 * A membership with 12 days left gets another one in the cart. The row expects savings but not
 * BEGINS, unlike the row of a new member.
 */
const renew = (shop: ShopVisit) => {
  beMember({ isLegacy: true, daysLeft: 12 })(shop);
  join(shop);
};
const takeLetters = ({ db }: ShopVisit) =>
  db.prepare('UPDATE customers SET communicationLevel = ?').run(COMMUNICATION.email);

/**
 * With the g flag, match returns each hit in text order, so a row can list headline, amounts and
 * opening message as one flat array.
 */
const TOLD =
  /You saved with Plus|With Plus you would have saved|£[\d.]+|Your membership begins today/g;
const SAVED = 'You saved with Plus';
const COULD_SAVE = 'With Plus you would have saved';
const BEGINS = 'Your membership begins today';

test.each<[string, ((shop: ShopVisit) => unknown) | null, Order, string[]]>([
  ['a membership alone', join, { posters: 0 }, [BEGINS]],
  ['a new member', join, {}, [SAVED, '£4.21', '£4.21', BEGINS]],
  ['a new member with express delivery', join, { isExpress: true }, [BEGINS]],
  ['a new member whose order is delivered free to everyone', join, { posters: 10 }, [BEGINS]],
  ['a member who renews', renew, {}, [SAVED, '£4.21', '£4.21']],
  ['a member', beMember(), {}, [SAVED, '£4.21', '£4.21']],
  ['a member with two deliveries', beMember(), { hasMug: true }, [SAVED, '£8.42', '£8.42']],
  ['a member with express delivery', beMember(), { isExpress: true }, []],
  ['a member without free deliveries', beMember({ ordersLeft: 0 }), {}, []],
  ['no member', null, {}, [COULD_SAVE, '£4.21', '£29.47']],
  ['no member, with express delivery', null, { isExpress: true }, []],
  ['no member, but free delivery for newsletter subscribers', takeLetters, {}, []],
])('%s', async (_name, prepare, { posters = 1, hasMug, isExpress }, expected) => {
  const shop = await visitShop('GB', 'en-GB');
  setValue(shop.db, 'membership', 'isSold', true);
  setValue(shop.db, 'delivery', 'inParcels', true);
  if (posters)
    await shop.ask('public-design/add', { encPublicDesignId: POSTER, quantity: posters });
  if (hasMug) await shop.ask('public-design/add', { encPublicDesignId: MUG, quantity: 1 });
  prepare?.(shop);
  // Read after prepare, which may have put a membership into the cart. Only the first cart is
  // given the chosen method.
  const [{ orderId }] = (await shop.ask('get')).carts;
  const shippingMethodId = isExpress ? 2 : 1;
  await shop.ask('shipping-method/update', { carts: [{ orderId, shippingMethodId }] });
  shop.order();
  const app = await shop.open('Confirmation', { encMerchantReference: 'paid' });
  await waitFor(() => expect(app.asked('bmPlusSavings')).toHaveLength(1));
  // The request having been made does not mean its answer is drawn. This lets it settle, so that
  // rows expecting nothing do not pass too early.
  await act(async () => {});
  // A block that is not drawn counts as empty text, which gives the empty list.
  const text = screen.queryByTestId('confirmation.savings')?.textContent ?? '';
  expect(text.match(TOLD) ?? []).toEqual(expected);

  if (!hasPlus(shop.db, ANNA.customerId)) return;
  // The third entry is the total. Rows with fewer entries, such as [BEGINS] alone, expect £0.00 in
  // the account.
  const [, , total = '£0.00'] = expected;
  await shop.open('MyAccount');
  const caption = await screen.findByText(/^Total shipping savings/);
  expect(caption.parentElement!.textContent).toContain(total);
});
