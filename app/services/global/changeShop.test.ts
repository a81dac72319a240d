/*
 * Changes country and language against fake shops that answer with their own name, and checks that
 * content, cart, configuration and membership all come from the shop chosen last. The British shop
 * can be held back to deliver its answers after the change. The channel to other tabs is a mock
 * through which the tests see what is told and play another tab themselves.
 */
import { getCountry } from '../../localisation/locale';
import { loadTranslationTables } from '../../localisation/resolveTranslationTable';
import { tr } from '../../localisation/tr';
import { openOtherTabs } from '../../platform/otherTabs';
import { cartGet } from '../cart/cartGet';
import { refreshContentfulCreate } from '../catalogue/contentfulCreate';
import { getConfig } from '../configuration/backendConfig';
import { refreshBmPlusStatus } from '../membership/refreshBmPlusStatus';
import { settle } from '../testing/fakeTime';
import { openShopWith } from '../testing/openShopWith';
import { changeCountry, changeLanguage, followShopOfOtherTabs } from './changeShop';

jest.mock('../../platform/otherTabs', () => {
  const make = () => ({ tell: jest.fn(), listen: jest.fn() });
  const shop = make();
  return {
    ...jest.requireActual('../../platform/otherTabs'),
    // `changeShop` opens its channel when it is loaded. Handing out the same object for `shop`
    // each time lets the test watch that very channel.
    openOtherTabs: (topic: string) => (topic === 'shop' ? shop : make()),
  };
});
jest.mock('../../localisation/resolveTranslationTable', () => {
  const actual = jest.requireActual('../../localisation/resolveTranslationTable');
  // Loads the real texts unless a test overrides a single call.
  return { ...actual, loadTranslationTables: jest.fn(actual.loadTranslationTables) };
});
const otherTabs = openOtherTabs('shop') as jest.Mocked<ReturnType<typeof openOtherTabs>>;

/** "gb", "ch/de": whose shop was asked. */
const shopOf = ({ url }: { url: string }) => new URL(url).pathname.split('/api/')[0]!.slice(1);

/** The British shop takes its time once `isSlow`. */
function openShops() {
  let letGo = () => {};
  // One promise for all held requests: `letGo` releases them together.
  const late = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  const circumstances = { isSlow: false };
  const says = async <T>(asked: { url: string }, answer: (shop: string) => T) => {
    const shop = shopOf(asked);
    if (shop === 'gb' && circumstances.isSlow) await late;
    return answer(shop);
  };
  const shop = openShopWith({
    contentCreate: (asked) => says(asked, (name) => ({ rows: [{ title: name, items: [] }] })),
    cartGet: (asked) => says(asked, (name) => ({ carts: [], currency: name })),
    getConfig: (asked) => says(asked, (name) => ({ items: [{ key: name, value: true }] })),
    // Entering another country renews the login, so this has to answer for a customer who is
    // logged in.
    refreshToken: () => ({
      accessToken: { token: 'next' },
      refreshToken: { token: 'next-refresh' },
      customer: { customerId: 1, roleId: 2 },
    }),
    plusAccountStatus: (asked) => says(asked, (name) => ({ status: name })),
  });
  shop.login({ customerId: 1, roleId: 2 });
  // Four parts of the state in one array, each holding the name of the shop it came from, such as
  // `ch/de`.
  const heard = () => {
    const { contentfulCreate, cart, bmPlus } = shop.store.getState();
    return [
      contentfulCreate.rows?.[0]?.title,
      cart.currency,
      getConfig()[0]?.key,
      bmPlus.bmPlusStatus.data?.status,
    ];
  };
  return { ...shop, circumstances, letGo, heard };
}

test('another country has its own texts and prices, and late answers of the last one are dropped', async () => {
  const { store, circumstances, letGo, heard } = openShops();
  await store.dispatch(changeCountry('GB'));
  await settle();
  expect(heard()).toEqual(['gb', 'gb', 'gb', 'gb']);

  // From here the British requests stay open while the country changes, so their answers arrive
  // when the Swiss ones are already in place.
  circumstances.isSlow = true;
  store.dispatch(refreshContentfulCreate(true));
  store.dispatch(refreshBmPlusStatus());
  store.dispatch(cartGet());
  await store.dispatch(changeCountry('CH'));
  await settle();
  expect([getCountry(), tr('basket.title')]).toEqual(['CH', 'Warenkorb']);
  expect(heard()).toEqual(Array(4).fill('ch/de'));
  letGo();
  await settle();
  expect(heard()).toEqual(Array(4).fill('ch/de'));
  // The dropped cart answer must not leave the cart marked as loading.
  expect(store.getState().cart.isFetching).toBe(false);

  await store.dispatch(changeLanguage('fr-CH'));
  await settle();
  expect(tr('basket.title')).toBe('Panier');
  expect(heard()).toEqual(Array(4).fill('ch/fr'));
});

test('a country whose texts can’t be had is not entered, and the customer is told', async () => {
  const { store } = openShops();
  await store.dispatch(changeCountry('GB'));
  // Fails the next load alone, which is the one for Poland.
  jest.mocked(loadTranslationTables).mockResolvedValueOnce(false);
  await store.dispatch(changeCountry('PL'));
  expect([getCountry(), store.getState().global.country]).toEqual(['GB', 'GB']);
  expect(store.getState().globalTemporary.toastParams).toMatchObject({ type: 'error' });
});

test('the last of two quick choices holds, and other tabs follow it', async () => {
  const { store, heard } = openShops();
  // The channel is shared by the tests of this file, so calls from earlier ones are cleared.
  otherTabs.tell.mockClear();
  // Both changes start before either has its texts. The first then finds that it is no longer the
  // latest and stops before it sets or tells anything, which leaves one message.
  await Promise.all([store.dispatch(changeCountry('FR')), store.dispatch(changeCountry('CA'))]);
  const choice = { country: 'CA', language: 'en-CA' };
  expect(store.getState().global).toMatchObject(choice);
  expect(otherTabs.tell.mock.calls).toEqual([[choice]]);

  store.dispatch(followShopOfOtherTabs());
  // Calls the listener that was just registered, as a message from another tab would.
  otherTabs.listen.mock.lastCall![0]({ country: 'BE', language: 'nl-BE' });
  await settle();
  expect(heard()).toEqual(Array(4).fill('be/nl'));
  // Still the one message from before: a change that came from another tab is not told again, or
  // the tabs would keep answering each other.
  expect(otherTabs.tell).toHaveBeenCalledTimes(1);
});
