/*
 * Brings a card from its preview into the basket, then changes its paper and its envelope there.
 * Each change runs through choose, and the basket's line is read afterwards, because a change to
 * one part must leave the other alone.
 */
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

test('paper and envelope are changed from the basket, and what fails is told of', async ({
  page,
  world,
}) => {
  const part = (name: string) => page.getByTestId(`basket.item.0.${name}`);
  const next = () => page.getByRole('button', { name: 'Next' }).last().tap();
  // Both parts are changed in the same way: open the part, press Edit, pick an option, go on.
  const choose = async (name: 'paper' | 'envelope', option: string) => {
    await part(name).tap();
    await page.getByRole('button', { name: 'Edit', exact: true }).tap();
    await page.getByRole('radio', { name: option }).tap();
    await next();
  };

  await page.goto('/screens/CardPreview?design=thanks-photo-landscape-stone&filled=true');
  await next();
  await expect(page.getByRole('radio', { name: 'Matt paper' })).toBeChecked();
  await next();
  await expect(page.getByRole('radio', { name: 'White envelope' })).toBeChecked();
  await next();
  await expect(part('paper')).toContainText('Matt');

  await choose('paper', 'Cotton paper');
  await expect(part('paper')).toContainText('Cotton');
  await choose('envelope', 'Lined envelope');
  await expect(part('envelope')).toContainText('Lined');
  await expect(part('paper')).toContainText('Cotton');

  await world.disturb({
    path: '/api/customer/cart/v1/item/substrate/update',
    refuse: 'SOLD_OUT',
    times: 9,
  });
  await choose('paper', 'Glossy paper');
  await page.getByRole('button', { name: 'OK' }).tap();
  // The glossy paper was refused, so the line must still show the last paper that was accepted.
  await expect(part('paper')).toContainText('Cotton');
});
