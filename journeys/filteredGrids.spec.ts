import type { Page } from '@playwright/test';
import { atRest } from './hand';
import { expect, test } from './world';

const LIST = '/api/category/v3/designs/list';

test.use({ locale: 'en-GB' });

const clothes = (page: Page) => page.getByTestId('select_abstract_design_family.designs');
const design = (page: Page, index: number) =>
  page.getByTestId(`select_abstract_design_family.designs.${index}`);

const openLink = (page: Page, link: string) =>
  page.evaluate((address) => {
    (globalThis as unknown as { openLink: (link: string) => void }).openLink(address);
  }, link);

const scrollBy = (page: Page, distance: number) =>
  clothes(page).evaluate((list, top) => list.scrollBy({ top }), distance);

test('shirts, three pages down and with a filter, are as they were after the studio above them', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByRole('button', { name: 'Printed T-shirts' }).tap();
  await page.getByTestId('Printed T-shirts').tap();
  await expect(design(page, 0)).toBeVisible();
  expect(await world.asked(LIST)).toHaveLength(1);

  await page.getByRole('button', { name: 'Filter' }).tap();
  await page.getByRole('radio', { name: 'New' }).tap();
  await page.getByRole('checkbox', { name: 'White' }).tap();
  await expect(page.getByRole('checkbox', { name: 'White' })).toBeChecked();
  await page.getByRole('button', { name: 'Back' }).last().tap();
  await expect(design(page, 0)).toBeVisible();
  await expect(page.getByTestId('abstract_filters.dot')).toBeVisible();
  expect(await world.asked(LIST)).toHaveLength(2);

  await expect
    .poll(async () => {
      // Asked first: what a scroll brings stands there a moment later.
      if (await design(page, 45).count()) return true;
      await scrollBy(page, 600);
      return false;
    })
    .toBe(true);
  await design(page, 45).scrollIntoViewIfNeeded();
  await expect(design(page, 45)).toContainText('£');
  const before = await atRest(() => design(page, 45).boundingBox());
  const name = await design(page, 45).textContent();
  const pages = async () =>
    (await world.asked(LIST))
      .filter(({ query }) => query.categoryId === '1531')
      .map(({ query }) => [
        query.offset,
        query.sortBy,
        query['filters[attributeFilters][0][values][0]'],
      ]);
  const all = [
    ['0', '1', undefined],
    ...['0', '20', '40', '60'].map((offset) => [offset, '2', 'white']),
  ];
  await expect.poll(pages).toEqual(all);

  for (const leave of ['arrow', 'browser']) {
    // The same link would be taken for one that was heard of twice.
    await openLink(page, `brightmoor://view-category?categoryId=2950&customTitle=By ${leave}`);
    await expect(page.getByTestId('studio_design.0')).toBeVisible();
    if (leave === 'arrow') await page.getByRole('button', { name: 'Back' }).last().tap();
    else await page.goBack();
    await expect(page.getByTestId('studio_design.0')).toBeHidden();
    await expect(design(page, 45)).toHaveText(name as string);
    await expect.poll(() => design(page, 45).boundingBox()).toEqual(before);
    await expect(page.getByTestId('abstract_filters.dot')).toBeVisible();
  }
  // Nothing of the lower list was asked for again.
  expect(await pages()).toEqual(all);

  await page.getByRole('button', { name: 'Filter' }).tap();
  await expect(page.getByRole('radio', { name: 'New' })).toBeChecked();
  await expect(page.getByRole('checkbox', { name: 'White' })).toBeChecked();
});

test('phone cases: from home to a colour, an order, a filter that fits none, and a shop that fails', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByRole('button', { name: 'Phone cases with a design' }).tap();
  await expect(design(page, 0)).toBeVisible();

  const filters = page.getByRole('button', { name: 'Filter' });
  const back = page.getByRole('button', { name: 'Back' }).last();
  await filters.tap();
  await page.getByRole('radio', { name: 'New' }).tap();
  await page.getByRole('checkbox', { name: 'Pink' }).tap();
  await back.tap();
  await expect(design(page, 0)).toContainText('NEW');
  await expect(page.getByTestId('abstract_filters.dot')).toBeVisible();

  await filters.tap();
  await page.getByRole('checkbox', { name: 'Landscapes' }).tap();
  await back.tap();
  await expect(page.getByText('No designs available. Please update your filters.')).toBeVisible();

  await world.disturb({ path: LIST, fail: 500 });
  await filters.tap();
  await page.getByRole('checkbox', { name: 'Landscapes' }).tap();
  await back.tap();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await world.calm();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(design(page, 0)).toContainText('NEW');
});

test("the studio's order turns round, and a design of it is asked for by its own page", async ({
  page,
}) => {
  await page.goto(
    '/screens/SelectStudioAbstractDesignFamily?categoryId=2952&categoryName=Wallpaper',
  );
  const first = page.getByTestId('studio_design.0');
  await expect(first).toContainText('% OFF');
  await expect(first).toContainText('£');
  const name = (await first.textContent()) as string;
  await page.getByRole('button', { name: 'Sort by Popular' }).tap();
  await expect(first).not.toHaveText(name);
  await page.getByRole('button', { name: 'Sort by Popular' }).tap();
  await expect(first).toHaveText(name);
});
