/*
 * Tests the account screen by rendering it and reading the texts it shows. Some tests feed it
 * fixed answers and vary them between visits, to see that it asks again. Others run a shop with
 * its own database, place or cancel an order there and then open the screen. The first group
 * shares the records and the list of texts below.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { setValue } from '../../../shop/configuration/values';
import { addMembership, membershipOf } from '../../../shop/membership/memberships';
import { addPlusItem } from '../../../shop/membership/plusItems';
import { DAY } from '../../helpers/timeUnits';
import { formatShortDate } from '../../localisation/formatShortDate';
import { NavigationService } from '../../navigation/NavigationService';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { ANNA, visitShop } from '../../start/testing/visitShop';
import { bmPlusStatusSetData } from '../../state/bmPlus';
import type { BmPlusInfoRecord, BmPlusStatusRecord } from '../../state/bmPlusRecords';
import { loginUser } from '../../state/user';

/**
 * A negative number gives a date to come: ago(-20) is 20 days from now.
 */
const ago = (days: number) => new Date(Date.now() - days * DAY).toISOString();

const MEMBER = { isSubscribed: true, canSubscribe: false, status: 'active', from: ago(100) };
/**
 * Overrides merge on two levels, so a test can add one field to subscriptionInfo and keep the
 * price and the card. The price holds an HTML entity, which the screen has to show as £.
 */
const info = (record: BmPlusInfoRecord = {}): BmPlusInfoRecord => ({
  ...record,
  subscriptionInfo: { plusPrice: '&pound;24', paymentMethod: '1111', ...record.subscriptionInfo },
});
/**
 * Status and info both carry the date of the failure, so the pair is built together from one
 * number of days.
 */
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
/**
 * All that the membership part may say. Each case is checked against the whole list, so a text too
 * many fails it as well as one too few. Expected texts have to be in this order, because the list
 * is filtered and then compared as an array.
 */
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

// The failed renewals stand on both sides of a limit in time: after 10 days the incident and the
// repurchase are shown, after 31 the customer gets the plain offer again.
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
  [
    'of the earlier scheme, whose year is over',
    { ...MEMBER, canSubscribe: true, until: ago(1) },
    info(legacy),
    [`${OFFER}/year`, /^Ended on:/],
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
  // Lets answers that are under way arrive, so that a text that is absent below is not merely
  // late.
  await act(async () => {});
  // A string has to match the whole text of an element, so the plain offer is not found in the one
  // that ends in /year.
  expect(TEXTS.filter((text) => screen.queryByText(text))).toEqual(expected);
});

test('a membership of which the shop did not tell is asked for again', async () => {
  // Read at each request, so the same answer function fails at first and succeeds after the switch
  // below.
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
  // In seconds, as the shop gives it, and a minute ahead, so the credits are valid at first.
  let timestamp = Date.now() / 1000 + 60;
  const app = await renderScreen('MyAccount', {
    answers: {
      credits: () => ({
        amount: { value, formatted: `&euro;${value}` },
        expireAt: { timestamp, formatted: 'then' },
      }),
    },
  });
  expect(screen.queryByText('My Orders')).toBeNull();
  expect(app.asked('credits')).toEqual([]);

  // The balance equals the customer's number, so the amount on the screen tells whose credits they
  // are. The second login follows without a logout, and the €7 of the first must be gone after it.
  for (const customerId of [7, 8]) {
    value = customerId;
    await act(async () => {
      app.store.dispatch(loginUser({ customerId }));
    });
    await screen.findByText(`€${customerId}`);
  }
  expect(screen.queryByText('€7')).toBeNull();

  const comeAgain = async () => {
    for (const tab of ['HomeTab', 'MyAccountTab'] as const) {
      await act(async () => NavigationService.navigate(tab));
    }
  };
  // Spent on an order.
  value = 3;
  // Nothing but the visit tells the app of the new amount: leaving the tab and coming back has to
  // ask for it again.
  await comeAgain();
  await screen.findByText('€3');
  await press('my_account.my_store_credits');
  expect(app.shown()).toMatchObject({ name: 'MyStoreCredits', params: { amount: { value: 3 } } });

  // From a minute ahead to a minute ago. The amount is still 3, so it can vanish only because it
  // has expired.
  timestamp -= 120;
  await comeAgain();
  await waitFor(() => expect(screen.queryByText('€3')).toBeNull());
});

test.each([
  ['a subscription', { isPaidOnce: false }, 'Renewal date:'],
  ['a year that is paid once', { isPaidOnce: true }, 'Membership end date:'],
  ['a renewal', { isPaidOnce: false, isLegacy: true }, 'Renewal date:'],
])('after the order of %s, the account has its dates', async (_name, kind, caption) => {
  const { isPaidOnce, isLegacy } = { isLegacy: false, ...kind };
  const shop = await visitShop('GB', 'en-GB');
  setValue(shop.db, 'membership', 'isSold', true);
  setValue(shop.db, 'membership', 'isPaidOnce', isPaidOnce);
  if (isLegacy) addMembership(shop.db, ANNA.customerId, { isLegacy });
  // Read before the order, since the order is what moves the end. Somebody without a membership
  // starts now.
  const { joinedAt, endsAt } = membershipOf(shop.db, ANNA.customerId) ?? {
    joinedAt: Date.now(),
    endsAt: Date.now(),
  };
  addPlusItem(shop.request);
  shop.order();
  await shop.open('MyAccount');
  // The year is added to the end of the current membership and not to today, while the start stays
  // what it was.
  const [start, end] = [joinedAt, endsAt + 365 * DAY].map((time) =>
    formatShortDate(new Date(time).toISOString()),
  );
  const dates = `Start date: ${start} | ${caption} ${end}`;
  await waitFor(() => expect(screen.getByText(/^Start date/).textContent).toBe(dates));
  // What is paid once does not renew, so there is nothing to cancel.
  expect(Boolean(screen.queryByText(CANCEL))).toBe(!isPaidOnce);
});

test('a cancelled order returns the store credits that it used', async () => {
  const shop = await visitShop('GB', 'en-GB');
  setValue(shop.db, 'membership', 'isSold', true);
  addMembership(shop.db, ANNA.customerId, { credit: 5 });
  await shop.ask('public-design/add', { encPublicDesignId: 'art-lake-84-125', quantity: 1 });
  const { orderId, totals } = shop.order();
  // The part of the order paid with credit. The account has to show this same amount after the
  // cancellation.
  expect(totals.storeCredit).toBe(4.25);
  const request = { customerOrderId: orderId, cancelReason: 'Too late' };
  await shop.answer('POST', '/gb/en/api/customer/order/v1/cancel', JSON.stringify(request));
  await shop.open('MyAccount');
  await screen.findByText('£4.25');
});
