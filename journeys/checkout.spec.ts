/*
 * Orders from a basket that is prepared before the app opens, and follows what happens between the
 * order button and the confirmation: addresses and their errors, shipment methods, and products
 * proposed on the way. Test ids that end in _enabled, _checked or _unchecked carry the state, so
 * finding one also proves it. What the shop was asked is checked where the screen alone cannot
 * show it.
 */
import type { Page } from '@playwright/test';
import { logIn } from './logIn';
import { closeProposals, expect, test, type World } from './world';

/** Anna's basket. Her phone knows nothing of her address yet; the shop does. */
async function openBasket(page: Page, world: World, from = 'ready-to-order') {
  await world.start(from);
  await logIn(page);
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('BasketTab').tap();
}

/**
 * The tap waits until the button is enabled, because the id it looks for belongs to that state
 * alone.
 */
const order = (page: Page) => page.getByTestId('basket.order_now_enabled').tap();

test.use({ locale: 'en-US' });

test('a parcel goes to an address with its own fields, by express once the phone is known', async ({
  page,
  world,
}) => {
  await openBasket(page, world);
  await order(page);
  const field = (name: string) => page.getByTestId(`address.${name}`).last();
  const save = () => page.getByTestId('common.done_icon').last().tap();
  const delivery = page.getByTestId('order_details.delivery_address').last();
  await expect(delivery).toContainText('Antwerpen');
  await delivery.tap();
  await page.getByTestId('common.add_new_address').tap();
  await field('addressLine1').fill('1100 Congress Avenue');
  await field('city').fill('Austin');
  // Three digits and no state: one attempt to save must report both faults, each at its own field.
  await field('zip').fill('787');
  await save();
  await expect(page.getByTestId('stateId_error')).toHaveText('We need this one.');
  await expect(page.getByTestId('zip_error')).toHaveText('This postcode doesn’t fit the address.');
  await field('stateId').tap();
  await page.getByText('TX - Texas').tap();
  await page.getByText('Confirm').tap();
  await field('zip').fill('78701');
  await save();

  // Runs of white space count as one in this comparison, so the line breaks may be shown as
  // spaces.
  await expect(delivery).toContainText('Austin,\nTX 78701,\nUnited States');
  await expect(page.getByTestId('review_order.deliveries')).toBeVisible();

  await page.getByTestId('review_order.delivery.0.shipment_method.2_unchecked').tap();
  // An order by method 2 needs a phone number. The first attempt opens the address form instead of
  // confirming, and a number that cannot be one is turned down there.
  await page.getByTestId('common.place_order_enabled').tap();
  await expect(page.getByText('It requires a phone number')).toBeVisible();
  await field('phoneNumber').fill('call me');
  await save();
  await expect(page.getByTestId('phoneNumber_error')).toHaveText('This is no phone number.');
  await field('phoneNumber').fill('512 555 0100');
  await save();

  // Another address, and the choice between them.
  await delivery.tap();
  await expect(page.getByTestId('shipment.address.ID1')).toContainText('Austin');
  // The address just entered must be the chosen one without a further tap.
  await page.getByTestId('radio.titleContainer.ID1_checked').waitFor();
  await page.getByTestId('shipment.address.dots.ID1').tap();
  await page.getByText('Edit Address').tap();
  // The number was typed only when the order asked for it, yet it has to be stored with the
  // address.
  await expect(field('phoneNumber')).toHaveValue('512 555 0100');
  await field('addressLine2').fill('Suite 7');
  await save();
  await expect(delivery).toContainText('1100 Congress Avenue Suite 7,');

  await page.getByText('Want FREE delivery?').tap();
  await page.getByText('Opt-in').tap();
  // Opting in makes method 1 free, and the offer itself goes away.
  await expect(page.getByTestId('review_order.delivery.0.shipment_method.1.price')).toHaveText(
    'Free',
  );
  await expect(page.getByText('Want FREE delivery?')).toBeHidden();
  await page.getByTestId('common.place_order_enabled').tap();
  await expect(page.getByTestId('confirmation')).toBeVisible();
  await page.getByTestId('confirmation.close').tap();
  await expect(page.getByTestId('confirmation')).toBeHidden();
});

test('of what the shop proposes before the order one is bought, one kept, and the rest turned down', async ({
  page,
  world,
}) => {
  // A locator handler runs by itself whenever its locator shows up. Left in place, it could close
  // the proposals before the test has used them.
  await page.removeLocatorHandler(closeProposals(page));
  await openBasket(page, world);
  // Nothing is proposed any more when the order has been ready for a moment.
  await world.disturb({ path: '/api/payment/credit-card/v1/list', late: 'calm' });
  await order(page);
  // Mugs are made elsewhere.
  await world.set('delivery', 'inParcels', true);
  const cards = page.getByTestId(/^cross_sell\.\d$/);
  await expect(cards).toHaveCount(4);
  await world.calm();
  // Both at once: each is the design that was pressed.
  await page.getByTestId('2.addToBasketButton').tap();
  await page.getByTestId('1.crossell_save_for_later.saveButton').tap();
  await expect(page.getByTestId('1.crossell_save_for_later.savedInfoText')).toBeVisible();
  // Reduces each request to its product type and the action taken. Following the order of the
  // taps, the design that goes into the basket has action 1 and the one saved for later has 3.
  const designs = async () => {
    const asked = await world.asked('/api/customer/design/v2/add');
    return asked.map(({ body }) => [body.productTypeId, body.crossSellAction]);
  };
  await expect.poll(designs).toEqual([
    [91, 1],
    [5, 3],
  ]);
  await closeProposals(page).tap();
  await expect(cards).toHaveCount(0);

  // The mug comes in a parcel of its own, and faster.
  await expect(page.getByTestId('review_order.delivery.1.title')).toHaveText('Delivery 2/2');
  await page.getByTestId('review_order.delivery.1.shipment_method.2_unchecked').tap();
  await expect(page.getByTestId('review_order.delivery.1.shipment_method.2_checked')).toBeVisible();
  // Parcels count from 0 and choose for themselves: a faster second parcel leaves the first on
  // method 1.
  await expect(page.getByTestId('review_order.delivery.0.shipment_method.1_checked')).toBeVisible();
  await page.getByTestId('common.Back').last().tap();
  // A count of 3 with the mug at place 2 makes it the last item in the basket.
  await expect(page.getByTestId('numberInbasket')).toHaveText('3');
  await expect(page.getByTestId('basket.item.2.title')).toHaveText('Photo mug');
  await order(page);
  // Waiting for the deliveries first gives the check for absent proposals its meaning, since it
  // would pass at once on a page that is still loading.
  await expect(page.getByTestId('review_order.deliveries')).toBeVisible();
  await expect(cards).toHaveCount(0);
});

test('new parents see what a birth poster costs, and whose name stands on it, before they buy it', async ({
  page,
  world,
}) => {
  await page.removeLocatorHandler(closeProposals(page));
  await openBasket(page, world, 'ready-to-order-of-parents');
  await order(page);
  await expect(page.getByTestId('before_you_go')).toContainText('$32.95');
  await page.getByTestId('birth_poster_crosssell_add_to_basket').tap();
  await page.getByRole('button', { name: 'Done' }).tap();
  await page.getByRole('button', { name: 'Next' }).tap();
  await expect(page.getByText('Sample text not changed')).toBeVisible();
  // The warning about the sample text has to come before the poster is added, so no such request
  // may have been sent.
  expect(await world.asked('/api/customer/cart/v1/design/add')).toEqual([]);
});

test('a card that is proposed before the order gets the paper that the customer chooses', async ({
  page,
  world,
}) => {
  await page.removeLocatorHandler(closeProposals(page));
  await openBasket(page, world);
  await order(page);
  await page.getByRole('button', { name: 'Personalise: Silent night' }).tap();
  await page.getByRole('button', { name: 'Done' }).tap();
  // Several screens may hold a Next button at the same time; the last in the document is taken.
  const next = () => page.getByRole('button', { name: 'Next' }).last().tap();
  await next();
  await page.getByRole('radio', { name: 'Cotton paper' }).tap();
  await next();
  await page.getByRole('radio', { name: 'Lined envelope' }).tap();
  await next();
  await page.getByTestId('common.place_order_enabled').tap();
  await expect(page.getByTestId('confirmation')).toBeVisible();
});
