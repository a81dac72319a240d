import { screen } from '@testing-library/react';
import { setValue } from '../../../../shop/configuration/values';
import { addPlusItem } from '../../../../shop/membership/plusItems';
import { visitShop } from '../../../start/testing/visitShop';

test.each([
  ['a membership alone', 0, 0],
  ['a membership with a poster', 1, 2],
  ['a membership with so much that everybody has it delivered free', 10, 0],
])('%s: what it saved on delivery is told where it saved any', async (_name, quantity, figures) => {
  const shop = await visitShop('GB', 'en-GB');
  setValue(shop.db, 'membership', 'isSold', true);
  const encPublicDesignId = 'art-lake-84-125';
  if (quantity) await shop.ask('public-design/add', { encPublicDesignId, quantity });
  addPlusItem(shop.request);
  shop.order();
  await shop.open('Confirmation', { encMerchantReference: 'paid' });
  const block = await screen.findByTestId('confirmation.savings');
  expect(block.textContent).toContain('Your membership begins today');
  expect(block.textContent!.match(/£4\.21/g) ?? []).toHaveLength(figures);
});
