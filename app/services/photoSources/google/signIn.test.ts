/*
 * Tests the Google sign-in, the token look-up and the renewal of a login against a fake sign-in
 * kit and a real store state. Each test starts with a kit where everything succeeds and a new
 * shop, then makes single kit calls fail or answer differently. What counts is which kit calls
 * were made and what ended up in `googlePhotosSubscription`.
 */
import { googleSignIn } from '../../../platform/googleSignIn';
import { openFakeShop } from '../../testing/openFakeShop';
import { getGooglePhotosToken } from './getGooglePhotosToken';
import { GOOGLE_PHOTOS_SCOPE } from './googleSignInClientConfig';
import { reLoginGooglePhotos } from './reLoginGooglePhotos';
import { signInGooglePhotos } from './signInGooglePhotos';

// The mock starts as an empty object that `beforeEach` fills. The modules under test hold this
// same object, so it must be filled in place and not replaced.
jest.mock('../../../platform/googleSignIn', () => ({ googleSignIn: {} }));

const kit = jest.mocked(googleSignIn);
const account = { user: { id: 'anna' }, scopes: ['openid', GOOGLE_PHOTOS_SCOPE] };

let shop: ReturnType<typeof openFakeShop>;
beforeEach(() => {
  shop = openFakeShop(() => ({}));
  Object.assign(kit, {
    configure: jest.fn(),
    hasPlayServices: jest.fn(async () => true),
    isSignedIn: jest.fn(async () => true),
    signIn: jest.fn(async () => account),
    signInSilently: jest.fn(async () => account),
    addScopes: jest.fn(async () => undefined),
    getTokens: jest.fn(async () => ({ accessToken: 'new', idToken: '' })),
    signOut: jest.fn(async () => {}),
  });
});

const stored = () => shop.store.getState().googlePhotosSubscription;

test('whoever asks while a sign-in runs shares it', async () => {
  // The interactive call comes first and sets the pending sign-in, so the silent one finds it and
  // waits for the same account.
  const results = await Promise.all([signInGooglePhotos(), signInGooglePhotos(true)]);
  expect(results.map((result) => result?.accessToken)).toEqual(['new', 'new']);
  expect(kit.signIn).toHaveBeenCalledTimes(1);
  expect(kit.signInSilently).not.toHaveBeenCalled();
  expect(stored()).toEqual({ userId: 'anna', token: 'new' });
});

test('silently, nobody is asked', async () => {
  kit.isSignedIn.mockResolvedValue(false);
  // Nobody being signed in is no failure, so this gives nothing although `resolveOnError` is
  // false.
  expect(await signInGooglePhotos(true, false)).toBeUndefined();
  expect(await getGooglePhotosToken()).toBeUndefined();
  expect(kit.signIn).not.toHaveBeenCalled();
});

test('without leave to see photos there is no library, but there is a login', async () => {
  kit.signIn.mockResolvedValue({ ...account, scopes: ['openid'] });
  await expect(signInGooglePhotos(false, false)).rejects.toThrow('Permission not granted');
  expect(await signInGooglePhotos()).toBeUndefined();
  // With the scope check skipped the caller gets its login, but the token isn't stored, because it
  // can't open the library.
  expect(await signInGooglePhotos(false, false, true)).toMatchObject({ accessToken: 'new' });
  expect(stored().token).toBeNull();
  // On iOS the question is put once more.
  kit.addScopes.mockResolvedValue(account);
  expect(await signInGooglePhotos()).toMatchObject({ accessToken: 'new' });
});

// The account is signed out only when the failure's text contains "token"; a lost connection must
// not cost the customer the login.
test.each([
  ['The Google token is no longer good', 1],
  ['Network request failed', 0],
])('after "%s" the account is signed out %i times', async (message, times) => {
  kit.signInSilently.mockRejectedValue(new Error(message));
  expect(await signInGooglePhotos(true)).toBeUndefined();
  expect(kit.signOut).toHaveBeenCalledTimes(times);
});

test('a silent login that fails asks the customer only where that is wanted', async () => {
  // With a token in the store `reLoginGooglePhotos` goes straight to the silent sign-in, without
  // signing out first.
  shop.store.dispatch({
    type: 'googlePhotosSubscription/SET_USER_DATA',
    payload: { userId: 'anna', token: 'old' },
  });
  kit.signInSilently.mockRejectedValue(new Error('gone'));
  await reLoginGooglePhotos();
  expect(stored().token).toBe('old');
  // The silent attempt fails again, and the second argument makes it start over with the customer
  // being asked.
  await reLoginGooglePhotos(true, true);
  expect(kit.signIn).toHaveBeenCalledTimes(1);
  expect(stored().token).toBe('new');
});
