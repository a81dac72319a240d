/*
 * Walks a member through the account screens: store credits, membership, address book, messages
 * and connected photo sources. Most changes are first made to fail or are looked at again after a
 * fresh load, so that what the screen says is compared with what was really kept. The parts run in
 * one session and in a fixed order, as the expiry of the credits appears after the membership is
 * cancelled.
 */
import type { Page } from '@playwright/test';
import { answerPopup } from './answerPopup';
import { logIn } from './logIn';
import { expect, readKept, test } from './world';

test.use({ locale: 'en-GB' });

const shown = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
const back = (page: Page) =>
  page.getByRole('button', { name: 'Back', exact: true }).filter({ visible: true }).tap();

async function openAccount(page: Page) {
  await logIn(page);
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('MyAccountTab').tap();
}

test('the account: the membership cancelled, an address, the messages and a photo source changed and taken away', async ({
  page,
  world,
}) => {
  await world.start('member');
  await openAccount(page);
  await shown(page, 'my_account.my_store_credits').tap();
  await expect(page.getByTestId('my_store_credits.balance')).toContainText('£4.25');
  await expect(page.getByText('Valid until')).toBeHidden();
  await back(page);

  await expect(page.getByText(/Renewal date:/)).toBeVisible();
  await shown(page, 'bm_plus_cancel_membership').tap();
  await page.getByTestId('cancel_membership_popup.cancel_membership').tap();
  const leave = page.getByTestId('cancel_membership_popup.cancel_membership_final');
  await expect(leave).toBeDisabled();
  await page.getByRole('radio', { name: 'Something else' }).tap();
  await page.getByTestId('cancel_membership_popup.comment').fill('We are moving away');

  // What the shop did not do is said, and nothing is lost.
  const path = '/api/customer/bm-plus/v1/cancel';
  // Two failures lead to one message: the first tap has to use up both, so that the second tap
  // gets through. With a single failure the app's own repeat would succeed and no message would
  // come.
  await world.disturb({ path, fail: 503, times: 2 });
  await leave.tap();
  await page.getByRole('button', { name: 'OK', exact: true }).tap();
  await leave.tap();
  await expect(page.getByText('Your membership is cancelled')).toBeVisible();
  // The last request is the one that succeeded. It must still carry the reason and the comment
  // entered before the failure.
  expect((await world.asked(path)).at(-1)?.body).toMatchObject({
    reason: 'Something else',
    comment: 'We are moving away',
  });
  await page.getByTestId('cancellation_done_popup.done').tap();
  await expect(page.getByText(/Membership end date:/)).toBeVisible();
  await expect(shown(page, 'bm_plus_cancel_membership')).toBeHidden();

  // The credits had no expiry before the cancellation. After a reload they must show one, in a
  // form such as "Valid until 3 May 2027."
  await page.reload();
  await page.getByTestId('MyAccountTab').tap();
  await shown(page, 'my_account.my_store_credits').tap();
  await expect(page.getByText(/^Valid until \d+ \w+ \d{4}\.$/)).toBeVisible();
  await back(page);

  const addresses = '/api/customer/shipment-address/v1';
  // No number of times is given, so the list goes on failing until calm() is called. Waiting for
  // the retry button first makes sure that the failure has reached the screen.
  await world.disturb({ path: `${addresses}/list`, fail: 500 });
  await shown(page, 'my_account.address_book').tap();
  await page.getByTestId('address_book.retry').waitFor();
  await world.calm();
  await page.getByTestId('address_book.retry').tap();
  await page.getByRole('button', { name: /Grote Markt/ }).tap();
  await page.getByRole('button', { name: 'Edit Address' }).tap();
  await shown(page, 'address.addressLine1').fill('Meir 50');
  await shown(page, 'common.done_icon').tap();
  await expect(page.getByText(/^Meir 50, 2000\sAntwerpen/)).toBeVisible();

  // An error page of a gateway is no success.
  await world.disturb({ path: `${addresses}/remove`, fail: 500, times: 2 });
  // Used twice: the first removal fails, and the second can find the address again because it was
  // not taken off the list.
  const remove = async () => {
    await page.getByRole('button', { name: /Meir 50/ }).tap();
    await page.getByRole('button', { name: 'Remove Address' }).tap();
  };
  await remove();
  await page.getByRole('button', { name: 'OK' }).tap();
  await remove();
  await expect(page.getByText('You have no addresses saved')).toBeVisible();
  await back(page);

  await shown(page, 'my_account.communication_settings').tap();
  const email = page.getByRole('checkbox', { name: /email/ });
  const update = page.getByTestId('communication_settings_update');
  await email.tap();
  await expect(email).not.toBeChecked();
  await update.tap();
  // Disabled again means that nothing is left to save, so the page can be left without losing the
  // change.
  await expect(update).toBeDisabled();
  await page.goto('/screens/CommunicationSettings');
  await expect(page.getByRole('checkbox', { name: /SMS/ })).toBeChecked();
  await expect(email).not.toBeChecked();

  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await answerPopup(page.getByTestId('GooglePhotosScreen'), 'Allow');
  await expect(page.getByTestId('local_image_0')).toBeVisible();
  // The pictures must be in storage first, or their absence after disconnecting would prove
  // nothing.
  await expect.poll(() => readKept(page)).toContain('/google-photos/pictures/');
  await page.goto('/screens/ConnectedPhotoSources');
  await page.getByTestId('connected_photo_sources.google_photos').tap();
  await page.getByRole('button', { name: 'Disconnect' }).tap();
  await expect(page.getByText('No connected sources')).toBeVisible();
  await expect.poll(() => readKept(page)).not.toContain('/google-photos/pictures/');
  // The phone is asked what it still holds, too.
  await page.reload();
  await expect(page.getByText('No connected sources')).toBeVisible();
});
