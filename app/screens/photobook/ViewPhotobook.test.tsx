/*
 * Shows the book screen for a design that is already in the store, then opens the same book again
 * and expects the retry view once that reading is refused.
 */
import { act, screen } from '@testing-library/react';
import { makeBook } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import { openDesign } from '../../services/designLists/openDesign';
import { renderScreen } from '../../start/testing/renderScreen';
import * as designStructure from '../../state/designStructure';

beforeEach(openEmptyDesign);

test('a link to the book that is in front reads it again', async () => {
  const book = { customerDesignId: 9, productTypeId: 80 };
  const { store } = await renderScreen('ViewPhotobook', {
    params: { ...book, isLoaded: true },
    actions: [designStructure.setData({ ...makeBook([1, 1, 1, 1]), ...book })],
  });
  // Proves that the failure comes from the second reading and was not there from the start.
  expect(screen.queryByText('Try again')).toBeNull();
  await act(async () => void store.dispatch(openDesign(book)));
  // This shop refuses it: there is a way on all the same.
  expect(await screen.findByText('Try again')).toBeTruthy();
});
