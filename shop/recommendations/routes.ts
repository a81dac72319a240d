/*
 * Answers which other designs a page shows beside the one being looked at, and registers this
 * together with the upsell. The slot's name picks a rule, the rule is bound to the design, and the
 * whole catalogue is run through it. At most one design per family is kept, in catalogue order,
 * before the list is cut and turned into cards.
 */
import { DESIGNS, type Design, findDesign, startingDesign } from '../catalogue/designs/designs.ts';
import { listDesign } from '../catalogue/listings.ts';
import { previewAddress } from '../catalogue/previews.ts';
import { requiredText } from '../server/input.ts';
import { type Route, ShopError, type ShopRequest } from '../types.ts';
import { getUpsell } from './upsell.ts';

const MOST = 10;

/**
 * Takes the page's design first and returns the test for the others, so recommend binds it once
 * and reuses it for the whole catalogue.
 */
type Recommending = (design: Design) => (other: Design) => boolean;

const isSameCategory: Recommending =
  ({ categoryIds }) =>
  (other) =>
    other.categoryIds.some((id) => categoryIds.includes(id));

/** What each slot of a page shows beside a design. */
const SLOTS: Record<string, Recommending> = {
  others_also_bought: isSameCategory,
  // A fixed choice by number within the shared categories: 14 can be shown, 15 can't.
  popular_in_category: (design) => (other) =>
    other.number % 7 === 0 && isSameCategory(design)(other),
  also_available_on:
    ({ name, product, readyMade }) =>
    (other) =>
      other.name === name &&
      other.readyMade === readyMade &&
      other.product.productTypeId !== product.productTypeId,
  // The page's design plays no part here; just the product type of the other one counts.
  livecontentStudioSelection: () => (other) =>
    [173, 174, 175, 176].includes(other.product.productTypeId),
};

function recommend(request: ShopRequest) {
  const { body, origin } = request;
  const slot = requiredText(body, 'slotName');
  const recommending = SLOTS[slot];
  if (!recommending) throw new ShopError('BAD_REQUEST', `There is no slot ${slot}`, 400);
  // encPublicDesignId wins if both are sent; designId is read when it is missing or null.
  const id = String(body.encPublicDesignId ?? body.designId ?? '');
  const design = findDesign(id);
  if (!design) throw new ShopError('DESIGN_NOT_FOUND', `The shop has no design ${id}`);

  const fits = recommending(design);
  // Keyed by family, so the first fitting design stands for its family, and the Map keeps the
  // order in which they were found.
  const families = new Map<string, Design>();
  for (const other of DESIGNS) {
    // Skipping the whole family keeps out the design itself and its siblings. A starting design
    // passed over below doesn't claim its family, so a later sibling can still take the place.
    if (other.family === design.family || families.has(other.family) || !fits(other)) continue;
    // What editors begin with has no page of a design.
    if (other !== startingDesign(other.product)) families.set(other.family, other);
  }
  const items = [...families.values()].slice(0, MOST).map((other) => {
    const isStudio = slot === 'livecontentStudioSelection';
    const { name, designId, categoryId, productId, productTypeId, thumbnail } = listDesign(
      other,
      request,
    );
    // The studio's cards hang the picture into a frame of their own.
    const picture = isStudio
      ? `${previewAddress(origin, other, 'preview_page', request.locale)}?w=480`
      : thumbnail[0];
    const url = `${origin}/designs/${other.family}/${designId}?ref=${slot}`;
    return { name, designId, categoryId, productId, productTypeId, thumbnail: picture, url };
  });
  return { data: { items } };
}

export const routes: Route[] = [
  { method: 'POST', path: '/api/recommendation/v1/list', handle: recommend },
  { method: 'GET', path: '/api/upsell/v1/personalized', handle: getUpsell },
];
