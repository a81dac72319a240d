/*
 * Runs the photo source screen inside the app to check where its buttons lead.
 */
import { press, renderScreen } from '../../start/testing/renderScreen';

// The whole params object is compared, so a param dropped on the way to the picker fails here.
test('the pickers are told what the photos are for', async () => {
  const params = { purpose: 'newBook', isSpread: true, shouldBeginCheckout: true } as const;
  const app = await renderScreen('SelectPhotoAlbum', { params });
  await press('LocalPhotosScreen');
  expect(app.shown()).toEqual({ name: 'SelectPhotos', params });
});

test('the way back leads home', async () => {
  const app = await renderScreen('SelectPhotoAlbum');
  await press('Back');
  expect(app.shown()?.name).toBe('Home');
});
