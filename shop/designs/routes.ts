/*
 * Serves the customer's design endpoints: saving, opening, listing and removing designs, and
 * linking photos to them. A saved design is looked up through `ownDesign`, which refuses other
 * customers' ids. Adding and updating are built from one of two readers, for pages or spreads;
 * opening merges the catalogue's description, the saved details and the photos that have arrived,
 * without writing the result back. The table at the end ties handlers to paths, and its routes are
 * exported marked for customers.
 */
import { COVER_PAGES, followSavedDesign, nameToday, pagesOf } from '../cart/cartItems.ts';
import { getPublicDesign } from '../catalogue/getPublicDesign.ts';
import { summarizeDesign } from '../catalogue/summarizeDesign.ts';
import { findOrder } from '../orders/orders.ts';
import { savedDesignAddress } from '../pictures/addresses.ts';
import { badField, optionalInteger, requiredList } from '../server/input.ts';
import { rowsOf } from '../server/rowsOf.ts';
import { transaction } from '../server/transaction.ts';
import { customerIdOf, type Route, ShopError, type ShopRequest } from '../types.ts';
import {
  addDesign,
  type DesignContent,
  type DesignRow,
  findDesign,
  PAGES,
  SPREADS,
  updateDesign,
} from './designs.ts';
import { personalisePages, personaliseSpreads } from './personalise.ts';
import { attachPhotos, detachPhotos, listPhotos, photosOfDesign } from './photos.ts';
import { readPages, readSpreads } from './readContent.ts';
import { mapSpreads, showPhotosInPages, showPhotosInSpreads } from './showPhotos.ts';

type Body = ShopRequest['body'];

const ownDesign = (request: ShopRequest, field = 'customerDesignId') =>
  findDesign(request.db, customerIdOf(request), request.body[field]);

type Read = (body: Body) => DesignContent;

/** With the language in which it was made: a calendar's days are printed in it. */
function readContent(read: Read, { body, locale }: ShopRequest): DesignContent {
  const content = read(body);
  // `locale` comes last, so it replaces any field of that name in the body.
  return { ...content, details: { ...content.details, locale } };
}

const adding = (read: Read) => (request: ShopRequest) => ({
  data: addDesign(request.db, customerIdOf(request), readContent(read, request)),
});

const updating = (read: Read) => (request: ShopRequest) => {
  const design = ownDesign(request);
  // The design and whatever follows it in the basket are saved in one transaction. `design` is
  // still the row read before the update, so `followSavedDesign` gets the old content in it.
  const data = transaction(request.db, () => {
    const saved = updateDesign(request.db, design, readContent(read, request));
    followSavedDesign(request, design);
    return saved;
  });
  return { data };
};

/** What the catalogue says of the design that this one began with, under what was saved with it. */
function describe(request: ShopRequest, design: DesignRow): Body {
  const { customerDesignId, encryptedDesignId, encPublicDesignId, productTypeId } = design;
  const summary = summarizeDesign(encPublicDesignId ?? '', request);
  // A saved null would otherwise hide the catalogue's value: with a name of null, the summary's
  // name stays.
  const details = Object.entries(JSON.parse(design.details)).filter(([, value]) => value !== null);
  // Later entries win: details override the summary, and the row's own columns override both, so
  // an `updatedAt` or `previewUrl` that was sent along can't show through. Adding `&w=320` relies
  // on the address already having a query.
  return {
    ...summary,
    ...Object.fromEntries(details),
    customerDesignId,
    encryptedDesignId,
    encPublicDesignId,
    productTypeId,
    updatedAt: design.updatedAt,
    previewUrl: savedDesignAddress(request.origin, design),
    thumbnailUrl: `${savedDesignAddress(request.origin, design)}&w=320`,
  };
}

function getPages(request: ShopRequest) {
  const design = ownDesign(request);
  if (design.format !== PAGES) {
    throw new ShopError('WRONG_DESIGN_FORMAT', 'This design is kept as spreads');
  }
  const calendarStart = JSON.parse(design.details).calendarStartDate;
  const template = getPublicDesign(design.encPublicDesignId ?? '', request, calendarStart);
  const photos = photosOfDesign(request.db, design.customerDesignId);
  const structure = showPhotosInPages(JSON.parse(design.structure), photos, request.origin);
  // The template lies lowest, and `structure` comes last so that the saved pages replace the
  // template's own.
  return { data: { ...template, ...describe(request, design), structure } };
}

/** Links ask for the product type of any design this way, so pages are described too. */
function getSpreads(request: ShopRequest) {
  const design = ownDesign(request, 'designId');
  const description = describe(request, design);
  if (design.format === PAGES) return { data: description };
  const document = JSON.parse(design.structure);
  const photos = photosOfDesign(request.db, design.customerDesignId);
  // `personaliseSpreads` saves an `internalUid` among the details; where neither they nor the
  // summary have one, the document's `product_uid` serves instead.
  return {
    data: {
      ...description,
      designStructure: showPhotosInSpreads(document, photos, request.origin),
      productUid: document.product_uid,
      internalUid: description.internalUid ?? document.product_uid,
      totalPages: document.page_count,
    },
  };
}

/** The drawings that a design uses: add-ons of its spreads. */
function listClipArts(request: ShopRequest) {
  const design = ownDesign(request, 'designId');
  // Keyed by drawing, so one used three times is listed once; a design of pages gives an empty
  // list.
  const clipArts = new Map<unknown, Body>();
  if (design.format === SPREADS) {
    // `mapSpreads` serves here as a walk over the elements, and its copy is dropped.
    // `showPhotosInSpreads` runs first because it turns 'dummy' into the drawing's address; it
    // needs no photos for that.
    mapSpreads(showPhotosInSpreads(JSON.parse(design.structure), [], request.origin), (element) => {
      const { type, addonId, url } = element;
      if (type === 'addon' && addonId) clipArts.set(addonId, { clipArtId: addonId, imageUrl: url });
      return element;
    });
  }
  return { data: { clipArts: [...clipArts.values()] } };
}

/**
 * By the `type` of the request. These strings go straight into the SQL, so they must stay
 * constants.
 */
const LIST_CONDITIONS: Record<number, string> = {
  1: 'isComplete = 1',
  2: 'orderId IS NOT NULL',
  3: 'isComplete = 1 AND orderId IS NULL',
  4: 'true',
};

/** Where an ordered design stands in its order, and how far that is. */
function lineOf({ db }: ShopRequest, { orderId, customerId, customerDesignId }: DesignRow) {
  // For a design that wasn't ordered `line` is undefined, and spreading the result adds no fields.
  const order = orderId === null ? undefined : findOrder(db, customerId, orderId);
  const line = order?.items.find((item) => item.customerDesignId === customerDesignId);
  return line && { orderItemId: line.orderItemId, statusName: order?.productionStatus };
}

function listDesigns(request: ShopRequest) {
  const { body, db } = request;
  const offset = optionalInteger(body, 'offset') ?? 0;
  const limit = Math.min(optionalInteger(body, 'limit', 1) ?? 20, 100);
  const condition = LIST_CONDITIONS[optionalInteger(body, 'type') ?? 1];
  if (!condition) throw badField('type', 'must be 1, 2, 3 or 4');
  // One row more than the page holds tells whether another follows: for a limit of 20, 21 rows are
  // asked for, 20 shown, and the 21st sets `hasNext`. The id settles the order among designs saved
  // in the same second.
  const rows = rowsOf<DesignRow>(
    db,
    `SELECT * FROM customerDesigns WHERE customerId = ? AND ${condition}
     ORDER BY updatedAt DESC, customerDesignId DESC LIMIT ? OFFSET ?`,
    customerIdOf(request),
    limit + 1,
    offset,
  );
  const items = rows.slice(0, limit).map((design) => {
    const description = describe(request, design);
    const { encPublicDesignId } = design;
    const productId = Number(description.productId);
    // For the paged format the cover pages are taken off the count; spreads are counted as
    // `pagesOf` gives them.
    return {
      ...description,
      productTypeName: nameToday({ name: '', encPublicDesignId, productId }, request),
      populatedPagesCount: pagesOf(design) - (design.format === PAGES ? COVER_PAGES : 0),
      customerOrderId: design.orderId,
      ...lineOf(request, design),
    };
  });
  return { data: { items, pagination: { offset, limit, hasNext: rows.length > limit } } };
}

function photoIdsOf({ body }: ShopRequest): number[] {
  const photoIds = requiredList(body, 'photoIds').map(Number);
  // One entry that is no whole number refuses the whole list, before any link is touched.
  if (!photoIds.every(Number.isSafeInteger)) throw badField('photoIds', 'must hold photo ids');
  return photoIds;
}

const routes: Route[] = [
  { method: 'POST', path: '/api/customer/design/v1/list', handle: listDesigns },
  { method: 'POST', path: '/api/customer/design/v1/get', handle: getPages },
  { method: 'POST', path: '/api/customer/design/v3/get', handle: getSpreads },
  { method: 'POST', path: '/api/customer/design/v2/add', handle: adding(readPages) },
  { method: 'POST', path: '/api/customer/design/v2/update', handle: updating(readPages) },
  { method: 'POST', path: '/api/customer/design/v3/add', handle: adding(readSpreads) },
  { method: 'POST', path: '/api/customer/design/v3/update', handle: updating(readSpreads) },
  { method: 'POST', path: '/api/customer/design/v3/get-clip-arts', handle: listClipArts },
  {
    method: 'POST',
    path: '/api/customer/design/v1/personalised/get',
    handle: personalisePages,
  },
  {
    method: 'POST',
    path: '/api/customer/design/v3/personalised/get',
    handle: personaliseSpreads,
  },
  {
    method: 'POST',
    path: '/api/customer/design/v1/remove',
    handle: (request) => {
      const { customerDesignId, orderId } = ownDesign(request);
      if (orderId !== null) {
        throw new ShopError('DESIGN_IS_USED_IN_ORDER', 'An ordered design stays as it was ordered');
      }
      // The links to photos go with the row by cascade; the photos themselves stay and can be used
      // in other designs.
      request.db
        .prepare('DELETE FROM customerDesigns WHERE customerDesignId = ?')
        .run(customerDesignId);
      return { data: {} };
    },
  },
  {
    method: 'POST',
    path: '/api/customer/design/v1/photo/list',
    handle: (request) => {
      const { customerDesignId } = ownDesign(request);
      const limit = Math.min(optionalInteger(request.body, 'limit', 1) ?? 200, 1000);
      const offset = optionalInteger(request.body, 'offset') ?? 0;
      const { db, origin } = request;
      return { data: listPhotos(db, customerDesignId, { limit, offset, origin }) };
    },
  },
  {
    method: 'POST',
    path: '/api/customer/design/v1/photo/attach',
    handle: (request) => {
      const photoIds = photoIdsOf(request);
      const { customerDesignId } = ownDesign(request);
      // Ids of others' photos and links that exist already are passed over in silence, so a
      // repeated request changes nothing.
      attachPhotos(request.db, customerIdOf(request), customerDesignId, photoIds);
      return { data: {} };
    },
  },
  {
    method: 'POST',
    path: '/api/customer/design/v1/photo/remove',
    handle: (request) => {
      const photoIds = photoIdsOf(request);
      detachPhotos(request.db, ownDesign(request).customerDesignId, photoIds);
      return { data: {} };
    },
  },
];

/**
 * Set in one place, so that a route added to the table can't miss it; the handlers need a
 * customer.
 */
const customerRoutes = routes.map((route): Route => ({ ...route, access: 'customer' }));

export { customerRoutes as routes };
