import type { Page } from '@playwright/test';
import { logIn } from './logIn';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

const tab = (name: string) => `[role=tab][data-testid=${name}]`;

test('a basket link opens the basket from a cold start, before the intro was ever seen', async ({
  page,
}) => {
  await page.goto('/basket');
  await expect(page.locator(tab('BasketTab'))).toHaveAttribute('aria-selected', 'true');
  // The link is followed once; a reload leaves the customer where they are.
  await expect(page).toHaveURL('/');
  await page.reload();
  await expect(page.locator(tab('BasketTab'))).toHaveAttribute('aria-selected', 'true');
});

type Hands = { openLink: (link: string) => void; shownRoute: () => string };

/** One after the other, while the app runs. The same word twice within a second counts once. */
async function follow(page: Page, links: Record<string, string>) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await expect(page.getByTestId('create.rows.0')).toBeVisible();
  for (const [link, screen] of Object.entries(links)) {
    await page.evaluate(
      (address) => (globalThis as unknown as Hands).openLink(address),
      `brightmoor://${link}`,
    );
    await expect
      .poll(() => page.evaluate(() => (globalThis as unknown as Hands).shownRoute()), link)
      .toBe(screen);
  }
}

test('every link leads a guest to its screen, or to the login before it', async ({
  page,
  world,
}) => {
  await world.start('guest-with-book');
  await follow(page, {
    'select-family?categoryId=621': 'SelectDesignFamily',
    'view-family?designId=wedding-arch-portrait-sage&cid=621': 'ViewDesignFamily',
    'select-family?categoryId=2941&isAbstract=1': 'SelectAbstractDesignFamily',
    'view-category?categoryId=2950&customTitle=Cats': 'SelectStudioAbstractDesignFamily',
    'view-family?designId=art-lake-173-30&cid=2950&isStudioSelection=1': 'ViewStudioDesignFamily',
    'studio-selection': 'StudioSelection',
    'select-format-mugs': 'SelectFormat',
    'wallpapers-personalized': 'ProductDetails',
    'select-format-canvas': 'SelectFormat',
    'select-format-phone-cases-personalized': 'ProductDetails',
    'select-category?productType=Cards': 'SelectCategory',
    'product-designer?publicDesignId=thanks-photo-landscape-stone&productTypeId=5': 'Editor',
    basket: 'Basket',
    drafts: 'Drafts',
    'order-details?orderId=1': 'Login',
    support: 'Support',
    'profile-wallet': 'Login',
    'profile-faq': 'Faq',
    'profile-locale': 'CountryAndLanguage',
    'profile-my-store-credits': 'MyStoreCredits',
    favourites: 'Favourites',
    home: 'Home',
  });
});

test('every link to what is their own leads customers there', async ({ page, world }) => {
  const { orderIds } = await world.start('customer-with-orders');
  await logIn(page);
  await follow(page, {
    [`order-details?orderId=${orderIds[0]}`]: 'OrderDetails',
    profile: 'MyAccount',
    'profile-wallet': 'WalletList',
    'profile-address-book': 'AddressBook',
    'communication-settings': 'CommunicationSettings',
    'profile-my-orders': 'MyOrders',
    'account-credits': 'MyStoreCredits',
    'live-chat': 'Support',
  });
});

test('a page of the help that forwards to another site is not shown as the shop’s', async ({
  page,
  baseURL,
}) => {
  const elsewhere = baseURL?.replace('localhost', '127.0.0.1');
  await page.route('**/help-centre/**', (route) =>
    route.fulfill({ status: 302, headers: { location: `${elsewhere}/outside/elsewhere` } }),
  );
  await follow(page, { 'profile-faq': 'Faq' });
  await expect(page.getByTestId('web_page.empty_button')).toBeVisible();
});
