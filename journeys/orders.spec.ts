/*
 * Follows orders that Anna already has, from the list in her account into a single order and back.
 * The tests let the shop move an order on with world.order while the app is open, and then look at
 * what the app makes of it. A change that comes too late or can't be prepared has to leave the
 * order as it was. Pages that open beside the app, such as the receipt and the parcel's tracking,
 * are caught by openedBy and closed again before the test goes on.
 */
import type { BrowserContext, Page } from '@playwright/test';
import { logIn } from './logIn';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

/** Anna's orders, by the way through her account. */
async function openOrders(page: Page) {
  await logIn(page);
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('MyAccountTab').tap();
  await page.getByText('My Orders').tap();
}

/**
 * The exact match keeps "Order #12" from also finding "Order #123".
 */
const order = (page: Page, id: number) => page.getByText(`Order #${id}`, { exact: true });
const status = (page: Page) => page.getByTestId('order-details.status');
const address = (page: Page) => page.getByTestId('order-details.delivery.address');

async function choose(page: Page, action: string) {
  await page.getByTestId('order-details.actions').tap();
  await page.getByRole('button', { name: action, exact: true }).tap();
}

/** The page that a press opens beside the app. */
async function openedBy(context: BrowserContext, press: Promise<void>) {
  // The press has already been started when it is handed over as a promise. The wait is set up in
  // the same turn, before anything is awaited, so the new page can't slip by.
  const [page] = await Promise.all([context.waitForEvent('page'), press]);
  await page.waitForLoadState();
  return page;
}

test('an order is sent to another address, tracked when it is on its way, and one of its products ordered again', async ({
  page,
  context,
  world,
}) => {
  const { orderIds } = await world.start('customer-with-orders');
  // The second order of the list, counted from 0: its row there is `my-orders.element.1`.
  const id = orderIds[1];
  await openOrders(page);
  await order(page, id).tap();
  await expect(status(page)).toHaveText('To be printed');
  await expect(page.getByTestId('order-details.tracking.0')).toHaveText('Not yet available');

  await choose(page, 'Edit delivery address');
  await page.getByTestId('address.addressLine1').fill('Meir 1');
  await page.getByTestId('common.done_icon').tap();
  await expect(address(page)).toContainText('Meir 1');

  // It is printed while she thinks about yet another address.
  await choose(page, 'Edit delivery address');
  await page.getByTestId('address.addressLine1').fill('Meir 2');
  // The order moves on between the typing and the saving, so the form still offers what the shop
  // no longer accepts.
  await world.order(id, 'order_printed');
  await page.getByTestId('common.done_icon').tap();
  await expect(page.getByText('This order is printed already')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(status(page)).toHaveText('Printed');
  // The address saved before stays. "Meir 2" was typed but refused, and must not be left standing
  // on the screen.
  await expect(address(page)).toContainText('Meir 1');

  const download = page.getByTestId('order-details.download-receipt-button');
  const receipt = await openedBy(context, download.tap());
  await expect(receipt.getByRole('heading')).toHaveText(`Receipt #${id}`);
  await expect(receipt.getByText('20 × Under the arch')).toBeVisible();
  // The browser's history keeps the address: the login must not stand there.
  expect(receipt.url()).not.toContain('token');
  await receipt.close();

  await world.order(id, 'order_dispatched');
  await page.getByRole('button', { name: 'Back' }).tap();
  // The list has to show the new status when she comes back to it, without a reload.
  await expect(page.getByTestId('my-orders.element.1.status')).toHaveText('Dispatched');
  await order(page, id).tap();
  const parcel = await openedBy(context, page.getByRole('button', { name: 'Track' }).tap());
  await expect(parcel.getByText('Your parcel is on its way.')).toBeVisible();
  await parcel.close();

  await page.getByRole('button', { name: 'Reorder: Under the arch' }).tap();
  await page.getByTestId('editor.header.preview').tap();
  await page.getByTestId('cardPreview.next').tap();
  await page.getByRole('button', { name: 'Ignore' }).tap();
  await page.getByTestId('choose_envelope.next_enabled').tap();
  await expect(page.getByTestId('basket.item.0.description')).toContainText('Gold');
  // The number comes along from the old order, whose receipt says 20 × Under the arch.
  await expect(page.getByTestId('basket.item.0')).toContainText('20');
});

test('an order is cancelled with its reason, or stays what it is', async ({ page, world }) => {
  const { orderIds } = await world.start('customer-with-orders');
  const [id] = orderIds;
  await openOrders(page);
  // Without the list of reasons, cancelling can't go on. It has to fail with a message, and leave
  // the action there to be chosen again after world.calm.
  await world.disturb({ path: '/api/customer/order/v1/cancel-reason/list', fail: 500 });
  await order(page, id).tap();
  await choose(page, 'Cancel order');
  await expect(page.getByText('Oh dear!')).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).tap();
  await world.calm();

  await choose(page, 'Cancel order');
  await page.getByRole('button', { name: 'I ordered it twice' }).tap();
  await expect(page.getByText('Order cancelled')).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).tap();
  await expect(status(page)).toHaveText('Pending refund');
  // Checked after the new status has appeared; on a screen that had not caught up yet, the count
  // would say nothing about a cancelled order.
  await expect(page.getByTestId('order-details.download-receipt-button')).toHaveCount(0);
  // Exactly one request to cancel: the first attempt, which ended at the missing reasons, must not
  // have sent any. The body may hold more than the two fields that are compared.
  const [asked, ...more] = await world.asked('/api/customer/order/v1/cancel');
  expect(asked?.body).toMatchObject({ customerOrderId: id, cancelReason: 'I ordered it twice' });
  expect(more).toEqual([]);
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(page.getByTestId('my-orders.element.0.status')).toHaveText('Pending refund');
});
