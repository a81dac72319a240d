/*
 * Keeps the basket in the table cartItems and turns its rows into named and priced items. A row
 * without a parent is an item of its own; frames, foils, trims, papers and envelopes are rows
 * whose parentItemId points to it. The writing functions store ids, quantities and options but
 * neither names nor prices. Those are worked out by listItems at each reading, from the catalogue,
 * the saved design, the country and the vouchers, so a change in any of them shows in baskets that
 * were filled before.
 */
import { framesFor } from '../catalogue/abstractProducts.ts';
import { startingDesign } from '../catalogue/designs/designs.ts';
import {
  FINISHES,
  type Finish,
  finishOfProduct,
  finishRows,
  NO_FINISH,
  nameOfFinish,
} from '../catalogue/finishes.ts';
import {
  cutTo,
  describeVariant,
  findProduct,
  type PriceRow,
  type Product,
  priceRows,
  shareOf,
} from '../catalogue/products.ts';
import {
  findChoice,
  priceOfChoice,
  STATIONERY,
  type Stationery,
  stationeryOf,
  stationeryOfProduct,
} from '../catalogue/stationery.ts';
import { summarizeDesign } from '../catalogue/summarizeDesign.ts';
import { wordOf } from '../catalogue/words.ts';
import { nameOfClipArt } from '../clipArts/routes.ts';
import { languageTag } from '../countries.ts';
import type { DesignRow } from '../designs/designs.ts';
import { soldWith } from '../designs/soldWith.ts';
import { savedDesignAddress } from '../pictures/addresses.ts';
import { optionalInteger } from '../server/input.ts';
import { rowsOf } from '../server/rowsOf.ts';
import { type Customer, ShopError, type ShopRequest } from '../types.ts';
import type { Voucher } from '../vouchers.ts';

/**
 * A row as SELECT * returns it. A null optionValue marks a row that is no foil, trim, paper or
 * envelope, and addProductItem relies on that to find the frame it replaces.
 */
interface ItemRow {
  orderItemId: number;
  /** The item that this one was bought for: a poster's frame. */
  parentItemId: number | null;
  customerDesignId: number | null;
  encPublicDesignId: string | null;
  productId: number;
  categoryId: number;
  quantity: number;
  /** Which foil, trim, paper or envelope. */
  optionValue: number | null;
}

/** What was bought for an item, and hangs below it. */
interface ChildItem {
  orderItemId: number;
  customerDesignId: number | null;
  encPublicDesignId: string | null;
  productId: number;
  productTypeId: number;
  categoryId: number;
  name: string;
  quantity: number;
  /**
   * Stands for the whole quantity, not for one piece.
   */
  price: { price: number; priceInitial: number; discount: number };
  hasOptions?: boolean;
  /** Which foil, trim, paper or envelope. */
  optionValue?: number | null;
}

/**
 * Its pages are counted without taking off any covers, both for the price and for the description.
 */
const LAYFLAT_BOOK = 106;
const FRONT_PRINT = 133;
const BACK_PRINT = 134;
/** Front, back and their inner sides are pages of a bound book too, and cost nothing. */
export const COVER_PAGES = 4;

/**
 * Columns that may be null can be left out, except encPublicDesignId: the caller has to say null
 * there, so that it isn't forgotten.
 */
type NewItem = Omit<
  ItemRow,
  'orderItemId' | 'customerDesignId' | 'parentItemId' | 'optionValue'
> & {
  customerDesignId?: number;
  parentItemId?: number;
  optionValue?: number;
};

function addItem({ db }: Pick<ShopRequest, 'db'>, customerId: number, item: NewItem): number {
  const { lastInsertRowid } = db
    .prepare(
      `INSERT INTO cartItems (customerId, parentItemId, customerDesignId, encPublicDesignId,
         productId, categoryId, quantity, optionValue) VALUES (?, ?, ?, ?, ?, ?, ?, ?)`,
    )
    .run(
      customerId,
      item.parentItemId ?? null,
      item.customerDesignId ?? null,
      item.encPublicDesignId,
      item.productId,
      item.categoryId,
      item.quantity,
      item.optionValue ?? null,
    );
  // SQLite drivers may type a row id as number or bigint; the ids here are compared as numbers.
  return Number(lastInsertRowid);
}

/**
 * A field that is missing means the same as NO_FINISH: the card is to have none of that kind.
 */
interface Finishes {
  spotFinishId?: number;
  trimId?: number;
}

export const readFinishes = (body: ShopRequest['body']): Finishes => ({
  spotFinishId: optionalInteger(body, 'spotFinishId'),
  trimId: optionalInteger(body, 'trimId'),
});

/** The foil and the trim hang below their card, in place of those before. */
function setFinishes(
  request: Pick<ShopRequest, 'db' | 'locale'>,
  customerId: number,
  card: Pick<ItemRow, 'orderItemId' | 'categoryId' | 'quantity'>,
  { spotFinishId, trimId }: Finishes,
): void {
  for (const [finish, optionValue] of [
    ['foil', spotFinishId],
    ['trim', trimId],
  ] as const) {
    // Foil and trim each have one product id, whatever the variant; the variant is in optionValue.
    const { productId } = FINISHES[finish];
    // Removes what differs from the wish and spares a row that already has it, which so keeps its
    // orderItemId. With foil 2 in the basket, asking for 3 deletes the row and adds another below;
    // asking for 2 again changes nothing; asking for none deletes it, as 2 differs from NO_FINISH.
    request.db
      .prepare(
        'DELETE FROM cartItems WHERE parentItemId = ? AND productId = ? AND optionValue != ?',
      )
      .run(card.orderItemId, productId, optionValue ?? NO_FINISH);
    const kept = request.db
      .prepare('SELECT 1 FROM cartItems WHERE parentItemId = ? AND productId = ?')
      .get(card.orderItemId, productId);
    if (kept || !optionValue || optionValue === NO_FINISH) continue;
    // Refuses one that doesn't exist.
    nameOfFinish(finish, optionValue, request.locale);
    addItem(request, customerId, {
      parentItemId: card.orderItemId,
      encPublicDesignId: null,
      productId,
      categoryId: card.categoryId,
      quantity: card.quantity,
      optionValue,
    });
  }
}

/** A card in the basket is made as its design was saved last. */
export function followSavedDesign(request: ShopRequest, design: DesignRow): void {
  // The same design can lie in the basket more than once, and each of its rows is brought up to
  // date.
  const cards = rowsOf<ItemRow>(
    request.db,
    'SELECT * FROM cartItems WHERE customerDesignId = ?',
    design.customerDesignId,
  );
  // Comes from the request that saves the design. A finish that it leaves out is taken off the
  // cards.
  const finishes = readFinishes(request.body);
  for (const card of cards) setFinishes(request, design.customerId, card, finishes);
}

/** A design with the foil and the trim that were chosen for it: they hang below it. */
export function addDesignItem(
  request: Pick<ShopRequest, 'db' | 'locale' | 'origin'>,
  customerId: number,
  {
    spotFinishId,
    trimId,
    ...item
  }: Pick<NewItem, 'customerDesignId' | 'encPublicDesignId' | 'quantity'> & Finishes,
): number {
  // Without a customerDesignId this compares with NULL, which matches no row in SQL, so saved
  // stays undefined.
  const saved = request.db
    .prepare('SELECT * FROM customerDesigns WHERE customerDesignId = ?')
    .get(item.customerDesignId ?? null) as DesignRow | undefined;
  const { product: made } = soldWith(saved);
  // A public design that was named goes first; otherwise the starting design of the product that
  // the saved one is sold as.
  const id = item.encPublicDesignId ?? (made && startingDesign(made).id) ?? '';
  const summary = summarizeDesign(id, request);
  // Thrown before the first insert, so an unknown design leaves the basket as it was.
  if (!summary) throw new ShopError('DESIGN_NOT_FOUND', 'The shop has no such design');
  const { productId, categoryId } = summary;
  // Has to come before the finishes and the stationery, which need this row's id as their parent.
  const orderItemId = addItem(request, customerId, {
    ...item,
    encPublicDesignId: id,
    productId,
    categoryId,
  });
  const card = { orderItemId, categoryId, quantity: item.quantity };
  setFinishes(request, customerId, card, { spotFinishId, trimId });
  const product = findProduct(productId);
  for (const kind of product ? stationeryOf(product) : []) {
    // Looks the card up in the table again, by its id and customer, and finds no row of this kind
    // yet, so it inserts one.
    setStationery(request, customerId, orderItemId, kind, STATIONERY[kind].usual);
  }
  return orderItemId;
}

/** Gives a card another paper or envelope. */
export function setStationery(
  request: Pick<ShopRequest, 'db'>,
  customerId: number,
  orderItemId: number,
  kind: Stationery,
  optionValue: number,
): void {
  findChoice(kind, optionValue);
  const { productId } = STATIONERY[kind];
  // The customer is part of the condition: someone else's item is answered like one that doesn't
  // exist. The same error covers a card whose product the catalogue no longer has.
  const card = request.db
    .prepare('SELECT * FROM cartItems WHERE orderItemId = ? AND customerId = ?')
    .get(orderItemId, customerId) as ItemRow | undefined;
  const product = card && findProduct(card.productId);
  if (!product) throw new ShopError('ITEM_NOT_FOUND', 'This item is not in the basket');
  if (!stationeryOf(product).includes(kind)) {
    throw new ShopError('BAD_REQUEST', `This product has no ${kind}`, 400);
  }
  // Changes the row in place, so a card keeps one row per kind and the row its id. SQLite counts a
  // matched row as changed even if the value is the same, so choosing the same paper twice doesn't
  // add a second one.
  const { changes } = request.db
    .prepare('UPDATE cartItems SET optionValue = ? WHERE parentItemId = ? AND productId = ?')
    .run(optionValue, orderItemId, productId);
  if (changes > 0) return;
  addItem(request, customerId, {
    parentItemId: orderItemId,
    encPublicDesignId: null,
    productId,
    categoryId: card.categoryId,
    quantity: card.quantity,
    optionValue,
  });
}

/**
 * A frame or a hanger. With an owner it takes the place of the one that hangs below that item, and there
 * are as many: another phone may have changed that since this one has looked.
 */
export function addProductItem(
  request: ShopRequest,
  customerId: number,
  item: { productId: number; quantity: number; ownerId?: number },
): number {
  const { productId, quantity, ownerId } = item;
  const product = findProduct(productId);
  if (!product) throw new ShopError('PRODUCT_NOT_FOUND', `The shop has no product ${productId}`);
  // Without an ownerId no row matches, and the quantity that was asked for counts below.
  const owner = request.db
    .prepare('SELECT quantity FROM cartItems WHERE orderItemId = ? AND customerId = ?')
    .get(ownerId ?? null, customerId) as Pick<ItemRow, 'quantity'> | undefined;
  if (ownerId && !owner) throw new ShopError('ITEM_NOT_FOUND', 'This item is not in the basket');
  if (ownerId) {
    // Foil, trim, paper and envelopes carry an optionValue and survive this; what goes is the
    // former frame or hanger.
    request.db
      .prepare('DELETE FROM cartItems WHERE parentItemId = ? AND optionValue IS NULL')
      .run(ownerId);
  }
  // For two posters a frame that is asked for once is stored twice. Without an owner the parent is
  // null, and the item stands in the basket by itself.
  return addItem(request, customerId, {
    parentItemId: ownerId,
    encPublicDesignId: null,
    productId,
    categoryId: product.categoryId,
    quantity: owner?.quantity ?? quantity,
  });
}

/**
 * Takes the count that the structure states, or else the number of its top-level entries. Zero
 * means that there is no design, which describeContent tells apart from a real count.
 */
export function pagesOf(design: DesignRow | undefined): number {
  if (!design) return 0;
  const structure = JSON.parse(design.structure);
  return structure.page_count ?? Object.keys(structure).length;
}

/**
 * Also clears the remainders of binary fractions: 0.1 + 0.2 becomes 0.3.
 */
export const cents = (amount: number) => Math.round(amount * 100) / 100;

/**
 * Reckons the price of a whole quantity. The product and its pages matter for books alone; extras
 * and finishes leave them out and get no surcharge for sheets.
 */
function priceOf(
  rows: PriceRow[],
  quantity: number,
  { productTypeId, minPages }: Partial<Product> = {},
  pages = 0,
) {
  // Rows must rise by q and begin at or below the quantity. With rows for 1, 10 and 50, an order
  // of 30 pays the unit price of the row for 10.
  const row = rows.findLast(({ q }) => q <= quantity) as PriceRow;
  const covers = productTypeId === LAYFLAT_BOOK ? 0 : COVER_PAGES;
  // Two pages make a sheet, and those up to minPages are included. With 40 pages, 4 of them
  // covers, and a minimum of 24, 12 are left, so 6 sheets are charged. Without minPages, or
  // without a design, the result is zero or less and is held at 0.
  const extraSheets = Math.max(0, (pages - covers - (minPages ?? pages)) / 2);
  // Rounded once, after multiplying: three pieces at 0.333 cost 1.00, not 0.99.
  const price = cents((row.ip + extraSheets * (row.app ?? 0)) * quantity);
  const priceInitial = cents((row.ipi + extraSheets * (row.appi ?? 0)) * quantity);
  return { price, priceInitial, discount: cents(priceInitial - price) };
}

/** A shirt or a phone case is more than what is printed on it. */
const WORN = [107, 108, 109, 111, 119, 120, 123, 139, 178];
const POSTER = 54;

/**
 * Passes the product off as a poster, with its other fields as they are, and looks for its own id
 * among the frames offered for that. Anything that is no such frame gives undefined, which is how
 * the callers recognise a frame.
 */
const frameOf = (product: Product, request: ShopRequest) =>
  framesFor({ ...product, productTypeId: POSTER }, request).find(
    ({ productId }) => productId === product.productId,
  );

/** What an item that was ordered is called in the asker's language, if the catalogue still has it. */
export function nameToday(
  {
    name,
    encPublicDesignId,
    productId,
    optionValue,
  }: Pick<ChildItem, 'encPublicDesignId' | 'productId' | 'name' | 'optionValue'>,
  request: ShopRequest,
): string {
  // Goes from the most specific to the least: finish, stationery, frame, design. The name given by
  // the caller is the last resort, for a product or a design that can't be found any more.
  const { locale } = request;
  const finish = finishOfProduct(productId);
  if (finish && optionValue) return nameOfFinish(finish, optionValue, locale);
  const kind = stationeryOfProduct(productId);
  if (kind && optionValue) return wordOf(findChoice(kind, optionValue).name, locale);
  const product = findProduct(productId);
  if (!product) return name;
  const summary = encPublicDesignId ? summarizeDesign(encPublicDesignId, request) : undefined;
  return frameOf(product, request)?.name ?? summary?.name ?? name;
}

/**
 * Adds up amounts that are already rounded and rounds each sum again, as adding brings new binary
 * remainders.
 */
const sumOf = (prices: ReturnType<typeof priceOf>[]) => ({
  price: cents(prices.reduce((sum, { price }) => sum + price, 0)),
  priceInitial: cents(prices.reduce((sum, { priceInitial }) => sum + priceInitial, 0)),
  discount: cents(prices.reduce((sum, { discount }) => sum + discount, 0)),
});

/**
 * Describes what was bought: the variant of the product, and what the customer's own design adds to it,
 * such as the ruling of a notebook or the first month of a calendar.
 */
export function describeContent(
  product: Product,
  design: DesignRow | undefined,
  locale: string,
): string {
  const { calendarStartDate, extraParams } = JSON.parse(design?.details ?? '{}');
  // A pattern other than these three is passed over and not mentioned.
  const ruling = (['lined', 'dotted', 'plain'] as const).find(
    (each) => each === extraParams?.notebookPattern,
  );
  // A date without a time is read as midnight in UTC. Formatted in a zone west of it, 2027-01-01
  // would come out as December 2026.
  const month = new Intl.DateTimeFormat(languageTag(locale), {
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  });
  const { size, extras, clipArtIds } = soldWith(design);
  // A drawing without a name is left out rather than shown as a gap.
  const drawings = clipArtIds.flatMap((id) => nameOfClipArt(id, locale) ?? []);
  // A print on the front alone is not mentioned; one on the back alone gives "back", and both
  // together "bothSides".
  const [isFront, isBack] = [FRONT_PRINT, BACK_PRINT].map((type) =>
    extras.some(({ productTypeId }) => productTypeId === type),
  );
  const pages = pagesOf(design);
  // What the customer counts as pages: a structure of 40 gives 36, or all 40 in a layflat book.
  const bound = pages - (product.productTypeId === LAYFLAT_BOOK ? 0 : COVER_PAGES);
  // For a product sold in pieces, the pages of the design replace the catalogue's number; without
  // a design that number stays.
  const pieces = product.pieces && (pages || product.pieces);
  return [
    describeVariant({ ...cutTo(product, size), pieces }, locale),
    ...(isBack ? [wordOf(isFront ? 'bothSides' : 'back', locale)] : []),
    ...drawings,
    ...(product.minPages && design
      ? [wordOf('pages', locale).replace('{count}', String(bound))]
      : []),
    ...(ruling ? [wordOf(ruling, locale)] : []),
    ...(calendarStartDate ? [month.format(new Date(calendarStartDate))] : []),
  ].join(', ');
}

/** What lies in the customer's basket, as it is called and costs today. */
export function listItems(request: ShopRequest, vouchers: Voucher[]) {
  // The request must belong to a customer: the cast below doesn't check it.
  const { db, customer, country, locale } = request;
  const rows = rowsOf<ItemRow>(
    db,
    'SELECT * FROM cartItems WHERE customerId = ? ORDER BY orderItemId',
    (customer as Customer).customerId,
  );
  // Prepared once and run for each row.
  const findSaved = db.prepare('SELECT * FROM customerDesigns WHERE customerDesignId = ?');

  const describe = (row: ItemRow) => {
    const { orderItemId, customerDesignId, quantity } = row;
    const design = findSaved.get(customerDesignId) as DesignRow | undefined;
    // The saved design has the last word over what was stored when the item was added.
    const encPublicDesignId = design?.encPublicDesignId ?? row.encPublicDesignId;
    // The customer may have changed the format since.
    const sold = soldWith(design);
    const summary = encPublicDesignId ? summarizeDesign(encPublicDesignId, request) : undefined;
    // From the newest knowledge to the oldest: the format that the design is sold in now, the
    // product of its public design, the id in the row. A frame has no design and ends at the last.
    const product = sold.product ?? findProduct(summary?.productId ?? row.productId);
    // The catalogue may have dropped it since.
    if (!product || (encPublicDesignId && !summary)) return [];
    // A book's extra sheets are charged by this count.
    const pages = pagesOf(design);
    const { productId, productUid, productTypeId, categoryId } = product;
    const share = shareOf(product, sold.size);
    const made = cutTo(product, sold.size);
    // The printed product first, then each extra with its own price list for the same quantity.
    // Pages count for the product alone.
    const parts = [
      priceOf(priceRows(product, country, vouchers, share), quantity, product, pages),
      ...sold.extras.map((extra) => priceOf(priceRows(extra, country, vouchers), quantity)),
    ];
    const frame = frameOf(product, request);
    const view = WORN.includes(product.productTypeId) ? 'scene' : 1;
    const picture = design && savedDesignAddress(request.origin, design, view);
    // Later entries win: a frame's icon yields to the pictures in the summary, and these to the
    // customer's own design. The summary's ids are overwritten too, by those of the product found
    // above.
    return {
      ...(frame && { previewUrl: frame.iconUrl, thumbnailUrl: frame.iconUrl }),
      ...summary,
      name: frame?.name ?? summary?.name ?? wordOf('frames', locale),
      ...(picture && { previewUrl: picture, thumbnailUrl: `${picture}&w=480` }),
      productUid,
      productTypeId,
      description: describeContent(product, design, locale),
      orderItemId,
      customerDesignId,
      encPublicDesignId,
      productId,
      categoryId: row.categoryId ?? categoryId,
      quantity,
      encryptedDesignId: design?.encryptedDesignId,
      designTotalpages: pages,
      paperSizeFormatted: made.size,
      designUpdatedAt: design?.updatedAt,
      price: sumOf(parts),
      inStock: true,
      isEditable: true,
      availableTypesToBundle: framesFor(product, request).length > 0 ? [100, 101] : [],
    };
  };

  // The card is needed because the price rows of a finish are asked for with the card it goes on.
  const describeFinish = (row: ItemRow, finish: Finish, card: Product) => ({
    orderItemId: row.orderItemId,
    customerDesignId: null,
    encPublicDesignId: null,
    productId: row.productId,
    productUid: finish,
    productTypeId: FINISHES[finish].productTypeId,
    categoryId: row.categoryId,
    name: nameOfFinish(finish, row.optionValue ?? NO_FINISH, locale),
    quantity: row.quantity,
    optionValue: row.optionValue,
    price: priceOf(finishRows(finish, card, country, vouchers), row.quantity),
  });
  const describeStationery = (row: ItemRow, kind: Stationery, card: Product, isFoiled: boolean) => {
    // A row without an option counts as the usual choice.
    const optionValue = row.optionValue ?? STATIONERY[kind].usual;
    const choice = findChoice(kind, optionValue);
    return {
      orderItemId: row.orderItemId,
      customerDesignId: null,
      encPublicDesignId: null,
      productId: row.productId,
      productUid: `${kind}_${optionValue}`,
      productTypeId: choice.productTypeId,
      categoryId: row.categoryId,
      name: wordOf(choice.name, locale),
      quantity: row.quantity,
      optionValue,
      // Foil holds on matt paper only.
      hasOptions: kind === 'envelopes' || !isFoiled,
      price: priceOfChoice(choice, card, country, vouchers, row.quantity),
    };
  };
  // Returns a list because a frame whose product is gone yields nothing. A row that is neither
  // finish nor stationery is described like an item of its own, but gets no children.
  const describeChild = (row: ItemRow, owner: number, siblings: ItemRow[]): ChildItem[] => {
    const finish = finishOfProduct(row.productId);
    // The owner is the card's product as it is listed now, not the id in its row, so a changed
    // format counts for the finish as well.
    if (finish) return [describeFinish(row, finish, findProduct(owner) as Product)];
    const kind = stationeryOfProduct(row.productId);
    if (!kind) return [describe(row)].flat().map((frame) => ({ ...frame, hasOptions: true }));
    // A foil beside it locks the paper, while the envelopes can still be changed.
    const isFoiled = siblings.some((each) => finishOfProduct(each.productId) === 'foil');
    return [describeStationery(row, kind, findProduct(owner) as Product, isFoiled)];
  };

  return rows
    .filter(({ parentItemId }) => parentItemId === null)
    .flatMap((row) =>
      [describe(row)].flat().map((item) => {
        // An item that describe dropped never gets here, so its children vanish from the list with
        // it, though their rows stay in the table.
        const parts = rows.filter(({ parentItemId }) => parentItemId === item.orderItemId);
        const childItems = parts.flatMap((part) => describeChild(part, item.productId, parts));
        const bundledOrderItemIds = childItems.map(({ orderItemId }) => orderItemId);
        return { ...item, childItems, bundledOrderItemIds };
      }),
    );
}

export type CartItem = ReturnType<typeof listItems>[number];
