import type { DatabaseSync } from 'node:sqlite';
import { addAddress, listAddresses } from '../accounts/addresses.ts';
import { addCustomer, addGuest, CUSTOMER_ROLE } from '../accounts/customers.ts';
import { hashPassword } from '../accounts/passwords.ts';
import { addDesignItem, addProductItem } from '../cart/cartItems.ts';
import { getCart } from '../cart/getCart.ts';
import { DESIGNS, type Design } from '../catalogue/designs/designs.ts';
import { getPublicDesign, getPublicSpreadDesign } from '../catalogue/getPublicDesign.ts';
import { productsOfType } from '../catalogue/products.ts';
import { setValue } from '../configuration/values.ts';
import { addDesign, PAGES, SPREADS } from '../designs/designs.ts';
import { addPhoto, attachPhotos, type PhotoRow } from '../designs/photos.ts';
import { mapSpreads, replaceSamples, type SpreadDocument } from '../designs/showPhotos.ts';
import { addMembership } from '../membership/memberships.ts';
import { placeOrders, setStatus } from '../orders/orders.ts';
import { storeCard } from '../payments/storedCards.ts';
import { photoAddress } from '../pictures/addresses.ts';
import { PHOTOS } from '../pictures/photos.ts';
import type { ShopRequest } from '../types.ts';

/** The customer of the starting states; also known to the networks under the token "anna". */
const ANNA = {
  email: 'anna@example.com',
  password: 'holiday7',
  firstName: 'Anna',
  lastName: 'Peeters',
};

/** Who uses Anna's phone after her. */
const BEN = { email: 'ben@example.com', password: 'holiday8', firstName: 'Ben', lastName: 'Novak' };

const BOOK = 'photobook-soft-20x20';
const CARD = 'thanks-photo-landscape-stone';

async function addAnna(db: DatabaseSync): Promise<number> {
  const { password, ...names } = ANNA;
  const customerId = addCustomer(db, {
    ...names,
    passwordHash: await hashPassword(password),
    countryId: 'BE',
  });
  const addLogin = db.prepare('INSERT INTO externalLogins VALUES (?, ?, ?)');
  for (const type of ['facebook', 'google', 'apple']) addLogin.run(type, 'anna', customerId);
  addAddress(db, customerId, {
    firstName: ANNA.firstName,
    lastName: ANNA.lastName,
    addressLine1: 'Grote Markt 12',
    zip: '2000',
    city: 'Antwerpen',
    countryId: 'BE',
  });
  return customerId;
}

function addPhotos(db: DatabaseSync, customerId: number): PhotoRow[] {
  return PHOTOS.map(({ id, title, width, height }) => {
    const photo = { name: title, width, height, url: photoAddress('', id), sourcePictureId: id };
    const photoId = addPhoto(db, customerId, photo);
    return { ...photo, photoId, photoSourceId: null };
  });
}

/** Templates have 24 pages between the covers; customers buy books of 30 and more. */
function lengthen(structure: unknown) {
  const pages = Object.values(structure as Record<string, unknown>);
  const longer = [...pages.slice(0, -2), ...pages.slice(2, 8), ...pages.slice(-2)];
  return Object.fromEntries(longer.map((page, index) => [String(index), page]));
}

/** Posters, canvases and prints; layflat books and all that came after them. */
const isKeptAsSpreads = (productTypeId: number) =>
  [54, 88, 89, 90, 104, 105].includes(productTypeId) || productTypeId >= 106;

/** A template with the customer's photos in it. */
function fillTemplate(photos: PhotoRow[], encPublicDesignId: string) {
  const asker = { origin: '', locale: 'en-XX' };
  const template = getPublicDesign(encPublicDesignId, asker);
  if (!template) throw new Error(`The catalogue has no design ${encPublicDesignId}`);
  const { productTypeId, categoryId, productId } = template;
  const filled = replaceSamples(photos, 0, 'http://shop');
  const spreads = isKeptAsSpreads(productTypeId)
    ? getPublicSpreadDesign(encPublicDesignId, asker)
    : undefined;
  return {
    encPublicDesignId,
    productTypeId,
    format: spreads ? SPREADS : PAGES,
    structure: spreads
      ? mapSpreads(
          filled.inSpreads(spreads.designStructure as unknown as SpreadDocument),
          (element) => {
            const photo = photos.find(({ photoId }) => photoId === element.imageId);
            // As long as it is on its way, the shop knows a photo by the phone's name for it.
            return photo ? { ...element, url: 'dummy', imageId: photo.sourcePictureId } : element;
          },
        )
      : filled.inPages(
          encPublicDesignId.startsWith('photobook')
            ? lengthen(template.structure)
            : template.structure,
        ),
    details: { categoryId, productId },
  };
}

/** A finished design of the customer's, as the app would have saved it. */
function addFilledDesign(
  db: DatabaseSync,
  customerId: number,
  photos: PhotoRow[],
  encPublicDesignId: string,
  more: { spotFinishId?: number } = {},
): number {
  const { details, ...design } = fillTemplate(photos, encPublicDesignId);
  const { customerDesignId } = addDesign(db, customerId, {
    ...design,
    isComplete: true,
    details: { ...details, ...more, title: 'Summer by the sea' },
  });
  const photoIds = photos.map(({ photoId }) => photoId);
  attachPhotos(db, customerId, customerDesignId, photoIds);
  return customerDesignId;
}

/** A book, a card, a calendar, a mug, a poster and a canvas. */
const SOLD = [79, 5, 52, 91, 54, 88];

/** Bought with a frame. */
const POSTER = 54;
/** Sold as it is. */
const ART_POSTER = 84;

interface Sold {
  /** Which of the kind's designs, and with which photo it begins. */
  turn: number;
  firstPhoto: number;
  quantity?: number;
  spotFinishId?: number;
}

/** A design of a kind, with the customer's photos, in the basket. */
function addSold(
  db: DatabaseSync,
  customerId: number,
  photos: PhotoRow[],
  type: number,
  { turn, firstPhoto, quantity = 1, spotFinishId }: Sold,
): number {
  const kinds = DESIGNS.filter(
    ({ product, photos: places, spotFinishes }) =>
      product.productTypeId === type &&
      (places > 0 || type === ART_POSTER) &&
      (!spotFinishId || spotFinishes.includes(spotFinishId)),
  );
  const { id } = kinds[turn % kinds.length] as Design;
  const at = firstPhoto % photos.length;
  const turned = [...photos.slice(at), ...photos.slice(0, at)];
  const customerDesignId =
    type === ART_POSTER ? undefined : addFilledDesign(db, customerId, turned, id, { spotFinishId });
  const item = { customerDesignId, encPublicDesignId: id, quantity, spotFinishId };
  return addDesignItem({ db, origin: '', locale: 'en-XX' }, customerId, item);
}

/** One of everything that is designed in the app. */
const DESIGNED = [
  79, 106, 52, 85, 5, 27, 91, 127, 54, 136, 96, 88, 130, 104, 138, 108, 178, 97, 102, 177,
];

/** So many designs of one kind after the other, in no basket. */
function fillDrafts(db: DatabaseSync, customerId: number, count = DESIGNED.length) {
  const photos = addPhotos(db, customerId);
  return Array.from({ length: count }, (_, i) => {
    const type = DESIGNED[i % DESIGNED.length];
    const kinds = DESIGNS.filter((design) => design.product.productTypeId === type);
    const { id } = kinds[Math.floor(i / DESIGNED.length) % kinds.length] as Design;
    const turned = [...photos.slice(i % photos.length), ...photos.slice(0, i % photos.length)];
    return addFilledDesign(db, customerId, turned, id);
  });
}

/** So many designs in the basket, of one kind after the other. */
function fillBasket(db: DatabaseSync, customerId: number, count: number) {
  const photos = addPhotos(db, customerId);
  const orderItemIds = Array.from({ length: count }, (_, i) => {
    const type = SOLD[i % SOLD.length] as number;
    const turn = Math.floor(i / SOLD.length);
    const sold = { turn, firstPhoto: i, quantity: type === 5 ? 10 : 1 };
    return addSold(db, customerId, photos, type, sold);
  });
  return { customerId, orderItemIds };
}

/** What was in each order, the newest first: product types. */
const ORDERED = [
  [79],
  [10, 52],
  [91, 5],
  [106, 88],
  [54, 84],
  [80, 91, 5],
  [97],
  [85],
  [109],
  [5],
  [88],
];
/** Of the newest orders; the others are sent. */
const AGES = [0, 5, 30];
/** What became of some of the others. */
const OUTCOMES: Record<number, string> = {
  5: 'order_refunded',
  8: 'order_partially_refunded',
  11: 'payment_interrupted',
  14: 'order_cancelled_refunded',
};
const WEEK = 7 * 24;

const requestOf = (db: DatabaseSync, customerId: number) =>
  ({
    db,
    origin: '',
    country: 'be',
    locale: 'en-XX',
    body: {},
    customer: { customerId, roleId: CUSTOMER_ROLE },
  }) as ShopRequest;

/** What lies in a customer's basket, ordered so many hours ago. */
function orderBasket(db: DatabaseSync, customerId: number, hours: number, outcome?: string) {
  const request = requestOf(db, customerId);
  const id = listAddresses(db, customerId)[0]?.shipmentAddressId ?? null;
  db.prepare(
    `INSERT INTO cartDeliveries (customerId, shippingAddressId, billingAddressId, shippingMethodId)
     VALUES (?, ?, ?, 1)`,
  ).run(customerId, id, id);
  const cart = getCart(request);
  placeOrders(request, cart, { reference: cart.encMerchantReference, paymentMethod: 'visa' });
  if (outcome) setStatus(db, cart, outcome);
  db.prepare('UPDATE orders SET placedAt = placedAt - ? WHERE orderId = ?').run(
    3600 * hours,
    cart.orderId,
  );
  return cart.orderId;
}

/** Anna, with so many orders behind her: one a week. */
async function addOrders(db: DatabaseSync, count: number) {
  const customerId = await addAnna(db);
  const photos = addPhotos(db, customerId);
  const frame = {
    productId: productsOfType(100).find(({ size }) => size === '30 x 40 cm')?.productId as number,
    quantity: 1,
  };
  const orderIds = Array.from({ length: count }, (_, i) => {
    const at = count - 1 - i;
    for (const type of ORDERED[at % ORDERED.length] as number[]) {
      const isCard = type === 5 || type === 10;
      const ownerId = addSold(db, customerId, photos, type, {
        turn: Math.floor(at / ORDERED.length),
        firstPhoto: at * 3 + type,
        quantity: isCard ? 20 : 1,
        spotFinishId: type === 10 ? 2 : undefined,
      });
      if (type === POSTER) {
        addProductItem(requestOf(db, customerId), customerId, { ...frame, ownerId });
      }
    }
    return orderBasket(db, customerId, AGES[at] ?? at * WEEK, OUTCOMES[at]);
  });
  return { ...ANNA, customerId, orderIds: orderIds.reverse() };
}

/** Two of Anna's cards; the answer to a charge of the second gets lost. */
const CARDS = [
  { cardType: 'visa', behaviour: 'accepted', number: '1111' },
  { cardType: 'visa', behaviour: 'lost', number: '0028' },
] as const;

/** Anna, two taps from her order. */
async function openCheckout(db: DatabaseSync, count = 2) {
  const customerId = await addAnna(db);
  const { orderItemIds } = fillBasket(db, customerId, count);
  for (const card of CARDS) {
    storeCard(db, customerId, { ...card, expiryMonth: '12', expiryYear: '2099' });
  }
  return { ...ANNA, customerId, orderItemIds };
}

/** The same, with cards that tell of a birth. */
async function openCheckoutOfParents(db: DatabaseSync) {
  const { orderItemIds, ...anna } = await openCheckout(db, 1);
  const { id } = DESIGNS.find(({ categoryIds }) => categoryIds.includes(622)) as Design;
  const item = {
    customerDesignId: addFilledDesign(db, anna.customerId, addPhotos(db, anna.customerId), id),
    encPublicDesignId: id,
    quantity: 10,
  };
  const cards = addDesignItem({ db, origin: '', locale: 'en-XX' }, anna.customerId, item);
  return { ...anna, orderItemIds: [...orderItemIds, cards] };
}

/** Anna, as the shop that sells the membership knows her. */
const annaWithPlus =
  (membership?: Parameters<typeof addMembership>[2], isPaidOnce = false) =>
  async (db: DatabaseSync) => {
    setValue(db, 'membership', 'isSold', true);
    setValue(db, 'membership', 'isPaidOnce', isPaidOnce);
    const customerId = await addAnna(db);
    if (membership) {
      addMembership(db, customerId, membership);
      storeCard(db, customerId, { ...CARDS[0], expiryMonth: '12', expiryYear: '2099' });
    }
    return { ...ANNA, customerId };
  };

/** Anna's favourites: a little of everything. */
const MARKED = [
  'wedding-arch-portrait-sage',
  'calendar-lora-landscape-stone',
  'poster-gallery-125-stone',
  'birth-poster-2-30-sage',
  'notebook-coast-97-navy',
  'art-lake-84-143',
  'christmas-snow-portrait-berry',
];

async function addFavourites(db: DatabaseSync) {
  const customerId = await addAnna(db);
  const add = db.prepare('INSERT INTO favourites (customerId, sku) VALUES (?, ?)');
  for (const sku of MARKED) add.run(customerId, sku);
  return { ...ANNA, customerId };
}

const CHRISTMAS_CARD = DESIGNS.find(({ family }) => family === 'christmas-snow') as Design;

/** Anna, who sent forty Christmas cards last year. */
async function addMemberWithChristmasCards(db: DatabaseSync) {
  const anna = await annaWithPlus({ credit: 5 })(db);
  const { customerId } = anna;
  const item = {
    customerDesignId: addFilledDesign(db, customerId, addPhotos(db, customerId), CHRISTMAS_CARD.id),
    encPublicDesignId: CHRISTMAS_CARD.id,
    quantity: 40,
  };
  addDesignItem({ db, origin: '', locale: 'en-XX' }, customerId, item);
  return { ...anna, orderId: orderBasket(db, customerId, 55 * WEEK) };
}

function addGuestWithBook(db: DatabaseSync) {
  const customerId = addGuest(db, true);
  const customerDesignId = addFilledDesign(db, customerId, addPhotos(db, customerId), BOOK);
  const orderItemId = addDesignItem({ db, origin: '', locale: 'en-XX' }, customerId, {
    customerDesignId,
    encPublicDesignId: BOOK,
    quantity: 1,
  });
  return { customerId, customerDesignId, orderItemId };
}

/**
 * What a journey can start from. Each fills an empty world and answers what the journey needs to
 * know. A guest made here waits for the first app that asks this world for a guest account.
 */
export const startingStates: Record<string, (db: DatabaseSync) => Promise<object> | object> = {
  empty: () => ({}),
  guest: (db) => ({ customerId: addGuest(db, true) }),
  'guest-with-book': addGuestWithBook,
  'guest-with-basket': (db) => fillBasket(db, addGuest(db, true), SOLD.length),
  'guest-with-drafts': (db) => {
    const customerId = addGuest(db, true);
    return { customerId, customerDesignIds: fillDrafts(db, customerId) };
  },
  'guest-with-500-drafts': (db) => {
    const customerId = addGuest(db, true);
    return { customerId, customerDesignIds: fillDrafts(db, customerId, 500) };
  },
  'guest-with-30-designs': (db) => fillBasket(db, addGuest(db, true), 30),
  customer: async (db) => ({ ...ANNA, customerId: await addAnna(db) }),
  'customer-with-designs': async (db) => {
    const customerId = await addAnna(db);
    const photos = addPhotos(db, customerId);
    const customerDesignIds = [BOOK, CARD].map((id) => addFilledDesign(db, customerId, photos, id));
    return { ...ANNA, customerId, customerDesignIds };
  },
  'customer-with-favourites': addFavourites,
  'ready-to-order': (db) => openCheckout(db),
  'two-customers': async (db) => {
    const anna = await openCheckout(db);
    addMembership(db, anna.customerId, { credit: 5 });
    const { password, ...names } = BEN;
    const passwordHash = await hashPassword(password);
    return { anna, ben: { ...BEN, customerId: addCustomer(db, { ...names, passwordHash }) } };
  },
  'ready-to-order-in-parcels': (db) => {
    setValue(db, 'delivery', 'inParcels', true);
    return openCheckout(db, 4);
  },
  'customer-with-orders': (db) => addOrders(db, 23),
  'customer-with-300-orders': (db) => addOrders(db, 300),
  'ready-to-order-of-parents': openCheckoutOfParents,
  'may-join': annaWithPlus(),
  'may-join-once': annaWithPlus(undefined, true),
  'may-join-with-drafts': async (db) => {
    const anna = await annaWithPlus()(db);
    return { ...anna, customerDesignIds: fillDrafts(db, anna.customerId) };
  },
  member: annaWithPlus({ credit: 5 }),
  'member-with-christmas-cards': addMemberWithChristmasCards,
  'member-used-up': annaWithPlus({ ordersLeft: 0 }),
  'legacy-member': annaWithPlus({ isLegacy: true, daysLeft: 12, credit: 5 }),
  'renewal-failed-3': annaWithPlus({ daysLeft: -3, failedDaysAgo: 3 }),
  'renewal-failed-10': annaWithPlus({ daysLeft: -10, failedDaysAgo: 10, credit: 5 }),
  'renewal-failed-31': annaWithPlus({ daysLeft: -31, failedDaysAgo: 31 }),
};
