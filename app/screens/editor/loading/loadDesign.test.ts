/*
 * Opens a poster with one frame in an in-memory shop, then changes the frame in the store and
 * loads the design again without an id. The page's background must follow the new frame and vanish
 * with it, while `lastModified` stays the same.
 */
import { waitFor } from '@testing-library/react';
import { topics } from '../../../../shop/topics';
import { NavigationService } from '../../../navigation/NavigationService';
import { openEditorFromDesign } from '../../../services/design/opening/openEditorFromDesign';
import { abstractProductGet } from '../../../services/products/abstractProductGet';
import { openFakeShop } from '../../../services/testing/openFakeShop';
import { openShopInMemory } from '../../../services/testing/openShopInMemory';
import { setSagaData } from '../../../state/designStructure';
import { loadDesign } from './loadDesign';

const POSTER = 2221;
const [NATURAL, BLACK] = [3001, 3021];

afterEach(() => jest.restoreAllMocks());

test('a poster is shown in the frame that it has now, which is no change of the customer’s', async () => {
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {});
  const shop = openShopInMemory(topics);
  const { store, login } = openFakeShop(async ({ url, method, body }) =>
    shop.answer(method, url, body),
  );
  login({ customerId: 1, roleId: 1 });
  const design = () => store.getState().designStructure;
  const frame = () => design().pages[0]?.designBackground?.url;

  const { abstractProduct } = await abstractProductGet(POSTER);
  const { internalUid } = abstractProduct.products.find(({ productId }) => productId === POSTER)!;
  const additionalDesignStructureOptions = { posterBindingProductId: NATURAL };
  await store.dispatch(
    openEditorFromDesign({
      internalUid,
      productId: POSTER,
      abstractProduct,
      additionalDesignStructureOptions,
    }),
  );
  // Kept for comparison. It must be a real url, or the check for a different frame below would
  // prove nothing.
  const natural = frame();
  expect(natural).toBeTruthy();

  // As the basket has it meanwhile.
  const { lastModified } = design();
  // The order matters: black is compared with the natural frame still shown, and the last step
  // needs a frame to take away.
  for (const [posterBindingProductId, isShown] of [
    [BLACK, () => !!frame() && frame() !== natural],
    [undefined, () => !frame()],
  ] as const) {
    store.dispatch(setSagaData({ posterBindingProductId }));
    await store.dispatch(loadDesign({}));
    // `loadDesign` resolves without waiting for the frame, which is refreshed after the variants
    // have loaded, hence the polling.
    await waitFor(() => expect(isShown()).toBe(true));
  }
  expect(design().lastModified).toBe(lastModified);
});
