import { act, screen } from '@testing-library/react';
import { DAY } from '../../helpers/timeUnits';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { bmPlusStatusSetData } from '../../state/bmPlus';
import type { BmPlusInfoRecord, BmPlusStatusRecord } from '../../state/bmPlusRecords';
import * as cart from '../../state/cart';
import { copyCart } from '../../state/cartConfirm';
import { loginUser } from '../../state/user';

const ago = (days: number) => new Date(Date.now() - days * DAY).toISOString();

const MEMBER = { isSubscribed: true, canSubscribe: false, status: 'active', from: ago(100) };
const info = (record: BmPlusInfoRecord = {}): BmPlusInfoRecord => ({
  ...record,
  subscriptionInfo: { plusPrice: '&pound;24', paymentMethod: '1111', ...record.subscriptionInfo },
});
const failed = (days: number): [BmPlusStatusRecord, BmPlusInfoRecord] => [
  { canSubscribe: true, status: 'failed-payment-paused', renewalFailedDate: ago(days) },
  info({ subscriptionInfo: { renewalFailedDate: ago(days) } }),
];
const legacy = {
  contentType: 'legacyMember',
  legacyMemberNotification: { info: { expirationDays: 1 } },
};

const OFFER = 'Sign up for £24';
const INCIDENT = 'Incident with Plus payment';
const RENEW = 'Repurchase Plus';
const CARD = '**** **** ****1111';
const CANCEL = 'Cancel membership';
const TEXTS = [
  OFFER,
  `${OFFER}/year`,
  INCIDENT,
  RENEW,
  CARD,
  CANCEL,
  /^Ended on:/,
  /will end in 1 day\./,
];

test.each<[string, BmPlusStatusRecord, BmPlusInfoRecord, (string | RegExp)[]]>([
  ['who may join', { canSubscribe: true }, info(), [OFFER]],
  ['who may not', { canSubscribe: false }, info(), []],
  [
    'a member',
    { ...MEMBER, until: ago(-20) },
    info({ showCancellationButton: true }),
    [CARD, CANCEL],
  ],
  ['a member whose year is over', { ...MEMBER, until: ago(1) }, info(), [CARD, /^Ended on:/]],
  [
    'of the earlier scheme',
    { ...MEMBER, canSubscribe: true, until: ago(-1) },
    info(legacy),
    [`${OFFER}/year`, /will end in 1 day\./],
  ],
  ['a renewal failed 10 days ago', ...failed(10), [INCIDENT, RENEW, CARD]],
  ['a renewal failed 31 days ago', ...failed(31), [OFFER]],
])('%s is told so', async (_who, status, plusAccountInfoV3, expected) => {
  await renderScreen('MyAccount', {
    login: { customerId: 7, roleId: 2, firstName: 'Anna', lastName: 'Peeters' },
    answers: { plusAccountInfoV3: () => plusAccountInfoV3 },
    actions: [bmPlusStatusSetData(status)],
  });
  await screen.findByText('Anna Peeters');
  await act(async () => {});
  expect(TEXTS.filter((text) => screen.queryByText(text))).toEqual(expected);
});

test('a membership of which the shop did not tell is asked for again', async () => {
  let isAway = true;
  const plusAccountStatus = () => {
    if (isAway) throw { code: 'HTTP_500' };
    return MEMBER;
  };
  await renderScreen('MyAccount', {
    login: { customerId: 7, roleId: 2, firstName: 'Anna', lastName: 'Peeters' },
    answers: { plusAccountStatus, plusAccountInfoV3: () => info() },
  });
  const retry = await screen.findByText('Try again');
  isAway = false;
  await act(async () => retry.click());
  await screen.findByText(CARD);
  expect(screen.queryByText('Try again')).toBeNull();
});

test('store credits are those of whoever is logged in, and nobody asks for a guest’s', async () => {
  let value = 0;
  const app = await renderScreen('MyAccount', {
    answers: { credits: () => ({ amount: { value, formatted: `&euro;${value}` } }) },
  });
  expect(screen.queryByText('My Orders')).toBeNull();
  expect(app.asked('credits')).toEqual([]);

  for (const customerId of [7, 8]) {
    value = customerId;
    await act(async () => {
      app.store.dispatch(loginUser({ customerId }));
    });
    await screen.findByText(`€${customerId}`);
  }
  expect(screen.queryByText('€7')).toBeNull();

  // Spent on an order.
  value = 3;
  await act(async () => {
    app.store.dispatch(copyCart({ ...cart.defaultState, encMerchantReference: 'paid' }));
  });
  await screen.findByText('€3');
  await press('my_account.my_store_credits');
  expect(app.shown()).toMatchObject({ name: 'MyStoreCredits', params: { amount: { value: 3 } } });
});
