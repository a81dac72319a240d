/*
 * Takes a wedding card from the editor through preview and choices into the basket, then opens and
 * changes it from there. The basket's lines show which choices were kept, the addresses of the
 * card's pictures show its text, and the recorded requests show how often it was added.
 * lookFromBasket starts and ends in the basket, while changeDate ends in the editor, where the
 * caller still has to tap Done.
 */
import type { Page } from '@playwright/test';
import { touch } from './hand';
import { expect, test, type World } from './world';

const CARD = '/screens/Editor?design=wedding-arch-portrait-sage&filled=true&skipGetStarted=true';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const item = (page: Page, part: string) => page.getByTestId(`basket.item.${part}`);
/**
 * Counts the requests that add a design to the basket. A card added twice shows here even if the
 * basket lists it once.
 */
const countAdded = async (world: World) =>
  (await world.asked('/api/customer/cart/v1/design/add')).length;

/**
 * Swipes from right to left, 270 pixels at one height, which leads to the next page.
 */
async function turnPage(page: Page) {
  const hand = await touch(page, { x: 330, y: 400 });
  await hand.moveTo({ x: 60, y: 400 });
  await hand.lift();
}

/** The card as it lies in the basket: nothing leads on from there but the cross. */
async function lookFromBasket(page: Page, date: string) {
  await item(page, '0.thumbnail').tap();
  const pages = page.locator('#previewPage');
  // Its texts are pictures.
  await expect(page.locator(`#pagesContainer img[src*="${date}"]`)).toBeInViewport();
  await turnPage(page);
  await expect(pages.nth(1)).toBeInViewport({ ratio: 0.9 });
  await expect(page.getByTestId('cardPreview.next')).toHaveCount(0);
  await expect(page.getByText('Tap to edit')).toHaveCount(0);
  await button(page, 'Close').tap();
}

/** Not the names: in foil they are packed away in their picture's address. */
async function changeDate(page: Page, to: string) {
  await item(page, '0.options').tap();
  await page.getByText('Edit', { exact: true }).tap();
  // Finds the text by its first wording, so this works once per card: after the change the label
  // is gone.
  await page.getByLabel('12 . 06 . 2027').filter({ visible: true }).tap();
  await page.getByTestId('editor.edit_text').tap();
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill(to);
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  await page.getByTestId('card_editor.edit_text_apply').tap();
}

test('a card with foil goes past its envelope into the basket, and is changed there', async ({
  page,
  world,
}) => {
  await page.goto(CARD);
  await page.getByRole('tab', { name: 'Foil' }).tap();
  await page.getByRole('radio', { name: 'Gold foil' }).tap();
  await expect(page.getByTestId('spot_finish.price')).toBeVisible();
  await button(page, 'Done').tap();

  await expect(page.getByTestId('notification_bubble_text')).toHaveText('Saved to Library');
  await turnPage(page);
  const back = page.locator('#previewPage').nth(1);
  await expect(back).toBeInViewport({ ratio: 0.9 });
  // Straight to the page that was tapped, and back.
  await button(page, 'Tap to edit').last().tap();
  await expect(page.getByTestId('editor.page_selector.1')).toHaveAttribute('aria-selected', 'true');
  await button(page, 'Done').tap();

  // The second tap of an impatient customer must not add a second card, which the empty place 1
  // and the count of 1 check later on.
  await page.getByTestId('cardPreview.next').dblclick();
  await page.getByTestId('envelopes_option.3').tap();
  await button(page, 'Next').tap();
  await expect(item(page, '0.description')).toContainText('Gold');
  await expect(item(page, '0.envelope')).toContainText('Lined envelope');
  await expect(item(page, '1')).toHaveCount(0);
  expect(await countAdded(world)).toBe(1);

  await lookFromBasket(page, '2027');
  await changeDate(page, 'In June');
  await page.getByRole('tab', { name: 'Foil' }).tap();
  await page.getByRole('radio', { name: 'No foil' }).tap();
  await button(page, 'Done').tap();
  // The foil was taken off in the editor, so the line in the basket has to follow the changed
  // card.
  await expect(item(page, '0.description')).not.toContainText('Gold');
  await lookFromBasket(page, 'June');
});

test('a card gets the corners that are tapped, and no foil that is only offered', async ({
  page,
  world,
}) => {
  // Set before the page is opened, so that the offer is already on when the app starts.
  await world.set('abTest', 'upsell-modal', 'On');
  await page.goto(CARD);
  await button(page, 'Done').tap();
  await page.getByTestId('cardPreview.next').tap();

  // The offer must leave the choice on no foil until the customer taps another.
  await expect(page.getByRole('radio', { name: 'No foil' })).toBeChecked();
  // The card has been added by the time the foil is offered. The count is still 1 after going back
  // and through all the steps, so the second round continues with the same card.
  await expect.poll(() => countAdded(world)).toBe(1);
  await button(page, 'Back').tap();
  await page.getByRole('tab', { name: 'Foil' }).tap();
  await expect(page.getByRole('radio', { name: 'No foil' })).toBeChecked();

  // The second time, the same card goes on.
  await button(page, 'Done').tap();
  await page.getByTestId('cardPreview.next').tap();
  // From here the steps come in a fixed order: foil, corners, paper, envelope. Only the corners,
  // the paper and the envelope are chosen; foil is passed by.
  await page.getByTestId('foil_card_upsell_next').getByRole('button', { name: 'Next' }).tap();
  await page.getByRole('radio', { name: 'Rounded corners' }).tap();
  await page.getByTestId('trim_card_upsell_next').getByRole('button', { name: 'Next' }).tap();
  await page.getByTestId('substrate_option.2').tap();
  await button(page, 'Next').tap();
  await page.getByTestId('envelopes_option.2').tap();
  await button(page, 'Next').tap();

  await expect(item(page, '0.description')).toContainText('Rounded corners');
  await expect(item(page, '0.description')).not.toContainText('Gold');
  await expect(item(page, '0.paper')).toContainText('Cotton');
  await expect(item(page, '1')).toHaveCount(0);
  expect(await countAdded(world)).toBe(1);

  await lookFromBasket(page, '2027');
  await changeDate(page, 'In June');
  await button(page, 'Done').tap();
  await lookFromBasket(page, 'June');
});
