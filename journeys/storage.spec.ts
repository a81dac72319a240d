/*
 * Checks that a fresh app registers a guest with its shop and that a large stored value is the
 * same after a reload.
 */
import { expect, test } from './world';

test('the app opens and reaches its shop, and a stored value of 5 MB survives a reload', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await expect(page.getByTestId('intro.skip')).toBeVisible();
  await expect
    .poll(() => world.asked('/api/auth/v1/register-guest'))
    .toMatchObject([{ status: 200 }]);

  await page.goto('/storage');
  const stored = page.getByTestId('stored');
  // An empty start proves that the value read later was stored by this test.
  await expect(stored).toHaveText('nothing');
  await page.getByTestId('store').tap();
  await expect(stored).toHaveText(/^5000000 characters/);
  const before = await stored.textContent();
  await page.reload();
  await expect(stored).toHaveText(before ?? '');

  await page.goto('/');
  await expect(page.getByTestId('intro.skip')).toBeVisible();
});
