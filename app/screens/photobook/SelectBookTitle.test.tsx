/*
 * Checks the path where the title comes before the photos: the button is disabled while the title
 * is empty, and the typed title travels on as a route parameter.
 */
import { fireEvent, screen } from '@testing-library/react';
import { press, renderScreen } from '../../start/testing/renderScreen';

test('a title asked for before the photos goes with the customer to them', async () => {
  const app = await renderScreen('SelectBookTitle', {
    params: { purpose: 'newBook', isSpread: true },
  });
  const input = await screen.findByTestId('bookTitle');
  expect(screen.getByTestId('SelectTitle').getAttribute('aria-disabled')).toBe('true');
  expect(input.getAttribute('maxlength')).toBe('45');
  fireEvent.change(input, { target: { value: 'Norway' } });
  await press('SelectTitle');
  expect(app.shown()).toMatchObject({
    name: 'SelectPhotos',
    params: { bookTitle: 'Norway', isSpread: true, purpose: 'newBook' },
  });
  // On this path the title is not written to the design, which still has no pages.
  expect(app.store.getState().designStructure.pages).toEqual([]);
});
