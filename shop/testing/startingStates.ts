import type { DatabaseSync } from 'node:sqlite';
import { addAddress } from '../accounts/addresses.ts';
import { addCustomer, addGuest } from '../accounts/customers.ts';
import { hashPassword } from '../accounts/passwords.ts';
import { addDesignItem } from '../cart/cartItems.ts';
import { DESIGNS, type Design } from '../catalogue/designs/designs.ts';
import { getPublicDesign, getPublicSpreadDesign } from '../catalogue/getPublicDesign.ts';
import { setValue } from '../configuration/values.ts';
import { addDesign, PAGES, SPREADS } from '../designs/designs.ts';
import { addPhoto, attachPhotos, type PhotoRow } from '../designs/photos.ts';
import { mapSpreads, replaceSamples, type SpreadDocument } from '../designs/showPhotos.ts';
import { addMembership } from '../membership/memberships.ts';
import { storeCard } from '../payments/storedCards.ts';
import { photoAddress } from '../pictures/addresses.ts';
import { PHOTOS } from '../pictures/photos.ts';

/** The customer of the starting states; also known to the networks under the token "anna". */
const ANNA = {
  email: 'anna@example.com',
  password: 'holiday7',
  firstName: 'Anna',
  lastName: 'Peeters',
};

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

/** Posters and canvases. */
const KEPT_AS_SPREADS = [54, 88];

/** A template with the customer's photos in it. */
function fillTemplate(photos: PhotoRow[], encPublicDesignId: string) {
  const asker = { origin: '', locale: 'en-XX' };
  const template = getPublicDesign(encPublicDesignId, asker);
  if (!template) throw new Error(`The catalogue has no design ${encPublicDesignId}`);
  const { productTypeId, categoryId, productId } = template;
  const filled = replaceSamples(photos, 0, 'http://shop');
  const spreads = KEPT_AS_SPREADS.includes(productTypeId)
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
): number {
  const { details, ...design } = fillTemplate(photos, encPublicDesignId);
  const { customerDesignId } = addDesign(db, customerId, {
    ...design,
    isComplete: true,
    details: { ...details, title: 'Summer by the sea' },
  });
  const photoIds = photos.map(({ photoId }) => photoId);
  attachPhotos(db, customerId, customerDesignId, photoIds);
  return customerDesignId;
}

/** A book, a card, a calendar, a mug, a poster and a canvas. */
const SOLD = [79, 5, 52, 91, 54, 88];

/** So many designs in the basket, of one kind after the other. */
function fillBasket(db: DatabaseSync, customerId: number, count: number) {
  const photos = addPhotos(db, customerId);
  const orderItemIds = Array.from({ length: count }, (_, i) => {
    const type = SOLD[i % SOLD.length];
    const kinds = DESIGNS.filter(
      (design) => design.product.productTypeId === type && design.photos > 0,
    );
    const { id } = kinds[Math.floor(i / SOLD.length) % kinds.length] as Design;
    const turned = [...photos.slice(i % photos.length), ...photos.slice(0, i % photos.length)];
    const customerDesignId = addFilledDesign(db, customerId, turned, id);
    const item = { customerDesignId, encPublicDesignId: id, quantity: type === 5 ? 10 : 1 };
    return addDesignItem({ db, origin: '', locale: 'en-XX' }, customerId, item);
  });
  return { customerId, orderItemIds };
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

/** Anna, as the shop that sells the membership knows her. */
const annaWithPlus =
  (membership?: Parameters<typeof addMembership>[2], isPaidOnce = false) =>
  async (db: DatabaseSync) => {
    setValue(db, 'membership', 'isSold', true);
    setValue(db, 'membership', 'isPaidOnce', isPaidOnce);
    const customerId = await addAnna(db);
    if (membership) addMembership(db, customerId, membership);
    return { ...ANNA, customerId };
  };

/**
 * What a journey can start from. Each fills an empty world and answers what the journey needs to
 * know. A guest made here waits for the first app that asks this world for a guest account.
 */
export const startingStates: Record<string, (db: DatabaseSync) => Promise<object> | object> = {
  empty: () => ({}),
  guest: (db) => ({ customerId: addGuest(db, true) }),
  'guest-with-book': (db) => {
    const customerId = addGuest(db, true);
    const customerDesignId = addFilledDesign(db, customerId, addPhotos(db, customerId), BOOK);
    const orderItemId = addDesignItem({ db, origin: '', locale: 'en-XX' }, customerId, {
      customerDesignId,
      encPublicDesignId: BOOK,
      quantity: 1,
    });
    return { customerId, customerDesignId, orderItemId };
  },
  'guest-with-basket': (db) => fillBasket(db, addGuest(db, true), SOLD.length),
  'guest-with-30-designs': (db) => fillBasket(db, addGuest(db, true), 30),
  customer: async (db) => ({ ...ANNA, customerId: await addAnna(db) }),
  'customer-with-designs': async (db) => {
    const customerId = await addAnna(db);
    const photos = addPhotos(db, customerId);
    const customerDesignIds = [BOOK, CARD].map((id) => addFilledDesign(db, customerId, photos, id));
    return { ...ANNA, customerId, customerDesignIds };
  },
  'ready-to-order': (db) => openCheckout(db),
  'ready-to-order-in-parcels': (db) => {
    setValue(db, 'delivery', 'inParcels', true);
    return openCheckout(db, 4);
  },
  'may-join': annaWithPlus(),
  'may-join-once': annaWithPlus(undefined, true),
  member: annaWithPlus({ credit: 5 }),
  'member-used-up': annaWithPlus({ ordersLeft: 0 }),
  'legacy-member': annaWithPlus({ isLegacy: true, daysLeft: 12, credit: 5 }),
  'renewal-failed-3': annaWithPlus({ daysLeft: -3, failedDaysAgo: 3 }),
  'renewal-failed-10': annaWithPlus({ daysLeft: -10, failedDaysAgo: 10, credit: 5 }),
  'renewal-failed-31': annaWithPlus({ daysLeft: -31, failedDaysAgo: 31 }),
};
