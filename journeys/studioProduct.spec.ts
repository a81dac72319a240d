/*
 * Buys designs of the studio and compares the price on the page with the one in the basket's
 * answer. Prices are read from the page as text and turned into numbers, while the basket is read
 * from the shop's responses. Where a test uses basketWith, it starts listening before the tap that
 * fills the basket and awaits the result afterwards. The third test makes answers fail, come late
 * or get lost, and the last one watches the basket's total grow over four designs.
 */
import type { Page } from '@playwright/test';
import { atRest } from './hand';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

const CART = '/api/customer/cart/v1';
const PRICES = '/api/product/v1/price/list';

const card = (page: Page, index: number) => page.getByTestId(`studio_design.${index}`).last();
const price = (page: Page) => page.getByTestId('view_design_family.price').last();
const buy = (page: Page) => page.getByTestId('view_design_family.add_to_basket').last();

/**
 * Takes the last amount in the text: '£24.99 £19.99' gives 19.99, because no other pound sign may
 * follow. Without an amount it gives NaN, which equals no price of the shop.
 */
const amountOf = (text: string | null) => Number(/£([\d.]+)[^£]*$/.exec(text ?? '')?.[1]);

/** What the shop says lies in the basket, the next time that it holds so many things. */
async function basketWith(page: Page, count: number) {
  const response = await page.waitForResponse(async (answer) => {
    if (!answer.url().endsWith(`${CART}/get`)) return false;
    const { data } = await answer.json();
    const items = data.carts[0]?.items ?? [];
    // Things that belong to another one count as well: a poster with its frame makes 2. Without a
    // cart the count is 0.
    return items.flatMap((item: { childItems: [] }) => [item, ...item.childItems]).length === count;
  });
  const { data } = await response.json();
  return data.carts[0].items[0];
}

async function openStudio(page: Page) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByRole('button', { name: 'Studio Selection' }).tap();
}

const openDesign = (page: Page, categoryId: number, designId: string) =>
  page.goto(`/screens/ViewStudioDesignFamily?categoryId=${categoryId}&designId=${designId}`);

/**
 * Returns as soon as the size is confirmed; the caller has to wait for the new price.
 */
async function chooseSize(page: Page, size: string) {
  await page.getByTestId('view_design_family.format').tap();
  await page.getByRole('radio', { name: size }).tap();
  await page.getByRole('button', { name: 'Confirm' }).tap();
}

test('a canvas of the studio, found far down, in another size: the basket costs what the page said', async ({
  page,
}) => {
  await openStudio(page);
  await page.getByRole('button', { name: 'View all: Canvas prints' }).tap();
  await card(page, 9).scrollIntoViewIfNeeded();
  await expect(card(page, 9)).toContainText('£');
  // The place is compared exactly after coming back, so it mustn't be measured while the list
  // still moves.
  const place = await atRest(() => card(page, 9).boundingBox());
  await card(page, 9).tap();
  await expect(price(page)).toContainText('£');
  await page.goBack();
  await expect.poll(async () => (await card(page, 9).boundingBox())?.y).toBe(place?.y);

  await card(page, 9).tap();
  await expect(price(page)).toContainText('£');
  const before = await price(page).textContent();
  await chooseSize(page, 'Portrait 50 x 70 cm');
  // Until the text has changed it is still the old size's price, and reading it would compare the
  // wrong amount.
  await expect(price(page)).not.toHaveText(before ?? '');
  const shown = amountOf(await price(page).textContent());
  // Not awaited yet: if this stood after the tap, the response could come before anyone listened.
  const basket = basketWith(page, 1);
  await buy(page).tap();
  const line = await basket;
  expect(line.description).toBe('Portrait 50 x 70 cm, Canvas, Thickness 2 cm');
  expect(line.price.price).toBe(shown);
  await expect(page.getByRole('tab', { name: 'Basket' })).toHaveAttribute('aria-selected', 'true');
});

test('a poster of the studio goes past its frames and its like into the basket', async ({
  page,
  world,
}) => {
  await world.set('membership', 'isSold', true);
  await openStudio(page);
  await page.getByTestId('studio_design.0').first().tap();
  await expect(price(page)).toContainText('£');
  await expect(page.getByText('Free with')).toBeVisible();
  const poster = amountOf(await price(page).textContent());
  await buy(page).tap();

  await expect(page.getByText('Frames: -10%')).toBeVisible();
  await page.getByRole('radio', { name: 'Frame: Black' }).tap();
  // At first it doesn't get there, however often it is sent, and nobody leaves without the frame.
  await world.disturb({ path: `${CART}/product/add`, fail: 500 });
  await page.getByTestId('abstract_frames.checkout').tap();
  await page.getByText('Can not add to basket at the moment.').waitFor();
  await world.calm();
  await page.getByRole('button', { name: 'OK' }).tap();
  const frame = amountOf(await page.getByText('£').last().textContent());
  // 2 stands for the poster and the frame within it, so an answer with the poster alone isn't
  // taken.
  const basket = basketWith(page, 2);
  await page.getByTestId('abstract_frames.checkout').tap();
  const line = await basket;
  expect(line.price.price).toBe(poster);
  expect(line.childItems[0].price.price).toBe(frame);

  await expect(page.getByText('Others also bought')).toBeVisible();
  const other = page.getByRole('link', { name: 'Ergs' });
  await other.tap();
  await expect(page.getByRole('heading', { name: 'Ergs' })).toBeVisible();
  await expect(price(page)).toContainText('£');
});

test('answers that fail, come late or never leave a way on, and never another size’s price', async ({
  page,
  world,
}) => {
  const PAGE = '/api/design/v2/abstract-product-page/get';
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await world.disturb({ path: PAGE, fail: 500 });
  await openDesign(page, 2951, 'art-coast-174-130');
  await expect(page.getByRole('heading', { name: 'Cala' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await world.calm();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(buy(page)).toBeEnabled();

  // The prices of the size that is chosen first come last.
  await chooseSize(page, 'Portrait 50 x 70 cm');
  await expect(price(page)).toContainText('£');
  const large = await price(page).textContent();
  // The one late answer is meant for the square size, and the large size chosen after it gets its
  // prices without delay.
  await world.disturb({ path: PRICES, late: 'calm', times: 1 });
  await chooseSize(page, 'Square 20 x 20 cm');
  await chooseSize(page, 'Portrait 50 x 70 cm');
  await expect(price(page)).toHaveText(large ?? '');
  const square = page.waitForResponse(`**${PRICES}`);
  await world.calm();
  // The same text was right before the late answer, too, so the check below counts only once this
  // answer has come in whole.
  await (await square).finished();
  await expect(price(page)).toHaveText(large ?? '');

  // Other prices are on their way, too: all of them fail until the customer has seen it.
  const retry = page.getByTestId('view_design_family.retry_price');
  await world.disturb({ path: PRICES, fail: 500 });
  await chooseSize(page, 'Portrait 30 x 40 cm');
  await retry.waitFor();
  await world.calm();
  await retry.tap();
  await expect(price(page)).toContainText('£');

  // An order whose answer gets lost lies in the basket once. (Chromium itself would send it again,
  // were its connection cut by the shop.)
  await page.route(
    `**${CART}/public-design/add`,
    async (route) => {
      // The shop receives the order, and then the page sees a failure instead of the answer. With
      // times: 1 a second sending gets through, and the quantity must still be 1.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  const basket = basketWith(page, 1);
  await buy(page).tap();
  expect((await basket).quantity).toBe(1);
  await expect(page.getByRole('tab', { name: 'Basket' })).toHaveAttribute('aria-selected', 'true');
});

test('with a frame and without, on paper, canvas or as wallpaper: the basket grows by what the page said', async ({
  page,
}) => {
  let [total, before] = [0, 0];
  page.on('response', async (answer) => {
    // An answer whose body can't be read, for example since the page has moved on, leaves the
    // total as it was.
    if (answer.url().endsWith(`${CART}/get`))
      total = (await answer.json().catch(() => null))?.data.totals.productTotal ?? total;
  });
  for (const [categoryId, designId, frame] of [
    // Frames come with the design's variants, or with the prices of its product.
    [2950, 'art-lake-173-30', 'Frame: Black'],
    [2941, 'art-lake-84-30', 'Frame: White'],
    [2951, 'art-coast-174-130', null],
    [2952, 'art-lake-176-602', null],
  ] as const) {
    await openDesign(page, categoryId, designId);
    await expect(price(page)).toContainText('£');
    if (frame) {
      const plain = await price(page).textContent();
      await page.getByTestId('view_design_family.frames').tap();
      await page.getByRole('radio', { name: frame }).tap();
      await page.getByRole('button', { name: 'Confirm' }).tap();
      // Waiting for a pound sign first keeps a price that is still empty from passing as a
      // different one.
      await expect(price(page)).toContainText('£');
      await expect(price(page)).not.toHaveText(plain ?? '');
    }
    const shown = amountOf(await price(page).textContent());
    await buy(page).tap();
    // Wallpaper has the price of a square metre, and this one is 3 m wide and 2.5 m high.
    const count = designId === 'art-lake-176-602' ? 3 * 2.5 : 1;
    // A total that grows from 40 to 115 for 7.5 square metres gives 10 for one. Amounts rounded to
    // pence needn't divide evenly, so wallpaper may be off by less than 0.05, the other designs by
    // less than 0.005.
    await expect
      .poll(() => (total - before) / count, { message: designId })
      .toBeCloseTo(shown, count > 1 ? 1 : 2);
    // The basket isn't emptied between the designs, so the next growth is measured from here.
    before = total;
  }
});
