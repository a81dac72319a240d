/*
 * Checks that disconnecting Google Photos wins over a silent token renewal that still waits for
 * its answer. The test holds the token reply back, disconnects, and only then lets the reply
 * through. Neither the state nor the stored tokens may take up the new login, and the cached
 * answers of the other service must remain.
 */
import { cacheGet } from '../../helpers/expiringCache';
import { keyStore } from '../../platform/keyStore';
import { settings } from '../../settings';
import { setUserData } from '../../state/googlePhotosSubscription';
import { openFakeShop } from '../testing/openFakeShop';
import { disconnectPhotoSource } from './disconnectPhotoSource';
import { GOOGLE_PHOTOS_SCOPE } from './google/googleSignInClientConfig';
import { signInGooglePhotosSilently } from './google/signInGooglePhotos';
import { photoAnswerKey } from './photoAnswers';

test('a disconnected service stays so, though its login was just being renewed', async () => {
  let renew = (_answer: object) => {};
  const shop = openFakeShop(({ url }) =>
    url === `${settings.googleOauthUrl}/token`
      ? new Promise<object>((resolve) => {
          renew = resolve;
        }).then((answer) => ({ ...answer }))
      : {},
  );
  const session = { user: { id: 'anna' }, scopes: [GOOGLE_PHOTOS_SCOPE], refreshToken: 'r' };
  shop.tokens.set('googleSignIn', JSON.stringify({ ...session, accessToken: 'old', idToken: 'i' }));
  shop.store.dispatch(setUserData({ userId: 'anna', token: 'old' }));
  // Caches an answer for each of two services, to show that forgetting one spares the other.
  const ask = (source: 'google_photos' | 'facebook') =>
    cacheGet(photoAnswerKey(source, 'album'), 1000, () => ['a photo']);
  await Promise.all([ask('google_photos'), ask('facebook')]);

  const renewal = signInGooglePhotosSilently();
  // Disconnecting before the renewal has sent its request would not test the race, so this waits
  // for it.
  while (!shop.asked.length) await new Promise((go) => setTimeout(go));
  await shop.store.dispatch(disconnectPhotoSource('google_photos'));
  renew({ access_token: 'new', expires_in: 3600, id_token: `.${btoa('{"sub":"anna"}')}.` });
  expect(await renewal).toBeUndefined();
  expect(shop.store.getState().googlePhotosSubscription.token).toBeNull();
  expect([...shop.tokens.keys()]).toEqual([]);
  const kept = (await keyStore.keys()).filter((key) => key.startsWith('photos-'));
  expect(kept).toEqual([expect.stringContaining('facebook'), expect.stringContaining('facebook')]);
});
