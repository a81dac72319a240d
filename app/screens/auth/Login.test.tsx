/*
 * Renders the login screen with faked answers of the shop and checks where the customer ends up,
 * which error appears and what is sent for a social login. openForm sets up the route params,
 * basket and answers, and logIn fills in the form and presses the button. The tables then vary one
 * of these at a time.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { ThemeButton } from '../../common/theme/ThemeButton';
import type { LoginParams } from '../../navigation/RouteParams';
import { appleSignIn } from '../../platform/appleSignIn';
import { SignInCancelled } from '../../platform/googleSignIn';
import { social } from '../../platform/social';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { type CartItem, type CartState, cartSetData } from '../../state/cart';

const anna = { customerId: 7, roleId: 2, email: 'anna@example.com' };
const welcome = { accessToken: { token: 'a' }, refreshToken: { token: 'r' }, customer: anna };
const home = { countryId: 'NL', shipmentAddressId: 1 };

/**
 * The given answers are spread last, so a test can replace a default, such as a login that throws.
 * There is no default for shipmentAddressList, so each test decides whether addresses are
 * answered.
 */
const openForm = (
  params: LoginParams | undefined,
  answers: Record<string, () => unknown>,
  basket: Partial<CartState> = {},
) =>
  renderScreen('Login', {
    params,
    actions: [cartSetData(basket)],
    answers: {
      login: () => welcome,
      externalLogin: () => welcome,
      paymentCreditCardList: () => [],
      customerProfile: () => ({ personalInfo: {} }),
      ...answers,
    },
  });

/**
 * The act call lets both changes reach the screen before the press, because the login button is
 * disabled while either field is empty.
 */
async function logIn() {
  const type = (id: string, text: string) =>
    fireEvent.change(screen.getByTestId(id), { target: { value: text } });
  await act(async () => {
    type('login.enter_email', 'anna@example.com');
    type('login.enter_password', 'holiday7');
  });
  await press('home.login');
}

// Each row gives a name, the redirect, the addresses the shop answers and the screen expected in
// the end. Undefined addresses mean that the list gets no answer, which must differ from an empty
// list: a customer on the way to EditAddress stays on that way, and only a known address leads to
// ReviewOrder.
test.each<[string, LoginParams['redirect'], unknown, string]>([
  ['nowhere', undefined, [], 'Home'],
  ['a screen of customers', { routeName: 'Favourites' }, [], 'Favourites'],
  ['an order without an address', { routeName: 'ReviewOrder' }, [], 'EditAddress'],
  ['an address that is known', { routeName: 'EditAddress' }, [home], 'ReviewOrder'],
  ['an address while the shop is away', { routeName: 'EditAddress' }, undefined, 'EditAddress'],
  ['back', { backRouteName: 'MyAccount', useGoBackOnSuccess: true }, [], 'MyAccount'],
  ['back without the word for it', { backRouteName: 'MyAccount' }, [], 'Home'],
])('who logs in on the way to %s', async (_, redirect, addresses, expected) => {
  // Without a redirect the params themselves are undefined, so the first row also covers a login
  // opened with none.
  const app = await openForm(redirect && { redirect }, {
    ...(addresses ? { shipmentAddressList: () => ({ addresses }) } : {}),
  });
  await logIn();
  // The press only starts the chain of refreshing and navigating, so the final screen has to be
  // waited for.
  await waitFor(() => expect(app.shown()?.name).toBe(expected));
  expect(app.store.getState().user.user.customerId).toBe(7);
  // Searches the whole state as text, which finds the password in whatever slice it might land.
  // The e-mail is left out of this check because the form state keeps it on purpose.
  expect(JSON.stringify(app.store.getState())).not.toContain('holiday7');
});

const mug = { orderItemId: 1, productTypeId: 91, productId: 5, quantity: 1 };
const basketOf = (...items: CartItem[]) => ({ carts: [{ orderId: 1, items }] });

// The guest saw one mug, with orderItemId 1. The same mug under ID 2 still counts as the order
// they saw, so the checkout goes on; a second mug or product 6 makes it a different order and
// leads to the basket. An outdated basket leads there as well, unless it is being fetched.
test.each<[string, Partial<CartState>, string]>([
  ['has the guest’s mug under a new ID', basketOf({ ...mug, orderItemId: 2 }), 'ReviewOrder'],
  ['had such a mug, too', basketOf(mug, { ...mug, orderItemId: 2 }), 'Basket'],
  ['had another product', basketOf(mug, { ...mug, orderItemId: 2, productId: 6 }), 'Basket'],
  ['could not be loaded', { ...basketOf(mug), isOutdated: true }, 'Basket'],
  ['is getting a code', { ...basketOf(mug), isOutdated: true, isFetching: true }, 'ReviewOrder'],
])('a login at the checkout, when the account’s basket %s', async (_, basket, expected) => {
  // seenItems stands for what the guest had before them at the checkout, to be compared with the
  // basket after the login.
  const redirect = { routeName: 'ReviewOrder', seenItems: [mug] } as const;
  const answers = { shipmentAddressList: () => ({ addresses: [home] }) };
  const app = await openForm({ redirect }, answers, basket);
  await logIn();
  await waitFor(() => expect(app.shown()?.name).toBe(expected));
});

// Mixes plain objects with a code and a real Error, because the screen tells them apart: the text
// about a wrong combination may appear only when the shop did look at the password.
test.each([
  ['wrong', { code: 'WRONG_CREDENTIALS' }, 'Wrong email and password combination'],
  ['not looked at', new TypeError('Network request failed'), 'No Internet Connection'],
  ['not understood', { code: 'HTTP_500' }, /not able to perform the action/],
  ['lost on', { code: 'INTERNAL_SERVER_ERROR', message: 'Something went wrong' }, /went wrong/],
])('a password that was %s', async (_, failure, expected) => {
  const login = () => {
    throw failure;
  };
  await openForm(undefined, { login });
  await logIn();
  expect((await screen.findByTestId('login.form_error')).textContent).toMatch(expected);
});

// The login succeeds here, and the code in its answer still brings up the form for a new password.
// Facebook's side is replaced by a token of 'fb', which must come back in the request.
test('a customer of whom the shop wants a new password gets the form with its code', async () => {
  jest.spyOn(social, 'logIn').mockResolvedValue({ isCancelled: false });
  jest.spyOn(social, 'getCurrentToken').mockResolvedValue({ accessToken: 'fb', permissions: [] });
  const app = await openForm(undefined, {
    externalLogin: () => ({ ...welcome, passwordResetInfo: { code: 123456 } }),
    shipmentAddressList: () => ({ addresses: [] }),
  });
  await press('login.sign_in_with_fb');
  await waitFor(() => expect(app.shown()?.name).toBe('ChangePassword'));
  expect(app.asked('externalLogin')[0]?.json).toEqual({
    token: 'fb',
    type: 'facebook',
    keepLogin: true,
  });
  // The answer holds the number 123456, but the route must get it as text, since ChangePassword
  // strips non-digits with a string method.
  expect(app.shown()?.params).toMatchObject({ email: 'anna@example.com', code: '123456' });
});

const apple = { authorizationCode: 'code', firstName: 'Anna', lastName: 'Jansen' };

// The type of the last column chooses the check: an object lists the name fields expected in the
// request, a string is the error shown. Half a name sends neither part, hence the empty object.
test.each([
  ['with the full name', apple, { firstName: 'Anna', lastName: 'Jansen' }],
  ['with half a name', { ...apple, lastName: null }, {}],
  ['cancelled', new SignInCancelled(), 'Login was cancelled'],
  ['failed', new Error('The operation couldn’t be completed.'), 'Something went wrong'],
  ['without a code', { authorizationCode: null }, 'Something went wrong'],
])('Apple’s login, %s', async (_, account, expected) => {
  jest.spyOn(appleSignIn, 'isSupported').mockResolvedValue(true);
  jest.spyOn(appleSignIn, 'signIn').mockImplementation(async () => {
    // One column serves both outcomes: an Error is thrown as the failed sign-in, anything else is
    // returned as the account.
    if (account instanceof Error) throw account;
    return account as never;
  });
  // A plain button titled Apple takes the place of the platform's own, so the test can find and
  // press it by its title.
  const button = ({ onPress }: { onPress: () => void }) => (
    <ThemeButton title="Apple" onPress={onPress} />
  );
  jest.spyOn(appleSignIn, 'Button').mockImplementation(button as never);
  const app = await openForm(undefined, { shipmentAddressList: () => ({ addresses: [] }) });
  await press('Apple');
  if (typeof expected === 'string') {
    expect(screen.getByTestId('login.form_error').textContent).toBe(expected);
  } else {
    const request = { token: 'code', type: 'apple', keepLogin: true, ...expected };
    expect(app.asked('externalLogin')[0]?.json).toEqual(request);
  }
});
