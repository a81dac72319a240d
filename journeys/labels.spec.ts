/*
 * Takes two products with many pieces from the home screen to the basket: a sheet of address
 * labels that is typed, extended and thinned out, and photo prints that are filled from chosen
 * photos. Both tests go through the shop's own screens instead of opening an editor by its
 * address, so each step depends on the one before.
 */
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

test('address labels are typed, one is added, two are deleted, and the rest is bought', async ({
  page,
}) => {
  // Resolved again at each use, so after the deletion `first()` means whichever label has moved to
  // the front.
  const labels = page.getByTestId('text.input.0');
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByText('Address labels', { exact: true }).tap();
  await expect(page.getByRole('heading', { name: 'Address labels' })).toBeVisible();
  await page.getByRole('button', { name: 'Address labels' }).filter({ visible: true }).tap();
  await page.getByTestId('card_0').tap();
  await page.getByTestId('view_design_family.personalize').tap();
  await labels.nth(1).tap();
  // The keyboard is on the label that was tapped.
  await expect(page.getByTestId('label_text.1.0')).toBeFocused();
  await page.keyboard.type('Rose Okafor');
  await page.getByTestId('label_text.1.1').fill('3 Mill Road');
  await page.getByTestId('label_text.2.0').fill('Ida Berg');
  await page.getByTestId('address_label_text_editor.add').tap();
  // Counted from 0, number 12 is the thirteenth label, which agrees with the "2/13" further down.
  await expect(page.getByTestId('label_text.12.0')).toBeInViewport();
  await page.getByTestId('address_label_text_editor_apply').tap();
  await expect(labels.nth(1)).toHaveAccessibleName(/Rose Okafor\s3 Mill Road/);

  await page.getByRole('tab', { name: 'Delete' }).tap();
  // The checkboxes count from 1, so "1" and "2" are the labels 0 and 1, Rose Okafor's among them.
  // `exact` keeps "1" from matching "10" to "13" as well.
  await page.getByRole('checkbox', { name: '1', exact: true }).tap();
  await page.getByRole('checkbox', { name: '2', exact: true }).tap();
  await expect(page.getByText('2/13')).toBeVisible();
  await page.getByTestId('labelEditor.delete').tap();
  // Two of 13 are gone and none is chosen any more. Ida Berg, typed into label 2, must now come
  // first.
  await expect(page.getByText('0/11')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).tap();
  await expect(labels.first()).toHaveAccessibleName('Ida Berg');

  await page.getByRole('button', { name: 'Done' }).tap();
  await page.getByTestId('cardPreview.next').tap();
  await page.getByRole('button', { name: 'Ignore' }).tap();
  await expect(page.getByTestId('basket.item.0.title')).toHaveText('From us to you');
});

test('chosen photos are printed, one on each print, and open again from the basket', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByText('Photo prints', { exact: true }).tap();
  await page.getByTestId('view_design_family.personalize').tap();
  await page.getByRole('button', { name: 'Add images' }).tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await page.getByRole('button', { name: 'Select all' }).tap();
  await page.getByTestId('addPhotosButton').tap();
  const prints = page.getByTestId('photo.input.0').locator('img');
  // A fourth picture shows that the photos were spread over the prints and not all put on the
  // first.
  await expect(prints.nth(3)).toBeVisible();
  await page.getByRole('button', { name: 'Done' }).tap();
  await page.getByTestId('cardPreview.next').tap();
  await expect(page.getByTestId('basket.item.0.title')).toHaveText('Photo prints');
  await page.getByTestId('basket.item.0.options').tap();
  await page.getByRole('button', { name: 'Edit', exact: true }).tap();
  // The pictures must come back with the saved item, as nothing is chosen again here.
  await expect(prints.nth(3)).toBeVisible();
});
