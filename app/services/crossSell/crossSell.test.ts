/*
 * Runs the choice of a basket design against a real store in three steps that build on each other:
 * an empty basket, a basket without drafts, then one with drafts. Each step keeps the state of the
 * one before, so their order matters.
 */
import { cartSetData } from '../../state/cart';
import { save } from '../../state/draft';
import { setLastCustomerDesignIdAddedToBasket } from '../../state/global';
import { openShopWith } from '../testing/openShopWith';
import { getFromBasketLastCustomerDesignIdWithPhoto } from './lastDesignInBasket';

test('the last design with photos wins over later ones without', () => {
  const { store } = openShopWith({});
  store.dispatch(setLastCustomerDesignIdAddedToBasket(9));
  expect(getFromBasketLastCustomerDesignIdWithPhoto(store.getState())).toBe(9);

  const line = (customerDesignId: number | null, productTypeId = 5) => ({
    orderItemId: customerDesignId ?? 99,
    customerDesignId,
    productTypeId,
    quantity: 1,
  });
  // Product types 84 and 101 don't count as editable, so design 2 is the last candidate. Were the
  // line with null kept, the answer would fall back to 9.
  const items = [line(1), line(2), line(3, 84), line(null, 101)];
  store.dispatch(cartSetData({ carts: [{ orderId: 1, items }] }));
  expect(getFromBasketLastCustomerDesignIdWithPhoto(store.getState())).toBe(2);

  const designStructure = { draftId: 'a', customerDesignId: 1, photos: [{}] };
  store.dispatch(save({ draft: { ts: 1, designStructure } }));
  // A draft without a design of the shop's belongs to no item.
  store.dispatch(save({ draft: { ts: 2, designStructure: { draftId: 'b', photos: [{}] } } }));
  // Design 1 comes earlier in the basket than 2, but has a draft with a photo.
  expect(getFromBasketLastCustomerDesignIdWithPhoto(store.getState())).toBe(1);
});
