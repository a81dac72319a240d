/*
 * Makes a photo calendar and a family planner, puts them in the basket and edits them from there.
 * What the customer enters is checked in the editor and, through savedDesign, in the design last
 * sent to the shop. The calendar test reads its first month from the screen and works out the
 * later ones with monthAfter, so it holds whatever the date is. dayUnder tells from positions on
 * the page which day an event is printed on.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test, type World } from './world';

test.use({ locale: 'en-GB' });

const BIRTHDAY = 'Grandma Rose is 80';

/** The name of a month and its "YYYY-MM", so many months after that of a "January 2028". */
function monthAfter(start: string, after: number) {
  const [name, year] = start.split(' ') as [string, string];
  // Read as UTC because the month is taken from the ISO form below. Local midnight in a zone ahead
  // of UTC would still be the last day of the month before.
  const date = new Date(`${name} 1, ${year} UTC`);
  // Runs over into the next year: two months after "November 2028" is 2029-01. Starting on the
  // 1st, no month is skipped for being too short.
  date.setUTCMonth(date.getUTCMonth() + after);
  const month = date.toISOString().slice(0, 7);
  return { month, name: date.toLocaleString('en-GB', { month: 'long', timeZone: 'UTC' }) };
}

/** On a page with its picture above and the days below, six weeks that begin with Monday. */
async function dayUnder(text: Locator, sheet: Locator, month: string) {
  const [at, page] = [(await text.boundingBox())!, (await sheet.boundingBox())!];
  const x = (at.x + at.width / 2 - page.x) / page.width;
  // Turns the height on the page into a share of its lower half: the middle of the page gives 0
  // and the bottom edge 1.
  const y = ((at.y + at.height / 2 - page.y) / page.height) * 2 - 1;
  // The days begin 7% from the left and take up 86% of the width, in seven columns counted from 0.
  // The rows are found likewise from 28% of the lower half, over 65% of it.
  const column = Math.floor(((x - 0.07) / 0.86) * 7);
  const week = Math.floor(((y - 0.28) / 0.65) * 6);
  // getUTCDay counts from Sunday as 0; adding 6 modulo 7 makes Monday 0. The result is the number
  // of empty cells before the 1st.
  const before = (new Date(`${month}-01T00:00Z`).getUTCDay() + 6) % 7;
  // If the month begins on a Wednesday, two cells are empty. A text in week 2, column 1 then gives
  // 2 * 7 + 1 - 2 + 1 = 14.
  return week * 7 + column - before + 1;
}

const toMonth = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();
const done = (page: Page) => page.getByRole('button', { name: 'Done' }).last().tap();

/** They are saved first, and the page behind them shows them already. */
async function leaveEvents(page: Page) {
  const leave = page.getByTestId('calendar.events_modal.done');
  await leave.tap();
  await expect(leave).toBeHidden();
}

/** The shop's copy of what was saved last. */
async function savedDesign(world: World) {
  const asked = await world.asked('');
  // Takes the newest request that adds or updates a design, so an earlier state of it does not
  // count.
  const saved = asked.findLast(({ path }) => /customer\/design\/v2\/(add|update)/.test(path));
  // As one string, so that a name can be looked for without knowing where in the design it is.
  return JSON.stringify(saved?.body ?? '');
}

/** The phone's photos are small for some of the pages, of which the customer is warned. */
const ignore = (page: Page) => page.getByRole('button', { name: 'Ignore' }).tap();

async function next(page: Page) {
  await page.getByTestId('calendarPreview.next').tap();
  await ignore(page);
}

test('a calendar from the chosen month, with a birthday on its day, is bought and changed', async ({
  page,
  world,
}) => {
  // A function, so that each call asks for the saved design anew; the poll at the end depends on
  // this.
  const isPrinted = async () => (await savedDesign(world)).includes(BIRTHDAY);
  await page.goto('/screens/ViewDesignFamily?family=calendar-lora-landscape-stone&categoryId=603');
  await page.getByTestId('view_design_family.personalize').tap();
  await page.getByTestId('showSelectDateModal').tap();
  const fourth = page.getByRole('dialog').getByRole('radio').nth(3);
  // Read before the tap, as text like "January 2028". All later months of the test are counted
  // from it.
  const start = (await fourth.getAttribute('aria-label')) as string;
  await fourth.tap();
  await page.getByTestId('select_calendar_start.next').tap();
  await page.getByTestId('next').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await page.getByText('Select all').tap();
  await page.getByRole('button', { name: /^Add \d+ photos/ }).tap();

  const { month, name } = monthAfter(start, 2);
  for (const after of [0, 1, 2]) await toMonth(page, monthAfter(start, after).name);
  await page.getByRole('tab', { name: 'Events' }).tap();
  await page.getByTestId(`calendar.events_modal.add.${month}-01`).tap();
  await page.getByPlaceholder('Name of the event').fill(BIRTHDAY);
  await page.getByRole('button', { name: 'OK' }).tap();
  await page.getByRole('option', { name: `14 ${name}` }).tap();
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await leaveEvents(page);

  const sheet = page.getByTestId('editor.page').locator('#designEditorPage');
  const birthday = page.getByTestId('editor.page').getByLabel(BIRTHDAY);
  await expect(birthday).toBeVisible();
  expect(await dayUnder(birthday, sheet, month)).toBe(14);

  // All twelve months, each with its own days.
  await done(page);
  const pages = page.locator('#previewPage');
  for (let after = 0; after < 12; after++) {
    // The key is pressed before the look, since the preview opens one page ahead of the first
    // month.
    await page.locator('#pagesContainer [tabindex]').first().press('ArrowRight');
    const days = page.locator(`#pagesContainer img[src*="${monthAfter(start, after).month}"]`);
    // It is not enough that the picture exists in the container: nine tenths of it must be in
    // view, so the page has really been turned to.
    await expect(days).toBeInViewport({ ratio: 0.9 });
  }
  await next(page);

  await page.getByTestId('basket.item.0.thumbnail').tap();
  await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
  await expect(pages.first()).toBeVisible();
  await expect(page.getByText('Tap to edit')).toHaveCount(0);
  await page.getByRole('button', { name: 'Close' }).tap();

  expect(await isPrinted()).toBe(true);
  await page.getByTestId('basket.item.0.options').tap();
  await page.getByRole('button', { name: 'Edit', exact: true }).tap();
  for (const after of [0, 1, 2]) await toMonth(page, monthAfter(start, after).name);
  await expect(birthday).toBeVisible();
  await page.getByRole('tab', { name: 'Events' }).tap();
  await page.getByRole('checkbox', { name: BIRTHDAY }).tap();
  await leaveEvents(page);
  // Unticking the event has to take it off the page, not just off the list.
  await expect(birthday).toHaveCount(0);
  await done(page);
  await ignore(page);
  await expect(page.getByTestId('basket.item.0')).toBeVisible();
  // Polled, unlike the check before, because the basket can be on the screen before the changed
  // design has reached the shop.
  await expect.poll(isPrinted).toBe(false);
});

test('a planner has the names of its family, on every month, also when one changes', async ({
  page,
  world,
}) => {
  await page.goto('/screens/ViewDesignFamily?family=planner-stone&categoryId=607');
  await page.getByTestId('view_design_family.personalize').tap();
  await page.getByTestId('next').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await page.getByText('Select all').tap();
  await page.getByRole('button', { name: /^Add \d+ photos/ }).tap();
  await page.getByRole('tab', { name: 'Family members' }).tap();
  const names = ['Rose', 'Karim', 'Ida', 'Ole'];
  for (const [place, name] of names.entries()) {
    await page.getByTestId(`calendar_editor.family_members_item[${place}]`).fill(name);
  }
  // The fifth field is cleared and confirmed, so the family has the four names above.
  await page.getByTestId('calendar_editor.family_members_item[4]').fill('');
  await page.getByTestId('calendar_editor.family_members_item[4]').press('Enter');
  await page.getByTestId('calendar_editor.family_members_done').tap();
  // The names were entered once, so finding them on two months shows that they belong to the whole
  // planner and not to one page.
  for (const month of ['January', 'February']) {
    await toMonth(page, month);
    for (const name of names) {
      await expect(page.getByTestId('editor.page').getByLabel(name)).toBeVisible();
    }
  }
  await done(page);
  await next(page);

  await page.getByTestId('basket.item.0.options').tap();
  await page.getByRole('button', { name: 'Edit', exact: true }).tap();
  await page.getByRole('tab', { name: 'Family members' }).tap();
  const first = page.getByTestId('calendar_editor.family_members_item[0]');
  // The name has been through the basket and back, so this shows that the editor opens with what
  // was saved.
  await expect(first).toHaveValue('Rose');
  await first.fill('Rosa');
  await first.press('Enter');
  await page.getByTestId('calendar_editor.family_members_done').tap();
  await toMonth(page, 'January');
  await expect(page.getByTestId('editor.page').getByLabel('Rosa')).toBeVisible();
  await done(page);
  await ignore(page);
  await expect(page.getByTestId('basket.item.0')).toBeVisible();
  // "Rosa" is not part of "Rose", so the design saved before the change cannot satisfy this.
  await expect.poll(() => savedDesign(world)).toContain('Rosa');
});
