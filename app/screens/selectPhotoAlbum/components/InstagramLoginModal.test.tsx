/*
 * Plays Instagram's side of the login by calling the props that the modal gives to a mocked
 * sign-in view. The view renders only a word, and whether that word is on the page tells if the
 * login is open. The token requests are mocked too, so the tests see which code is exchanged and
 * what reaches the callbacks.
 */
import { act, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { SignInView, type SignInViewProps } from '../../../platform/signInView';
import {
  exchangeInstagramCode,
  exchangeInstagramLongLivedToken,
} from '../../../services/photoSources/instagram/instagramTokens';
import { InstagramLoginModal, type InstagramLoginModalHandle } from './InstagramLoginModal';

jest.mock('../../../platform/signInView', () => ({ SignInView: jest.fn(() => 'Instagram') }));
// Automocked: the exchanges return undefined until beforeEach gives them results.
jest.mock('../../../services/photoSources/instagram/instagramTokens');
jest.mock('../../../settings', () => ({
  settings: {
    ...jest.requireActual('../../../settings').settings,
    instagramClientId: 'app',
    instagramApiUrl: 'https://api.example',
    instagramRedirectUrl: 'https://shop.example/designer',
    instagramHomeUrl: 'https://instagram.example/',
  },
}));

const token = { accessToken: 'long', expiresTimestamp: 1 };

/**
 * Renders the modal, shows it through its ref and returns the means to drive it.
 */
function open() {
  const ref = createRef<InstagramLoginModalHandle>();
  const onLoginSuccess = jest.fn();
  const onLoginFailure = jest.fn();
  render(
    <InstagramLoginModal
      ref={ref}
      onLoginSuccess={onLoginSuccess}
      onLoginFailure={onLoginFailure}
    />,
  );
  act(() => ref.current?.show());
  // Reads the props of the latest render at each call, because the handlers and the address change
  // when the web view is mounted anew.
  const view = () => jest.mocked(SignInView).mock.lastCall?.[0] as SignInViewProps;
  return {
    onLoginSuccess,
    onLoginFailure,
    view,
    // The async act waits for the promises of the token exchange, so the outcome can be checked
    // right after it.
    go: (address: string) => act(async () => view().onNavigate(address)),
    isOpen: () => screen.queryByText('Instagram') !== null,
  };
}

beforeEach(() => {
  // Resetting first clears the calls that an earlier test recorded, which the exact call lists
  // below depend on.
  jest.mocked(exchangeInstagramCode).mockReset().mockResolvedValue('short');
  jest.mocked(exchangeInstagramLongLivedToken).mockReset().mockResolvedValue(token);
});

test('the code with which Instagram sends the customer back becomes a login, once', async () => {
  const { view, go, onLoginSuccess, isOpen } = open();
  // The state is random, so it is cut off to compare the rest and to send it back in the answer.
  const [asked, state] = view().address.split('&state=');
  expect(asked).toBe(
    'https://api.example/oauth/authorize/?client_id=app&redirect_uri=https://shop.example/designer' +
      '&response_type=code&scope=user_profile,user_media',
  );
  // Without a challenge before it, the home page changes nothing.
  await go('https://instagram.example/');
  // Taken once, so that both calls go to the handler of the same render.
  const { onNavigate } = view();
  // The second address has the same host and a valid code, but arrives while the first exchange is
  // still running and is ignored.
  await act(async () => {
    onNavigate(`https://shop.example/designer?code=abc&state=${state}#_`);
    onNavigate(`https://shop.example/elsewhere?code=abc&state=${state}`);
  });
  expect(jest.mocked(exchangeInstagramCode).mock.calls).toEqual([['abc']]);
  expect(exchangeInstagramLongLivedToken).toHaveBeenCalledWith('short');
  expect(onLoginSuccess.mock.calls).toEqual([[token]]);
  expect(isOpen()).toBe(false);
});

// A missing, an empty and a foreign state all differ from the random one, and the check comes
// before the code is exchanged.
test.each(['', '&state=', '&state=of-another-login'])(
  'a code that nobody has asked for (%j) connects no account',
  async (state) => {
    const { go, onLoginFailure } = open();
    await go(`https://shop.example/designer?code=of-somebody-else${state}`);
    expect(onLoginFailure).toHaveBeenCalledTimes(1);
    expect(exchangeInstagramCode).not.toHaveBeenCalled();
  },
);

test('a refusal ends the login as a failure', async () => {
  const declined = open();
  await declined.go('https://shop.example/designer?error=access_denied');
  expect(declined.onLoginFailure).toHaveBeenCalledTimes(1);
  expect(declined.onLoginSuccess).not.toHaveBeenCalled();

  // The first login has closed by now, so the word is on the page once and the query finds a
  // single match.
  const broken = open();
  // Plain page text isn't JSON, and the parse error is swallowed.
  act(() => broken.view().onText('Log in'));
  expect(broken.isOpen()).toBe(true);
  const error = { error_type: 'OAuthException', code: 400 };
  act(() => broken.view().onText(JSON.stringify(error)));
  expect(broken.onLoginFailure).toHaveBeenCalledWith(error);
});

test('after a security question the login begins anew', async () => {
  // The modal waits on a timer before it mounts the web view again.
  jest.useFakeTimers();
  const { go, isOpen, onLoginFailure } = open();
  await go('https://instagram.example/challenge/7');
  // Home after a challenge asks for a retry: the web view goes while the modal stays, so neither
  // callback is called.
  await go('https://instagram.example/');
  expect(isOpen()).toBe(false);
  act(() => jest.advanceTimersByTime(1000));
  expect(isOpen()).toBe(true);
  expect(onLoginFailure).not.toHaveBeenCalled();
  jest.useRealTimers();
});
