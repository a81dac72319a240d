/*
 * Follows the Plus membership from the offer through the basket to the payment, and checks that
 * prices, codes and gifts agree on the way. Each test starts a world in which Anna stands
 * differently towards Plus, logs her in by the short cut and begins at home. From there most steps
 * go through the basket, whose sum is read back from the screen as a number. Sheets come one after
 * another, so the order of the taps matters.
 */
import type { Page } from '@playwright/test';
import { logIn } from './logIn';
import { expect, test, type World } from './world';

const SALE = 'config/bm_plus_black_friday_enabled_countries';
const WELCOME = 'config/is_bm_plus_welcome_enabled';
const POSTER = '/screens/ViewDesignFamily?family=art-lake-84-125&categoryId=2941';
const ADD = '/api/bm-plus/v1/cart/add';

/** Home as Anna sees it, in a world of hers. */
async function openAsAnna(page: Page, world: World, from: string, switches: string[] = []) {
  // The world and its switches must stand before the app loads, because the home page decides by
  // them what to offer.
  await world.start(from);
  for (const name of switches) await world.set('realtime', name, 'GB,US');
  await logIn(page);
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
}

const bar = (page: Page) => page.getByTestId('home.plus_bar');
/** Of two prices, the lower one comes last. */
const total = (page: Page) => page.getByTestId(/^cart\.totals\.productTotal_/).last();

/** What is to be paid, after all discounts. */
async function amount(page: Page) {
  // The sum may be on the screen before its figures are, so this waits for a digit.
  await expect(total(page)).toContainText(/\d/);
  // Takes the last number in the text: "£30.00 £24.50" gives 24.5. Without a match the result is
  // NaN, which equals no price.
  return Number(/([\d.]+)\D*$/.exec((await total(page).textContent()) ?? '')?.[1]);
}

test('the membership goes into the basket and its sum, and out of both again', async ({
  page,
  world,
}) => {
  await openAsAnna(page, world, 'may-join');
  await expect(bar(page)).toBeVisible();
  await page.goto(POSTER);
  await page.getByTestId('view_design_family.add_to_basket').tap();
  await page.getByText('Continue without the frame').tap();
  // The offer names its price, and leads past itself.
  const offer = await page.getByText(/\/year! Cancel anytime/).textContent();
  const price = Number(/([\d.]+)/.exec(offer ?? '')?.[1]);
  await page.getByText('Not right now').tap();
  // Measured with the poster in the basket but without the membership, as the base for both
  // comparisons below.
  const before = await amount(page);

  await page.getByRole('checkbox').tap();
  await expect(page.getByTestId('basket.plus_price')).toContainText(String(price));
  // The sum follows the tick with a delay, hence the polling. Adding decimals can leave tiny
  // remainders, so a difference below half a penny is allowed.
  await expect.poll(() => amount(page)).toBeCloseTo(before + price, 2);

  await page.getByTestId('basket.plus_more').tap();
  await page.getByText('Remove from cart').tap();
  await expect(page.getByTestId('basket.plus_price')).toBeHidden();
  // Nothing is added up here: the same text is read again, so the numbers must be equal.
  await expect.poll(() => amount(page)).toBe(before);
  await expect(page.getByRole('checkbox')).toBeVisible();
});

test('a refused membership is nobody’s success, and the welcome ends with its answer', async ({
  page,
  world,
}) => {
  await openAsAnna(page, world, 'may-join', [WELCOME]);
  // `times` covers two requests, so a repetition by the app would be refused as well.
  await world.disturb({ path: ADD, refuse: 'OUT_OF_ORDER', times: 2 });
  await page.getByText('Become a member').tap();
  await page.getByRole('button', { name: 'OK' }).tap();
  // A text that has not come yet counts as hidden too. The message closed just before shows that
  // the refusal has already arrived.
  await expect(page.getByText('You have added Plus to your basket')).toBeHidden();
  await world.calm();
  // The welcome must still be there, for a refusal does not count as its answer.
  await page.getByText('Become a member').tap();
  await expect(page.getByText('You have added Plus to your basket')).toBeVisible();
  await page.getByText('OK', { exact: true }).tap();
  await page.getByTestId('BasketTab').tap();
  await expect(page.getByTestId('basket.plus_price')).toBeVisible();

  // Once answered, the welcome is over.
  await page.goto('/');
  await expect(bar(page)).toBeVisible();
  // A late welcome would go unnoticed if its absence were checked at once, so the page first gets
  // time to finish loading.
  await page.waitForLoadState('networkidle');
  await expect(page.getByText('Become a member')).toBeHidden();
});

test('who signs up in the sale has its code in the basket, and keeps it with the membership', async ({
  page,
  world,
}) => {
  await openAsAnna(page, world, 'may-join', [SALE]);
  await page.getByText(/^Sign up to Plus for/).tap();
  await expect(page.getByText('The code PLUS50 is applied.')).toBeVisible();
  await page.goto(POSTER);
  await page.getByTestId('view_design_family.add_to_basket').tap();
  await page.getByText('Continue without the frame').tap();
  await expect(page.getByTestId('voucher.PLUS50')).toBeVisible();
  await expect(page.getByTestId('basket.plus_price')).toBeVisible();

  // Whoever is about to join can type it like a member.
  await page.getByTestId('voucher.PLUS50.more').tap();
  await page.getByRole('button', { name: 'Remove', exact: true }).tap();
  // Typing the code again proves something only when it has really gone.
  await expect(page.getByTestId('voucher.PLUS50')).toBeHidden();
  await page.getByTestId('basket.have_a_discount_code').tap();
  await page.getByRole('textbox').fill('plus50');
  await page.getByRole('button', { name: 'OK', exact: true }).tap();
  await expect(page.getByTestId('voucher.PLUS50')).toBeVisible();

  await page.getByTestId('basket.plus_more').tap();
  await page.getByText('Remove from cart').tap();
  // Unlike in the first test, removing the membership asks once more here, where a code depends on
  // it.
  await page.getByRole('button', { name: 'Remove', exact: true }).tap();
  await expect(page.getByTestId('voucher.PLUS50')).toBeHidden();
});

test('a renewal that is made up for in time brings its gift', async ({ page, world }) => {
  await openAsAnna(page, world, 'renewal-failed-3');
  await bar(page).tap();
  const time = page.getByRole('timer');
  // Minutes and seconds are left open: the test has the whole hour from 3d 23h 59m 59s down to 3d
  // 23h 0m 0s.
  await expect(time).toContainText(/3d 23h \d+m \d+s/);
  const shown = await time.textContent();
  // Compares with the text read a moment ago and passes as soon as the clock has moved on.
  await expect(time).not.toHaveText(shown ?? '');
  await page.getByText(/^Renew now and get/).tap();
  await expect(page.getByTestId('basket.plus_price')).toBeVisible();
  await expect(page.getByText(/^Your gift: .+ store credits$/)).toBeVisible();
});

test('whose free deliveries are used up buys new ones', async ({ page, world }) => {
  await openAsAnna(page, world, 'member-used-up');
  await page.goto(POSTER);
  await page.getByTestId('view_design_family.add_to_basket').tap();
  await page.getByText('Continue without the frame').tap();
  // One sheet after the other.
  await expect(page.getByText('Buy membership')).toBeHidden();
  await page.getByTestId('bmplus_store_credits_modal.close').tap();
  await page.getByText('Buy membership').tap();
  await expect(page.getByTestId('basket.plus_price')).toBeVisible();
});

test('a renewal with express delivery is charged as shown, and home knows of it at once', async ({
  page,
  world,
}) => {
  await openAsAnna(page, world, 'legacy-member');
  await page.goto(POSTER);
  await page.getByTestId('view_design_family.add_to_basket').tap();
  await page.getByText('Continue without the frame').tap();
  await page.getByText(/^Sign up for /).tap();
  await page.getByTestId('bmplus_store_credits_modal.close').tap();
  await page.getByTestId('basket.order_now_enabled').tap();
  const sums = page.getByTestId('review_order.totals');
  await expect(sums).toContainText('Free with Plus');
  // Another way of delivery ends the free one, so the sum has to be read after this choice.
  await page.getByTestId('review_order.delivery.0.shipment_method.2_unchecked').tap();
  await expect(sums).not.toContainText('Free with Plus');
  await expect(page.getByTestId('review_order.deliveries')).toContainText('Membership for');
  const price = await page.getByTestId('cart.totals.total_discounted').last().textContent();
  const order = page.getByTestId('common.place_order_enabled');
  // The first tap does not order yet: it leads to the missing phone number, and only the second
  // one pays.
  await order.tap();
  await page.getByTestId('address.phoneNumber').fill('471 23 45 67');
  await page.getByTestId('common.done_icon').tap();
  await order.tap();
  await expect(page.getByText('Thank you!')).toBeVisible();
  const [charge] = await world.asked('/api/payment/credit-card/v2/charge-stored-card');
  // The amount asked for is brought into the form on the screen: 59.9 becomes "$59.90". Without a
  // charge it reads "$NaN" and fails.
  expect(`$${Number(charge?.body.amount).toFixed(2)}`).toBe(price);
  await page.getByTestId('confirmation.close').tap();
  // Home is reached by closing the confirmation, without loading the page anew, so the app must
  // have learned of the membership itself.
  await expect(bar(page)).toContainText('FREE shipping');
});
