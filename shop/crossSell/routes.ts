/*
 * Proposes further products to a customer: designs of other product types, a birth poster for
 * buyers of birth cards, and frames for a poster. Basket and photos are read from the database,
 * designs come from the catalogue, and prices are worked out with the customer's own vouchers.
 * That is how an offer shows the price that the basket will ask. Where nothing fits, the answers
 * hold an empty list or no item, while an unknown design is an error.
 */
import { vouchersOf } from '../cart/vouchersOfCart.ts';
import { framesFor } from '../catalogue/abstractProducts.ts';
import { DESIGNS, type Design, findDesign } from '../catalogue/designs/designs.ts';
import { priceRows } from '../catalogue/products.ts';
import { summarizeDesign } from '../catalogue/summarizeDesign.ts';
import { wordOf } from '../catalogue/words.ts';
import { countryOf } from '../countries.ts';
import { findDesign as findCustomerDesign } from '../designs/designs.ts';
import { requiredInteger } from '../server/input.ts';
import { type Customer, type Route, ShopError, type ShopRequest } from '../types.ts';
import { describeVoucher, findVoucher, type Voucher } from '../vouchers.ts';

const FRAMES = 1452;
/**
 * Two kinds of number: FRAMES goes out as the category of the offered items, FRAME is compared
 * with the product types that a voucher is limited to.
 */
const FRAME = 100;

/** A calendar, a card, a mug and a canvas go with nearly everything. */
const PROPOSED_TYPES = [52, 5, 91, 88];

/**
 * Without a customer the query asks for id 0. Entries can be undefined when the catalogue does not
 * know a design, hence the ?. in the callers.
 */
function designsInBasket({ db, customer }: ShopRequest) {
  const items = db
    .prepare('SELECT encPublicDesignId FROM cartItems WHERE customerId = ?')
    .all(customer?.customerId ?? 0);
  return items.map((item) => findDesign(String(item.encPublicDesignId)));
}

/** What the app shows of a design that it may sell, with the customer's photos in it or without. */
function describe(design: Design, isPersonalized: boolean, request: ShopRequest) {
  const { country } = request;
  const summary = summarizeDesign(design.id, request);
  // The first price row stands for the design, and its quantity is sent along. With 19.99 before
  // and 17.99 now, the discount is rounded to 2 and the percentage to 10.
  const row = priceRows(design.product, country, vouchersOf(request))[0];
  // An empty array lets flatMap drop the design, and makes [0] undefined for the single offer.
  if (!summary || !row) return [];
  return [
    {
      ...summary,
      publicDesignId: summary.designId,
      price: {
        price: row.p,
        priceInitial: row.pi,
        discount: Math.round((row.pi - row.p) * 100) / 100,
      },
      discountPercent: Math.round((1 - row.p / row.pi) * 100),
      currency: countryOf(country).currency,
      quantity: row.q,
      paperFormatId: design.product.paperFormatId,
      spotFinishId: design.spotFinishes[0],
      trimId: design.trims[0],
      isPersonalized,
      canBeAddedToBasketDirectly: isPersonalized,
    },
  ];
}

function propose(request: ShopRequest) {
  // Called only for its check of the input: the value does not change what is proposed.
  requiredInteger(request.body, 'context');
  const { customer, db } = request;
  const inBasket = designsInBasket(request);
  // With photos of the customer's, the shop can fill a design by itself.
  const hasPhotos = Boolean(
    db.prepare('SELECT 1 FROM photos WHERE customerId = ?').get(customer?.customerId ?? 0),
  );
  // The order of the types is the order of the offers, with at most one design for each.
  const items = PROPOSED_TYPES.flatMap((type) => {
    // Takes the first design of the type whose family is not in the basket, so the same family is
    // not offered again in another product. A type with no such design is skipped.
    const design = DESIGNS.find(
      (each) =>
        each.product.productTypeId === type &&
        !inBasket.some((known) => known?.family === each.family),
    );
    return design ? describe(design, hasPhotos, request) : [];
  });
  return { data: { items } };
}

const BIRTH_CARDS = 622;
const BIRTH_POSTERS = 1421;

/** Whoever tells of a birth may want a poster of it. It needs no photos. */
function proposeBirthPoster(request: ShopRequest) {
  const isInBasket = (categoryId: number) =>
    designsInBasket(request).some((design) => design?.categoryIds.includes(categoryId));
  const poster = DESIGNS.find(({ categoryIds }) => categoryIds.includes(BIRTH_POSTERS));
  // Cards must be in the basket and a poster must not, so the offer ends once a poster is added.
  const isWanted = poster && isInBasket(BIRTH_CARDS) && !isInBasket(BIRTH_POSTERS);
  return { data: { item: isWanted ? describe(poster, true, request)[0] : undefined } };
}

/** Frames for a poster, with a voucher for them. */
function offerFrames(design: Design | undefined, request: ShopRequest) {
  if (!design) throw new ShopError('DESIGN_NOT_FOUND', 'The shop has no such design');
  const frames = framesFor(design.product, request);
  // Without matching frames no voucher is named either.
  if (frames.length === 0) return { data: { items: [] } };
  // Whoever has a better code keeps it: that is what the frames cost less by.
  const [best] = [findVoucher('FRAMES10') as Voucher, ...vouchersOf(request)]
    .filter(({ productTypeIds }) => productTypeIds?.includes(FRAME) ?? true)
    .sort((a, b) => b.discount - a.discount);
  // The highest discount that applies to frames comes first, and a voucher without product types
  // applies to everything. With equal discounts the sort keeps the order, so FRAMES10 goes before
  // the customer's own. After GIFT100 is added, the text is "Frames: -100%".
  const { code, name } = describeVoucher(best!, request.locale);
  return {
    data: {
      voucher: code,
      voucherText: `${wordOf('frames', request.locale)}: ${name}`,
      items: frames.map(({ productId }) => ({ categoryId: FRAMES, productId })),
    },
  };
}

function offerForOwnDesign(request: ShopRequest) {
  // The cast relies on the route's customer access; do not use this handler on a route without it.
  const { customerId } = request.customer as Customer;
  const own = findCustomerDesign(request.db, customerId, request.query.get('customerDesignId'));
  // The customer's design leads back to the catalogue design that it was made from, whose product
  // decides on the frames.
  return offerFrames(findDesign(own.encPublicDesignId ?? ''), request);
}

export const routes: Route[] = [
  {
    method: 'GET',
    path: '/api/upsell/v1/screen',
    handle: (request) => offerFrames(findDesign(request.query.get('designId') ?? ''), request),
  },
  {
    method: 'GET',
    access: 'customer',
    path: '/api/customer/upsell/v1/editor-screen',
    handle: offerForOwnDesign,
  },
  { method: 'POST', path: '/api/customer/cross-sell/v2/list', handle: propose },
  { method: 'POST', path: '/api/customer/cross-sell/v1/single-item', handle: proposeBirthPoster },
];
