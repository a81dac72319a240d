/*
 * Runs the account routes against one test shop that is opened once and shared by all the tests
 * here. Since its data lasts from test to test, each test registers e-mail addresses of its own.
 * The tests follow whole stories, from guest to customer to deleted account, and look at the
 * answers of the routes rather than into the database.
 */
import { openTestShop } from '../testing/openTestShop.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

const PROFILE = '/api/customer/profile/v1/get';
/**
 * With `optInEmail` alone, registering should give communication level 5.
 */
const person = {
  email: 'Jan@example.com',
  password: 'tulips4all',
  firstName: 'Jan',
  lastName: 'de Vries',
  countryId: 'NL',
  optInEmail: true,
};

const bearer = (token: string) => ({ Authorization: `Bearer ${token}` });

// Guest tokens are made to expire, then renewed twice with the same refresh token.
test('an access token ends, and the refresh token outlives an answer that got lost', async () => {
  const { data: first } = await shop.ask('/api/auth/v1/register-guest', {});
  await shop.ask('/testing/tokens/expire', {});
  const refused = await shop.ask(PROFILE, {}, bearer(first.accessToken.token));
  expect(refused).toMatchObject({ status: 401, error: { code: 'NOT_LOGGED_IN' } });

  const refresh = (token: string) => shop.ask('/api/auth/v1/refresh-token', {}, bearer(token));
  // This answer is dropped, as if the connection had failed; the same token must then work once
  // more.
  await refresh(first.refreshToken.token);
  const { data: second } = await refresh(first.refreshToken.token);
  expect(second.customer.customerId).toBe(first.customer.customerId);
  expect((await shop.ask(PROFILE, {}, bearer(second.accessToken.token))).status).toBe(200);

  // Using the second refresh token shows that its answer arrived, so from here on the first one is
  // refused.
  await refresh(second.refreshToken.token);
  expect((await refresh(first.refreshToken.token)).status).toBe(401);
  // An access token is no good for refreshing, even a valid one.
  expect((await refresh(second.accessToken.token)).status).toBe(401);
});

test('a customer registers once, logs in, and keeps what was made as a guest', async () => {
  const guest = await shop.ask('/api/auth/v1/register-guest', {});
  // Only the part before the first semicolon goes back, as a browser would send it; `Path` and
  // `Max-Age` are not part of a cookie request.
  const cookie = { Cookie: (guest.headers.get('set-cookie') as string).split(';')[0] as string };
  await shop.ask(
    '/api/customer/cart/v1/voucher/add',
    { code: ' hello15 ' },
    bearer(guest.data.accessToken.token),
  );

  // The guest is recognised by the cookie, not by a bearer token: `logIn` looks for the earlier
  // session there and moves the voucher to the new customer.
  const { data: customer } = await shop.ask('/api/auth/v2/register', person, cookie);
  expect(customer.customer).toMatchObject({ roleId: 2, firstName: 'Jan', communicationLevel: 5 });
  const cart = await shop.ask('/api/customer/cart/v1/get', {}, bearer(customer.accessToken.token));
  expect(cart.data.vouchers).toMatchObject([{ code: 'HELLO15' }]);

  // Differs from the first address only in upper and lower case, which the e-mail column ignores.
  const again = await shop.ask('/api/auth/v2/register', { ...person, email: 'jan@EXAMPLE.com' });
  expect(again.error).toMatchObject({ code: 'EMAIL_ALREADY_REGISTERED', details: [] });
  const login = (password: string) =>
    shop.ask('/api/auth/v1/login', { email: 'jan@example.com', password });
  expect((await login(person.password)).data.customer.customerId).toBe(
    customer.customer.customerId,
  );
  expect((await login('tulips4al')).error?.code).toBe('WRONG_CREDENTIALS');
});

test('a deleted account takes all that is its own along, and its e-mail is free again', async () => {
  const register = (email: string) => shop.ask('/api/auth/v2/register', { ...person, email });
  const remove = (token: string) =>
    shop.ask('/api/customer/settings/profile/v1/delete', undefined, bearer(token));
  const basket = async (token: string) =>
    (await shop.ask('/api/customer/cart/v1/get', {}, bearer(token))).data?.vouchers;

  // The second account is there to show that deleting the first leaves other customers' rows
  // alone.
  const [gone, other] = [await register('gone@example.com'), await register('other@example.com')];
  const tokens = [gone.data.accessToken.token, other.data.accessToken.token];
  for (const token of tokens) {
    await shop.ask('/api/customer/cart/v1/voucher/add', { code: 'HELLO15' }, bearer(token));
  }
  expect((await remove(tokens[0])).status).toBe(200);
  expect((await shop.ask(PROFILE, {}, bearer(tokens[0]))).status).toBe(401);
  const login = { email: 'gone@example.com', password: person.password };
  expect((await shop.ask('/api/auth/v1/login', login)).error?.code).toBe('WRONG_CREDENTIALS');
  expect(await basket(tokens[1])).toHaveLength(1);

  const again = await register('gone@example.com');
  // The new account under the old address must not find the voucher of the deleted one.
  expect(await basket(again.data.accessToken.token)).toEqual([]);

  const guest = await shop.ask('/api/auth/v1/register-guest', {});
  expect((await remove(guest.data.accessToken.token)).error?.code).toBe('NO_ACCOUNT');
});

// The weak password is long enough but has no digit. The tax number has a wrong last digit:
// 111444777 gives the check digits 3 and 5, since 162 × 10 leaves 3 and 204 × 10 leaves 5 when
// divided by 11, and here it ends in 36.
test.each([
  ['a weak password', { password: 'tulipsforall' }, 'PASSWORD_NOT_MEET_SECURITY_POLICY'],
  ['no e-mail', { email: undefined }, 'BAD_REQUEST'],
  ['an e-mail of another type', { email: { $ne: '' } }, 'BAD_REQUEST'],
  [
    'a tax number that fails its check',
    { countryId: 'BR', cpf: '111.444.777-36' },
    'CPF_VALUE_IS_NOT_VALID',
  ],
])('nobody is registered with %s', async (_, wrong, code) => {
  // `wrong` is spread last so that it replaces the good value, or adds a field such as `cpf`.
  const fields = { ...person, email: 'new@example.com', ...wrong };
  expect((await shop.ask('/api/auth/v2/register', fields)).error?.code).toBe(code);
  // Logging in must fail as well, which shows that the refusal left no account behind.
  const login = { email: 'new@example.com', password: fields.password };
  expect((await shop.ask('/api/auth/v1/login', login)).error).toBeDefined();
});

test('a recovery code from the letter sets a new password once and ends other logins', async () => {
  const email = 'lost@example.com';
  const { data: before } = await shop.ask('/api/auth/v2/register', { ...person, email });
  await shop.ask('/api/auth/v1/password-recovery/request-recovery', { email });
  const letter = (await shop.ask('/testing/letters')).data.letters.at(-1);
  // Codes run from 100000 to 999999, so turning one into a number loses no leading zero.
  const code = Number(/\d{6}/.exec(letter)?.[0]);
  const change = (tried: number) =>
    shop.ask('/api/auth/v1/password-recovery/change-password', {
      email,
      code: tried,
      newPassword: 'roses4all',
    });
  // Surely another code than the right one; it uses up one of the five tries.
  expect((await change(code === 999_999 ? 1 : code + 1)).error?.code).toBe('INVALID_RECOVERY_CODE');
  // Both requests are under way at once, yet only one may win. `sort` puts `undefined` last, so it
  // does not matter which.
  const answers = await Promise.all([change(code), change(code)]);
  expect(answers.map(({ data }) => data?.customer.email).sort()).toEqual([email, undefined]);
  expect((await change(code)).error?.code).toBe('INVALID_RECOVERY_CODE');
  // The login from before the change has ended, though its token had not run out.
  expect((await shop.ask(PROFILE, {}, bearer(before.accessToken.token))).status).toBe(401);
});
