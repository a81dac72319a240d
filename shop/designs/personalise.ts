/*
 * Fills the shop's public designs with the customer's own photos. `customerPhotos` chooses the
 * photos, `samplesOf` wraps them in a replacer, and the two handlers run it over pages or spreads.
 * Only the spreads handler saves its result, through `addDesign`; the pages handler just returns
 * it.
 */
import { startingDesign } from '../catalogue/designs/designs.ts';
import { getPublicDesign, getPublicSpreadDesign } from '../catalogue/getPublicDesign.ts';
import { PRODUCTS } from '../catalogue/products.ts';
import { optionalInteger, requiredText } from '../server/input.ts';
import { rowsOf } from '../server/rowsOf.ts';
import { type Customer, ShopError, type ShopRequest } from '../types.ts';
import { addDesign, SPREADS } from './designs.ts';
import type { PhotoRow } from './photos.ts';
import { replaceSamples, type SpreadDocument } from './showPhotos.ts';

/** Those of the named basket item, or else all that the customer ever sent, newest first. */
function customerPhotos({ db, customer, body }: ShopRequest): PhotoRow[] {
  const { customerId } = customer as Customer;
  // 0 stands for no item named. Another customer's item or one without photos finds nothing too,
  // and falls back to the customer's latest 200.
  const orderItemId = optionalInteger(body, 'orderItemId') ?? 0;
  const ofItem = rowsOf<PhotoRow>(
    db,
    `SELECT photos.* FROM cartItems JOIN designPhotos USING (customerDesignId)
     JOIN photos USING (photoId)
     WHERE orderItemId = ? AND cartItems.customerId = ? ORDER BY photoId`,
    orderItemId,
    customerId,
  );
  if (ofItem.length > 0) return ofItem;
  return rowsOf<PhotoRow>(
    db,
    'SELECT * FROM photos WHERE customerId = ? ORDER BY photoId DESC LIMIT 200',
    customerId,
  );
}

/**
 * `photoIndex` says which photo the first sample takes, and the rest go round: with 3 photos and
 * index 2 the samples get photos 2, 0, 1, 2. Without photos the samples stay.
 */
const samplesOf = (request: ShopRequest) =>
  replaceSamples(
    customerPhotos(request),
    optionalInteger(request.body, 'photoIndex') ?? 0,
    request.origin,
  );

/** A public design with the customer's own photos in it; nothing is saved. */
export function personalisePages(request: ShopRequest) {
  const design = getPublicDesign(requiredText(request.body, 'publicDesignId', 100), request);
  if (!design) throw new ShopError('DESIGN_NOT_FOUND', 'The shop has no such design');
  return { data: { ...design, structure: samplesOf(request).inPages(design.structure) } };
}

/** The same for a product that is kept as spreads; it is saved, so that a link can open it. */
export function personaliseSpreads(request: ShopRequest) {
  const internalUid = requiredText(request.body, 'internalUid', 100);
  const product = PRODUCTS.find(({ productUid }) => productUid === internalUid);
  // An unknown uid leaves `product` undefined, so it ends in the same error as a product without a
  // public design.
  const design = product && getPublicSpreadDesign(startingDesign(product).id, request);
  if (!design) throw new ShopError('PRODUCT_NOT_FOUND', `The shop has no product ${internalUid}`);
  const { designStructure, encPublicDesignId, productId, productTypeId } = design;
  // No photo links are written: the filled elements already hold their `url`, and reading replaces
  // only those whose `url` is 'dummy'.
  const saved = addDesign(request.db, (request.customer as Customer).customerId, {
    format: SPREADS,
    encPublicDesignId,
    productTypeId,
    isComplete: true,
    structure: samplesOf(request).inSpreads(designStructure as SpreadDocument),
    details: { productId, internalUid, categoryId: product.categoryId },
  });
  return { data: saved };
}
