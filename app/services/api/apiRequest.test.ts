/*
 * Puts apiRequest through its whole behaviour against a fake shop: how parameters are sent, when
 * it tries again, what it reports, what counts as an error, when the login is renewed and how long
 * it waits. Clocks are fake throughout, so pauses of many seconds pass at once and can be measured
 * exactly. Most tests start a request, let outcome run all timers and compare both the ending and
 * the requests that the shop saw.
 */
import { analytics } from '../../platform/analytics';
import { http } from '../../platform/http';
import { isNetworkFailure } from '../../platform/http/isNetworkFailure';
import { social } from '../../platform/social';
import { openFakeShop } from '../testing/openFakeShop';
import { apiRequest } from './apiRequest';
import { onAuthFailure } from './checkResponse';
import { type EndpointKey, endpoints } from './endpoints';
import { getFullUrl } from './getFullUrl';

const url = 'https://shop.example/api/thing';
const refused = { error: { code: 'NOT_THERE', message: 'No such thing' }, requestId: 'r1' };

// Date.now is faked along with the timers, which is why the tests can read off the length of
// pauses.
beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** Lets a request run through all its pauses and tells how it ended. */
async function outcome(request: Promise<unknown>) {
  // Both endings are handled before the timers run; a request failing in the meantime would
  // otherwise count as an unhandled rejection. The result is { result } or { failure }, so one
  // comparison covers both.
  const end = request.then(
    (result) => ({ result }),
    (failure) => ({ failure }),
  );
  await jest.runAllTimersAsync();
  return end;
}

// The columns are a title, the address, the parameters, the extra query and the expected end of
// the address. Values of a record are encoded and undefined ones left out, while ready queries and
// the extra query go out as written.
test.each([
  ['a record', url, { a: 1, b: 'x y&z' }, undefined, '/thing?a=1&b=x%20y%26z'],
  ['an empty record', url, {}, undefined, '/thing'],
  ['a record after a query', `${url}?lazy=7`, { a: 1 }, undefined, '/thing?lazy=7&a=1'],
  ['an empty record after a query', `${url}?lazy=7`, {}, undefined, '/thing?lazy=7'],
  ['a record and more query', url, { a: 1, left: undefined }, 'f[0]=red', '/thing?a=1&f[0]=red'],
  ['a ready query', url, 'a=1', undefined, '/thing?a=1'],
  ['a ready query after a query', `${url}?lazy=7`, 'a=1', undefined, '/thing?lazy=7&a=1'],
])('a GET sends %s in its address', async (_, address, params, extra, expected) => {
  // No resultKey is given, so this also shows that payload is what comes back by default.
  const { asked } = openFakeShop(() => ({ payload: 'here' }));
  const end = await outcome(apiRequest(address, params, { extraQuery: extra }));
  expect(end).toEqual({ result: 'here' });
  expect(asked.map((request) => request.url)).toEqual([`https://shop.example/api${expected}`]);
});

// Text that is empty or no JSON still goes out as a JSON body, with nothing but the device in it.
// The resultKey is a path: data.events reaches into data.
test('a POST sends text as JSON with the device, and a record as a form without it', async () => {
  const { asked } = openFakeShop(() => ({ data: { events: [1] } }));
  for (const params of ['{"a":1}', '', 'no JSON', { a: 'x y', b: 2 }]) {
    expect(
      await outcome(apiRequest(url, params, { method: 'POST', resultKey: 'data.events' })),
    ).toEqual({ result: [1] });
  }
  const device = { clientInfo: expect.objectContaining({ platform: 2 }) };
  expect(asked.slice(0, 3).map(({ body }) => JSON.parse(body))).toEqual([
    { a: 1, ...device },
    device,
    device,
  ]);
  expect(asked[3]).toMatchObject({
    body: 'a=x%20y&b=2',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
  });
});

// Times are counted from the start of the request: 0, 1000 and 3000 mean pauses of 1000 and then
// 2000 milliseconds. A maximum of 0 still allows one attempt, and without a connection there is
// only one although three are allowed.
test.each([
  ['a refusal', refused, 3, [0, 1000, 3000], refused.error],
  ['a single attempt', refused, 0, [0], refused.error],
  ['no connection', 'offline' as const, 3, [0], expect.any(TypeError)],
  [
    'an answer that is no JSON, while the shop can be reached',
    { status: 502, text: '<html>' },
    2,
    [0, 1000],
    new Error('We were not able to perform the action at this time. Please try again.', {
      cause: new Error("Can't parse JSON, response status: 502"),
    }),
  ],
])('after %s it tries again only where that may help, ever later', async (...row) => {
  const [, answer, attempts, expectedTimes, failure] = row;
  const start = Date.now();
  const times: number[] = [];
  openFakeShop((asked) => {
    // Pings and reports: none of them breaks down.
    if (asked.url !== url) return answer === 'offline' ? answer : {};
    // Only requests to the address under test are timed; pings and reports would blur the list.
    times.push(Date.now() - start);
    return answer;
  });
  const end = await outcome(apiRequest(url, {}, { resultKey: 'data', maxAttempts: attempts }));
  expect(end).toEqual({ failure });
  expect(times).toEqual(expectedTimes);
});

test('reports of refused requests tell what failed, once, and nothing about the customer', async () => {
  const logged = jest.spyOn(analytics, 'logEvent').mockReturnValue();
  const shared = jest.spyOn(social, 'logEvent').mockReturnValue();
  const shop = openFakeShop(() => refused);
  shop.login({ customerId: 42, email: 'ann@example.com' }, 'secret-token');
  // These values stand in the body of each request to the listed endpoints, so a report that
  // copied its parameters would show them.
  const secrets = { email: 'ann@example.com', street: 'Elm Road 5', reference: 'card-77' };
  const keys: EndpointKey[] = [
    'login',
    'register',
    'shipmentAddressAdd',
    'shipmentAddressUpdate',
    'cartAddressUpdate',
    'paymentCreditCardChargeStoredCard',
    'createPaymentSession',
  ];
  for (const key of keys) {
    await outcome(
      apiRequest(getFullUrl(endpoints[key]), JSON.stringify(secrets), { method: 'POST' }),
    );
  }
  // This request has harmless parameters, which the report is expected to contain: dataParams is
  // checked below.
  await outcome(apiRequest(url, { designId: 7 }));

  // Seven endpoints and the last request make eight reports, one for each request however often it
  // was tried.
  expect(logged).toHaveBeenCalledTimes(keys.length + 1);
  const reports = JSON.stringify([logged.mock.calls, shared.mock.calls]);
  expect(reports).not.toMatch(/ann@|Elm Road|card-77|secret-token/);
  expect(logged).toHaveBeenLastCalledWith(
    'api_error',
    expect.objectContaining({
      error: expect.objectContaining({ code: 'NOT_THERE' }),
      dataParams: { designId: 7 },
      requestId: 'r1',
      domain: 'shop.example',
      url: '/api/thing',
    }),
  );
});

/**
 * The error here is a bare string instead of an object with code and message.
 */
const text = (status: number) => ({ status, text: '{"error":"No such thing"}' });

// Status 500 fails even unchecked, 404 and 200 only when checked. The code is made from the
// status, as in HTTP_404, and with 200 there is none. saveAddress relies on that prefix to tell
// such errors from a refusal by the shop.
test.each([
  [500, false, { code: 'HTTP_500', message: 'No such thing' }],
  [404, false, undefined],
  [404, true, { code: 'HTTP_404', message: 'No such thing' }],
  [200, false, undefined],
  [200, true, { message: 'No such thing' }],
])('a plain text with status %i, checked: %s, is the error %j', async (...row) => {
  const [status, checkStatus, failure] = row;
  openFakeShop((asked) => (asked.url === url ? text(status) : {}));
  const end = await outcome(apiRequest(url, {}, { checkStatus, maxAttempts: 1 }));
  expect(end).toEqual(failure ? { failure } : { result: undefined });
});

/**
 * Carries no error at all, so only the status can give the missing login away; badToken is the
 * reverse and has just the message.
 */
const bare401 = { status: 401, text: '{"payload":"refused"}' };
const badToken = { error: { message: 'Invalid JWT Token' } };

// The columns are a title, the address, the answer, the customer, checkAuth and whether a renewal
// is expected. Status 401 renews even for a guest and an unchecked request, but not for the login
// itself, which would go round in circles. A message counts only for a known customer whose
// request checks it.
test.each([
  ['status 401', url, bare401, 42, true, true],
  ['status 401 to a request that does not check', url, bare401, undefined, false, true],
  ['status 401 to the login itself', getFullUrl(endpoints.login), bare401, 42, true, false],
  ['a bad token', url, badToken, 42, true, true],
  ['a bad token of a guest', url, badToken, undefined, true, false],
  ['a bad token to a request that does not check', url, badToken, 42, false, false],
  ['a plain text', url, { error: 'Customer is not logged in!' }, 42, true, true],
])('%s renews the login and asks again, or does not', async (...row) => {
  const [, address, answer, customerId, checkAuth, isRenewed] = row;
  // Only the renewed token gets the payload, so the result 'here' proves that the request was sent
  // again with it.
  const shop = openFakeShop(({ headers }) =>
    headers.Authorization === 'Bearer new' ? { payload: 'here' } : answer,
  );
  shop.login({ customerId });
  const renew = jest.fn(async () => shop.tokens.set('accessToken', 'new'));
  onAuthFailure(renew);
  // With a single attempt allowed, the request after the renewal must come on top of the attempts.
  const end = await outcome(apiRequest(address, {}, { checkAuth, maxAttempts: 1 }));
  expect(renew).toHaveBeenCalledTimes(isRenewed ? 1 : 0);
  if (isRenewed) expect(end).toEqual({ result: 'here' });
  else expect(end).not.toEqual({ result: 'here' });
});

// The status is 200 but the body can't be read to its end. The failure must pass for one of the
// network and not for bad JSON, so that callers know the shop may have done its work.
test('an answer that breaks off is none: what was asked for may be done', async () => {
  jest.spyOn(http, 'request').mockResolvedValue({
    status: 200,
    json: async () => {
      throw new TypeError('Failed to fetch');
    },
  } as unknown as Response);
  const { failure } = (await outcome(apiRequest(url, '{}', { maxAttempts: 1 }))) as {
    failure?: unknown;
  };
  expect(isNetworkFailure(failure)).toBe(true);
});

test.each([
  ['says nothing any more, not even to a ping', false, { failure: expect.any(TypeError) }, 15_000],
  ['only takes its time', true, { result: 'here' }, 40_000],
])('a shop that %s', async (_, answersPings, expected, after) => {
  const start = Date.now();
  // Stands in for the network: a request to the shop answers after 40 seconds, and an abort
  // rejects it at once. A ping answers immediately or fails when its own timeout is over.
  jest.spyOn(http, 'request').mockImplementation((address, { signal, timeout } = {}) => {
    const isPing = String(address).includes(endpoints.ping);
    return new Promise((resolve, reject) => {
      const json = async () => ({ payload: 'here' });
      const answer = () => resolve({ status: 200, json } as Response);
      const fail = () => reject(new TypeError('Network request failed'));
      signal?.addEventListener('abort', fail);
      if (!isPing) setTimeout(answer, 40_000);
      else if (answersPings) answer();
      else setTimeout(fail, timeout);
    });
  });
  let took = 0;
  // Taken when the request itself ends. outcome runs on until no timer is left, and the answer due
  // at 40 seconds would hide that a silent shop was given up after 15.
  const request = apiRequest(url).finally(() => {
    took = Date.now() - start;
  });
  expect(await outcome(request)).toEqual(expected);
  expect(took).toBe(after);
});
