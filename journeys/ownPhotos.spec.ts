/*
 * Leads from the shop's products to the editor or the choice of photos, for things that are
 * printed with the customer's own pictures. Most of the ways start at a tile on the home page,
 * pass the product page with its price, and go on with begin; the others open a screen by its
 * address. No login is needed for them. Where the screen can't tell whether a choice was carried
 * along, the tests read it from the query of the last request to the shop.
 */
import type { Page } from '@playwright/test';
import { expect, test, type World } from './world';

test.use({ locale: 'en-GB' });

async function openTile(page: Page, tile: string) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  // The tile's name may stand on the page more than once; the first is taken.
  await page.getByText(tile, { exact: true }).first().tap();
}

const begin = (page: Page) => page.getByTestId('product_details.create_single_book').tap();
const price = (page: Page) => page.getByTestId('product_details.price');

/** The one photo of the page in the editor reaches all of its edges. */
const expectFilled = (page: Page) =>
  expect
    .poll(async () => {
      // Both boxes are measured in the same round, so that a layout that is still moving disturbs
      // the comparison as little as possible.
      const [frame, sheet] = await Promise.all(
        ['[data-testid="photo.input.0"]', '#designEditorPage'].map((part) =>
          page.locator(part).first().boundingBox(),
        ),
      );
      // An element that isn't visible has no box. The undefined doesn't equal the expected list,
      // so the poll simply tries again.
      if (!frame || !sheet) return undefined;
      // Place and size are compared one by one, with a pixel allowed for rounding. A frame 100.4
      // wide on a sheet of 100 passes; one of 97 gives false in the third place, which tells at
      // once that the width is wrong.
      return [
        frame.x - sheet.x,
        frame.y - sheet.y,
        frame.width - sheet.width,
        frame.height - sheet.height,
      ].map((distance) => Math.abs(distance) <= 1);
    })
    .toEqual([true, true, true, true]);

test('a photo book: binding, format and price, then the photos; and back to the same place', async ({
  page,
}) => {
  await openTile(page, 'Photo books');
  await page.getByTestId('select_softcover').tap();
  await page.getByText('Square 20 x 20 cm').tap();
  await expect(page.getByRole('heading', { name: 'Softcover, 20 x 20 cm' })).toBeVisible();
  await expect(price(page)).toContainText('30 pages');
  await begin(page);
  await expect(page.getByText('Where are your photos?')).toBeVisible();

  await page.goBack();
  await expect(price(page)).toContainText('£');
  await page.goBack();
  // The binding was chosen two screens ago and has to survive the way there and back.
  await expect(page.getByTestId('select_softcover')).toBeChecked();
});

test('a mug in its larger size, with the price that was shown, and a canvas, up to the editor', async ({
  page,
}) => {
  await openTile(page, 'Mugs');
  await page.getByText('Mug with a picture all around').tap();
  await expect(price(page)).toContainText('£10.80');
  await begin(page);
  await page.getByTestId('mug_15oz').tap();
  // The price follows the size while the choice is still open: from £10.80 to £13.69, before
  // anything is confirmed.
  await expect(price(page)).toContainText('£13.69');
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await expect(page.getByRole('heading', { name: 'Personalised mug' })).toBeVisible();
  await expect(page.getByText('Add images')).toBeVisible();
  // Measured twice, with the frame still empty and again with a photo in it, since putting in a
  // picture must not change the frame's size.
  await expectFilled(page);
  await page.getByTestId('photo.input.0').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await page.getByTestId('local_image_0').first().tap();
  await expect(page.getByTestId('photo.input.0').locator('img')).toBeVisible();
  await expectFilled(page);

  // A canvas, with what is folded around its frame.
  await page.goto('/');
  await page.getByText('Canvas prints', { exact: true }).first().tap();
  await page.getByTestId('canvas_slim_30x40 Portrait').tap();
  await begin(page);
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await expect(page.getByRole('heading', { name: 'Canvas', exact: true })).toBeVisible();
  await expectFilled(page);
});

test('a calendar begins with the month that was chosen', async ({ page, world }) => {
  await page.goto(
    '/screens/SelectCalendarStart?publicDesignId=calendar-leaves-portrait-sage&categoryId=312',
  );
  await page.getByTestId('showSelectDateModal').tap();
  const month = page.getByRole('radio').nth(3);
  // The name is read before the tap, while the list is open, and looked for afterwards. As no
  // month is written down here, the test doesn't depend on the day on which it runs.
  const name = (await month.getAttribute('aria-label')) as string;
  await month.tap();
  await page.getByTestId('select_calendar_start.next').tap();
  await expect(page.getByTestId('showSelectDateModal')).toContainText(name);
  // From here on the month is no longer on the screen. The request for the design has to carry a
  // date on the first of a month, such as 2027-03-01.
  await page.getByTestId('next').tap();
  await expect(page.getByText('Where are your photos?')).toBeVisible();
  // The calendar itself comes while photos are chosen.
  await expect
    .poll(async () => (await world.asked('/api/design/v1/get')).at(-1)?.query.calendarStartDate)
    .toMatch(/^\d{4}-\d{2}-01$/);
});

/** A T-shirt in navy, for which the shop has something better. */
async function openShirt(page: Page, world: World) {
  // The setting has to stand before the app is opened, so that the offer awaited at the end can
  // come of it.
  await world.set('realtime', 'config/is_product_upsell_enabled', 'GB');
  await openTile(page, 'T-shirts');
  await page.getByTestId('T-shirts subcategory').tap();
  await page.getByTestId('product_details.selector.GarmentColor').tap();
  await page.getByTestId('navy_button').tap();
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await begin(page);
  await expect(page.getByText('Something even nicer?')).toBeVisible();
}

test('what the shop offers instead of a shirt, in the same colour, opens the editor', async ({
  page,
  world,
}) => {
  await openShirt(page, world);
  // The page below has one, too.
  await page.getByTestId('product_details.selector.GarmentSize').nth(1).tap();
  await page.getByTestId('M_button').tap();
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await page.getByTestId('product_page_upsell.accept').tap();
  await expect(page.getByText('Something even nicer?')).toBeHidden();
  const asked = await world.asked('/api/design/v3/get-by-product-uid');
  // The size M was chosen in the offer, but navy only on the page below it. Its place in this name
  // shows that the colour was carried over.
  expect(asked.at(-1)?.query.productUid).toBe('organic_navy_M_30x40');
});

test('without the shop’s prices a product can be asked about again', async ({ page, world }) => {
  // So many failures that tries which the app repeats by itself can't get through before
  // world.calm.
  await world.disturb({ path: '/api/product/v1/price/list', fail: 500, times: 100 });
  await page.goto('/screens/ProductDetails?productId=2301&paperTypeId=1');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await world.calm();
  // The same button that otherwise leads on has to fetch the prices here, since the price is then
  // expected on this very page.
  await begin(page);
  await expect(price(page)).toContainText('£');
});
