import { act, screen } from '@testing-library/react';
import { NavigationService } from '../../navigation/NavigationService';
import { disconnectPhotoSource } from '../../services/photoSources/disconnectPhotoSource';
import { renderScreen } from '../../start/testing/renderScreen';
import * as googlePhotos from '../../state/googlePhotos';
import { setUserData } from '../../state/googlePhotosSubscription';

test('whoever comes back to the photos of a disconnected service chooses another one', async () => {
  const album = { localIdentifier: 'a', title: 'Norway', assetCount: 1, type: null };
  const app = await renderScreen('SelectGooglePhotosItems', {
    params: { purpose: 'newBook' },
    actions: [
      setUserData({ userId: 'anna', token: 'token' }),
      googlePhotos.setCurrentAlbum({ ...album, previewAsset: null }),
    ],
  });
  await screen.findByText('Norway');
  const go = (move: () => void) => act(async () => move());
  await go(() => NavigationService.navigate('ConnectedPhotoSources'));
  await go(() => void app.store.dispatch(disconnectPhotoSource('google_photos')));
  await go(() => NavigationService.goBack());
  expect(app.shown()?.name).toBe('SelectPhotoAlbum');
});
