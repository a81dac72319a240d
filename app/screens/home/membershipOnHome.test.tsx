/*
 * Opens the whole Home screen against made-up backend answers and checks what it shows about Plus:
 * the bar, the discounts on the tiles, a failed purchase, and the order of two pop-ups. Each test
 * describes a customer, and `openHome` turns that into the answers of the server. Remote switches
 * come from `switches`, which has to be filled before the screen opens.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { DAY } from '../../helpers/timeUnits';
import { setLocaleCountry } from '../../localisation/locale';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import * as backendConfig from '../../services/configuration/backendConfig';
import { press, renderScreen } from '../../start/testing/renderScreen';
import type { BmPlusInfoRecord, BmPlusStatusRecord } from '../../state/bmPlusRecords';
import { setIsBmPlusWelcomeModalDisabled } from '../../state/global';

/**
 * Remote values by the last part of their path: a read of "x/y/is_bm_plus_basket_visible" gives
 * 'GB'. A key that isn't here reads as null.
 */
let switches: Record<string, unknown>;
beforeEach(() => {
  localStorage.clear();
  setLocaleCountry('GB');
  // A new object for each test, so switches that one test adds don't reach the next.
  switches = { is_bm_plus_basket_visible: 'GB' };
  jest
    .spyOn(realtimeDatabase, 'read')
    .mockImplementation(async (path) => switches[path.split('/').at(-1) as string] ?? null);
});
afterEach(() => jest.restoreAllMocks());

const offer = {
  isBmPlusInCart: false,
  isBmPlusFeatureEnabled: true,
  isPlusSubscriptionVisible: true,
  customerDetails: {},
  bmPlusPrice: {
    price: 20,
    priceFormatted: '&pound;20',
    storeCreditRenewalAmountFormatted: '&pound;9',
  },
};

/**
 * The two discounts differ, so a tile's text tells which was used: 50 for everybody, 60 from the
 * Plus voucher.
 */
const mugs = { name: 'Mugs', badgeText: '-50%', plusVoucher: { discount: 60, code: 'PLUS60' } };

/**
 * What differs from a customer without Plus who can join; an empty object is just that customer.
 */
interface Customer {
  status?: BmPlusStatusRecord;
  info?: BmPlusInfoRecord;
  add?: () => unknown;
}

/**
 * Logs in, opens Home and answers its requests. `status` is spread last, so it adds to the
 * defaults or replaces them.
 */
const openHome = ({ status, info = {}, add = () => ({}) }: Customer) => {
  let isBmPlusInCart = false;
  return renderScreen('Home', {
    login: { customerId: 7, email: 'a@example.com' },
    answers: {
      plusAccountStatus: () => ({
        isBmPlusFeatureEnabled: true,
        isBmPlusSubscription: true,
        canSubscribe: true,
        ...status,
      }),
      // Made anew for each request, so a cart read after a successful add has Plus in it.
      bmPlusCartGet: () => ({ ...offer, isBmPlusInCart }),
      plusAccountInfoV3: () => info,
      bmPlusCartAdd: () => {
        // Runs before the flag is set: when `add` throws, Plus stays out of the cart, as after a
        // real refusal.
        const answer = add();
        isBmPlusInCart = true;
        return answer;
      },
      cartGet: () => ({ currency: 'GBP', carts: [], vouchers: [] }),
      cartVoucherAdd: () => ({ status: 'applied' }),
      plusAccountLimits: () => ({}),
      contentCreate: () => ({ rows: [{ items: [mugs] }] }),
    },
  });
};

/** Of a renewal, so many days and an hour ago. */
const failed = (days: number): Customer => {
  // The extra hour keeps the age clear of the edge of a day: `failed(7)` lies 7 days and 1 hour
  // back, which is still 7 whole days however long the test runs.
  const renewalFailedDate = new Date(Date.now() - days * DAY - 3_600_000).toISOString();
  return {
    status: { status: 'failed-payment-paused', renewalFailedDate },
    info: { subscriptionInfo: { renewalFailedDate } },
  };
};

// Each row has the customer, the text of the bar and where a press on it leads. The age of the
// failed renewal decides: 3 days offers store credits, 7 days reports the incident, and after 31
// days the customer is treated like one who can join.
test.each<[string, Customer, string, string]>([
  ['who can join', {}, 'Free delivery with Plus!', 'AccountPlusInfoModal'],
  ['who is a member', { status: { isSubscribed: true } }, 'FREE delivery', 'Home'],
  ['whose renewal failed 3 days ago', failed(3), 'Get £9 store credits', 'BMPlusStoreCreditsModal'],
  [
    'whose renewal failed 7 days ago',
    failed(7),
    'Incident with Plus payment',
    'BMPlusIncidentModal',
  ],
  [
    'whose renewal failed 31 days ago',
    failed(31),
    'Free delivery with Plus!',
    'AccountPlusInfoModal',
  ],
])('a customer %s', async (_, customer, text, leadsTo) => {
  const app = await openHome(customer);
  expect(await screen.findByText(text)).toBeTruthy();
  await press('home.plus_bar');
  // The target is either the name of a route or the test ID of something drawn over Home. For the
  // member it is 'Home', the screen already shown, so that row checks that the press leads nowhere
  // else.
  const isThere = () => app.shown()?.name === leadsTo || screen.queryByTestId(leadsTo);
  expect(isThere()).toBeTruthy();
});

test.each([
  ['a member', true, true, '-60%'],
  ['a member without higher discounts', true, false, '-50%'],
  ['anybody else', false, true, '-50%'],
])('the tiles name the discount of %s', async (_, isSubscribed, hasHigherDiscounts, discount) => {
  jest.spyOn(backendConfig, 'isBmPlusHigherDiscountsEnabled').mockResolvedValue(hasHigherDiscounts);
  await openHome({ status: { isSubscribed } });
  // The bar's text shows that the status has arrived. Without this wait the '-50%' rows could pass
  // on tiles drawn before it was known.
  await screen.findByText(isSubscribed ? 'FREE delivery' : 'Free delivery with Plus!');
  await waitFor(() => expect(screen.getByTestId('create.rows.0').textContent).toContain(discount));
});

test('a failed add keeps the offer open and says nothing of success', async () => {
  // Read at each add, so the same open screen can meet a refusal first and a success later.
  let isBroken = true;
  const app = await openHome({
    ...failed(10),
    add: () => {
      if (isBroken) throw { code: 'OUT_OF_ORDER', message: 'Please try later' };
    },
  });
  await screen.findByText('Incident with Plus payment');
  await press('home.plus_bar');
  await press('Repurchase Plus');
  expect(await screen.findByText('Please try later')).toBeTruthy();
  expect(screen.queryByText('Plus added to your cart')).toBeNull();
  await press('OK');
  // The second press needs no reopening: it finds the same button, and this time the way leads to
  // the basket.
  isBroken = false;
  await press('Repurchase Plus');
  await waitFor(() => expect(app.shown()?.name).toBe('Basket'));
});

test('the sale comes before the welcome, and each only once', async () => {
  Object.assign(switches, {
    is_bm_plus_welcome_enabled: 'GB',
    bm_plus_black_friday_enabled_countries: 'GB',
    bm_plus_black_friday_modal_title: 'Everything must go',
  });
  const app = await openHome({});
  expect(await screen.findByText('Everything must go')).toBeTruthy();
  // The sale lies over Home and is no route of its own, so the route must not have changed yet.
  expect(app.shown()?.name).toBe('Home');
  await press('bmplus_black_friday.close');
  await waitFor(() => expect(app.shown()?.name).toBe('BMPlusWelcomeScreen'));
  expect(screen.queryByText('Everything must go')).toBeNull();
  await act(async () => {
    app.store.dispatch(setIsBmPlusWelcomeModalDisabled(true));
  });
  // Looking at the sale and closing it must not ask for a voucher.
  expect(app.asked('cartVoucherAdd')).toHaveLength(0);
});
