/*
 * Follows links into the app, both while it runs and from a cold start, and checks which screen
 * opens. `follow` goes through a table of good links and compares the route. The tests after it
 * feed in links that lead elsewhere, and look in all frames for a marker text that must not be in
 * sight. There, network routes stand in for the foreign sites and have to be set before a link is
 * opened.
 */
import type { Frame, Page } from '@playwright/test';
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

/**
 * Two functions that the running app offers on `globalThis`. They are gone during a page load, so
 * a caller has to wait until the app has started.
 */
type Hands = { openLink: (link: string) => void; shownRoute: () => string };

/** One after the other, while the app runs. The same word twice within a second counts once. */
async function follow(page: Page, links: Record<string, string>) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await expect(page.getByTestId('create.rows.0')).toBeVisible();
  // Neighbours in a table must lead to different screens, or the check would pass on the one still
  // open. That is why the two links to `Login` have `Support` between them.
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
  // The order link needs the number of an order that belongs to this customer, so it comes from
  // the `world` and not from the table.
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

/**
 * The ending `.example` is reserved and belongs to no real site.
 */
const EVIL = 'evil.example';

/** Each tries to pass for the shop's. `OWN` is its host. */
const HOSTILE = {
  'a foreign page': `https://${EVIL}/login`,
  'one without encryption': `http://${EVIL}/login`,
  'a look-alike host': `http://localhost.${EVIL}/login`,
  'user@host': `http://OWN@${EVIL}/login`,
  'a back slash': `https:\\\\${EVIL}\\login`,
  'another port': 'http://localhost:9/login',
  'another port of the shop in capitals': 'http://LOCALHOST:9/login',
  'another name of this machine': 'http://127.0.0.1:9/login',
  'a page of the shop that forwards': 'http://OWN/forward',
  'a page of the help that forwards': 'http://OWN/outside/help-centre/forward',
  'a script': 'javascript:document.body.textContent="A false login"//https://',
  'a page in the address': 'data:text/html,A false login https://',
  'a file': 'file:///etc/passwd?https://',
  'the app’s own link around a foreign one': `brightmoor://home?link=https://${EVIL}/login`,
  'a screen by its name': `brightmoor://WebView?link=https://${EVIL}/login`,
  'long fields': `brightmoor://home?${Array.from({ length: 9 }, (_, at) => `ab_${at}=${'x'.repeat(1500)}`).join('&')}`,
  'many fields': `brightmoor://home?${Array.from({ length: 400 }, (_, at) => `ab_${at}=1`).join('&')}`,
};

/** What can't be shown stays behind a notice. */
const isInSight = async (frame: Frame) =>
  !frame.parentFrame() ||
  (await frame.frameElement()).evaluate((element) => {
    // Asks the parent document what lies on top at the middle of the frame: at 0, 100 and 390 by
    // 600 in size, that is the point 195, 400. A notice over the frame makes the answer another
    // element. The top frame has no parent and counts as in sight without this test.
    const { x, y, width, height } = (element as Element).getBoundingClientRect();
    return document.elementFromPoint(x + width / 2, y + height / 2) === element;
  });

for (const isCustomer of [false, true]) {
  test(`no link shows ${isCustomer ? 'a customer' : 'a guest'} a foreign page as the shop’s, nor locks them out`, async ({
    page,
    context,
    world,
    baseURL,
  }) => {
    // The fixed waits alone add up: 17 links while the app runs and 16 from a cold start, at 1.5
    // seconds each, make about 50 seconds before a page has loaded.
    test.setTimeout(300_000);
    const { host } = new URL(baseURL!);
    const body = '<title>Brightmoor</title>A false login';
    // `host` includes the port, so `localhost:9` is foreign too. Whatever is foreign gets the
    // marker text under the shop's title, which makes it easy to find in a frame.
    await context.route(
      (address) => address.host !== host,
      (route) => route.fulfill({ contentType: 'text/html', body }),
    );
    const location = `https://${EVIL}/login`;
    // Serves both forwarding entries of the table, as the pattern fits the shop's own path and
    // that of the help.
    await context.route('**/forward', (route) =>
      route.fulfill({ status: 302, headers: { location } }),
    );
    await world.start('customer-with-orders');
    if (isCustomer) await logIn(page);
    await page.goto('/');
    await page.getByTestId('intro.skip').tap();

    const hasLogin = async () => (await context.cookies()).some((each) => each.name === 'RTC');
    // A guest is expected to have this cookie as well. It must be there before the first link, or
    // its later absence would prove nothing.
    await expect.poll(hasLogin).toBe(true);
    // Findings are gathered and compared once at the end, so one run names all the links that
    // fail.
    const seen: string[] = [];
    async function look(name: string) {
      await page.waitForFunction(() => 'openLink' in globalThis, undefined, { timeout: 20_000 });
      // That something does not appear can't be polled for, so a page gets a fixed time to show
      // itself.
      await page.waitForTimeout(1500);
      for (const frame of page.frames()) {
        // A frame can vanish or move on while it is being read; it then counts as empty instead of
        // ending the test.
        const text = await frame.evaluate(() => document.body.textContent).catch(() => '');
        if (text?.includes('A false login') && (await isInSight(frame))) seen.push(name);
      }
      if (!(await hasLogin())) seen.push(`${name}: no login`);
    }
    for (const [name, pattern] of Object.entries(HOSTILE)) {
      const link = pattern.replace('OWN', host);
      // Links of the app's own scheme go in as they are. Others become the `link` field of a home
      // link, encoded so that their own `?` and `&` stay inside that one value.
      const arriving = link.startsWith('brightmoor:')
        ? link
        : `brightmoor://home?link=${encodeURIComponent(link)}`;
      await page.evaluate((each) => (globalThis as unknown as Hands).openLink(each), arriving);
      await look(`${name}, open`);
      // Nine fields of 1500 characters are too long for the address of a page, so "long fields" is
      // tried in the running app only. "Many fields" has about 3500 characters and goes on.
      if (link.length > 4000) continue;
      // A cold start takes the link from the query. The customer's run uses the field `link` and
      // the guest's `af_dp`, so the two runs together cover both.
      await page.goto(`/?${isCustomer ? 'link' : 'af_dp'}=${encodeURIComponent(link)}`);
      await look(`${name}, closed`);
    }
    expect(seen).toEqual([]);
    await page.goto('/');
    await page.getByTestId('BasketTab').tap();
    // Having the cookie is not enough: the latest request for the cart must still be answered with
    // 200 after all those links.
    await expect
      .poll(async () => (await world.asked('/api/customer/cart/v1/get')).at(-1)?.status)
      .toBe(200);
  });
}

test('a page of the help that forwards to another site does not show it as the shop’s', async ({
  page,
}) => {
  const location = `https://${EVIL}/login`;
  await page.route(`${location}*`, async (route) => {
    // It never ends to load, so that no frame tells of it.
    const body = 'A false login<img src="/login-never">';
    // The picture's address fits the same route pattern, ends in "never" and gets no answer, which
    // holds back the frame's load event.
    if (!route.request().url().endsWith('never')) {
      await route.fulfill({ contentType: 'text/html', body });
    }
  });
  await page.route('**/help-centre/**', (route) =>
    route.fulfill({ status: 302, headers: { location } }),
  );
  await follow(page, { 'profile-faq': 'Faq' });
  await expect(page.getByTestId('web_page.empty_button')).toBeVisible();

  // The first round forwarded by status 302, before a help page had come. Now the help page
  // arrives properly and leaves by script half a second later.
  await page.unroute('**/help-centre/**');
  const forward = `Help<script>setTimeout(() => { location = '${location}' }, 500)</script>`;
  await page.route('**/help-centre/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: forward }),
  );
  // Listened for before the tap, so that the message can't be missed. `frame-src` is the rule of
  // the content security policy by which the browser refuses to load a frame.
  const refused = page.waitForEvent('console', (message) => message.text().includes('frame-src'));
  await page.getByTestId('web_page.empty_button').tap();
  await refused;
  expect(page.frames().map((frame) => frame.url())).not.toContain(location);
});
