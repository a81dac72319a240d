/*
 * Runs the Google Photos picker inside the rendered app, with a user and a current album put into
 * the store beforehand. One test follows navigation after the service is disconnected, the other
 * the reloading of an album when the app returns to the front.
 */
import { act, screen } from '@testing-library/react';
import { HOUR } from '../../helpers/timeUnits';
import { NavigationService } from '../../navigation/NavigationService';
import { appState } from '../../platform/appState';
import { http } from '../../platform/http';
import { disconnectPhotoSource } from '../../services/photoSources/disconnectPhotoSource';
import { renderScreen } from '../../start/testing/renderScreen';
import * as googlePhotos from '../../state/googlePhotos';
import { setUserData } from '../../state/googlePhotosSubscription';

const openAlbum = () => {
  const album = { localIdentifier: 'a', title: 'Norway', assetCount: 1, type: null };
  return renderScreen('SelectGooglePhotosItems', {
    params: { purpose: 'newBook' },
    actions: [
      setUserData({ userId: 'anna', token: 'token' }),
      googlePhotos.setCurrentAlbum({ ...album, previewAsset: null }),
    ],
  });
};

test('whoever comes back to the photos of a disconnected service chooses another one', async () => {
  const app = await openAlbum();
  await screen.findByText('Norway');
  // Wrapped in `act`, so that the effects of a move have run before the next one starts.
  const go = (move: () => void) => act(async () => move());
  await go(() => NavigationService.navigate('ConnectedPhotoSources'));
  await go(() => void app.store.dispatch(disconnectPhotoSource('google_photos')));
  await go(() => NavigationService.goBack());
  expect(app.shown()?.name).toBe('SelectPhotoAlbum');
});

test('loads an album again on return after an hour, when the addresses of its pictures have expired', async () => {
  const request = jest.spyOn(http, 'request');
  // Has to be in place before the screen opens, since the callbacks are later read from its
  // recorded calls.
  const onReturn = jest.spyOn(appState, 'onReturn');
  await openAlbum();
  await screen.findByText('Norway');
  const comeBack = () =>
    act(async () => {
      // Stands in for the app coming back: every callback registered so far is run.
      for (const [callback] of onReturn.mock.calls) callback();
    });
  // Forgets the requests of the first load, which would otherwise count against the return.
  request.mockClear();
  await comeBack();
  expect(request).not.toHaveBeenCalled();
  // Read before the clock is replaced. The first return happens within the hour and must request
  // nothing; the second sees exactly one hour more.
  const now = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(now + HOUR);
  await comeBack();
  expect(request).toHaveBeenCalled();
});
