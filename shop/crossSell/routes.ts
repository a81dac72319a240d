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

/** A calendar, a card, a mug and a canvas go with nearly everything. */
const PROPOSED_TYPES = [52, 5, 91, 88];

function propose(request: ShopRequest) {
  requiredInteger(request.body, 'context');
  const { country, customer, db } = request;
  const inBasket = db
    .prepare('SELECT encPublicDesignId FROM cartItems WHERE customerId = ?')
    .all(customer?.customerId ?? 0)
    .map((item) => item.encPublicDesignId);
  // With photos of the customer's, the shop can fill a design by itself.
  const hasPhotos = Boolean(
    db.prepare('SELECT 1 FROM photos WHERE customerId = ?').get(customer?.customerId ?? 0),
  );
  const items = PROPOSED_TYPES.flatMap((type) => {
    const design = DESIGNS.find(
      ({ id, product }) => product.productTypeId === type && !inBasket.includes(id),
    );
    const summary = design && summarizeDesign(design.id, request);
    const row = design && priceRows(design.product, country)[0];
    if (!summary || !row) return [];
    return {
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
      isPersonalized: hasPhotos,
      canBeAddedToBasketDirectly: hasPhotos,
    };
  });
  return { data: { items } };
}

/** Frames for a poster, with a voucher for them. */
function offerFrames(design: Design | undefined, request: ShopRequest) {
  if (!design) throw new ShopError('DESIGN_NOT_FOUND', 'The shop has no such design');
  const frames = framesFor(design.product, request);
  if (frames.length === 0) return { data: { items: [] } };
  const { code, name } = describeVoucher(findVoucher('FRAMES10') as Voucher, request.locale);
  return {
    data: {
      voucher: code,
      voucherText: `${wordOf('frames', request.locale)}: ${name}`,
      items: frames.map(({ productId }) => ({ categoryId: FRAMES, productId })),
    },
  };
}

function offerForOwnDesign(request: ShopRequest) {
  const { customerId } = request.customer as Customer;
  const own = findCustomerDesign(request.db, customerId, request.query.get('customerDesignId'));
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
];
