import { expect, test } from './world';

const tab = (name: string) => `[role=tab][data-testid=${name}]`;

test('a basket link opens the basket from a cold start, before the intro was ever seen', async ({
  page,
}) => {
  await page.goto('/basket');
  await expect(page.locator(tab('BasketTab'))).toHaveAttribute('aria-selected', 'true');
  // The link is followed once: a reload starts the app.
  await page.reload();
  await expect(page.locator(tab('HomeTab'))).toHaveAttribute('aria-selected', 'true');
});
