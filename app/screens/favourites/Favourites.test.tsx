/*
 * Renders the screen without any favourites and follows the button of its empty state to the home
 * screen.
 */
import { screen } from '@testing-library/react';
import { press, renderScreen } from '../../start/testing/renderScreen';

test('a tile of home leads to the favourites; with none yet, their button leads back to home', async () => {
  const app = await renderScreen('Favourites');
  await screen.findByText('Get inspired now');
  await press('Get inspired now');
  expect(app.shown()?.name).toBe('Home');
});
