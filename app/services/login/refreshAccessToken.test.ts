/*
 * Plays through what becomes of a login when the shop refuses it, answers late or not at all, or
 * when somebody logs in, logs out or deletes the account meanwhile. A fake shop answers the
 * requests and records them in `asked`; the checks then read that list, the tokens and the store.
 * Time is fake as well: `settle` runs pending work to its end, while an advance by some
 * milliseconds stops in the middle of a request. Hook lists and alerts outlive a single test, so
 * whatever a test adds there has to be taken out again.
 */
import { HOUR, SECOND } from '../../helpers/timeUnits';
import { NavigationService } from '../../navigation/NavigationService';
import { alertStack } from '../../platform/alert/alertStack';
import { http } from '../../platform/http';
import { secureStore } from '../../platform/secureStore';
import { loginUser } from '../../state/user';
import { apiRequest } from '../api/apiRequest';
import { onAuthFailure } from '../api/checkResponse';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { openFakeShop } from '../testing/openFakeShop';
import { login } from './authRequests';
import { afterLogin, beforeLogout } from './hooks';
import { deleteAccount } from './leaveAccount';
import { loginNews } from './loginNews';
import { logout, resumeLogout } from './logout';
import { refreshAccessToken } from './refreshAccessToken';
import { registerGuest } from './registerGuest';

const customer = { customerId: 42, roleId: 2 };
const guest = { customerId: 77, roleId: 1 };
/**
 * `readLogin` accepts a renewal only if both tokens are there. The refresh token is derived from
 * the access token, "new" giving "new-refresh", so a check can tell which login a stored token
 * came from.
 */
const loginOf = (who: object, token: string) => ({
  data: {
    accessToken: { token },
    refreshToken: { token: `${token}-refresh` },
    customer: who,
  },
});
const thing = 'https://shop.example/api/thing';

// The handler connects a refused `apiRequest` with the renewal. Navigation becomes a spy, so that
// a move to another screen can be counted.
beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(NavigationService, 'navigate').mockReturnValue(undefined);
  onAuthFailure(refreshAccessToken);
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  afterLogin.length = 0;
  for (const { id } of alertStack.get()) alertStack.remove(id);
});

type Shop = ReturnType<typeof openFakeShop>;
type Ask = Parameters<typeof openFakeShop>[0];

/** A shop that takes only the access token "new" and answers the login's requests as told. */
const openShop = (answers: Partial<Record<keyof typeof endpoints, Ask>>): Shop =>
  openFakeShop((asked) => {
    // Answers given by the test come first. Every other address, an endpoint without an answer
    // included, falls through to the check of the access token.
    for (const [key, answer] of Object.entries(answers)) {
      if (asked.url === getFullUrl(endpoints[key as keyof typeof endpoints])) return answer(asked);
    }
    // A guest registered with the token "guest" is therefore refused again straight away, while
    // one with "new" is served. Tests choose the token by which of the two they need.
    return asked.headers.Authorization === 'Bearer new'
      ? { data: 'here' }
      : { status: 401, text: '{"error":{"message":"Invalid JWT Token"}}' };
  });

const count = ({ asked }: Shop, key: keyof typeof endpoints) =>
  asked.filter(({ url }) => url === getFullUrl(endpoints[key])).length;

/**
 * A customer's login fills `user`, a guest's fills `guest`, and the other one has to be empty.
 * Comparing both at once also catches a login that was added without clearing the one before.
 */
function whoIsLoggedIn({ store }: Shop) {
  const { user, guest } = store.getState();
  return { user, guest };
}

/**
 * `allSettled` takes hold of the work before the timers run, so a rejection on the way counts as
 * handled. Work that waits for itself never settles, and the test runs into its time limit.
 */
async function settle<T>(work: Promise<T>) {
  const end = Promise.allSettled([work]);
  await jest.runAllTimersAsync();
  return (await end)[0];
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

// The last part of each address is the delay of its answer in milliseconds. The refusals at 0 ms
// start the renewal. Storing two tokens at 200 ms each takes about 400 ms, so the refusal at 100
// ms falls into it and must share it. The one at 5000 ms comes when the renewal is over, and must
// not start another.
test('requests that meet an expired token renew it once, whenever they hear of it', async () => {
  const shop = openFakeShop(async ({ url, headers }) => {
    if (url === getFullUrl(endpoints.refreshToken)) return loginOf(customer, 'new');
    await wait(Number(url.split('/').at(-1)));
    return headers.Authorization === 'Bearer new' ? { data: 'here' } : { status: 401, text: '{}' };
  });
  shop.login(customer);
  jest.spyOn(secureStore, 'set').mockImplementation(async (key, token) => {
    await wait(200);
    shop.tokens.set(key, token);
  });
  // Together, while the new tokens are being stored, and long after.
  const work = [0, 0, 100, 5000].map((time) =>
    apiRequest(`${thing}/${time}`, {}, { resultKey: 'data', maxAttempts: 1 }),
  );
  // With `maxAttempts: 1`, the repetition after a renewal evidently does not count as a further
  // attempt.
  expect(await settle(Promise.all(work))).toMatchObject({ value: Array(4).fill('here') });
  expect(count(shop, 'refreshToken')).toBe(1);
  expect(shop.asked.find(({ url }) => url.includes('refresh'))?.headers.Authorization).toBe(
    'Bearer old-refresh',
  );
  expect(Object.fromEntries(shop.tokens)).toEqual({
    accessToken: 'new',
    refreshToken: 'new-refresh',
  });
});

// The last column says whether the login is kept. It is when `readLogin` throws "Network request
// failed" or the request itself gets no answer, as neither says anything about the login. With
// status 200 the words decide: "BUSY Try again later" does not match `ABOUT_LOGIN`, whereas
// "REFRESH_TOKEN_EXPIRED" and "logged in" do.
test.each([
  ['a gateway page', { status: 502, text: '<html>Bad gateway</html>' }, true],
  ["a hotspot's login page", { status: 200, text: '<html>Welcome</html>' }, true],
  ['a bare 503', { status: 503, text: '{"error":null}' }, true],
  [
    'an error of the shop',
    { status: 500, text: '{"error":{"code":"INTERNAL_SERVER_ERROR"}}' },
    true,
  ],
  ['a busy shop', { error: { code: 'BUSY', message: 'Try again later' } }, true],
  ['too many requests', { status: 429, text: '{}' }, true],
  ['no answer', 'offline' as const, true],
  ['a refusal', { status: 400, text: '{"error":{"code":"EXPIRED"}}' }, false],
  ['a bare 403', { status: 403, text: '{}' }, false],
  ['a refusal with status 200', { error: { code: 'REFRESH_TOKEN_EXPIRED' } }, false],
  ['a refusal in words', { error: 'Customer is not logged in' }, false],
])('a refresh answered by %s keeps the login, or ends it', async (_, answer, isKept) => {
  const shop = openShop({
    refreshToken: () => answer,
    logout: () => ({ data: {} }),
    registerGuest: () => loginOf(guest, 'new'),
  });
  shop.login(customer);
  await settle(refreshAccessToken(thing));
  expect(whoIsLoggedIn(shop)).toEqual(
    isKept
      ? { user: { user: customer }, guest: { user: {} } }
      : { user: { user: {} }, guest: { user: guest } },
  );
  // The replacing guest is given "new", so the token shows whether the registration has taken
  // place. `thing` is none of the `STAYING` endpoints, which is why a replacement also leads to
  // the home tab, once.
  expect(shop.tokens.get('accessToken')).toBe(isKept ? 'old' : 'new');
  expect(NavigationService.navigate).toHaveBeenCalledTimes(isKept ? 0 : 1);
});

test('a login that could not be renewed for a moment is soon renewed', async () => {
  let isBusy = true;
  const shop = openShop({
    refreshToken: () => (isBusy ? { status: 503, text: '{}' } : loginOf(customer, 'new')),
  });
  shop.login(customer);
  const ask = () => apiRequest(getFullUrl(endpoints.cartGet), {}, { resultKey: 'data' });
  // Four refusals fail together here. `renewLogin` has to drop `renewal` after a failure as well,
  // or the later request would be handed the old result.
  await settle(Promise.allSettled([ask(), ask(), ask(), ask()]));
  isBusy = false;
  expect(await settle(ask())).toMatchObject({ value: 'here' });
});

// Registrations one and two get a 503, the third succeeds. `replaceLogin` passes a failure on to
// `registerGuestLater` and still rejects for those who wait; `settle` runs the timers of the later
// attempts.
test('a guest who can’t be registered in place of a lost login is registered later', async () => {
  let attempts = 0;
  const shop = openShop({
    refreshToken: () => ({ status: 401, text: '{"error":{"code":"EXPIRED"}}' }),
    logout: () => ({ data: {} }),
    registerGuest: () =>
      ++attempts > 2 ? loginOf(guest, 'guest') : { status: 503, text: '<html>Busy</html>' },
  });
  shop.login(customer);
  await settle(apiRequest(thing, {}, { maxAttempts: 1 }));
  expect(shop.store.getState().guest.user).toEqual(guest);
});

const GONE = { status: 401, text: '{"error":{"message":"Invalid JWT Token"}}' };
const BUSY = { status: 503, text: '<html>Busy</html>' };
type Answers = ('offline' | typeof GONE | { data: object })[];

// The columns are the shop's answers in order, the first news to other tabs, and whether the
// customer is asked to log in. The same 401 means two things: alone, the login has ended and the
// account is still there; after a lost answer, `lostDeletion` names this customer, so the account
// counts as gone and nobody is asked to log in to it.
test.each<[string, Answers, string, boolean]>([
  ['is done', [{ data: {} }], 'accountGone', false],
  ['is done at the second attempt', [BUSY, { data: {} }], 'accountGone', false],
  ['is done, but the answer gets lost', ['offline', GONE], 'accountGone', false],
  ['meets a login that has ended', [GONE], 'logout', true],
  ['fails', [BUSY, BUSY], 'nothing', false],
])('a deletion of the account that %s', async (_, answers, news, isAskedToLogIn) => {
  const tell = jest.spyOn(loginNews, 'tell');
  const shop = openShop({
    accountDelete: () => answers.shift()!,
    refreshToken: () => ({ status: 401, text: '{"error":{"code":"EXPIRED"}}' }),
    logout: () => ({ data: {} }),
    registerGuest: () => loginOf(guest, 'guest'),
  });
  shop.login(customer);
  const { status } = await settle(deleteAccount());
  expect(status).toBe(news === 'nothing' ? 'rejected' : 'fulfilled');
  expect(tell.mock.calls[0]?.[0] ?? 'nothing').toBe(news);
  expect(whoIsLoggedIn(shop)).toEqual(
    news === 'nothing'
      ? { user: { user: customer }, guest: { user: {} } }
      : { user: { user: {} }, guest: { user: guest } },
  );
  expect(alertStack.get()).toHaveLength(isAskedToLogIn ? 1 : 0);
  // `shift` has used up the answers, so the deletion was attempted as often as the row expects.
  expect(answers).toEqual([]);
});

// The shop refuses the token "guest", too, so each repeated request comes back as a failure of the
// new guest's login. `replaceLogin` then throws instead of registering again: during a
// registration because it would wait for itself, afterwards because the last replacement is less
// than an hour old.
test('several requests that lose their login share one new guest, and end', async () => {
  const shop = openShop({
    refreshToken: () => ({ status: 401, text: '{"error":{"code":"EXPIRED"}}' }),
    logout: () => ({ data: {} }),
    registerGuest: () => loginOf(guest, 'guest'),
  });
  // The basket, fetched within each login, is refused to the new guest as well.
  afterLogin.push(() => apiRequest(`${thing}/basket`).catch(() => {}));
  shop.login(customer);
  const work = [1, 2, 3].map((part) =>
    apiRequest(`${thing}/${part}`, {}, { resultKey: 'data', maxAttempts: 1 }),
  );
  await settle(Promise.allSettled(work));
  expect(count(shop, 'registerGuest')).toBe(1);
  expect(shop.store.getState().guest.user).toEqual(guest);
  expect(shop.tokens.get('refreshToken')).toBe('guest-refresh');
});

test('a refresh that ends after a logout does not log the customer in again', async () => {
  const shop = openShop({
    refreshToken: async () => {
      await wait(500);
      return loginOf(customer, 'new');
    },
    logout: () => ({ data: 'bye' }),
  });
  shop.login(customer);
  const refreshed = refreshAccessToken();
  await jest.advanceTimersByTimeAsync(100);
  // The logout forgets the customer at 100 ms, but its request waits for the turn that the renewal
  // holds until 500 ms. `buyTokens` then finds another customer id and drops its answer. Both
  // calls share one run, hence the single request.
  const logouts = Promise.all([logout(), logout()]);
  await settle(refreshed);
  await logouts;
  expect(count(shop, 'logout')).toBe(1);
  expect(whoIsLoggedIn(shop)).toEqual({ user: { user: {} }, guest: { user: {} } });
  expect([...shop.tokens]).toEqual([]);
});

test('with a customer’s login those of the photo services end, a guest keeps them', async () => {
  const { tokens, store } = openShop({ logout: () => ({ data: {} }) });
  const services = ['facebookLogin', 'googleSignIn'];
  for (const key of services) tokens.set(key, '{}');
  await settle(logout());
  expect([...tokens.keys()]).toEqual(services);
  // Only the state gets a customer here, which is all that `forgetCustomer` looks at. The first
  // logout ran without one and left the photo services alone.
  store.dispatch(loginUser(customer));
  await settle(logout());
  expect([...tokens.keys()]).toEqual([]);
});

test('a guest whose registration ends after a login does not take its place', async () => {
  const shop = openShop({
    registerGuest: async () => {
      await wait(500);
      return loginOf(guest, 'guest');
    },
  });
  const registration = registerGuest();
  await jest.advanceTimersByTimeAsync(100);
  // This login is in place at once, without waiting for a turn, so the registration can learn of
  // it only when its own answer arrives at 500 ms.
  shop.login(customer, 'new');
  await settle(registration);
  expect(whoIsLoggedIn(shop)).toEqual({ user: { user: customer }, guest: { user: {} } });
  expect(shop.tokens.get('accessToken')).toBe('new');
});

test('one guest is registered however many ask, after a running logout, and none for a customer', async () => {
  const shop = openShop({
    logout: async () => {
      await wait(1000);
      return { data: {} };
    },
    registerGuest: () => loginOf(guest, 'guest'),
  });
  shop.login(customer);
  expect(await settle(registerGuest())).toMatchObject({ value: undefined });
  expect(shop.asked).toEqual([]);

  // Not awaited, as the shop takes 1000 ms to answer. `run` removes the tokens before the shop is
  // asked, so they are gone after 100 ms already.
  logout();
  await jest.advanceTimersByTimeAsync(100);
  // The app may be closed before the shop answers.
  expect([...shop.tokens]).toEqual([]);
  const end = await settle(Promise.all([registerGuest(), registerGuest()]));
  expect(end).toMatchObject({ value: [{ customer: guest }, { customer: guest }] });
  expect(count(shop, 'registerGuest')).toBe(1);
  expect(shop.tokens.get('accessToken')).toBe('guest');
});

test('what is asked at the first start before there is a guest is done as the guest’s', async () => {
  const shop = openShop({
    registerGuest: async () => {
      await wait(1000);
      return loginOf(guest, 'new');
    },
  });
  // The hook makes the registration wait for `early`, which itself needs the guest. That ends only
  // because `refreshAccessToken` waits for a customer id and not for the end of the registration.
  // `early` is declared further down, but the hook is not called before the shop's answer at 1000
  // ms.
  afterLogin.push(() => early);
  registerGuest();
  const early = apiRequest(thing, {}, { resultKey: 'data', maxAttempts: 1 });
  expect(await settle(early)).toMatchObject({ value: 'here' });
  expect(count(shop, 'refreshToken')).toBe(0);
});

// Without any answers given, the registration meets the 401 as well. `refreshAccessToken` must
// stop polling once the registration is over, although there is still no customer id.
test('a guest whom the shop refuses at the first start leaves nothing waiting', async () => {
  openShop({});
  const work = Promise.allSettled([registerGuest(), apiRequest(thing, {}, { maxAttempts: 1 })]);
  expect(await settle(work)).toMatchObject({
    value: [{ status: 'rejected' }, { status: 'rejected' }],
  });
});

test('what a customer asked does not go on in the next one’s account', async () => {
  const address = getFullUrl(endpoints.shipmentAddressAdd);
  const shop = openFakeShop(async ({ url }) => {
    if (url !== address) return { data: 'here' };
    await wait(500);
    return 'offline';
  });
  shop.login(customer);
  const ask = (url: string) =>
    apiRequest(url, '{"city":"Oslo"}', { method: 'POST', resultKey: 'data', maxAttempts: 3 });
  const adding = ask(address);
  adding.catch(() => {});
  await jest.advanceTimersByTimeAsync(100);
  shop.login({ customerId: 43, roleId: 2 }, 'next');
  expect(await settle(adding)).toMatchObject({ reason: { code: 'CUSTOMER_HAS_LEFT' } });
  // Two of three attempts were left when customer 43 logged in. Sending one of them would have put
  // customer 42's address into the wrong account.
  expect(shop.asked.filter(({ url }) => url === address)).toHaveLength(1);
});

test('a login that hangs fails after 15 s, and lets the next one through', async () => {
  let end = () => {};
  let attempts = 0;
  const hang = () => new Promise<'offline'>((resolve) => (end = () => resolve('offline')));
  const shop = openShop({ login: () => (++attempts === 1 ? hang() : loginOf(customer, 'new')) });
  const answer = jest.mocked(http.request).getMockImplementation()!;
  // Gives the fake shop the time limit that a request asks for. Requests without one get an hour,
  // far beyond the 16 s that pass here.
  jest.mocked(http.request).mockImplementation((url, init) => {
    const late = wait(init?.timeout ?? HOUR).then(() => Promise.reject(new TypeError('Too late')));
    return Promise.race([answer(url, init), late]);
  });
  const logins = Promise.allSettled([1, 2].map(() => login('anna@example.com', 'holiday7')));
  await jest.advanceTimersByTimeAsync(16 * SECOND);
  // Read before `end` releases the first request: the second login must have come through while
  // that one was still unanswered.
  const state = whoIsLoggedIn(shop);
  end();
  expect(state).toEqual({ user: { user: customer }, guest: { user: {} } });
  expect(await logins).toMatchObject([{ status: 'rejected' }, { status: 'fulfilled' }]);
});

// The renewal is answered after 250 ms and stores its tokens at 50 ms each, until about 350 ms. So
// the login comes at its start, during its request, and between its two tokens. In each case it
// has to wait for its turn and store last, or the guest's tokens would replace or mix with the
// customer's.
test.each([0, 100, 300])(
  'who logs in %i ms after the guest’s login began to be renewed is logged in',
  async (after) => {
    const shop = openShop({
      refreshToken: async () => {
        await wait(250);
        return loginOf(guest, 'guest');
      },
      login: () => loginOf(customer, 'new'),
    });
    shop.login(guest);
    jest.spyOn(secureStore, 'set').mockImplementation(async (key, token) => {
      await wait(50);
      shop.tokens.set(key, token);
    });
    const early = apiRequest(thing, {}, { resultKey: 'data', maxAttempts: 1 });
    await jest.advanceTimersByTimeAsync(after);
    await settle(Promise.all([login('anna@example.com', 'holiday7'), early]));
    expect(whoIsLoggedIn(shop)).toEqual({ user: { user: customer }, guest: { user: {} } });
    expect(Object.fromEntries(shop.tokens)).toEqual({
      accessToken: 'new',
      refreshToken: 'new-refresh',
    });
  },
);

describe('a logout of which the shop did not hear', () => {
  const nobody = { user: { user: {} }, guest: { user: {} } };
  const paths = ({ asked }: Shop) =>
    asked.filter(({ url }) => url.includes('/api/')).map(({ url }) => url.split('/').at(-1));
  /** Its request gets lost, or is answered by somebody else, before it arrives. */
  function lose(times: number, answer: Awaited<ReturnType<Ask>> = 'offline') {
    // The first `times` logouts get `answer`, later ones are confirmed. With infinity the count
    // never runs out, and with 0 the first is confirmed.
    const shop = openShop({
      logout: () => (times-- > 0 ? answer : { data: {} }),
      registerGuest: () => loginOf(guest, 'new'),
      login: () => loginOf({ customerId: 43, roleId: 2 }, 'new'),
    });
    shop.login(customer);
    return shop;
  }

  // None of these confirms a logout: there is no answer, the page is not JSON, 502 is not below
  // 300, and an error code makes even a status 200 doubtful.
  test.each<[string, Awaited<ReturnType<Ask>>]>([
    ['nobody', 'offline'],
    ['a hotspot', { status: 200, text: '<html>Welcome</html>' }],
    ['a gateway', { status: 502, text: '{}' }],
    ['a busy shop', { error: { code: 'BUSY' } }],
  ])('but %s, is told before anybody else gets a login', async (_, answer) => {
    const shop = lose(2, answer);
    expect((await settle(logout())).status).toBe('rejected');
    expect([whoIsLoggedIn(shop), [...shop.tokens]]).toEqual([nobody, []]);
    expect((await settle(login('ben@example.com', 'holiday8'))).status).toBe('rejected');
    expect((await settle(registerGuest())).status).toBe('fulfilled');
    expect((await settle(login('ben@example.com', 'holiday8'))).status).toBe('fulfilled');
    // The first two logouts go unheard: the customer's own, and the one ahead of the first login,
    // which fails without being sent. The third, ahead of the guest, is confirmed and removes the
    // note, so the last login needs none.
    expect(paths(shop)).toEqual(['logout', 'logout', 'logout', 'register-guest', 'login']);
  });

  // `isLogoutConfirmed` accepts a status below 300 without an error code or message, which covers
  // a plain text, an empty body and an empty list. The last row has a message, but one that says
  // the login is gone.
  test.each<[string, Awaited<ReturnType<Ask>>]>([
    ['an error text', { error: 'Customer is not logged in' }],
    ['nothing', { status: 200, text: '' }],
    ['an empty list of errors', { error: [] as object }],
    ['a record that the login is gone', { error: { message: 'Invalid JWT Token' } }],
  ])('answered by %s has ended: the next login works at once', async (_, answer) => {
    const shop = lose(Number.POSITIVE_INFINITY, answer);
    expect((await settle(logout())).status).toBe('fulfilled');
    expect((await settle(login('ben@example.com', 'holiday8'))).status).toBe('fulfilled');
    expect(paths(shop)).toEqual(['logout', 'login']);
  });

  test('is told before anything else is asked', async () => {
    const shop = lose(1);
    await settle(logout());
    await settle(apiRequest(thing, {}, { maxAttempts: 1 }));
    // Only the beginning is compared, since `thing` is refused without a login and more requests
    // may follow.
    expect(paths(shop).slice(0, 3)).toEqual(['logout', 'logout', 'thing']);
  });

  test('as the page was closed before it, ends at the next start', async () => {
    const shop = lose(0);
    // This work never finishes being sent, so the logout stays at `begun` with the customer still
    // logged in, just as a closed page would leave it.
    beforeLogout.push(() => () => new Promise(() => {}));
    logout(true);
    await jest.advanceTimersByTimeAsync(100);
    beforeLogout.length = 0;
    expect(whoIsLoggedIn(shop).user.user).toEqual(customer);
    // Ends the login here without asking the shop; the logout is sent in the turn of the
    // registration below. The abandoned call wakes after its 10 s, finds another customer id and
    // stops.
    await settle(resumeLogout());
    expect([whoIsLoggedIn(shop), [...shop.tokens]]).toEqual([nobody, []]);
    await settle(registerGuest());
    expect(paths(shop)).toEqual(['logout', 'register-guest']);
  });
});
