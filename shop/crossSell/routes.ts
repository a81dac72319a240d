import { DESIGNS } from '../catalogue/designs/designs.ts';
import { priceRows } from '../catalogue/products.ts';
import { summarizeDesign } from '../catalogue/summarizeDesign.ts';
import { countryOf } from '../countries.ts';
import { requiredInteger } from '../server/input.ts';
import type { Customer, Route, ShopRequest } from '../types.ts';

/** A calendar, a card, a mug and a canvas go with nearly everything. */
const PROPOSED_TYPES = [52, 5, 91, 88];

function propose(request: ShopRequest) {
  requiredInteger(request.body, 'context');
  const { country, customer, db } = request;
  const inBasket = db
    .prepare('SELECT encPublicDesignId FROM cartItems WHERE customerId = ?')
    .all((customer as Customer | undefined)?.customerId ?? 0)
    .map((item) => item.encPublicDesignId);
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
      isPersonalized: false,
      canBeAddedToBasketDirectly: false,
    };
  });
  return { data: { items } };
}

export const routes: Route[] = [
  { method: 'POST', path: '/api/customer/cross-sell/v2/list', handle: propose },
];
