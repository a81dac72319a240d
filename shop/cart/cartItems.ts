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
  describeSize,
  findProduct,
  type PriceRow,
  type Product,
  priceRows,
  shareOf,
} from '../catalogue/products.ts';
import { summarizeDesign } from '../catalogue/summarizeDesign.ts';
import { wordOf } from '../catalogue/words.ts';
import type { DesignRow } from '../designs/designs.ts';
import { soldWith } from '../designs/soldWith.ts';
import { type Customer, ShopError, type ShopRequest } from '../types.ts';
import type { Voucher } from '../vouchers.ts';

interface ItemRow {
  orderItemId: number;
  /** The item that this one was bought for: a poster's frame. */
  parentItemId: number | null;
  customerDesignId: number | null;
  encPublicDesignId: string | null;
  productId: number;
  categoryId: number;
  quantity: number;
  /** Which foil or which trim. */
  optionValue: number | null;
}

const LAYFLAT_BOOK = 106;
/** Front, back and their inner sides are pages of a bound book too, and cost nothing. */
const COVER_PAGES = 4;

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
  return Number(lastInsertRowid);
}

interface Finishes {
  spotFinishId?: number;
  trimId?: number;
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
  const saved = request.db
    .prepare('SELECT * FROM customerDesigns WHERE customerDesignId = ?')
    .get(item.customerDesignId ?? null) as DesignRow | undefined;
  const sold = soldWith(saved);
  const id = item.encPublicDesignId ?? (sold && startingDesign(sold.product).id) ?? '';
  const summary = summarizeDesign(id, request);
  if (!summary) throw new ShopError('DESIGN_NOT_FOUND', 'The shop has no such design');
  const { productId, categoryId } = summary;
  const orderItemId = addItem(request, customerId, {
    ...item,
    encPublicDesignId: id,
    productId,
    categoryId,
  });
  for (const [finish, optionValue] of [
    ['foil', spotFinishId],
    ['trim', trimId],
  ] as const) {
    if (!optionValue || optionValue === NO_FINISH) continue;
    // Refuses one that doesn't exist.
    nameOfFinish(finish, optionValue, request.locale);
    addItem(request, customerId, {
      parentItemId: orderItemId,
      encPublicDesignId: null,
      productId: FINISHES[finish].productId,
      categoryId,
      quantity: item.quantity,
      optionValue,
    });
  }
  return orderItemId;
}

/** A frame or a hanger; with an owner it takes the place of the one that hangs below that item. */
export function addProductItem(
  request: ShopRequest,
  customerId: number,
  item: { productId: number; quantity: number; ownerId?: number },
): number {
  const { productId, quantity, ownerId } = item;
  const product = findProduct(productId);
  if (!product) throw new ShopError('PRODUCT_NOT_FOUND', `The shop has no product ${productId}`);
  const owner = request.db
    .prepare('SELECT 1 FROM cartItems WHERE orderItemId = ? AND customerId = ?')
    .get(ownerId ?? null, customerId);
  if (ownerId && !owner) throw new ShopError('ITEM_NOT_FOUND', 'This item is not in the basket');
  if (ownerId) {
    request.db
      .prepare('DELETE FROM cartItems WHERE parentItemId = ? AND optionValue IS NULL')
      .run(ownerId);
  }
  return addItem(request, customerId, {
    parentItemId: ownerId,
    encPublicDesignId: null,
    productId,
    categoryId: product.categoryId,
    quantity,
  });
}

function pagesOf(design: DesignRow | undefined): number {
  if (!design) return 0;
  const structure = JSON.parse(design.structure);
  return structure.page_count ?? Object.keys(structure).length;
}

const cents = (amount: number) => Math.round(amount * 100) / 100;

function priceOf(
  rows: PriceRow[],
  quantity: number,
  { productTypeId, minPages }: Partial<Product> = {},
  pages = 0,
) {
  const row = rows.findLast(({ q }) => q <= quantity) as PriceRow;
  const covers = productTypeId === LAYFLAT_BOOK ? 0 : COVER_PAGES;
  const extraSheets = Math.max(0, (pages - covers - (minPages ?? pages)) / 2);
  const price = cents((row.ip + extraSheets * (row.app ?? 0)) * quantity);
  const priceInitial = cents((row.ipi + extraSheets * (row.appi ?? 0)) * quantity);
  return { price, priceInitial, discount: cents(priceInitial - price) };
}

const sumOf = (prices: ReturnType<typeof priceOf>[]) => ({
  price: cents(prices.reduce((sum, { price }) => sum + price, 0)),
  priceInitial: cents(prices.reduce((sum, { priceInitial }) => sum + priceInitial, 0)),
  discount: cents(prices.reduce((sum, { discount }) => sum + discount, 0)),
});

/** What lies in the customer's basket, as it is called and costs today. */
export function listItems(request: ShopRequest, vouchers: Voucher[]) {
  const { db, customer, country, locale } = request;
  const rows = db
    .prepare('SELECT * FROM cartItems WHERE customerId = ? ORDER BY orderItemId')
    .all((customer as Customer).customerId) as unknown as ItemRow[];
  const findSaved = db.prepare('SELECT * FROM customerDesigns WHERE customerDesignId = ?');

  const describe = (row: ItemRow) => {
    const { orderItemId, customerDesignId, quantity } = row;
    const design = findSaved.get(customerDesignId) as DesignRow | undefined;
    const encPublicDesignId = design?.encPublicDesignId ?? row.encPublicDesignId;
    // The customer may have changed the format since.
    const sold = soldWith(design);
    const summary = encPublicDesignId ? summarizeDesign(encPublicDesignId, request) : undefined;
    const product = sold?.product ?? findProduct(summary?.productId ?? row.productId);
    // The catalogue may have dropped it since.
    if (!product || (encPublicDesignId && !summary)) return [];
    const pages = pagesOf(design);
    const { productId, productUid, productTypeId, categoryId } = product;
    const share = shareOf(product, sold?.size);
    const parts = [
      priceOf(priceRows(product, country, vouchers, share), quantity, product, pages),
      ...(sold?.extras ?? []).map((extra) =>
        priceOf(priceRows(extra, country, vouchers), quantity),
      ),
    ];
    return {
      name: wordOf('frames', locale),
      ...summary,
      productUid,
      productTypeId,
      description: describeSize(product, locale),
      orderItemId,
      customerDesignId,
      encPublicDesignId,
      productId,
      categoryId: row.categoryId ?? categoryId,
      quantity,
      designTotalpages: pages,
      designUpdatedAt: design?.updatedAt,
      price: sumOf(parts),
      inStock: true,
    };
  };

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
  const describeChild = (row: ItemRow, owner: number) => {
    const finish = finishOfProduct(row.productId);
    return finish ? describeFinish(row, finish, findProduct(owner) as Product) : describe(row);
  };

  return rows
    .filter(({ parentItemId }) => parentItemId === null)
    .flatMap((row) =>
      [describe(row)].flat().map((item) => ({
        ...item,
        childItems: rows
          .filter(({ parentItemId }) => parentItemId === item.orderItemId)
          .flatMap((row) => describeChild(row, item.productId)),
      })),
    );
}

export type CartItem = ReturnType<typeof listItems>[number];
