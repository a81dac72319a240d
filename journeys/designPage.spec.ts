/*
 * Checks that the price on a design's page is what the shop charges, and that the page stays
 * usable when answers are late or fail. The amounts are read from the page's subtotal and compared
 * with the basket's total, which one test asks of the shop itself and another reads from the
 * page's own request. For the last test `world.disturb` holds back or fails answers, and
 * `world.calm` ends this.
 */
import type { Page } from '@playwright/test';
import { atRest } from './hand';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

const CART = '/api/customer/cart/v1';
const PRICES = '/api/product/v1/price/list';
const SAVED = '/api/customer/design/v2/add';

const card = (page: Page, index: number) => page.getByTestId(`id.${index}.thumbnail`);
/**
 * The id may go on after `subtotal`, and more than one match may be in the document; the last one
 * is read.
 */
const subtotal = (page: Page) => page.getByTestId(/^view_design_family\.subtotal/).last();
/**
 * Takes the last amount in the text, since no other pound sign may follow it: `£40.00 £32.00`
 * gives 32. Text without an amount gives NaN.
 */
const amountOf = (text: string | null) => Number(/£([\d.]+)[^£]*$/.exec(text ?? '')?.[1]);

/** Chooses one option in its sheet, and closes the sheet. */
async function choose(page: Page, option: string, name: string) {
  // The name must end after the option or go on with a colon: `Foil` and `Foil: Gold` match, `Foil
  // colour` doesn't.
  await page.getByRole('button', { name: new RegExp(`^${option}(:|$)`) }).tap();
  // Some options are offered as radios and others as checkboxes; whichever the sheet has is
  // tapped.
  await page.getByRole('radio', { name }).or(page.getByRole('checkbox', { name })).tap();
  await page.getByRole('button', { name: 'Confirm' }).tap();
}

/** What the shop charges for a design with these choices, in the basket of the page's customer. */
async function priceInBasket(page: Page, headers: Record<string, string>, design: object) {
  const post = async (path: string, data: object) => {
    // `page.request` shares its cookies with the page. The authorization isn't added by itself, so
    // the caller passes it in.
    const response = await page.request.post(`/gb${CART}/${path}`, { headers, data });
    expect(response.ok()).toBe(true);
    return (await response.json()).data;
  };
  await post('public-design/add', design);
  // This is the total of the whole basket, so it is the price of the one design only if the basket
  // was empty before.
  return (await post('get', {})).totals.productTotal;
}

test('fifty wedding cards with gold foil and round corners: from the grid and back, priced as the shop does, into the editor', async ({
  page,
  world,
}) => {
  let authorization = '';
  page.on('request', (request) => {
    // Keeps the latest authorization the page has sent; a request without one leaves it as it is.
    // The basket is later asked with it, as the same customer.
    authorization = request.headers().authorization ?? authorization;
  });
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByText('Cards', { exact: true }).tap();
  await page.getByRole('button', { name: 'Wedding' }).tap();
  await page.getByText('All designs').tap();
  await card(page, 6).scrollIntoViewIfNeeded();
  await expect(page.getByTestId(/^priceForItem\.6_/).last()).toContainText('£');
  const place = await atRest(() => card(page, 6).boundingBox());
  await card(page, 6).tap();
  await expect(subtotal(page)).toContainText('£');
  await page.getByRole('button', { name: 'Back' }).last().tap();
  // Going back must bring the grid to the same scroll position: the card's y has to equal the one
  // measured before it was opened.
  await expect.poll(async () => (await card(page, 6).boundingBox())?.y).toBe(place?.y);

  await card(page, 2).tap();
  await expect(page.getByRole('heading', { name: 'Wedding' })).toBeVisible();
  await expect(subtotal(page)).toContainText('£');
  const plain = amountOf(await subtotal(page).textContent());
  await choose(page, 'Foil', 'Gold');
  await expect(page.getByText('WITH FOIL').last()).toBeVisible();
  await choose(page, 'Trim', 'Rounded corners');
  await page.getByTestId('view_design_family.quantity').tap();
  await page.getByTestId('quantity.50').tap();
  await page.getByRole('button', { name: 'Confirm' }).tap();
  // Foil, trim and quantity each may change the price, so the subtotal is read only once it has
  // settled.
  const shown = amountOf(await atRest(() => subtotal(page).textContent()));
  expect(shown).toBeGreaterThan(plain);

  await page.getByTestId('view_design_family.personalize').tap();
  await page.getByText('Get started!').waitFor();
  await page.getByRole('textbox').first().fill('At last');
  await page.getByRole('button', { name: 'Done' }).last().tap();
  await expect(page.getByText('Get started!')).toBeHidden();
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect.poll(async () => (await world.asked(SAVED)).length).toBeGreaterThan(0);
  const { body } = (await world.asked(SAVED))[0]!;
  // Gold and the rounded corners, chosen on the page, must arrive in the editor's save under these
  // ids.
  expect(body).toMatchObject({ spotFinishId: 2, trimId: 2 });

  const { encPublicDesignId } = body;
  // The same choices as on the page, 50 cards included, so that both prices are for the same
  // thing.
  const line = { encPublicDesignId, categoryId: 621, quantity: 50, spotFinishId: 2, trimId: 2 };
  expect(await priceInBasket(page, { authorization }, line)).toBe(shown);
});

test('a framed poster costs in the basket what its page said, in the size that was chosen last', async ({
  page,
  world,
}) => {
  await world.set('membership', 'isSold', true);
  await page.goto('/screens/ViewDesignFamily?family=art-lake-84-125&categoryId=2941');
  await expect(subtotal(page)).toContainText('£');
  await choose(page, 'Frames', 'Frame: Black');
  await choose(page, 'Format', 'Portrait 50 x 70 cm');
  // The frame was chosen before the size, and has to outlast the change of size.
  await expect(page.getByText('Frame: Black')).toBeVisible();
  const shown = amountOf(await atRest(() => subtotal(page).textContent()));
  // The basket may be fetched more than once, so answers are passed over until one holds an item
  // with exactly one child item. For an empty basket the optional chain gives undefined, which
  // doesn't match.
  const basket = page.waitForResponse(async (answer) => {
    if (!answer.url().endsWith(`${CART}/get`)) return false;
    return (await answer.json()).data.carts[0]?.items[0]?.childItems.length === 1;
  });
  await page.getByTestId('view_design_family.add_to_basket').tap();
  const { data } = await (await basket).json();
  expect(data.carts[0].items[0].description).toBe('Portrait 50 x 70 cm, Poster');
  expect(data.totals.productTotal).toBe(shown);

  // What would hang well beside it opens in the place of this page.
  await page.getByRole('dialog').getByRole('link', { name: 'Ergs' }).tap();
  await expect(page.getByRole('heading', { name: 'Ergs' })).toBeVisible();
  await expect(subtotal(page)).toContainText('£');
});

test("late, failed and lost answers leave a way on, and never another design's price", async ({
  page,
  world,
}) => {
  const open = (query: string) => page.goto(`/screens/ViewDesignFamily?${query}`);
  await open('designId=shirt-wreath-sage-white-M&categoryId=1531');
  await expect(subtotal(page)).toContainText('£');

  // The grey shirt is on sale; its price comes after the white one's.
  const white = await subtotal(page).textContent();
  // Holds one answer, that for Grey. The request for White comes second and is answered at once,
  // so the older answer arrives last.
  await world.disturb({ path: PRICES, late: 'calm', times: 1 });
  await choose(page, 'Colour', 'Grey');
  await choose(page, 'Colour', 'White');
  await expect(subtotal(page)).toHaveText(white ?? '');
  const grey = page.waitForResponse(`**${PRICES}`);
  await world.calm();
  // Waits for the whole body of the late answer; only then does it mean something that White's
  // price still stands.
  await (await grey).finished();
  await expect(subtotal(page)).toHaveText(white ?? '');

  const retry = page.getByTestId('view_design_family.retry_price');
  // Without `times` every price request fails until `calm`, so asking again unseen can't hide the
  // failure.
  await world.disturb({ path: PRICES, fail: 500 });
  await choose(page, 'Colour', 'Grey');
  await retry.waitFor();
  await world.calm();
  await retry.tap();
  // Only Grey is on sale, so this label shows that the retry brought its price.
  await expect(page.getByText('20% OFF')).toBeVisible();

  await world.disturb({ path: `${CART}/public-design/add`, fail: 500, times: 1 });
  await page.getByTestId('view_design_family.add_to_basket').tap();
  await page.getByText('Can not add to basket at the moment.').waitFor();
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByTestId('view_design_family.add_to_basket')).toBeEnabled();

  // Nobody waits for ever.
  await world.disturb({ path: PRICES, late: 'calm' });
  await choose(page, 'Colour', 'Navy');
  await retry.tap();
  await world.calm();
  await expect(subtotal(page)).toHaveText(white ?? '');

  // A design that only its link knows, while the shop is down.
  await world.disturb({ path: '/api/category/v1/designs/list', fail: 500 });
  await open('designId=notebook-coast-97-navy&categoryId=1601');
  await page.getByRole('button', { name: 'Try again' }).waitFor();
  await world.calm();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(subtotal(page)).toContainText('£');
});
