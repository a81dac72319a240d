/*
 * Follows a design from its first upload to its duplicate in the basket, to prove that a change
 * held only in a local draft reaches the server before the copy is made.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { rowsOf } from '../../../shop/server/rowsOf';
import { addDesignToCartRequest } from '../../services/cart/cartAddRequests';
import { loadPublicDesign } from '../../services/design/loading/loadPublicDesign';
import { saveCurrentDraft } from '../../services/design/saving/drafts';
import { saveDesignToBackendSaga } from '../../services/design/saving/saveDesignToBackendSaga';
import { press } from '../../start/testing/renderScreen';
import { visitShop } from '../../start/testing/visitShop';
import { setTextFieldContent } from '../../state/designStructure';
import { save } from '../../state/draft';

test('a design that was just changed is duplicated as it is now', async () => {
  const shop = await visitShop('GB', 'en-GB');
  const { store } = await shop.open('EditAddress');
  const encPublicDesignId = 'wedding-arch-portrait-sage';
  await act(() => store.dispatch(loadPublicDesign({ encPublicDesignId, categoryId: 621 })));
  store.dispatch(saveCurrentDraft());
  // The server now holds the design without the later text, and the cart holds 10 of it.
  await addDesignToCartRequest((await store.dispatch(saveDesignToBackendSaga()))!, 10);
  // From here on the new text exists in the local draft alone.
  store.dispatch(setTextFieldContent(0, 0, 'Just changed'));
  store.dispatch(saveCurrentDraft());
  const drafts = Object.values(store.getState().draft);

  // The drafts are handed over to the store of the newly opened basket, which is where duplicating
  // looks for them.
  const app = await shop.open('Basket');
  await act(async () => {
    for (const draft of drafts) app.store.dispatch(save({ draft: draft! }));
  });
  await press('basket.item.0.options');
  await press('Duplicate');
  await screen.findByTestId('basket.item.1');
  // Both rows, the original and the copy, must contain the new text; copying before saving would
  // fail this.
  await waitFor(() => {
    const designs = rowsOf<{ structure: string }>(shop.db, 'SELECT * FROM customerDesigns');
    expect(designs.map(({ structure }) => structure.includes('Just changed'))).toEqual([
      true,
      true,
    ]);
  });
});
