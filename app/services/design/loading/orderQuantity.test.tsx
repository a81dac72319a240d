/*
 * Checks that a design saved in one session is ordered in another in the quantity its product is
 * sold in. The first store opens a template and sends it to the shop; the second gets just the id
 * and the product type.
 */
import { act } from '@testing-library/react';
import { PRODUCT_TYPES } from '../../../../shop/catalogue/products';
import { setProductTypes } from '../../../products/productTypeTiers';
import { visitShop } from '../../../start/testing/visitShop';
import { orderQuantitySelector } from '../../../state/designOptionSelectors';
import { sendDesignToBackend } from '../saving/sendDesignToBackend';
import { loadCustomerDesign } from './loadCustomerDesign';
import { loadPublicDesign } from './loadPublicDesign';

test.each([
  ['a mug', 'mug-simple-20x9', 806, 1],
  ['a mug with a picture all around', 'mug-wrap-21x10', 806, 1],
  ['a calendar', 'calendar-lora-landscape-stone', 312, 1],
  ['a card', 'wedding-arch-portrait-sage', 621, 10],
])('%s that another phone made is ordered as it is sold', async (...row) => {
  const [, encPublicDesignId, categoryId, quantity] = row;
  setProductTypes(PRODUCT_TYPES);
  const shop = await visitShop('GB', 'en-GB');
  const other = (await shop.enter()).store;
  await act(() => other.dispatch(loadPublicDesign({ encPublicDesignId, categoryId })));
  const { designStructure } = other.getState();
  const { customerDesignId } = (await other.dispatch(sendDesignToBackend(designStructure)))!;

  // Enters the same shop again, for a store that hasn't opened the template.
  const { store } = await shop.enter();
  const productTypeId = designStructure.productTypeId!;
  // No quantity is handed over, so the card's 10 has to be found by the load itself.
  const saved = { customerDesignId, productTypeId, reorder: false };
  await act(() => store.dispatch(loadCustomerDesign(saved)));
  expect(orderQuantitySelector(store.getState())).toBe(quantity);
});
