import type { Page } from '@playwright/test';
import { test as plain } from '@playwright/test';
import { logIn } from './logIn';
import { expect, World } from './world';

/** Not the journeys' usual page, which closes what the shop proposes by itself. */
const test = plain.extend<{ world: World }>({
  world: async ({ context }, use, { testId, retry }) => {
    await use(new World(context.request, `${testId}-${retry}`));
  },
});

test.use({ locale: 'en-GB' });

const SWITCHES: [list: string, key: string, value: unknown][] = [
  ['realtime', 'config/bm_plus_black_friday_enabled_countries', 'GB'],
  ['realtime', 'config/is_bm_plus_welcome_enabled', 'GB'],
  ['realtime', 'config/is_cash_back_enabled', 'GB'],
  ['membership', 'isSold', true],
  ['membership', 'hasCashBack', true],
  ['membership', 'isOffered', true],
  ['configurationV2', 'isBmPlusHigherDiscountsEnabled', true],
];

/** What lies above the screens, by its first words. */
const sheets = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('[role="dialog"], [aria-modal="true"]')]
      .filter((each) => each.offsetHeight > 0 && !each.parentElement?.closest('[role="dialog"]'))
      .map((each) => each.getAttribute('aria-label') || (each.textContent ?? '').slice(0, 40))
      // One that is only beginning says nothing yet, but may have an icon.
      .filter((words) => /\p{L}/u.test(words)),
  );

/** Closes one sheet after the other until there are no more, by keyboard and by the way back. */
async function closeAll(page: Page, seen: string[]) {
  let quiet = 0;
  while (quiet < 12) {
    const open = await sheets(page);
    expect(open.length, open.join(' lies over ')).toBeLessThan(2);
    quiet = open.length === 0 ? quiet + 1 : 0;
    const [name] = open;
    if (name !== undefined) {
      expect(seen).not.toContain(name);
      seen.push(name);
      // Long enough for a second one to come above it.
      await page.waitForTimeout(1000);
      expect(await sheets(page)).toEqual([name]);
      // The pop-up is no modal, and leaves the keyboard to the screen.
      const isModal = await page.locator('[aria-modal="true"]').first().isVisible();
      if (isModal && seen.length % 2) await page.keyboard.press('Escape');
      else await page.goBack();
      await expect.poll(() => sheets(page)).not.toContain(name);
    }
    await page.waitForTimeout(250);
  }
}

/** On a busy machine a sheet may come when all seems quiet. */
async function tap(page: Page, testId: string, seen: string[]) {
  await expect(async () => {
    await closeAll(page, seen);
    await page.getByTestId(testId).tap({ timeout: 2000 });
  }).toPass();
}

/** Something lies in Anna's basket. */
async function fillBasket(page: Page) {
  const ask = async (path: string, data: object, token = '') => {
    const headers = { Authorization: `Bearer ${token}` };
    return (await (await page.request.post(path, { data, headers })).json()).data;
  };
  const anna = { email: 'anna@example.com', password: 'holiday7' };
  const { accessToken } = await ask('/gb/api/auth/v1/login', anna);
  const poster = { encPublicDesignId: 'art-lake-84-125', quantity: 1 };
  await ask('/gb/api/customer/cart/v1/public-design/add', poster, accessToken.token);
}

test('with every offer at once, a legacy member sees one after the other, and each once', async ({
  page,
  world,
}) => {
  await world.start('legacy-member');
  for (const [list, key, value] of SWITCHES) await world.set(list, key, value);
  await fillBasket(page);
  await logIn(page);
  // The phone learns of Anna's address.
  await page.goto('/screens/AddressBook');
  await expect(page.getByText(/Grote Markt/)).toBeVisible();
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();

  const seen: string[] = [];
  await closeAll(page, seen);
  // The welcome is a page of its own.
  const welcome = page.getByRole('button', { name: 'Skip', exact: true });
  if (await welcome.isVisible()) await welcome.tap();
  await tap(page, 'BasketTab', seen);
  await closeAll(page, seen);
  await tap(page, 'basket.order_now_enabled', seen);
  await closeAll(page, seen);
  await expect(page.getByTestId('review_order.content')).toBeVisible();
  // What the shop proposes before an order, at least.
  expect(seen).not.toEqual([]);
  await page.getByRole('button', { name: 'Back' }).tap();
  await tap(page, 'HomeTab', seen);
  await closeAll(page, seen);
});
