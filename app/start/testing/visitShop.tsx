/*
 * Gives tests one customer in a shop of a chosen country and language. The locale is set first,
 * then the shop is opened and the customer added. What comes back can ask the basket's requests,
 * open the app on that basket, pay for it and read the receipt. All of this works on the same
 * shop, so what one step changes is there for the next.
 */
import { addCustomer } from '../../../shop/accounts/customers';
import { SESSION_COOKIE, startSession } from '../../../shop/accounts/sessions';
import { getCart } from '../../../shop/cart/getCart';
import { placeOrders } from '../../../shop/orders/orders';
import { showReceipt } from '../../../shop/orders/receipt';
import type { ShopRequest } from '../../../shop/types';
import type { CountryCode } from '../../localisation/countryTable';
import { setLocaleCountry, setLocaleLanguage } from '../../localisation/locale';
import { loadTranslationTables } from '../../localisation/resolveTranslationTable';
import type { RouteName, RouteParams } from '../../navigation/RouteParams';
import { forgetPrices } from '../../services/prices/forgetPrices';
import { cartSetData } from '../../state/cart';
import { setIsCrossSellVisible } from '../../state/crossSell';
import { setCountry, setLanguage } from '../../state/global';
import { networkStatusChanged } from '../../state/offline';
import { openLocalShop } from './openLocalShop';
import { openState, renderScreen } from './renderScreen';

/**
 * The id has to be the one that `addCustomer` gives below; `readReceipt` starts its session for 1
 * as well.
 */
export const ANNA = { customerId: 1, roleId: 2 };
export const NAMES = { firstName: 'Anna', lastName: 'Peeters' };

/** For tests: Anna in the local shop of a country, and what she reads there. */
export async function visitShop(country: CountryCode, locale: string) {
  await loadTranslationTables(locale);
  setLocaleCountry(country);
  setLocaleLanguage(locale);
  // Of the customer before.
  await forgetPrices();
  const shop = openLocalShop(ANNA);
  addCustomer(shop.db, { ...NAMES, email: 'anna@example.com', passwordHash: null });
  // For BE and nl-BE this is /be/nl/api/customer/cart/v1.
  const address = `/${country}/${locale.split('-')[0]}/api/customer/cart/v1`.toLowerCase();
  const ask = async (path: string, body = {}) =>
    (await shop.answer('POST', `${address}/${path}`, JSON.stringify(body))).data;
  const request = {
    db: shop.db,
    origin: 'http://localhost',
    locale,
    country: country.toLowerCase(),
    body: {},
    customer: ANNA,
  } as ShopRequest;
  // Made anew for each `enter` or `open`, so the state gets the basket as it is then, with
  // whatever `ask` changed in between.
  const beginVisit = async () => ({
    answers: shop.answers,
    login: { ...ANNA, ...NAMES },
    actions: [
      setCountry(country),
      setLanguage(locale),
      networkStatusChanged(true),
      cartSetData(await ask('get')),
      setIsCrossSellVisible(false),
    ],
  });

  return {
    ...shop,
    country,
    /** Asks the basket's requests. */
    ask,
    /** For the shop's own functions. */
    request,

    /** What needs no screen takes a fraction of the time without. */
    enter: async () => openState(await beginVisit()),

    async open<Name extends RouteName>(name: Name, params?: RouteParams[Name]) {
      return renderScreen(name, { params, ...(await beginVisit()) });
    },

    /** Pays for the basket as it is. */
    order() {
      // Read before the orders are placed, so the test gets the basket that was paid for.
      const cart = getCart(request);
      placeOrders(request, cart, { reference: 'paid', paymentMethod: 'visa' });
      return cart;
    },

    /** A line for each line of the page. */
    readReceipt(orderId: number) {
      const cookie = `${SESSION_COOKIE}=${startSession(shop.db, 1).refreshToken.token}`;
      const query = new URLSearchParams({ orderId: String(orderId) });
      const { bytes } = showReceipt({ ...request, query, headers: { cookie } }) as unknown as {
        bytes: Buffer;
      };
      // `textContent` puts nothing between cells, so the ends of cells and rows become line breaks
      // before parsing. A row with the cells 2 and Mug reads as "2\nMug\n\n".
      const page = new DOMParser().parseFromString(
        bytes.toString().replace(/<\/t[dr]>|<br>/g, '\n'),
        'text/html',
      );
      // Non-breaking spaces become plain ones, so a test can compare with ordinary text.
      return page.body.textContent!.replace(/\u00a0/g, ' ');
    },
  };
}

export type ShopVisit = Awaited<ReturnType<typeof visitShop>>;
