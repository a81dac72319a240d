/*
 * Makes photo books from test photos, orders them and changes them again, from the basket or from
 * a kept draft. The tests check the limits on pages, the list of print problems, the choice of
 * photos, the title on the spine and the reordering of a book already bought. Page counts are read
 * from the editor by expectPages, which opens a page and goes back, so the book is left where it
 * was.
 */
import type { Page } from '@playwright/test';
import { logIn } from './logIn';
import { expect, test } from './world';

test.use({ locale: 'en-AU' });

/**
 * Counts from zero among the visible buttons of that name. Without a place, the first is taken.
 */
const button = (page: Page, name: string, place = 0) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).nth(place);
const press = (page: Page, name: string, place = 0) => button(page, name, place).tap();

const order = (page: Page) => page.getByTestId('view_book.add_to_basket').tap();

/** The editor says which page it is of how many. */
async function expectPages(page: Page, count: number) {
  await press(page, 'Page 1');
  await expect(page.getByText(`1 of ${count}`)).toBeVisible();
  await press(page, 'Back');
}

async function editFromBasket(page: Page) {
  await page.getByTestId('basket.item.0.options').tap();
  await press(page, 'Edit');
}

test('a book that is too short gets photos; changed from the basket, it lies there once', async ({
  page,
}) => {
  await page.goto('/screens/ViewPhotobook?book=80&photos=28');
  await press(page, 'Close');
  await order(page);
  await expect(page.getByText('There are 28 pages, at least 30 are needed')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Add photos' }).tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await page.getByTestId('day.2026-12-31').tap();
  await page.getByTestId('day.2026-11-27').tap();
  await page.getByTestId('day.2026-11-07').tap();
  await page.getByTestId('day.2026-10-18').tap();
  await press(page, 'Add 4 photos');
  await press(page, 'Chronological order');
  // The 28 pages and the four added photos make 32, which is above the minimum of 30.
  await expectPages(page, 32);
  await order(page);
  const price = page.getByTestId('basket.item.0.price_full');
  await expect(price).toHaveText('$59.16');

  await editFromBasket(page);
  // The pages move up after a removal, so the same name now means the former second page. Two
  // removals bring 32 down to 30, the fewest that can be ordered.
  await press(page, 'Remove page 1');
  await press(page, 'Remove page 1');
  await page.getByTestId('view_book.exit').tap();
  // Fewer pages cost less, once the shop has them.
  await expect(price).toHaveText('$57.67');

  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('BasketTab').tap();
  // This waits for the basket to be filled. Without it, the check that there is no second item
  // would pass on a screen still loading.
  await expect(page.getByTestId('basket.item.0.quantity')).toContainText('1 Item');
  await expect(page.getByTestId('basket.item.1.title')).toBeHidden();
  await editFromBasket(page);
  await expectPages(page, 30);
});

test('what would print badly is listed before the basket, and put right one after the other', async ({
  page,
}) => {
  await page.goto('/screens/ViewPhotobook?book=80&photos=30');
  await press(page, 'Close');
  await press(page, 'Page 1');
  await page.getByTestId('text.input.0').filter({ visible: true }).first().tap();
  await page.keyboard.type('The cabin');
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  await press(page, 'Back');
  // The photo from edge to edge on one page, and room for a second one on the next.
  for (const number of [1, 1, 1, 2, 2, 2, 2]) await press(page, `Next layout, Page ${number}`);

  const caption = page.getByText('Change layout for text caption to be printed');
  const emptyFrame = page.getByText(/^Image frame is empty - 1/);
  await order(page);
  await expect(caption).toBeVisible();
  await expect(emptyFrame).toBeVisible();
  await expect(page.getByText(/^Books are printed in sets of 4 pages/)).toBeVisible();
  // Leads to the first problem on the list, the caption on page 1. That one is gone at the next
  // order, so the next Fix opens page 2.
  await press(page, 'Fix');
  await expect(page.getByText('1 of 30')).toBeVisible();
  await press(page, 'Back');

  await order(page);
  await expect(emptyFrame).toBeVisible();
  await expect(caption).toBeHidden();
  await press(page, 'Fix');
  await expect(page.getByText('2 of 30')).toBeVisible();
  await press(page, 'Back');
  // One step back of the four gives page 2 the layout before the one with the empty frame.
  await press(page, 'Previous layout, Page 2');
  await order(page);
  // The book still has 30 pages, which is no multiple of 4. The notice about sets of 4 therefore
  // does not hold up an order by itself.
  await expect(page.getByTestId('basket.item.0.title')).toBeVisible();
});

test('photos are taken out and added under "Edit"; after a reload, pages name their places', async ({
  page,
}) => {
  await page.goto('/screens/ChangePhotos?book=80&photos=4&choosing=true');
  // Three of the four photos are excluded, so one stays. With the one added below, two are
  // included and the book has 2 pages.
  for (const photo of [1, 2, 3]) await page.getByTestId(`local_image_${photo}`).tap();
  await press(page, 'Exclude');
  await expect(page.getByRole('tab', { name: 'EXCLUDED (3)' })).toBeVisible();
  await press(page, 'Add more photos');
  await page.getByTestId('LocalPhotosScreen').tap();
  await page.getByTestId('day.2026-12-31').tap();
  await press(page, 'Add 1 photo');
  await press(page, 'Chronological order');
  await expect(page.getByRole('tab', { name: 'INCLUDED (2)' })).toBeVisible();
  await press(page, 'Done');
  await press(page, 'Close');
  await expectPages(page, 2);

  // Opens the draft the app has kept, not a new book, so the changes must have been saved to be
  // seen.
  await page.goto('/screens/ViewPhotobook?draft=latest&places=true');
  await press(page, 'Page 2');
  await expect(page.getByText('2 of 2')).toBeVisible();
  await expect(button(page, 'New York, United States')).toBeVisible();
});

test('the title of a thick book runs down its spine, when it is switched on', async ({ page }) => {
  const spine = button(page, 'Spine');
  // It flips the switch, whatever its state. The title starts on the spine, so the first call
  // takes it off and the second puts it back.
  const toggle = async () => {
    await press(page, 'Edit Cover');
    await page.getByTestId('text.input.0').filter({ visible: true }).tap();
    // The text is applied unchanged; the cover's title is just opened and closed before the switch
    // is used.
    await page.getByTestId('card_editor.edit_text_modal_apply').tap();
    await page.getByTestId('editor.title_on_spine').tap();
    await press(page, 'Back');
  };
  await page.goto('/screens/ViewPhotobook?book=80&photos=60');
  await press(page, 'Close');
  await toggle();
  await expect(spine).not.toContainText('Our year');
  await toggle();
  await expect(spine).toContainText('Our year');
  await page.goto('/screens/ViewPhotobook?draft=latest');
  await expect(spine).toContainText('Our year');
});

test('a book that is reordered from the confirmation is in the basket', async ({ page, world }) => {
  await world.start('ready-to-order');
  await logIn(page);
  await page.goto('/screens/ViewPhotobook?book=80&photos=30');
  await press(page, 'Close');
  await order(page);
  await expect(page.getByTestId('basket.item.1.title')).toBeVisible();
  await page.getByTestId('basket.order_now_enabled').tap();
  await page.getByTestId('common.place_order_enabled').tap();
  await page.getByTestId('confirmation.delivery.0').tap();
  // Reordering opens the book and does not yet put it in the basket, so it is ordered from there
  // like a new one.
  await press(page, 'Reorder: Photo Book');
  await order(page);
  await expect(page.getByTestId('basket.item.0.title')).toHaveText('Photo book');
});
