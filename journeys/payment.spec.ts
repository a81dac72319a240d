/*
 * Pays with cards that are typed in, keeps and removes them in the wallet, and places an order for
 * which nothing is left to pay. The test of a new card runs once for each row of ROADS, with the
 * same steps on the payment sheet and on the separate screen. typeCard fills in and sends either
 * form, and is used for the wallet as well.
 */
import type { Page } from '@playwright/test';
import { logIn } from './logIn';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

async function openOrder(page: Page) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('BasketTab').tap();
  await page.getByTestId('basket.order_now_enabled').tap();
}

async function typeCard(page: Page, number: string) {
  await page.getByLabel('Name on card').fill('Anna Peeters');
  await page.getByLabel('Card number').fill(number);
  await page.getByLabel('Expiry date MM').fill('09');
  await page.getByLabel('Expiry date YY').fill('99');
  await page.getByLabel('CVC/CVV').fill('737');
  await page.getByTestId('card_form.submit').tap();
}

/**
 * Each row holds the words for the test's title, the value of the setting that picks the road, and
 * the path that must then be asked.
 */
const ROADS = [
  ['on the payment sheet', 1, '/api/payment/adyen-payment-session/v2/pay'],
  ['on a screen of its own', 0, '/api/payment/credit-card/v2/charge'],
] as const;

for (const [road, isSheet, path] of ROADS) {
  test(`a new card pays ${road}; after a refused one, another is tried`, async ({
    page,
    world,
  }) => {
    await world.start('ready-to-order');
    // The setting is made before the app is opened, so that the whole visit runs on one road.
    await world.set('realtime', 'config/adyen_sdk_enabled', isSheet);
    await logIn(page);
    await openOrder(page);
    await page.getByTestId('order_details.payment_method').tap();
    await page.getByText('Use another payment method').tap();
    await page.getByRole('button', { name: 'OK' }).tap();
    await page.getByTestId('common.place_order_enabled').tap();

    await typeCard(page, '4000000000000002');
    await expect(page.getByTestId('card_form.error')).toContainText('Payment failed');
    // Who looks for another card takes so long that the login ends.
    await world.expireTokens();
    await typeCard(page, '5555555555554444');
    await expect(page.getByText('Thank you!')).toBeVisible();
    // One request for the refused card and one for the card that paid, both on the path of this
    // road.
    expect(await world.asked(path)).toHaveLength(2);

    await page.getByTestId('confirmation.close').tap();
    await expect(page.getByTestId('confirmation')).toBeHidden();

    // The shop keeps it, and it pays the next order.
    await page.goto('/screens/WalletList');
    // These are the last digits of the second card. The refused one, which ends in 0002, must not
    // have become the chosen one.
    await expect(page.getByRole('radio', { name: 'Master Card 4444' })).toBeChecked();
  });
}

test('a card is added to the customer’s account, becomes the usual one, and is removed', async ({
  page,
  world,
}) => {
  await world.start('customer');
  await logIn(page);
  // The app is entered by a link here: the parameter carries an address of the app's own kind,
  // which has to lead to the wallet.
  await page.goto('/?af_dp=brightmoor://profile-wallet');
  await page.getByText('Add new card').tap();
  // Among the stored cards it stands only some seconds later.
  await typeCard(page, '5200000000000007');
  await page.getByRole('button', { name: 'Yes' }).tap();
  const card = page.getByRole('radio', { name: 'Master Card 0007' });
  // The check is repeated until it holds or its time is up, and so bridges the wait for the stored
  // card.
  await expect(card).toBeChecked();
  await card.tap();
  await page.getByText('Remove card').tap();
  await expect(page.getByText('You have no cards saved')).toBeVisible();
});

test('an order in two parcels costs nothing, by a voucher, and comes all the same', async ({
  page,
  world,
}) => {
  await world.start('ready-to-order-in-parcels');
  await logIn(page);
  await openOrder(page);
  // The basket below has one, too.
  const review = page.getByTestId('review_order.content');
  await review.getByTestId('basket.have_a_discount_code').tap();
  const question = page.getByRole('dialog');
  await question.getByRole('textbox').fill('GIFT100');
  await question.getByRole('button', { name: 'OK' }).tap();
  // There are two totals in the document, and the one of the review comes last.
  await expect(page.getByTestId('cart.totals.total_discounted').last()).toHaveText('£0.00');
  await page.getByTestId('common.place_order_enabled').tap();
  await expect(page.getByText('You will not be charged')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  // Deliveries are counted from 0 in the id and from 1 in the text, so `delivery.1` is the second
  // of two.
  await expect(page.getByTestId('confirmation.delivery.1')).toContainText('Delivery 2/2');
});
