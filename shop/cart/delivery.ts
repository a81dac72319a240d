/*
 * Works out how each parcel of a basket can be sent and for how much, and stores what the customer
 * chooses. chooseAddresses and chooseShippingMethod write one cartDeliveries row per customer,
 * plus a cartParcels row for each parcel with a way of its own; deliveryOf reads both back when
 * the basket is priced. An address change for an order that was already placed leaves those tables
 * alone and goes through changeOrder. Ways are known by position: 1 is standard and 2 is express,
 * in the price list, in the list of delivery days and in the stored ids.
 */
import { listAddresses } from '../accounts/addresses.ts';
import { wordOf } from '../catalogue/words.ts';
import { countryOf } from '../countries.ts';
import { deliveryDays } from '../delivery/lastOrderDates.ts';
import { isDeliveredFree } from '../membership/limits.ts';
import { canMove, findOrder, moveOrder, type Order } from '../orders/orders.ts';
import { sayOfOrder } from '../orders/words.ts';
import { badField, optionalInteger, requiredInteger, requiredList } from '../server/input.ts';
import {
  type Customer,
  customerIdOf,
  type ShopAnswer,
  ShopError,
  type ShopRequest,
} from '../types.ts';
import { cents } from './cartItems.ts';
import { deliveryPrices, isSentFree, lettersOf, standardPriceOf } from './deliveryPrices.ts';

/**
 * This must stay the id of the first way that deliveryOf builds, since ids there are the index
 * plus one.
 */
const STANDARD = 1;

/**
 * One shared object, which deliveryOf also hands out as it is, so copy it with a spread before
 * changing a field.
 */
const NOTHING = { price: 0, priceInitial: 0, discount: 0 };

/**
 * The tax contained in a total that already includes it, not tax to be added. With a vat of 21, a
 * total of 121 gives 121 * 21 / 121 = 21.
 */
export const vatIn = (total: number, country: string): number => {
  const { vat } = countryOf(country);
  return cents((total * vat) / (100 + vat));
};

/**
 * Addresses and way are saved by separate requests, so whichever comes first leaves the columns of
 * the other null.
 */
interface Choice {
  shippingAddressId: number | null;
  billingAddressId: number | null;
  shippingMethodId: number | null;
}

/**
 * Undefined until the customer has chosen something; deliveryOf spreads that into an empty choice.
 */
const choiceOf = (request: ShopRequest) =>
  request.db
    .prepare('SELECT * FROM cartDeliveries WHERE customerId = ?')
    .get(customerIdOf(request)) as Choice | undefined;

/** The way that was chosen for one parcel of several. */
const ownMethodOf = ({ db }: ShopRequest, orderId: number) =>
  db.prepare('SELECT shippingMethodId FROM cartParcels WHERE orderId = ?').get(orderId) as
    | Pick<Choice, 'shippingMethodId'>
    | undefined;

/** Whether a way was chosen for another parcel of the basket alone: it says nothing of this one. */
const isChosenApart = (request: ShopRequest) =>
  request.db
    .prepare(
      `SELECT 1 FROM cartParcels JOIN cartItems ON orderItemId = orderId
       WHERE cartParcels.customerId = ?`,
    )
    .get(customerIdOf(request)) !== undefined;

/** Outside the union, where what comes from another country is taxed at the door. */
const WITH_CUSTOMS = ['CH', 'NO', 'GB'];

/** The ways to send a basket, the way that was chosen, and what sending it costs. */
export function deliveryOf(
  request: ShopRequest,
  items: { productId: number; quantity: number }[],
  productTotal: number,
  orderId: number,
) {
  // Without items there is nothing to send, so this returns before prices or choices are looked
  // up, and the order part stays empty.
  if (items.length === 0) return { order: {}, price: NOTHING };
  const { express } = deliveryPrices(request.country);
  const standard = standardPriceOf(items, request.country);
  // This makes the standard way free and leaves express at its full price. The comparison with
  // true turns the undefined that lettersOf gives for guests into a plain false.
  const isFree = isSentFree(productTotal, request.country) || lettersOf(request) === true;
  // The order must match that of deliveryDays, as the two lists are joined by index. A parcel that
  // isDeliveredFree accepts shows 0 for everything, while isFree keeps the initial price: with a
  // standard price of 4.95 the answer holds price 0, priceInitial 4.95 and discount 4.95.
  const prices = [
    isDeliveredFree(request.db, customerIdOf(request), items)
      ? NOTHING
      : { ...NOTHING, price: isFree ? 0 : standard, priceInitial: standard },
    { ...NOTHING, price: express, priceInitial: express },
  ];
  const names = {
    normal: wordOf('standardDelivery', request.locale),
    express: wordOf('expressDelivery', request.locale),
  };
  // Later spreads win: first the basket's row, then standard if any parcel in the basket has its
  // own choice, then the choice for this very parcel. So if the row says 2 because the first
  // parcel took express, a second parcel without a row of its own still goes by 1.
  const choice = {
    ...choiceOf(request),
    ...(isChosenApart(request) && { shippingMethodId: STANDARD }),
    ...ownMethodOf(request, orderId),
  };
  // The stored id is looked up among the customer's present addresses. If it is not there, the
  // address is undefined and no customs message is shown.
  const address = listAddresses(request.db, customerIdOf(request)).find(
    ({ shipmentAddressId }) => shipmentAddressId === choice.shippingAddressId,
  );
  // The country of the shop is put in capitals to compare with the address. An address in CH gets
  // the message from a shop in another country, but not from the Swiss one.
  const isTaxed =
    address &&
    WITH_CUSTOMS.includes(address.countryId) &&
    address.countryId !== request.country.toUpperCase();
  const methods = deliveryDays(request, names).map((days, i) => {
    const { price, priceInitial } = prices[i] ?? NOTHING;
    return {
      id: i + 1,
      name: days.displayedName,
      serviceType: i === 0 ? 'normal' : 'express',
      isPhoneRequired: i === 1,
      price: { price, priceInitial, discount: cents(priceInitial - price) },
      minDeliveryDate: days.minDeliveryDate,
      maxDeliveryDate: days.maxDeliveryDate,
      logoUrl: '',
      showMessageAboutCustomsAndFees: Boolean(isTaxed),
    };
  });
  // Without a choice, or with an id that is not on offer, the first way sets the price. The order
  // below still reports the stored id or null, so a client can tell a default from a choice.
  const method = methods.find(({ id }) => id === choice.shippingMethodId) ?? methods[0];
  return {
    order: {
      shippingAddressId: choice.shippingAddressId ?? null,
      billingAddressId: choice.billingAddressId ?? null,
      shippingMethodId: choice.shippingMethodId ?? null,
      ...(request.body.includeShipmentMethods === true && { shippingMethods: methods }),
    },
    price: method?.price ?? NOTHING,
  };
}

/**
 * Refuses an empty list, so callers can rely on a first record. Null is tested apart because its
 * typeof is 'object' too.
 */
function readOrders({ body }: ShopRequest): Record<string, unknown>[] {
  const orders = requiredList(body, 'carts', 100);
  if (!orders.length || orders.some((order) => typeof order !== 'object' || order === null)) {
    throw badField('carts', 'must hold records');
  }
  return orders as Record<string, unknown>[];
}

/** An order is sent elsewhere as long as nothing is printed. Its bill stays as it was. */
function changeOrder({ db, locale, customer }: ShopRequest, order: Order, addressId: number) {
  // The missing address below is thrown directly instead of through this helper, because a call to
  // it would not tell the compiler that the address exists from there on.
  const refuse = (code: string, word: Parameters<typeof sayOfOrder>[0]) => {
    throw new ShopError(code, sayOfOrder(word, locale));
  };
  const address = listAddresses(db, (customer as Customer).customerId).find(
    ({ shipmentAddressId }) => shipmentAddressId === addressId,
  );
  if (!address) throw new ShopError('ADDRESS_NOT_FOUND', 'This customer has no such address');
  if (!canMove(order)) refuse('ORDER_ADDRESS_IS_FIXED', 'addressIsFixed');
  // An order without a shipment address has no country to match, so it is refused here as well.
  if (address.countryId !== order.shipmentAddress?.countryId) {
    refuse('ORDER_COUNTRY_IS_FIXED', 'countryIsFixed');
  }
  moveOrder(db, order, address);
  return { data: {} };
}

export function chooseAddresses(request: ShopRequest): ShopAnswer {
  // All parcels go to one address.
  const [order = {}] = readOrders(request);
  const address = requiredInteger(order, 'shippingAddressId', 1);
  // Without an orderId the lookup uses 0, the number getCart reports for an empty basket. When a
  // placed order is found, the billing address in the request is not read.
  const orderId = optionalInteger(order, 'orderId') ?? 0;
  const placed = findOrder(request.db, customerIdOf(request), orderId);
  if (placed) return changeOrder(request, placed, address);
  // The bill goes to the delivery address unless another one is named.
  const billingAddress = optionalInteger(order, 'billingAddressId', 1) ?? address;
  const own = listAddresses(request.db, customerIdOf(request));
  // Both ids must be the customer's own before anything is written; the table has no foreign key
  // that would stop a strange id.
  for (const id of [address, billingAddress]) {
    if (!own.some(({ shipmentAddressId }) => shipmentAddressId === id)) {
      throw new ShopError('ADDRESS_NOT_FOUND', 'This customer has no such address');
    }
  }
  // The update names the two addresses alone, so a way chosen earlier stays in the row.
  request.db
    .prepare(
      `INSERT INTO cartDeliveries (customerId, shippingAddressId, billingAddressId) VALUES (?, ?, ?)
       ON CONFLICT DO UPDATE SET shippingAddressId = excluded.shippingAddressId,
         billingAddressId = excluded.billingAddressId`,
    )
    .run(customerIdOf(request), address, billingAddress);
  return { data: {} };
}

export function chooseShippingMethod(request: ShopRequest): ShopAnswer {
  const customerId = customerIdOf(request);
  const choices = readOrders(request).map((order) => ({
    orderId: requiredInteger(order, 'orderId', 1),
    method: requiredInteger(order, 'shippingMethodId', 1),
  }));
  // Tested for the whole list before the first write, so one bad entry leaves all earlier choices
  // as they were.
  if (choices.some(({ method }) => method > 2)) {
    throw badField('shippingMethodId', 'is none of the ways to send a basket');
  }
  // The basket's orders are numbered anew when their first item goes; then this holds.
  request.db
    .prepare(
      `INSERT INTO cartDeliveries (customerId, shippingMethodId) VALUES (?, ?)
       ON CONFLICT DO UPDATE SET shippingMethodId = excluded.shippingMethodId`,
    )
    .run(customerId, choices[0]?.method ?? null);
  // The orderId is the key, so a new choice for a parcel replaces the old one, and if a request
  // names a parcel twice the last entry counts.
  const choose = request.db.prepare(
    `INSERT INTO cartParcels (orderId, customerId, shippingMethodId) VALUES (?, ?, ?)
     ON CONFLICT DO UPDATE SET shippingMethodId = excluded.shippingMethodId`,
  );
  for (const { orderId, method } of choices) choose.run(orderId, customerId, method);
  return { data: {} };
}
